/*
 * Measures the working set of the whole process after three different courses of play. Each public
 * method hands its course to After, which opens the window, plays, lets the game settle and reads
 * the memory. The courses are built from small trips that leave the game running in the same
 * window, so whatever it keeps from one scene to the next adds up.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Benchmarks;

/// <summary>What the game holds in a real window, in megabytes.</summary>
internal static class ResidentMemory
{
    public static double InTheCamp() => After(static _ => { }, 1280, 720);

    public static double AfterZooming() => After(ZoomAndTravel, 1280, 720);

    public static double AfterEverything() => After(SeeEverything, 1920, 1080);

    private static double After(Action<WindowedGame> play, int width, int height)
    {
        using var game = new WindowedGame(width, height);
        play(game);
        game.Watch(seconds: 3);
        // Read while the window is still open, since the game is disposed only after the value is
        // computed. 419,430,400 bytes give 400.
        return (double)Environment.WorkingSet / (1 << 20);
    }

    private static void ZoomAndTravel(WindowedGame game)
    {
        Zoom(game, notches: 1);
        Zoom(game, notches: -1);
        // Five trips there and back are ten scene changes.
        for (var i = 0; i < 5; i++)
            ToTheMapAndBack(game);
    }

    private static void SeeEverything(WindowedGame game)
    {
        // The list is a copy, so entering a level can't disturb the enumeration.
        foreach (var level in LevelDataManager.LevelData.Values.Where(static level => !level.IsAHomeArea).ToList())
            game.Enter(level.LevelID);
        ToTheMapAndBack(game);
        foreach (var dialog in Screens.Dialogs())
        {
            // Shown for half a second and closed again before the next one.
            PopupManager.Show(dialog, PopupAdditionMode.REPLACE);
            game.Watch(seconds: 0.5);
            Screens.CloseDialog();
        }

        InLevel_UIEventHandler.Instance.ShowUberShop();
        game.Watch(seconds: 1);
        Component_View_UberShop.Instance!.CloseShopClicked();
        InLevel_UIEventHandler.Instance.ShowDragonBook();
        game.Watch(seconds: 1);
        ShowAllPicturesOfScreens(game);
    }

    private static void ToTheMapAndBack(WindowedGame game)
    {
        game.VisitTheMap();
        game.Enter(Globals.k_homeLevelID);
    }

    /// <summary>For the screens that need a server or weeks of play: a dozen at a time, as a dialog would.</summary>
    private static void ShowAllPicturesOfScreens(WindowedGame game)
    {
        var (stage, content) = (game.Stage, game.Stage.Content);
        var names = content.Names(ContentKind.Pictures)
            .Where(name => content.FileOf(ContentKind.Pictures, name).StartsWith("pictures/ui/", StringComparison.Ordinal));
        foreach (var some in names.Chunk(12))
        {
            var screen = new SceneObject("Screen", stage.Widgets.Root!.SceneObject);
            foreach (var name in some)
                new SceneObject(name, screen).Add<Image>(image => image.Picture = content.Pictures.Get(name));
            // Watch goes on while pictures are still being painted, so a dozen is finished before
            // its screen is destroyed.
            game.Watch(seconds: 0.2);
            screen.Destroy();
        }
    }

    private static void Zoom(WindowedGame game, float notches)
    {
        // Puts the mouse in the middle of the screen before the wheel turns.
        game.Stage.Input.FeedMouse(game.Stage.Screen.Size * new Vector2(0.5f));
        // Forty notches with at least 0.05 seconds each take two seconds or more.
        for (var i = 0; i < 40; i++)
        {
            game.Stage.Input.FeedWheel(notches);
            game.Watch(seconds: 0.05);
        }
    }
}
