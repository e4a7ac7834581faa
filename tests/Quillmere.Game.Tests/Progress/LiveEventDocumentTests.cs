using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.AssetBundles;
using Quillmere.Backend.GameServers;
using Quillmere.Boards;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.StandIns;
using static Quillmere.Progress.HWEventDefinition;

namespace Quillmere.Tests.Progress;

public class LiveEventDocumentTests
{
    /// <summary>
    /// The tiers lie at 10, 25 and 45, so the widths are 10, 15 and 20, and gathered counts from
    /// the tier before: 44 is 19 of 20. At 45 the last tier is full but not yet passed; that takes
    /// 46, while 10 already passes the first.
    /// </summary>
    [TestCase(0, 0, 0, 10)]
    [TestCase(10, 1, 0, 15)]
    [TestCase(44, 2, 19, 20)]
    [TestCase(45, 2, 20, 20)]
    [TestCase(46, 3, 20, 20)]
    public void TheLastTierTakesOnePointMore(int total, int level, int gathered, int width)
    {
        using var stage = new GameStage();
        var definition = new HWEventDefinition(new LiveEventRO { RewardData = new("", [new(10, "a"), new(25, "b"), new(45, "c")]) });

        // Picks the expected reward by level. The fourth letter repeats c, because past the last
        // tier its reward goes on being named.
        Assert.That(definition.GetEventProgress(total), Is.EqualTo(new HWEventProgress(level, width, gathered, $"{"abcc"[level]}")));
    }

    /// <summary>
    /// The start second belongs to the event and the end second does not: 100 is live and 200 is
    /// finished.
    /// </summary>
    [TestCase(99, EventState.Countdown)]
    [TestCase(100, EventState.Live)]
    [TestCase(199, EventState.Live)]
    [TestCase(200, EventState.Finished)]
    public void TheClockAloneBeginsAndEndsAnEvent(int now, EventState state)
    {
        using var stage = new GameStage();
        stage.Clock.SetUtcNow(DateTime.UnixEpoch.AddSeconds(now));

        Assert.That(new HWEventDefinition(new() { StartDateTimestamp = 100, EndDateTimestamp = 200 }).GetEventState(), Is.EqualTo(state));
    }

    [Test]
    public void CustomDataKeepsItsDefaultsForWhatIsAbsentNullOrSpeltOtherwise()
    {
        // The dragon's null becomes an empty text, the capitalised name is not recognised so its
        // threshold stays 70, the absent one stays 25, and only the 5 is taken over.
        var custom = LiveEventDocument.ReadCustomData("""{"event_dragon_id":null,"SHOP_UNLOCK_THRESHOLD":1,"event_currency":5}""");

        Assert.That((custom.event_dragon_id, custom.shop_unlock_threshold, custom.dragon_power_threshold, custom.event_currency),
            Is.EqualTo(("", 70, 25, 5)));
    }

    [Test]
    public void ADevelopmentBuildReadsItsOwnDocumentWhichNamesOnlyWhatExists()
    {
        // The stage is made without a place so that the build settings can be changed before Begin
        // starts the game, which chooses its document by them.
        using var stage = new ScreenStage(place: null);
        (ShopsManager.BuildSettings.buildType, ShopsManager.BuildSettings._EventServer) = (BuildType.DEVELOPMENT, false);
        stage.Begin();

        var held = HWEventManager.eventDefinition!;
        // Gathers the object names the document uses, tiers, currencies, resource and tins with
        // their contents, so that one misspelt name shows up in the comparison below.
        string[] kinds =
        [
            .. held.GetRewardsIds(), .. held.GetCurrenciesPrefabName(), .. held.GetSoftCurrencyRewards(), held.GetEventResourceId(),
            .. held.liveEventRO.GachaData!.GachaTierMap.Values.SelectMany(static size =>
                size.Items!.Select(static item => item.RewardId!).Append(size.PrefabName!)),
        ];
        Assert.That(kinds.Except(MatchObjectDefinition.Definitions.Keys), Is.Empty);
        Assert.That(stage.Content.Knows(ContentKind.Pictures, held.GetEventResourceIconSpriteName()));
        Assert.That((held.EventName, held.teaserTexture?.Name), Is.EqualTo(("The Great Sneeze", "event-sneeze-teaser")));
        Assert.That(HWEventManager.IsPlayerInEventLevelAndEventIsPlayable(Sneezing.Level), "whatever the camp's power");
    }

    [Test]
    public void OnlyADocumentThatCanBePlayedIsAccepted()
    {
        using var stage = new OnlineStage();
        // The server's own document as text. Each flaw below changes one spot of it, so a refusal
        // can be put down to that spot.
        var sound = Json.Write(stage.Server.Event);
        (string From, string To)[] flaws =
        [
            ("\\\"level_name\\\":\\\"Level_Event_Sneeze", "\\\"level_name\\\":\\\"../Player"),
            ("\"MinAppVersion\":\"1.0\"", "\"MinAppVersion\":\"1.11\""),
            ("\"MinAppVersion\":\"1.0\"", "\"MinAppVersion\":\"soon\""),
            ("\\\"event_Star_Reward\\\":\\\"", "\\\"event_Star_Reward\\\":\\\"No_"),
            ("\"IsActive\":true", "\"IsActive\":false"),
            ("\"EndDateTimestamp\":", "\"EndDateTimestamp\":99999"),
            ("\"Tier\":120,", "\"Tier\":40,"),
            ("\"Tiers\":[", "\"Tiers\":[null,"),
            ("\"RewardData\"", "\"Other\""),
            ("\"GachaData\"", "\"Other\""),
            ("\"Cost\":5,", "\"Cost\":-5,"),
            ("\"MaxRewards\":2,", "\"MaxRewards\":2000000000,"),
            ("\"MaxResource\":50,", "\"MaxResource\":900000,"),
            ("\"4\":\"Event_Dot_2\",\"14\":\"Event_Dot_3\",\"45\":\"Event_Dot_4\",\"139\"", "\"9000\""), // all in single dots
            ("\"1\":\"Event_Dot_1\"", "\"0\":\"Event_Dot_1\""),
            ("\\\"CurrencyMultiplier\\\":2", "\\\"CurrencyMultiplier\\\":-2"),
            ("\"CustomData\":\"{", "\"CustomData\":\"["),
            ("\"Description\":\"", "\"Description\":\"" + new string('a', 300_000)),
        ];
        foreach (var (from, to) in flaws)
        {
            // Guards against a replacement that finds nothing, which would test the sound document
            // and say nothing about the flaw.
            Assert.That(sound, Does.Contain(from));
            Assert.That(IsAccepted(GzipClass.Zip(sound.Replace(from, to, StringComparison.Ordinal))), Is.False, from);
        }

        Assert.That(IsAccepted("not packed"), Is.False);
        // The same route accepts a document with a harmless change, which shows that the refusals
        // above come from the flaws. Version 1.1 is the game's own, whereas 1.11 counts as newer.
        Assert.That(IsAccepted(GzipClass.Zip(sound.Replace("\"1.0\"", "\"1.1\"", StringComparison.Ordinal))), "the game's own version");

        bool IsAccepted(string packed)
        {
            // Must be read before the fetch. An accepted document replaces the definition and a
            // refused one leaves it, so a difference means accepted. The fetch itself must not
            // fail in either case.
            var before = HWEventManager.eventDefinition;
            stage.Server.Tamper = (call, answer) => call.Operation == APIType.GetEvent ? Json.Write(new { jsonfile = packed }) : answer;
            var fetch = HWEventManager.LoadEventFromOrbisel();
            stage.Await(() => fetch.IsCompleted);
            Assert.That(fetch.Exception, Is.Null);
            return HWEventManager.eventDefinition != before;
        }
    }

    [Test, Expects(ContentServer.Bundle)] // it is looked for among the game's own files first
    public void TheBundlesOfAnEventAreFetchedForItsLevelAlone()
    {
        using var world = new OutsideWorld(folder: null, new GameServer(), new ContentServer());
        using var stage = new OnlineStage(Place.Map, world);
        // Waits for the event because the next line writes into its custom data, which a document
        // loaded later would replace.
        stage.Await(static () => AssetMap.GetVersion() == 2 && HWEventManager.IsEventLoaded());
        HWEventManager.customEventData!.asset_bundles = [ContentServer.Bundle];

        // Elements are evaluated from left to right, so the home level is asked before the event's
        // level has had a reason to load the bundle.
        Assert.That((bool[])[IsLoadedFor(Globals.k_homeLevelID), IsLoadedFor(Sneezing.Level)], Is.EqualTo((bool[])[false, true]));

        bool IsLoadedFor(string level)
        {
            Game.Instance!.LoadLevel(level);
            stage.Await(static () => !Game.IsChangingScenes);
            return HWServices.GetAssetBundleService().IsAssetBundleLoaded(ContentServer.Bundle);
        }
    }

    /// <summary>
    /// One failure is followed by a second request that succeeds. After two failures the explicit
    /// LoadEvent sends no third, which would have succeeded and made three calls. An ended event is
    /// asked for again but stays loaded, and an announced one needs a single call.
    /// </summary>
    [TestCase(1, EventPhase.Running, 2, true)]
    [TestCase(2, EventPhase.Running, 2, false)]
    [TestCase(0, EventPhase.Ended, 2, true)]
    [TestCase(0, EventPhase.Announced, 1, true)]
    public void TheServerIsAskedOnceMoreAfterAFailureOrAnEndedEvent(int failures, EventPhase phase, int calls, bool isLoaded)
    {
        using var world = new OutsideWorld(folder: null, new GameServer
        {
            EventIs = phase,
            Mood = call => call.Operation == APIType.GetEvent && failures-- > 0 ? Trouble.Refuse : Trouble.None,
        });
        using var stage = new OnlineStage(Place.Map, world);
        stage.AwaitAnswers();
        if (!isLoaded)
            HWEventManager.LoadEvent();
        stage.AwaitAnswers();

        Assert.That((stage.Server.Heard(APIType.GetEvent).Count, HWEventManager.IsEventLoaded()), Is.EqualTo((calls, isLoaded)));
    }
}
