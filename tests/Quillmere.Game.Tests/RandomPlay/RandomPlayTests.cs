/*
 * Sets up a stage, lets a RandomPlayer act on it for a fixed number of actions and writes down
 * what it reached. The runs begin from prepared starts, from samples or from single levels, and
 * each derives the player's seed from its case, so that it can be repeated. Prepare makes the
 * stage, Begin or Arrange brings the game to the wanted state, and only then does the player take
 * over. LeavingTests shares Samples and FillCamp, so changes to these alter its cases as well.
 */
using System.Globalization;
using System.Linq;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.StandIns;
using Quillmere.Tests.Features;
using Quillmere.Tests.Levels;
using Quillmere.Tests.Screens;
using Quillmere.Tests.Social;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// Lets a <see cref="RandomPlayer"/> loose on the game, for more than 20,000 actions in all. A seed repeats its run exactly as long
/// as the game stays as it is. <c>QUILLMERE_SEEDS="2 3 4"</c> plays every case with other seeds.
/// </summary>
[Category("Long"), Category("Random")]
public class RandomPlayTests
{
    private const int ActionsFromAStart = 1250;
    private const int ActionsInALevel = 80;
    private const int ActionsFromASample = 25;
    /// <summary>
    /// Play counts in whole stints: 1250 actions are five of them, and a number in between would be
    /// rounded up.
    /// </summary>
    private const int Stint = 250;
    private const int Levels = 27;

    /// <summary>
    /// The number behind each name goes into the player's seed, so a new order would change the
    /// runs.
    /// </summary>
    public enum Start { NewPlayer, FirstCamp, LateCamp, Enemies, Towers, Event }

    private static IEnumerable<int> Seeds => (Environment.GetEnvironmentVariable("QUILLMERE_SEEDS") ?? "1").Split(' ')
        .Select(static seed => int.Parse(seed, CultureInfo.InvariantCulture));

    /// <summary>All that players can open: the developers' tools close by keys of their own, and hand out whatever is asked for.</summary>
    internal static IEnumerable<string> Samples => SampleTests.Names
        .Where(static name => !SampleTests.MarkOf(name).StaysOpen && !name.StartsWith("DevTool-", StringComparison.Ordinal));

    /// <summary>
    /// A choice of pairs and not every combination: ten cases for each seed.
    /// </summary>
    private static IEnumerable<TestCaseData> Cases =>
        from seed in Seeds
        from player in new (Start Start, string Language, bool IsOnline)[]
        {
            (Start.NewPlayer, "en", false),
            (Start.NewPlayer, "fa", true),
            (Start.FirstCamp, "fa", false),
            (Start.FirstCamp, "en", true),
            (Start.LateCamp, "en", false),
            (Start.LateCamp, "fa", true),
            (Start.Enemies, "en", false),
            (Start.Towers, "fa", false),
            (Start.Towers, "en", true),
            (Start.Event, "en", true),
        }
        select new TestCaseData(player.Start, player.Language, player.IsOnline, seed);

    [TestCaseSource(nameof(Cases))]
    public void NothingGoesWrongFrom(Start start, string language, bool withStandIns, int seed) =>
        Play(start, language, withStandIns, seed, ActionsFromAStart);

    [Test]
    public void NothingGoesWrongInside([ValueSource(nameof(Samples))] string sample, [ValueSource(nameof(Seeds))] int seed)
    {
        // The sum of the letters ties the seed to the sample's name and not to its place in the
        // list, and unlike a string's hash code it is the same in every process. "AB" with seed 1
        // gives 10,000 + 65 + 66 = 10,131.
        var own = 10_000 * seed + sample.Sum(static letter => letter);
        // The next seed turns the language round, since 10,000 times the seed is always even:
        // 10,131 + 1 is even and gives "en", 20,131 + 2 is odd and gives "fa".
        using var stage = Prepare(language: (own + seed) % 2 == 0 ? "en" : "fa", seed);
        Begin(stage, SampleTests.MarkOf(sample).Place);
        SampleTests.Open(sample, stage);

        // A server that the sample started has gone with it.
        stage.Http.ReachesLoopback = false;
        stage.Expect("Failed to send gift, result=ServerError");

        using var player = new RandomPlayer(stage, own, sample);
        player.Play(ActionsFromASample);
        Tell(player);
    }

    [Test]
    public void NothingGoesWrongInLevel([Range(1, Levels)] int number, [ValueSource(nameof(Seeds))] int seed)
    {
        using var stage = Prepare(language: (number + seed) % 2 == 0 ? "en" : "fa", seed);
        Begin(stage, Place.Map);
        // The levels before it are reached first, without tutorials, as Begin has turned them off.
        // They are turned on again only for the level that is tested.
        stage.Reach(number - 1);
        Game.TutorialOn = true;
        stage.Enter(MapPlay.LevelOf(number).LevelID);

        // Level numbers stay below 100, so no two pairs of level and seed share a player's seed.
        using var player = new RandomPlayer(stage, 100 * seed + number, $"Level{number}");
        player.Play(ActionsInALevel);
        Tell(player);
    }

    /// <summary>
    /// The diaries are compared entry by entry. Both runs build a world and a stage of their own,
    /// and the first has disposed of them before the second starts.
    /// </summary>
    [Test]
    public void ASeedRepeatsItsRunAlsoWithTheStandIns()
    {
        var first = Play(Start.FirstCamp, "en", withStandIns: true, seed: 0, actions: Stint);
        Assert.That(Play(Start.FirstCamp, "en", withStandIns: true, seed: 0, actions: Stint), Is.EqualTo(first));
    }

    private static IReadOnlyList<string> Play(Start start, string language, bool withStandIns, int seed, int actions)
    {
        // Declared first and so disposed last: the player goes, then the stage, and then the world
        // to which it is connected.
        using var world = withStandIns ? new OutsideWorld() : null;
        using var stage = Prepare(language, seed);
        world?.Connect(stage);
        Arrange(stage, start, world);

        using var player = new RandomPlayer(stage, 100 * seed + 10 * (int)start + (withStandIns ? 1 : 0), $"{start}", world);
        for (var done = 0; done < actions; done += Stint)
        {
            player.Play(Stint);
            if (start is Start.FirstCamp or Start.LateCamp)
                stage.Go(Place.Camp); // which has more to it than the levels into which the player strays
        }

        Tell(player);
        return player.Diary;
    }

    private static void Tell(RandomPlayer player) =>
        TestContext.Out.WriteLine($"{player.Summary}\nReached {player.Reached.Count}: {string.Join(", ", player.Reached)}");

    internal static ScreenStage Prepare(string language, int seed)
    {
        var stage = new ScreenStage(place: null, language, seed);
        stage.RepeatExactly();
        stage.Expect("Season Pass bought failed"); // these two are logged for every purchase that the player calls off
        stage.Expect("Event offer bought failed");
        return stage;
    }

    private static void Begin(ScreenStage stage, Place place)
    {
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(place);
    }

    internal static void Arrange(ScreenStage stage, Start start, OutsideWorld? world)
    {
        // A new player gets no progress and no camp, and the tutorials are left as the game sets
        // them.
        if (start == Start.NewPlayer)
        {
            stage.HasFeatures = true;
            stage.Begin();
            return;
        }

        Begin(stage, Place.Map);
        // Enemies, LateCamp and Event share the 22. Towers stops at 8 because it then comes back
        // from winning level 9.
        stage.Reach(start switch { Start.FirstCamp => 5, Start.Towers => 8, _ => 22 },
            withTowers: start == Start.Towers || world is not null);
        if (start == Start.Towers)
            stage.ReturnFromWinning(9);
        else
            stage.Go(Place.Camp);
        if (start is Start.LateCamp or Start.Event)
            FillCamp(stage);
        if (world is not null)
            stage.Join(world.Get<GameServer>());

        if (start == Start.Enemies)
            stage.Enter(LevelDataManager.LevelData.Values.Last(static level => level.HasEnemyScenario && !level.IsEventLevel).LevelID);
        else if (start == Start.Event)
            stage.Enter(Sneezing.Level);
        stage.HasFeatures = true;
        // Begin turned the tutorials off for the preparations; only these two starts get them back
        // for the play itself.
        Game.TutorialOn = start is Start.FirstCamp or Start.Towers;
    }

    /// <summary>
    /// Needs the camp to be entered already, as it works on the board that is open. LeavingTests
    /// fills its late camps with it too.
    /// </summary>
    internal static void FillCamp(ScreenStage stage)
    {
        stage.ClearLand();
        stage.PutSleepers(2);
        // Nine kinds, three of each, make 27 things.
        foreach (var kind in (string[])["Dragon_Kite_0", "Dragon_Paper_0", "Treasure_Chest_2", "Magic_Coin_1_Root", "Stone_1_Root",
            "Premium_1_Root", "Energy_1", "LifeTree_2", Collecting.Wish])
        {
            stage.PutMany(kind, count: 3);
        }

        stage.GrowUp(grands: 2);
        stage.CallMerchant();
        Collecting.Quests.OnEnterCamp(forceSpawn: true);
        Currencies.Credit(CurrencyID.Premium, 3000);
        Currencies.Fill(CurrencyID.Emblems);
        Currencies.Fill(CurrencyID.Stone);
    }
}
