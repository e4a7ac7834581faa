/*
 * Runs developer commands on a live stage and checks what they do to the game, how a line is
 * matched to a method, and how both consoles handle keys and text. DevStage has the developer
 * tools: its Command enters a line as a player would, while Console.RunLine runs one directly and
 * lets exceptions through to the test. CommandSet finds the methods of a class by reflection, here
 * those of ConsoleCommands and of the small Commands class at the end. The last test takes a
 * ScreenStage instead, where no developer console may exist.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Tests.DevTools;

public class ConsoleTests
{
    /// <summary>Lines, and what holds after them but not before.</summary>
    private static readonly (Place Place, string Lines, Func<bool> Holds)[] _cheats =
    [
        (Place.Level, "setpremium 123456", static () => Amount(CurrencyID.Premium) == 123456),
        (Place.Level, "SetCoins 900; SetCapCoins 7", static () => Amount(CurrencyID.Emblems) == 7),
        (Place.Level, "SetStone 77; SetEnergy 3", static () => Amount(CurrencyID.Stone) == 77 && Amount(CurrencyID.Energy) == 3),
        (Place.Level, "SetEnergy 3; SetEnergySecsLeft 1", static () => Amount(CurrencyID.Energy) == 4),
        (Place.Level, "SpawnObjectType LifeTree_5 2", static () => Count("LifeTree_5") == 2),
        (Place.Level, "SpawnObjectType Tree_6", static () => Count("LifeTree_6") == 1),
        (Place.Level, "SpawnFromList LifeTree_4,LifeTree_5 1,2", static () => (Count("LifeTree_4"), Count("LifeTree_5")) == (1, 2)),
        (Place.Level, "DestroyAllObjects", static () => Count("Dreamflower_1") == 0),
        (Place.Level, "HealAllLand", static () => !Board.Instance.HasDeadCells),
        (Place.Level, "Win", static () => Game.Instance!.CurrentLevel!.LevelComplete),
        (Place.Level, "SkipQuestFromChain 1", static () => Game.Instance!.CurrentLevel!.Data.ActiveStarGoals[1].Complete),
        (Place.Level, "RemoveMatchObjectData LifeTree_7", static () => !MatchObjectDefinition.Definitions.ContainsKey("LifeTree_7")),
        (Place.Level, "DiscoverAll",
            static () => MatchObjectDefinition.Definitions["LifeTree_7"]!.m_discoveryState == DiscoveryItemStateID.Discovered),
        (Place.Level, "TimeScale 2.5", static () => Clock.Current.Scale == 2.5f),
        (Place.Level, "ToggleUI", static () => Stage.Current.Widgets.Root is null),
        (Place.Level, "ToggleUI; ToggleUI; ToggleMatching", static () => Stage.Current.Widgets.Root is not null && DEBUG.DisableMatching),
        (Place.Level, "ShowTutorial Tip_Margins", TomeTip.AnyTutorialShowing),
        (Place.Level, "HealAllLand; KillTiles 3; HealTiles 1", static () => Board.Instance.DeadCells.Count == 2),
        (Place.Level, "SpawnFlowers", static () => Count("Dreamflower_5") == 3),
        (Place.Level, "SpawnAllDragons", Component_View_IsModal.AreAnyPopupsShowing),
        (Place.Level, "ToggleCameraDebug", static () => InLevel_UIEventHandler.Instance.Label_Debug_CameraText?.IsLive == true),
        (Place.Map, "SimulateAndroidBackButtonPress", static () => Component_View_IsModal.AreAnyPopupsShowing() || !Game.InWorld),
        (Place.Camp, "UnfogAll", static () => Board.Instance.AllCells.Count > 300),
        (Place.Camp, "UnfogAll; HealAllLand; SpawnMass Dragon_", static () => DrawnObject.TotalDragonPower > 100),
        (Place.Camp, "AddCampStars 5", static () => LevelDataManager.TotalHomeStarsEarned == 5),
        (Place.Camp, "SetDragonPower 40", static () => DrawnObject.TotalDragonPower == 40),
        (Place.Camp, "SleepAll true; RelaxAll 1", static () => DEBUG.ForceAllMonstersToSleep && DEBUG.ForceAllMonstersToRelax),
        (Place.Map, "WinNextLevel", static () => LevelDataManager.LevelData["Level_Start_1"]!.EverCompleted),
        (Place.Map, "SetStars 80", static () => LevelDataManager.TotalStarsEarned == 80),
        (Place.Map, "ToggleLevelUnlocks", static () => DEBUG.UnlockAllLevels),
    ];

    /// <summary>
    /// Names each case after its command lines, so a failure shows what was typed. The conditions
    /// are delegates because they read the current game, which exists only once the test has made
    /// its stage.
    /// </summary>
    private static IEnumerable<TestCaseData> Cheats =>
        _cheats.Select(static c => new TestCaseData(c.Place, c.Lines, c.Holds).SetName(c.Lines));

    [TestCaseSource(nameof(Cheats)), Category("Long")]
    public void ACheatDoesWhatItSays(Place place, string lines, Func<bool> holds)
    {
        using var stage = new DevStage(place);
        Game.TutorialOn = lines.StartsWith("ShowTutorial", StringComparison.Ordinal);
        // A condition that already held on a new stage would prove nothing, so every row needs one
        // that is false at first.
        Assert.That(holds(), Is.False);

        // The separator is a semicolon with a space, and each piece is entered as a line of its
        // own. In "HealAllLand; KillTiles 3; HealTiles 1" the first clears the dead cells already
        // there, so that 3 - 1 = 2 are left.
        foreach (var line in lines.Split("; "))
            stage.Command(line);

        // Waits, because some effects need time: after "SetEnergy 3; SetEnergySecsLeft 1" the
        // fourth energy comes only when that second has passed.
        stage.WaitUntil(holds, seconds: 30);
    }

    [Test, Category("Long")]
    public void CheatsWithoutArgumentsAreSafeAnywhere([Values(Place.Level, Place.Camp, Place.Map)] Place place)
    {
        using var stage = new DevStage(place);
        // Commands that would spoil the run for those after them are left out: Win completes the
        // level, for instance, and ToggleUI takes the root widget away.
        string[] leaving = ["Win", "WinNextLevel", "SimulateAndroidBackButtonPress", "ToggleUI", "TestPurchase"];
        string[] spoiling = ["RemoveDreamflowerData", "TryShowRatingDialog", "ShowRatingDialog"];
        // The list comes from reflection, so a new command without parameters is tried here at
        // once. If it leaves the place or upsets the others, its name belongs in one of the lists
        // above.
        var cheats = new CommandSet(typeof(ConsoleCommands)).Methods.Where(static cheat => cheat.GetParameters().Length == 0);

        foreach (var name in cheats.Select(static cheat => cheat.Name).Except(leaving).Except(spoiling))
        {
            // All commands share one stage, so each also runs in the state its forerunners left;
            // the name is passed as the message to tell which one threw.
            Assert.That(() => stage.Console.RunLine(name), Throws.Nothing, name);
            stage.Run(seconds: 0.2f);
        }
    }

    [Test]
    public void NothingMergesWhileMatchingIsOff()
    {
        using var stage = new DevStage(Place.Level);
        stage.Command("HealAllLand");
        stage.Command("SpawnObjectType LifeTree_5 3");
        // Gives the three trees time to arrive before they are looked up.
        stage.Run(seconds: 3);
        var trees = DrawnObject.GetAllDrawnObjects().Where(static thing => thing.Definition.PrefabName == "LifeTree_5").ToList();

        // The order matters: the refused attempt must leave the three trees unmerged, because the
        // second attempt uses the same ones.
        stage.Command("ToggleMatching");
        Assert.That(Merges(), Is.False);
        stage.Command("ToggleMatching");
        Assert.That(Merges(), Is.True);

        // Lets the first tree claim its partners and try the merge directly, without a drag, and
        // tells whether it took place.
        bool Merges()
        {
            trees[0].MatchPartners = trees.FindAll(tree => tree.TryClaimForMatch(trees[0]));
            return trees[0].TryActivateMatch();
        }
    }

    [Test]
    public void EnemiesComeAndGoOnCommand()
    {
        using var stage = new DevStage(Place.Map);
        stage.Enter("Level_Outskirts_6");
        stage.Command("ForceAnEnemy");
        // An enemy must really be there first, or the empty list at the end would prove nothing.
        stage.WaitUntil(static () => Enemy.Enemies.Count > 0, seconds: 5);

        stage.Command("EnemiesOff");
        // A whole minute shows that no new enemy comes, besides those present having gone.
        stage.Run(seconds: 60);

        Assert.That(Enemy.Enemies, Is.Empty);
    }

    /// <summary>
    /// Names match in any case, and the overload that takes the most arguments wins if they
    /// convert: "a 2" reaches the Pick with two parameters, while "a two" falls back to the one
    /// with a single parameter. Quotes hold "a b" together, and words left over are ignored. A
    /// vector with three numbers becomes zero, and an unknown name gives null.
    /// </summary>
    [TestCase("Pick a", "one a")]
    [TestCase("pick a 2", "two a 2")]
    [TestCase("Pick a two", "one a")]
    [TestCase("Pick \"a b\"\"\" 2 more", "two a b 2")]
    [TestCase("Move 1,2 TRUE", "<1, 2> True")]
    [TestCase("Move 1,2,3 7", "<0, 0> True")]
    [TestCase("Nothing 1", null)]
    public void TheCommandThatTakesMostArgumentsRuns(string line, string? result)
    {
        // Cuts at the first space only, so the rest reaches CutIntoArguments whole, with its
        // quotes and spaces.
        var words = line.Split(' ', 2);
        Assert.That(new CommandSet(typeof(Commands)).RunMethod(words[0], CommandSet.CutIntoArguments(words[1])), Is.EqualTo(result));
    }

    [Test]
    public void TheArrowsGoThroughTheHistoryAndTabCompletes()
    {
        using var stage = new DevStage(Place.Level);
        stage.Command("first");
        // The backquote typed at the end must not get into the history, which gives back "second".
        stage.Command("second`");
        // After reads the line once per key, in this order: Up stops at the oldest entry, so
        // "first" comes twice, and Down past the newest empties the line.
        string[] recalled = [.. new[] { Key.Up, Key.Up, Key.Up, Key.Down, Key.Down }.Select(After)];
        Assert.That(recalled, Is.EqualTo(new[] { "second", "first", "first", "second", "" }));

        // Only the last word is completed, whatever its case, and "print" stays in front.
        stage.Type("print toggleM");
        Assert.That(After(Key.Tab), Is.EqualTo("print ToggleMatching"));
        stage.Console.input.Text = "Board.Board.Center";
        After(Key.Down);
        // "Center" is itself a whole name, so Tab has to go on to a longer one that begins with
        // it.
        Assert.That(After(Key.Tab), Does.StartWith("Board.Board.Center").And.Not.EndWith("Center"));

        string After(Key key)
        {
            stage.Strike(key);
            return stage.Console.input.Text;
        }
    }

    [Test]
    public void ALineThatFailsStaysToBeMended()
    {
        using var stage = new DevStage(Place.Level);
        stage.Type("SpawnFromList LifeTree_4 two");

        // "two" is no count. The exception comes out of RunLine before the input is cleared, so
        // the line can be corrected and run again.
        Assert.That(() => stage.Console.RunLine(stage.Console.input.Text), Throws.InstanceOf<FormatException>());
        Assert.That(stage.Console.input.Text, Does.StartWith("SpawnFromList"));
    }

    /// <summary>
    /// Each case starts with 200 gems: "GETCOIN 50" sets them to 50, "dec 30" leaves 170, and a
    /// line that fails changes nothing but the answer. A command that works is echoed in small
    /// letters or leaves the answer empty.
    /// </summary>
    [TestCase("GETCOIN 50", "getcoin 50", 50)]
    [TestCase("getcoin many", "value not Convert", 200)]
    [TestCase("create Nothing", "value not Convert", 200)]
    [TestCase("dec 30", "", 170)]
    [TestCase("lc ", "", 200)]
    [TestCase("hello", "Not Found Function", 200)]
    public void TheSmallConsoleAnswersALine(string line, string answer, int gems)
    {
        using var stage = new DevStage(Place.Level);
        Currencies.SetCurrencyAmount(CurrencyID.Premium, 200, allowOverflowOfCap: false);
        // The cheats must be open and their line tapped before Command can type into it.
        stage.Strike(Key.Backquote);
        stage.Settle();

        stage.Tap("Cheats/Line");
        stage.Command(line);

        Assert.That((RovoviraridConsol.Instance._text!.Text, Amount(CurrencyID.Premium)), Is.EqualTo((answer, gems)));
    }

    [Test]
    public void ADeveloperHasButtonsForWhatIsUsedMost()
    {
        using var stage = new DevStage(Place.Level);
        stage.Strike(Key.Backquote);
        stage.Settle();
        stage.Tap("ConsoleButton");
        Assert.That(stage.Console.IsShowing);

        // Hides the console opened by the button before the stage goes on to the map and taps the
        // buttons there.
        stage.Console.Show(false);
        stage.Go(Place.Map);
        stage.Tap("AllLevelsButton");
        stage.Tap("TestPurchaseButton");
        Assert.That((DEBUG.UnlockAllLevels, Component_View_IsModal.AreAnyPopupsShowing()), Is.EqualTo((true, true)));
    }

    [Test]
    public void InAReleaseNoKeyOpensAConsoleOrCheats()
    {
        using var stage = new ScreenStage(Place.Level);
        // Besides the keys, the small console's action and the flag for the console button are
        // tried directly, since either could get round a check made on keys alone.
        RovoviraridConsol.Instance.RunAction("lc");
        DeveloperConsole.ShowConsoleButtonPressed = true;
        foreach (var key in new[] { Key.Backquote, Key.D1, Key.U, Key.P })
            stage.Strike(key);

        var level = Game.Instance!.CurrentLevel!;
        Assert.That(stage.Find<DeveloperConsole>(), Is.Null);
        // A completed level, a finished star goal or a changed time scale would each show that a
        // cheat got through.
        Assert.That((level.LevelComplete, level.Data.ActiveStarGoals[0].Complete, stage.Clock.Scale), Is.EqualTo((false, false, 1f)));
    }

    private static int Amount(CurrencyID currency) => Currencies.GetCurrencyAmount(currency);

    private static int Count(string kind) => DrawnObject.GetObjectCountOfType(MatchObjectDefinition.Definitions[kind]!);

    /// <summary>
    /// Two overloads of Pick let the tests see which was chosen, and Move adds a vector and a
    /// boolean to the conversions.
    /// </summary>
    private static class Commands
    {
        public static string Pick(string text, int number) => $"two {text} {number}";

        public static string Pick(string text) => $"one {text}";

        public static string Move(Vector2 to, bool fast) => $"{to} {fast}";
    }
}
