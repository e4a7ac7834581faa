/*
 * Checks the binary formats of the player's records, from the first to the newest, against bytes
 * put together by hand. Player, Shop, Settings and Metrics build a file of a given format through
 * Upto, which joins the pieces that the format already had; Read turns the hex text into a record.
 * The tests compare whole files after a round trip, single fields with the numbers planted for
 * them, and defaults where an old format lacks a value. A new format needs a new piece at the end
 * of its builder and higher numbers in the tests that name the newest one.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Progress;
using Quillmere.Saves;
using static Quillmere.Tests.Saves.SaveBytes;

namespace Quillmere.Tests.Saves;

/// <summary>Each test begins with the bytes of a file, in which no two values are alike.</summary>
public class PlayerRecordTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Each record in the newest format that its builder knows, because writing gives only that one
    /// and older bytes could not come back unchanged.
    /// </summary>
    private static IEnumerable<TestCaseData> Files()
    {
        yield return Case<SaveData_PlayerData>(Player(19));
        yield return Case<SaveData_Settings>(Settings(8));
        yield return Case<SaveData_InnerMetrics>(Metrics(7, verified: 9));
        yield return Case<SaveData_DragonBook>(Join(1, 1, "seen", 2, "A", "B"));
        yield return Case<SaveData_PurchaseHistory>(Join(2, "Egg", 3, "Hut", 1));
        yield return Case<SaveData_DailyQuest>(Join(1, 2, 3, true, false, true, 4L, "", false));
        yield return Case<SaveData_Event_Challenge>(Join(2, "board", true, 5L, false, "{}", 6));
        yield return Case<SaveData_PurpleStarManager>(Join(1, 2) + Stamp(3));

        static TestCaseData Case<T>(string bytes) => new TestCaseData(typeof(T), bytes).SetArgDisplayNames(typeof(T).Name);
    }

    [TestCaseSource(nameof(Files))]
    public void ARecordKeepsItsBytesThroughMemoryTreeAndJson(Type type, string bytes)
    {
        // The type is known only at run time, so dynamic finds Read, Write, Export and Import on
        // each record.
        dynamic loaded = Activator.CreateInstance(type)!;
        loaded.Read(Reader(bytes));
        Assert.That(Of(w => loaded.Write(w)), Is.EqualTo(bytes), "from a file");

        string json = loaded.Export().WriteToJson();
        // Purchase counts are held by the manager rather than by the record alone. Without the
        // reset, the second record could pass with the counts that the first one left there.
        PurchaseHistoryManager.Reset();
        dynamic planted = Activator.CreateInstance(type)!;
        planted.Import(new HWSyncObject(json));
        Assert.That(Of(w => planted.Write(w)), Is.EqualTo(bytes), "from a tree");
    }

    [Test]
    public void ThePlayersValuesLandInTheirFieldsAndKeys()
    {
        // A round trip cannot notice two fields that are swapped both in reading and in writing,
        // so here the planted numbers are looked up by field name.
        var player = Read<SaveData_PlayerData>(Player(19));
        Assert.That((player.m_cap_energy, player.m_emblems, player.m_premium, player.m_savedInLevelID), Is.EqualTo((5, 6, 8, "Level")));
        Assert.That(player.m_shopSaveData!.m_dailyPass!.DaysLeftToCollect, Is.EqualTo(27));

        // Where two neighbours change places in a file, one of these is wrong.
        var sale = player.m_shopSaveData.SmartTimedShopEntries[0];
        Assert.That((sale.m_prefabId, sale.m_timesPurchased), Is.EqualTo(("Thing", 2)));
        var quest = player.m_dailyQuestData!;
        Assert.That((quest.numOfQuestsCompleted, quest.hasFeature, quest.lastRefreshTime), Is.EqualTo((3, false, 4)));
        Assert.That((quest.questTextKey, quest.collectedItemCount, quest.bonusChance), Is.EqualTo(("text", 6, 12.5f)));
        var live = player.eventsData[0];
        Assert.That((live.m_eventProgress, live.m_timeOfLastFreeGacha, live.m_hasTeaserBeenShown), Is.EqualTo((1, 2, false)));
        Assert.That((live.m_hasUserSeenDoubleOffer, live.m_eventIconName), Is.EqualTo((false, "icon")));
        var settings = Read<SaveData_Settings>(Settings(8));
        Assert.That((settings.m_musicOn, settings.m_tutorialOn, settings.m_tapConfirmOn), Is.EqualTo((false, true, true)));
        // The largest long stands next to small numbers, so reading it with too few bytes would
        // also spoil the values after it.
        Assert.That((settings.m_rvChaliceWatchTime, settings.m_rvDragonSleepWatchTime, settings.m_isTarnwellEnabled),
            Is.EqualTo((long.MaxValue, 4, true)));
        var counts = Read<SaveData_InnerMetrics>(Metrics(7, verified: 9));
        Assert.That((counts.GemsPurchased, counts.NumAdsWatched, counts.TimeStamp_MostRecentSpend!.m_timestamp, counts.DollarsSpentVerified),
            Is.EqualTo((2, 4, 6, 9)));
        Assert.That(
            (counts.HasEverFailedIapVerification, counts.eventSentLevel20Complete, counts.eventSentLevel100Complete, counts.eventSentDay30,
                counts.eventSentLevel5Complete, counts.chestOpenWithGem, counts.eventSent7PlusChestsOpenedWithGem),
            Is.EqualTo((true, true, true, true, true, 10, false)));

        var tree = player.Export();
        // The tree's keys are fixed numbers that saved trees depend on. The ulong 99 appears as
        // text, the ints as numbers.
        Assert.That((tree.GetValue(3), tree.GetValue(8), tree.GetValue(31), tree.GetValue(47), tree.GetValue(56)),
            Is.EqualTo(("99", 6, 19, 21, 77)));
        Assert.That(tree.GetSyncObject(55).GetSyncObject(8).GetKeys(), Is.EqualTo(new[] { "offer" }));
    }

    [TestCase(-1)]
    [TestCase(long.MaxValue)]
    public void ATimeThatIsNoneKeepsNobodyOut(long damaged)
    {
        // The largest long lies beyond what a DateTime can hold, and -1 is treated as no time
        // either. The quest falls back to the epoch, the chest to the present moment, and neither
        // may throw.
        var quest = DailyQuest.From(new SaveData_DailyQuest { lastRefreshTime = damaged });
        var chest = new SaveData_VictoryChest { m_timeUnlockStarted = damaged }.ToVictoryChestVO();
        Assert.That((quest.lastRefreshTime, chest.m_timeUnlockStarted), Is.EqualTo((DateTime.UnixEpoch, _stage.Clock.UtcNow)));
    }

    [Test]
    public void EveryOlderFormatIsReadToItsEnd([Range(1, 18)] int format)
    {
        // The limits follow from the builder. Format 9, for example, has the 19 daily chests but
        // neither the 77 of format 10 nor the boost of format 11, so those two fields must show
        // their defaults.
        var player = Read<SaveData_PlayerData>(Player(format));
        Assert.That(
            (player.m_purpleStarManagerData is not null, player.totalDailyChestsReceived, player.m_rateLaterSelected,
                player.HasReceivedFreeTimeBoost),
            Is.EqualTo((format == 1, format >= 9 ? 19 : 0, format >= 10 ? 77 : 0, format >= 11)));
        Assert.That((player.m_campAllowChainReactions, player.m_totalDragonActions), Is.EqualTo((format < 14, format >= 16 ? 21 : -1)));
        var shop = player.m_shopSaveData!;
        Assert.That((shop.SmartTimedShopEntries.Count, shop.DidPurchasePremiumLand3), Is.EqualTo((format >= 9 ? 1 : 0, format >= 10)));

        // Settings end at format 8 and metrics at 7, so higher numbers repeat their newest format.
        var settings = Read<SaveData_Settings>(Settings(Math.Min(format, 8)));
        Assert.That((settings.m_performanceVsBatteryRatio, settings.m_campAutonomyOn), Is.EqualTo((format < 2 ? 1 : 0.25f, format < 4)));
        // The verified sum is written as 0 here, and from format 5 on the 3 of the first piece is
        // taken in its place. Before format 5 there is no such value, and it stays 0.
        Assert.That(Read<SaveData_InnerMetrics>(Metrics(Math.Min(format, 7), verified: 0)).DollarsSpentVerified,
            Is.EqualTo(format >= 5 ? 3 : 0));
    }

    [Test]
    [Expects("EndOfStreamException")]
    public void APassThatIsCutShortIsAWholeNewOne()
    {
        // A whole pass has its format, four ints and three longs, as in Shop. Here a single int
        // stands where the longs should begin, so reading runs out; the numbers read before that
        // are dropped in favour of 25 gems and 30 days.
        var pass = new SaveData_DailyPass(Reader(Join(2, 1, 2, 3, 4, 5)));

        Assert.That((pass.GemsPerDay, pass.DaysLeftToCollect, pass.LastUpdatedTime), Is.EqualTo((25, 30, _stage.Clock.UtcNow)));
        Assert.That(_stage.Reported, Is.EqualTo(new[] { "Failed to load Daily Pass data. Filling with defaults." }));
    }

    [Test]
    public void CountsAndLengthsThatCantBeAreDamage()
    {
        // Covers sizes of 20000 by far too few bytes, a count of -1 and a value left over after
        // the last entry.
        Assert.That(() => new SaveData_FogMap(Reader(Join(1, 20000, 20000, 1, "NONE"))), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => Read<SaveData_Tutorial>(Join(1, -1)), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => Read<SaveData_Tutorial>(Join(1, 0, 0)), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => Read<SaveData_PurchaseHistory>(Join(1, "Egg", 3, 0)), Throws.TypeOf<InvalidDataException>());
        // The entry for three eggs was readable and only the 0 after it was too much, so the
        // counts may be taken over only once the whole file has been accepted.
        Assert.That(PurchaseHistoryManager.Count, Is.Zero, "nothing of a damaged file counts");

        // The same kind of leftover is allowed when the file calls itself format 2: what is known
        // is read and the rest ignored.
        Assert.That(Read<SaveData_Tutorial>(Join(2, 1, "tip", 0)).m_tipsShownBefore,
            Has.Count.EqualTo(1), "a later version may add something");
    }

    /// <summary>
    /// The builders give hex text, which is why pieces can be joined as strings; here it becomes
    /// bytes and takes the same way as a file.
    /// </summary>
    private static T Read<T>(string bytes) where T : IBinarySerialization, new() => HWSaveLoad.Deserialize<T>(Convert.FromHexString(bytes));

    /// <summary>
    /// A time is a small record with its own format, 1, before the seconds, so it takes more room
    /// than a bare number.
    /// </summary>
    private static string Stamp(ulong seconds) => Join(1, seconds);

    /// <summary>The format, then the pieces that it had.</summary>
    private static string Upto(int format, params (int Since, string Bytes)[] pieces) =>
        Join(format) + string.Concat(pieces.Where(piece => piece.Since <= format).Select(static piece => piece.Bytes));

    /// <summary>
    /// Pieces stand in the order of the file, and each begins with the format that brought it.
    /// Upto(2, ...) gives the 2 and the pieces marked 1. Some pieces also depend on the format
    /// themselves: the stars exist only in format 1, and the 77 moves from the piece of format 10
    /// to the end in format 19.
    /// </summary>
    private static string Player(int format) => Upto(format,
        (1, Join(99ul, 2, 3, 4, 5, 6, 7, 8, 9) + Stamp(10) + Join(11, "Home", true, false, true, "Level", true, false)),
        (1, Join(1, 1, "eggs", 15) + Shop(Math.Min(format, 11))),
        (1, format == 1 ? Join(1, 2) + Stamp(3) : ""),
        (3, Join(true, false)),
        (4, Join(2, 12, 13, 1, "clock", 14)),
        (5, Join(15)),
        (6, Join(16L)),
        (7, Join(1, "started")),
        (8, Join(17L)),
        (9, Join(18L, 19, 1, 1, "Chest", 20L, true)),
        (9, Join(1, 2, 3, true, false, true, 4L, "before", true, "quest", "text", "Asked", 5, 6, "Reward", 7, 12.5f, "Bonus", 8)),
        (10, Join(1, 3, "event", 1, true, 2L, 3L, false, true, "name", 1, "Prize", 1, 50, true, false, "atlas", "icon")),
        (10, format < 19 ? Join(77) : ""),
        (11, Join(true)),
        (12, Join(0, 0) + Stamp(0) + Join(0, 0) + (format < 19 ? Join(1, 1, "board", true, 5L, false, "{}") : Join(0))),
        (13, Join(0, 0, 0)),
        (14, Join(true, false)),
        (15, Stamp(20)),
        (16, Join(21)),
        (17, Join(22, 23) + Stamp(24) + Join(25) + Stamp(26)),
        (18, Stamp(27) + Join(1, "friend")),
        (19, Join(true, 77)));

    /// <summary>
    /// The shop counts its formats by itself and ends at 11, so players of format 11 and later all
    /// carry the same shop. Its number is written first, inside the player's bytes.
    /// </summary>
    private static string Shop(int format) => Upto(format,
        (1, Join(1, "unlock")),
        (2, Join(1, "pack")),
        (3, Join(true, 2, 15, 30, 3, 27, 100L, 200L, 300L)),
        (4, Join(true)),
        (5, Join(false)),
        (6, Join(1, "event")),
        (7, Join(1, "bundle")),
        (8, Join(1, "dupe")),
        (9, Join(1, 1, "offer", "Thing", 4, 2)),
        (10, Join(false, true)),
        (11, Join(1, 1, "Limited", 6)));

    /// <summary>
    /// The flags alternate where they can, so that a value read one place too early or too late
    /// shows up.
    /// </summary>
    private static string Settings(int format) => Upto(format,
        (1, Join(true, false, true, false)),
        (2, Join(0.25f)),
        (3, Join(true)),
        (4, Join(false)),
        (5, Join("Ari")),
        (6, Join(1, long.MaxValue, 3, 4L)),
        (7, Join(true)),
        (8, Join(false)));

    /// <summary>
    /// The verified sum is a parameter because 0 is a case of its own: a reader then falls back on
    /// the 3 in the first piece, whereas 9 is kept as it is.
    /// </summary>
    private static string Metrics(int format, int verified) => Upto(format,
        (1, Join(1, 2, 3, 4, false) + Stamp(5) + Stamp(6)),
        (2, Stamp(8)),
        (3, Join(7, true)),
        (4, Join(false, true, false, true, false, true, false)),
        (5, Join(verified)),
        (6, Join(false, true, false)),
        (7, Join(10, true, false)));
}
