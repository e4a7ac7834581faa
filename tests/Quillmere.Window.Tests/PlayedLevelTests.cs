/*
 * Plays three levels in a real window, from the click on the map to the last "Okay", then restarts
 * the stage and checks that progress and wealth are still there. PlayChosenLevel expects the panel
 * of the next level to be open and leaves the map in that same state, which is why the loop can
 * call it three times. Long waits run on the stage alone through Skip; clicks, drags and pictures
 * go through the player and the window.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Desktop;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Tests;
using Quillmere.Tests.Levels;

namespace Quillmere.Window.Tests;

/// <summary>
/// The first minutes of the game as a player has them; the pictures show whether it is fun. Only the waiting is cut short.
/// </summary>
public class PlayedLevelTests
{
    private GameStage _stage = null!;
    private GameWindow _window = null!;
    private Player _player = null!;

    /// <summary>
    /// Looked up at each use, as it changes from level to level; it can be used only while there is
    /// a current level.
    /// </summary>
    private static Level Level => Game.Instance!.CurrentLevel!;

    /// <summary>
    /// A tuple compares by value, so one assertion covers all three amounts.
    /// </summary>
    private static (int Stars, int Coins, int Energy) Wealth => (
        LevelDataManager.TotalStarsEarned, Currencies.GetCurrencyAmount(CurrencyID.Emblems),
            Currencies.GetCurrencyAmount(CurrencyID.Energy));

    [SetUp]
    public void Open()
    {
        _stage = new GameStage();
        _window = new GameWindow(_stage, 1280, 720);
        // Comes last, because the player searches the desktop for the window's id when it is made.
        _player = new Player(_stage, _window);
    }

    [TearDown]
    public void Close()
    {
        _window.Dispose();
        _stage.Dispose();
    }

    [Test]
    public void ThreeLevelsAreWonWithTheMouseAndRememberedAfterARestart()
    {
        Start();
        _player.TakePicture("map-begins.png");
        _player.Click(PixelOf(Globals.Vec2(WorldMapManager.Instance.worldMapLocations[0].m_originalPosition)));
        for (var number = 1; number <= 3; number++)
            PlayChosenLevel($"level-{number}");

        var before = Wealth;
        _stage.Restart();
        Start();
        _player.TakePicture("map-after-restart.png");
        Assert.That((LevelDataManager.GetNumLevelsWon(), Wealth), Is.EqualTo((3, before)));
        // Without this the comparison above would also hold if nothing had been earned.
        Assert.That(before.Stars, Is.GreaterThanOrEqualTo(3));
        Assert.That(WorldMapManager.Instance.mostRecentLevelId, Is.EqualTo("Level_Start_4"));
    }

    private static Vector2 PixelOf(Vector2 point) => CameraManager.Camera!.WorldToScreen(point);

    /// <summary>
    /// Takes the first matchable kind with a move of three pieces; null when no kind has one, and
    /// the caller then just lets time pass.
    /// </summary>
    private static MergeMove? FindMove() => MatchObjectDefinition.Definitions.Values.Where(static kind => kind.Matchable)
        .Select(static kind => MergeMove.Find(kind, inputs: 3, with: [])).FirstOrDefault(static move => move is not null);

    private void Start()
    {
        Launch.Begin(_stage, scene: null, language: null);
        _player.WatchUntil(static () => Game.InWorld, "the map opens");
        _player.WatchFor(1);
    }

    private void PlayChosenLevel(string name)
    {
        const int MostMoves = 60;
        Skip(seconds: 1);
        _player.TakePicture($"{name}-chosen.png");
        Press("Play");
        // The pattern is also false while there is no level yet, so it can be asked from the
        // start.
        _player.WatchUntil(static () => Game.Instance!.CurrentLevel is { m_state: LevelStateID.Playing }, "the level begins");
        Skip(seconds: 2);
        _player.TakePicture($"{name}-begins.png");
        // One round does one thing at most and then lets three seconds pass. Rounds spent on a
        // tip, a popup or on waiting count towards the 60 too.
        for (var moves = 0; !Level.LevelComplete; moves++, Skip(seconds: 3))
        {
            Assert.That(moves, Is.LessThan(MostMoves), name);
            // Tips and popups come before moves, so no piece is dragged while one is showing.
            if (TomeTip.AnyTutorialShowing())
                _player.Click(_stage.PixelOf(InLevel_UIEventHandler.Instance.TomeTipWindowComponent.bubble.SceneObject));
            else if (Component_View_IsModal.AreAnyPopupsShowing())
                _player.StrikeAtOnce("Escape");
            else if (FindMove() is { } move)
                _player.Drag(PixelOf(move.Piece.Position2D), PixelOf(move.To.Center), static () => { });
        }

        // Goes second by second, to stop soon after the tally is done, and gives up after 120
        // without failing here.
        for (var seconds = 0; seconds < 120 && Level.m_pointsTallyState != PointsTallyStateID.WaitForContinueTap; seconds++)
            _stage.Run(seconds: 1);
        Skip(seconds: 1);
        _player.TakePicture($"{name}-won.png");
        Press("Okay");
        _player.WatchUntil(
            static () => Game.InWorld && WorldMap_UIEventHandler.Instance.LevelInfoPanelScript.Transitioner.IsShowing,
            "the map shows the next level");
        Skip(seconds: 1);
    }

    private void Skip(float seconds)
    {
        _stage.Run(seconds);
        // Real frames after the jump let the window show the new state before the next picture or
        // click.
        _player.WatchFor(0.2);
    }

    private void Press(string name)
    {
        var buttons = new List<Button>();
        _stage.FindAll(buttons);
        // Throws unless exactly one live button has the name, so a missing or doubled button fails
        // the test here.
        _player.Click(_stage.PixelOf(buttons.Single(button => button.IsLive && button.SceneObject.Name == name).SceneObject));
    }
}
