/*
 * Plays the same game twice from one start, way and seed: the first game stays, the second is left
 * and taken up again, and the Belongings of both must agree. Cases combines the starts from
 * _places and Samples with the seeds and the ways out, and Departure does the playing and leaving.
 * A second test checks the measure itself, by taking things away from several hiding places and
 * looking for each loss in the comparison.
 */
using System.Globalization;
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.StandIns;
using Quillmere.Tests.Levels;
using Quillmere.Tests.Screens;
using Quillmere.Tests.Social;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// Lets the random player act, leaves in the midst of it, and starts again. Once both have come to rest, the game that was left must own
/// what the same game owns when nobody leaves it.
/// </summary>
[Category("Long"), Category("Leaving")]
public class LeavingTests
{
    /// <summary>
    /// The order matters, for a start's index and the seed choose its way out. With seed 1, "Level"
    /// at index 0 gives (0 + 1) % 4 = 1, which is Closing, and "TakeHome" at index 3 gives 0,
    /// ToTheMap. A place put in the middle shifts the ways of all that follow, the samples too, and
    /// changes which samples fall on a multiple of 23.
    /// </summary>
    private static readonly Start[] _places =
    [
        new("Level", static (stage, _) =>
        {
            stage.Reach(4);
            stage.Enter(ScreenStage.SomeLevel);
        }),
        new("Enemies", static (stage, _) =>
        {
            stage.Reach(22);
            stage.Enter(LevelDataManager.LevelData.Values.Last(static level => level.HasEnemyScenario && !level.IsEventLevel).LevelID);
        }),
        new("Celebration", static (stage, _) =>
        {
            stage.Reach(8);
            stage.Enter(Winning.LevelWithRewards);
            Game.Instance!.LevelCompleted();
        }),
        new("TakeHome", static (stage, _) =>
        {
            stage.Reach(8);
            stage.Enter("Level_Outskirts_3");
            stage.Win(stars: 2);
            stage.WaitUntil(static () => Component_View_BringHomeMenu.IsOpen);
        }),
        new("Challenge", static (stage, _) =>
        {
            stage.Reach(22);
            stage.BeginChallenge();
        }),
        new("FirstCamp", static (stage, _) =>
        {
            stage.Reach(5);
            GoToCamp(stage, isFull: false);
        }),
        new("LateCamp", static (stage, _) =>
        {
            stage.Reach(22);
            GoToCamp(stage, isFull: true);
        }),
        new("CampOnline", static (stage, world) =>
        {
            stage.Reach(22, withTowers: true);
            GoToCamp(stage, isFull: true);
            // The world is there because NeedsWorld, set below, makes Departure create one; for
            // the other places it is null.
            stage.Join(world!.Get<GameServer>());
            stage.HasFeatures = true;
        }, NeedsWorld: true),
        new("KeptCamp", static (stage, _) =>
        {
            stage.Reach(22);
            GoToCamp(stage, isFull: true);
        }, Play: static (stage, dice) =>
        {
            var camper = new Camper(stage);
            camper.Play(seconds: dice.Next(60), secondsPerMove: 0.8f);
            camper.Play(seconds: 0.01f, secondsPerMove: dice.NextSingle() * 3);
        }),
        new("Road", static (_, _) => { }, Play: static (stage, dice) =>
        {
            // Gives 3 to 26, as the upper bound is left out. The levels before it are reached
            // first, so the chosen one is played as the next on the road.
            var number = dice.Next(3, 27);
            stage.Reach(number - 1);
            stage.Enter(MapPlay.LevelOf(number).LevelID);
            // Between 0 and 39 moves, fewer if the level is won. The cast holds because Departure
            // plays on the LevelPlay that its constructor made.
            for (var moves = dice.Next(40); moves > 0 && !LevelPlay.HasWon; moves--)
                ((LevelPlay)stage).MoveBlindly();
            // Stops up to three seconds after the last move, so that its effects may still be
            // under way.
            stage.Run(seconds: dice.NextSingle() * 3);
        }),
        new("Event", static (stage, _) =>
        {
            stage.Reach(22);
            GoToCamp(stage, isFull: true);
            stage.EnterEvent();
        }),
    ];

    /// <summary>One shows a part of a dialog by itself, which nothing closes.</summary>
    private static IEnumerable<Start> Samples => RandomPlayTests.Samples.Where(static name => name != "Ending-ChallengeStages")
        .Select(static name => new Start(name, (stage, _) =>
        {
            stage.Go(SampleTests.MarkOf(name).Place);
            SampleTests.Open(name, stage);
            stage.Http.ReachesLoopback = false; // a server that the sample started has gone with it
            foreach (var level in LevelDataManager.LevelData.Values)
                HWSaveLoad.SaveLevelStats(level.GetSaveDataObject(), level.LevelID); // samples win without playing
        }));

    /// <summary>
    /// Numbers with a single blank between them, such as "2 3"; anything that isn't a number makes
    /// int.Parse throw while the cases are gathered. When it isn't set, seed 1 is used with the
    /// smaller choice of cases.
    /// </summary>
    private static string? AskedForSeeds => Environment.GetEnvironmentVariable("QUILLMERE_SEEDS");

    /// <summary>With seeds that were asked for, every place is left in every way, and every sample in one; else a few.</summary>
    private static IEnumerable<TestCaseData> Cases =>
        from seed in (AskedForSeeds ?? "1").Split(' ').Select(static seed => int.Parse(seed, CultureInfo.InvariantCulture))
        from start in _places.Concat(Samples).Select(static (start, index) => (Start: start, Index: index))
        from way in Enum.GetValues<WayOut>()
        let isOnesTurn = (start.Index + seed) % 4 == (int)way
        where AskedForSeeds is null ? isOnesTurn && (start.Index < _places.Length || start.Index % 23 == 0)
            : isOnesTurn || start.Index < _places.Length
        select new TestCaseData(start.Start, way, seed);

    [TestCaseSource(nameof(Cases))]
    public void NothingIsLost(Start start, WayOut way, int seed)
    {
        Belongings stayed, left;
        // The first game must be disposed before the second begins, since both work on static
        // state such as Game.Instance and Preferences.Current.
        using (var game = new Departure(start, way, seed))
        {
            game.Play();
            stayed = game.Stay();
        }

        using (var game = new Departure(start, way, seed))
        {
            game.Play();
            // Written before leaving, so that the story is there even if coming back throws.
            TestContext.Out.WriteLine(game.Story);
            left = game.LeaveAndComeBack();
        }

        // No differences join to an empty text; otherwise the failure shows each one, such as
        // "thing Stone_5_Root: 1 -> 0".
        Assert.That(string.Join('\n', stayed.Compare(left)), Is.Empty);
    }

    /// <summary>
    /// If Belongings overlooked a place, NothingIsLost would pass in spite of a loss there.
    /// </summary>
    [Test]
    public void WhatIsMissingIsSeenWhereverItLay()
    {
        using var stage = new ScreenStage(place: null);
        Preferences.Current = HWSaveLoad.OpenPreferences();
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        // One thing for each hiding place: a coin on the board, a stone inside an orb, then a
        // reward on its way home and a preference.
        var (coin, orb) = (stage.Put("Magic_Coin_3_Root"), LootOrb.Create([DrawnObject.Create_SaveData(Kind("Stone_5_Root"))!])!);
        SaveLoad.AddItemToSavedBringHomeRewards("Premium_2_Root");
        Preferences.Current.SetText("owed", "a spin");
        stage.Step();
        var before = new Belongings();

        coin.DestroyDrawnObject();
        orb.DestroyDrawnObject();
        HWSaveLoad.ClearBringHomeData();
        Preferences.Current.Delete("owed");
        // The expected line relies on 15 energy at this point, from which one is taken.
        Currencies.Charge(CurrencyID.Energy, 1);

        // A superset, because taking these away may change other lines too, such as the taps left
        // on a thing.
        Assert.That(before.Compare(new Belongings()), Is.SupersetOf(new[]
        {
            "currency Energy: 15 -> 14", "thing Magic_Coin_3_Root: 1 -> 0", "thing Stone_5_Root: 1 -> 0", "thing Premium_2_Root: 1 -> 0",
            "preferences/owed = a spin: 1 -> 0",
        }));

        static MatchObjectDefinition Kind(string name) => MatchObjectDefinition.Definitions[name]!;
    }

    /// <summary>Comes back to it once, for goals count what the camp begins with.</summary>
    private static void GoToCamp(ScreenStage stage, bool isFull)
    {
        stage.Go(Place.Camp);
        if (isFull)
            RandomPlayTests.FillCamp(stage);
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
    }
}
