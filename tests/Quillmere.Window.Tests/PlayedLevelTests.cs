using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Desktop;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Tests;
using Quillmere.Tests.Levels;

namespace Quillmere.Window.Tests;

/// <summary>The first minutes of the game as a player has them; the pictures show whether they are fun.</summary>
public class PlayedLevelTests
{
    private const int MostMoves = 60;

    private GameStage _stage = null!;
    private Player _player = null!;

    private static Level? Level => Game.Instance?.CurrentLevel;

    private static bool HasArrived => Game.IsLoaded && Game.GameState is GameStateID.WorldMap or GameStateID.InLevel && !Game.IsChangingScenes;

    private static (int Stars, int Coins, int Energy) Possessions => (LevelDataManager.TotalStarsEarned,
        Currencies.GetCurrencyAmount(CurrencyID.Emblems), Currencies.GetCurrencyAmount(CurrencyID.Energy));

    [Test]
    public void ThreeLevelsAreWonWithTheMouseAndRememberedAfterARestart()
    {
        using var stage = _stage = new GameStage();
        using var window = new GameWindow(stage, 1280, 720);
        _player = new Player(stage, window);
        Begin();
        foreach (var level in (string[])["Level_Start_1", "Level_Start_2", "Level_Start_3"])
        {
            Enter(level);
            Win(level);
        }

        var before = Possessions;
        stage.Restart();
        Begin();
        _player.TakePicture("map-after-restart.png");
        Assert.That((LevelDataManager.GetNumLevelsWon(), Possessions), Is.EqualTo((3, before)));
        Assert.That(before.Stars, Is.Positive);
    }

    private static Vector2 PixelOf(Vector2 place) => CameraManager.Camera!.WorldToScreen(place);

    private static MergeMove? FindMove() => DrawnObject.DrawnObjectLists.Keys
        .Where(static kind => kind.Matchable)
        .Select(static kind => MergeMove.Find(kind, inputs: 3, with: []))
        .FirstOrDefault(static move => move is not null);

    private void Begin()
    {
        Launch.Begin(_stage, scene: null, language: null);
        _player.WatchUntil(static () => HasArrived, "the game starts");
        _player.WatchFor(1);
    }

    private void Enter(string level)
    {
        if (Game.InWorld)
        {
            ReadWhatIsShown();
            _player.TakePicture($"{level}-map.png");
            var place = WorldMapManager.Instance.GetLocationForLevelID(level)!.SceneObject.Position;
            _player.Click(PixelOf(new Vector2(place.X, place.Y)));
            _player.WatchUntil(() => Find("Play") is not null || !Game.InWorld, "the level is offered");
            _player.WatchFor(0.6);
            if (Game.InWorld)
                Click(Find("Play")!);
        }

        _player.WatchUntil(() => HasArrived && Level?.ID == level, $"{level} begins");
        _player.WatchFor(1);
        _player.TakePicture($"{level}-begins.png");
    }

    private void Win(string level)
    {
        for (var moves = 0; !Level!.LevelComplete; moves++)
        {
            Assert.That(moves, Is.LessThan(MostMoves), $"{level} is won");
            ReadWhatIsShown();
            if (FindMove() is { } move)
                _player.Drag(PixelOf(move.Piece.Position2D), PixelOf(move.To.Center), () => _player.TakePicture($"{level}-move.png"));
            _player.WatchFor(1.2);
        }

        _player.WatchFor(2);
        _player.TakePicture($"{level}-wakes.png");
        _player.WatchUntil(static () => Level!.m_completedState == LevelCompleteStateID.StarTally, "the stars come");
        _player.WatchFor(0.75);
        _player.TakePicture($"{level}-stars.png");
        _player.WatchUntil(static () => Level!.m_pointsTallyState == PointsTallyStateID.WaitForContinueTap, "the tally ends");
        _player.WatchFor(0.5);
        _player.TakePicture($"{level}-won.png");
        Click(Find("Okay")!);
        _player.WatchUntil(static () => HasArrived && Game.InWorld, "the map comes back");
        _player.WatchFor(4);
    }

    /// <summary>Taps through tips, and sends dialogs away.</summary>
    private void ReadWhatIsShown()
    {
        for (var pages = 0; pages < 10; pages++, _player.WatchFor(0.4))
        {
            if (_stage.Find<View_TomeTipDialog>() is { IsShowing: true } tip)
                Click(tip.bubble.SceneObject);
            else if (Component_View_IsModal.AreAnyPopupsShowing())
                _player.StrikeAtOnce("Escape");
            else
                return;
        }
    }

    private SceneObject? Find(string button) =>
        WidgetCheck.Visible<Button>(_stage).Find(found => found.SceneObject.Name == button)?.SceneObject;

    private void Click(SceneObject widget) => _player.Click(_stage.PixelOf(widget));
}
