/*
 * Tests where the back key leads and when it must do nothing. AndroidBackPathItem keeps a stack of
 * places, which the tests fill by hand and read through Way. Simple cases run on the small board
 * from SetUp, calling the key's handler directly. Those that need real screens dispose of that
 * board, open a ScreenStage or Shopper, and strike the key there.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Tests.Boards;
using Quillmere.Tests.Interface;
using Quillmere.Tests.Market;

namespace Quillmere.Tests.Flow;

public class BackKeyTests
{
    private const string Here = "Level_Here";

    private BoardStage _stage = null!;

    [SetUp]
    public void SetUp() => _stage = new BoardStage("s . .", levelID: Here);

    /// <summary>
    /// Tests that open their own stage have already disposed of the board, so Dispose must bear a
    /// second call.
    /// </summary>
    [TearDown]
    public void TearDown() => _stage.Dispose();

    [Test]
    public void TheWayBackHasNoPlaceTwiceInARowAndNoLevelThatHasEnded()
    {
        AndroidBackPathItem.AddLevel("A");
        AndroidBackPathItem.AddLevel("A");
        AndroidBackPathItem.AddLevel("B");
        AndroidBackPathItem.AddLevel("A");
        AndroidBackPathItem.AddWorldMap();
        AndroidBackPathItem.AddWorldMap();
        Assert.That(Way, Is.EqualTo("A B A map"));

        // Both entries for A go, and so does the map at the end, leaving only B.
        AndroidBackPathItem.LevelJustWonOrLost("A");
        Assert.That(Way, Is.EqualTo("B"));
    }

    [Test]
    public void TheKeyReturnsToTheMapAndAtTheEndOfTheWayItAsksWhetherToLeave()
    {
        AndroidBackPathItem.AddWorldMap();
        AndroidBackPathItem.AddLevel(Here); // leads to where the player is
        // The entry on top is the level the player is in, so it is skipped and the map below it is
        // used. One press thus empties the way.
        AndroidBackPathItem.AndroidBackButtonPressed();
        Assert.That((Game.GameState, Way, PopupManager.ModalDialogs.Count), Is.EqualTo((GameStateID.LoadingWorldMap, "", 0)));

        // With nothing left on the way, the key brings up a dialog with two buttons instead.
        AndroidBackPathItem.AndroidBackButtonPressed();
        Assert.That(PopupManager.GetFirstDialogs(), Is.InstanceOf<ModalGeneric2ButtonDefinition>());
    }

    /// <summary>
    /// Three separate states hold the key back: something pausing the level, a screen that handles
    /// the key itself, and a completed level. The way must stay untouched, so that the key still
    /// works afterwards.
    /// </summary>
    [TestCase("dialog")]
    [TestCase("screen")]
    [TestCase("won")]
    public void TheKeyIsLeftToWhateverIsOpen(string what)
    {
        switch (what)
        {
            case "dialog": _stage.Level.ActivePausers.Add(this); break;
            case "screen": Game.NumAndroidBackButtonHandlersShowing = 1; break;
            case "won": _stage.Level.m_state = LevelStateID.Complete; break;
        }

        AndroidBackPathItem.AddWorldMap();
        AndroidBackPathItem.AndroidBackButtonPressed();
        Assert.That((Game.GameState, Way), Is.EqualTo((GameStateID.InLevel, "map")));
    }

    /// <summary>The way back leads from the map into the camp, and from the camp to the map.</summary>
    [TestCase(Place.Map, "film")]
    [TestCase(Place.Map, "banner")]
    [TestCase(Place.Map, "text")]
    [TestCase(Place.Camp, "film")]
    [TestCase(Place.Camp, "banner")]
    [TestCase(Place.Camp, "text")]
    public void TheKeyLeadsNowhereFromWhatComesOnlyOnceButClosesWhatIsRead(Place place, string moment)
    {
        // The board from SetUp must be gone before another stage takes over the game's shared
        // state.
        _stage.Dispose();
        using var stage = new ScreenStage(place);
        // The way leads to the other place, so a key that got through would show as a change of
        // scene.
        if (place == Place.Map)
            AndroidBackPathItem.AddLevel(Globals.k_homeLevelID);
        else
            AndroidBackPathItem.AddWorldMap();
        var (films, banner) = place == Place.Map
            ? (WorldMap_UIEventHandler.Instance.HWCinematicController, WorldMap_UIEventHandler.Instance.victoryPopup)
            : (InLevel_UIEventHandler.Instance.HWCinematicController!, InLevel_UIEventHandler.Instance.victoryPopup);
        var wasRead = false;
        if (moment == "film")
            films.TryStartCinematic(onTransitionComplete: null);
        else
            banner.Show("Won", moment == "text" ? "Read this." : null, () => wasRead = true);

        // Four strikes within 0.8 seconds are too early even for a banner with text, so all three
        // moments must still be on show.
        for (var i = 0; i < 4; i++)
        {
            stage.Strike(Key.Back);
            stage.Run(seconds: 0.2f);
        }

        Assert.That((Game.IsChangingScenes, Attention.IsOnShow, wasRead), Is.EqualTo((false, true, false)));
        if (moment != "text")
            return;

        // By now the text has been up long enough to be read, so one strike closes it and runs the
        // callback.
        stage.Run(seconds: 1);
        stage.Strike(Key.Back);
        Assert.That((Game.IsChangingScenes, Attention.IsOnShow, wasRead), Is.EqualTo((false, false, true)));
    }

    /// <summary>
    /// The strikes begin either at once or one frame after the film starts, to catch a key that
    /// slips in before the film has taken hold.
    /// </summary>
    [Test]
    public void HoweverOftenTheKeyIsStruckThePlayerIsAskedForTheNameOfTheFirstDragon([Values(0, 1)] int framesBefore)
    {
        _stage.Dispose();
        using var stage = new ScreenStage(Place.Camp);
        AndroidBackPathItem.AddWorldMap();
        SettingsSamples.Hatch(stage);
        var films = InLevel_UIEventHandler.Instance.HWCinematicController!;
        films.TryStartCinematic(Vector3.Zero, () => films.StartCustomAnimation("first_dragon_merge"));
        stage.Run(framesBefore * Clock.StepSeconds);
        // Ends when the label for the name appears, or fails as soon as a strike leads out of the
        // level.
        while (!stage.Shows("FirstDragonLabel"))
        {
            stage.Strike(Key.Back);
            Assert.That(Game.GameState, Is.EqualTo(GameStateID.InLevel));
        }
    }

    [Test]
    public void TheKeyLeadsNowhereDuringAVideo()
    {
        _stage.Dispose();
        using var shopper = new Shopper(Place.Map);
        // Spending all the energy makes the map offer the video.
        Currencies.Charge(CurrencyID.Energy, Currencies.GetCurrencyAmount(CurrencyID.Energy));
        shopper.Stage.Run(seconds: 1.2f);
        shopper.Stage.Tap("VideoButton");
        shopper.Stage.Tap("Okay");
        shopper.Stage.Settle();
        shopper.Stage.Strike(Key.Back);
        shopper.Stage.Settle();
        // The way is empty here, so a key that got through would ask whether to leave; hence no
        // dialog may be open while the video still shows.
        Assert.That((shopper.Stage.Shows("StandIn/Book"), PopupManager.GetFirstDialogs()), Is.EqualTo((true, (ModalDialogDefinition?)null)));
    }

    [TestCase(Place.Camp)]
    [TestCase(Place.Level)]
    public void TheKeyClosesTheCardOfAGoalBeforeItLeadsAway(Place place)
    {
        _stage.Dispose();
        using var stage = new ScreenStage(place);
        AndroidBackPathItem.AddWorldMap();
        stage.Tap("Goal1/Empty");
        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        // Each strike takes away one layer: first the dialog, then the card, and only the third
        // leads away.
        Assert.That(Strike(), Is.EqualTo((true, false)), "the dialog lies over it");
        Assert.That(Strike(), Is.EqualTo((false, false)));
        Assert.That(Strike(), Is.EqualTo((false, true)));

        (bool HasCard, bool IsLeaving) Strike()
        {
            stage.Strike(Key.Back);
            stage.Settle();
            // Leaving looks different by place: from the camp the map opens, from a level the
            // options appear.
            return (stage.Shows("Universal_Goals_InfoPanel"), Game.InWorld || stage.Shows("Modal_LevelOptions"));
        }
    }

    /// <summary>
    /// Writes the stack from its oldest entry to its newest, so the last word is where the key
    /// looks first.
    /// </summary>
    private static string Way =>
        string.Join(' ', AndroidBackPathItem.BackButtonStack.ConvertAll(static item =>
            item.Type == AndroidBackPathItemTypeID.LoadWorldMap ? "map" : item.TargetLevelID));
}
