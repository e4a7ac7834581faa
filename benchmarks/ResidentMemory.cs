using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using Quillmere.Desktop;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Benchmarks;

/// <summary>What the game holds in a real window, in megabytes. Each figure is taken in a process of its own.</summary>
internal sealed class ResidentMemory(Stage stage, GameWindow window)
{
    public const string Option = "--resident-memory";

    public static double InTheCamp() => Ask(nameof(InTheCamp));

    public static double AfterZooming() => Ask(nameof(AfterZooming));

    public static double AfterEverything() => Ask(nameof(AfterEverything));

    /// <summary>What that process does.</summary>
    public static void Play(string figure)
    {
        var data = Directory.CreateTempSubdirectory("quillmere");
        DataFolder.Path = data.FullName;
        var (width, height) = figure == nameof(AfterEverything) ? (1920, 1080) : (1280, 720);
        using (var stage = new Stage(GameContent.Open()))
        using (var window = new GameWindow(stage, width, height, isOnlyOne: true))
        {
            new ResidentMemory(stage, window).Visit(figure);
            Console.WriteLine(Environment.WorkingSet);
        }

        data.Delete(recursive: true);
    }

    private static double Ask(string figure) =>
        double.Parse(OwnProcess.Run("Quillmere.Benchmarks.dll", Option, figure), CultureInfo.InvariantCulture) / (1 << 20);

    private void Visit(string figure)
    {
        Launch.FirstLevel = Globals.k_homeLevelID;
        Launch.Begin(stage, scene: null, language: null);
        Arrive();
        Game.TutorialOn = false;
        if (figure == nameof(AfterZooming))
        {
            Zoom(notches: 1);
            Zoom(notches: -1);
            for (var i = 0; i < 5; i++)
            {
                Game.Instance!.Request_LoadWorldMap();
                Arrive();
                Enter(Globals.k_homeLevelID);
            }
        }
        else if (figure == nameof(AfterEverything))
        {
            foreach (var level in LevelDataManager.LevelData.Values.Where(static level => !level.IsAHomeArea).ToList())
                Enter(level.LevelID);
            Enter(Globals.k_homeLevelID);
            ShowAllPicturesOfScreens();
        }

        Watch(seconds: 3);
    }

    /// <summary>A dozen at a time, as a dialog would.</summary>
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
