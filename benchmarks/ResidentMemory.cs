using System.Diagnostics;
using System.Linq;
using System.Numerics;
using Quillmere.Desktop;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Benchmarks;

/// <summary>What the game holds in a real window, in megabytes.</summary>
internal sealed class ResidentMemory(Stage stage, GameWindow window)
{
    public static double InTheCamp() => After(static _ => { }, 1280, 720);

    public static double AfterZooming() => After(static game => game.ZoomAndTravel(), 1280, 720);

    public static double AfterEverything() => After(static game => game.SeeEverything(), 1920, 1080);

    private static double After(Action<ResidentMemory> play, int width, int height)
    {
        LoadedGame.UseOwnDataFolder();
        using var stage = new Stage(GameContent.Open());
        using var window = new GameWindow(stage, width, height, isOnlyOne: true);
        var game = new ResidentMemory(stage, window);
        Launch.FirstLevel = Globals.k_homeLevelID;
        Launch.Begin(stage, scene: null, language: null);
        Precompiler.Start();
        game.Arrive();
        Game.TutorialOn = false;
        play(game);
        game.Watch(seconds: 3);
        return (double)Environment.WorkingSet / (1 << 20);
    }

    private void ZoomAndTravel()
    {
        Zoom(notches: 1);
        Zoom(notches: -1);
        for (var i = 0; i < 5; i++)
            VisitTheMap();
    }

    private void SeeEverything()
    {
        foreach (var level in LevelDataManager.LevelData.Values.Where(static level => !level.IsAHomeArea).ToList())
            Enter(level.LevelID);
        VisitTheMap();
        foreach (var dialog in Screens.Dialogs())
        {
            PopupManager.Show(dialog, PopupAdditionMode.REPLACE);
            Watch(seconds: 0.5);
            Screens.CloseDialog();
        }

        InLevel_UIEventHandler.Instance.ShowUberShop();
        Watch(seconds: 1);
        Component_View_UberShop.Instance!.CloseShopClicked();
        InLevel_UIEventHandler.Instance.ShowDragonBook();
        Watch(seconds: 1);
        ShowAllPicturesOfScreens();
    }

    private void VisitTheMap()
    {
        Game.Instance!.Request_LoadWorldMap();
        Arrive();
        Enter(Globals.k_homeLevelID);
    }

    /// <summary>For the screens that need a server or weeks of play: a dozen at a time, as a dialog would.</summary>
    private void ShowAllPicturesOfScreens()
    {
        var content = stage.Content;
        var names = content.Names(ContentKind.Pictures)
            .Where(name => content.FileOf(ContentKind.Pictures, name).StartsWith("pictures/ui/", StringComparison.Ordinal));
        foreach (var some in names.Chunk(12))
        {
            var screen = new SceneObject("Screen", stage.Widgets.Root!.SceneObject);
            foreach (var name in some)
                new SceneObject(name, screen).Add<Image>(image => image.Picture = content.Pictures.Get(name));
            Watch(seconds: 0.2);
            screen.Destroy();
        }
    }

    private void Zoom(float notches)
    {
        stage.Input.FeedMouse(stage.Screen.Size * new Vector2(0.5f));
        for (var i = 0; i < 40; i++)
        {
            stage.Input.FeedWheel(notches);
            Watch(seconds: 0.05);
        }
    }

    private void Enter(string levelID)
    {
        Game.Instance!.LoadLevel(levelID);
        Arrive();
    }

    private void Arrive()
    {
        while (!Game.IsLoaded || Game.IsChangingScenes || Game.GameState is not (GameStateID.InLevel or GameStateID.WorldMap))
            window.Frame();
        Watch(seconds: 0.5);
    }

    private void Watch(double seconds)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds || stage.Content.Pictures.IsPainting;)
            window.Frame();
    }
}
