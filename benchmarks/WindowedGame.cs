using System.Diagnostics;
using Quillmere.Desktop;
using Quillmere.Engine;
using Quillmere.Flow;
using Raylib_cs;

namespace Quillmere.Benchmarks;

/// <summary>The game in a real window, begun in the camp as players have it: without a snapshot's copy of the pictures.</summary>
internal sealed class WindowedGame : IDisposable
{
    public WindowedGame(int width, int height)
    {
        LoadedGame.UseOwnDataFolder();
        Stage = new Stage(GameContent.Open());
        Window = new GameWindow(Stage, width, height, isOnlyOne: true);
        Raylib.SetWindowSize(width, height); // also where it leaves no room for a frame
        Launch.FirstLevel = Globals.k_homeLevelID;
        Launch.Begin(Stage, scene: null, language: null);
        Precompiler.Start();
        Arrive();
        Game.TutorialOn = false;
    }

    public Stage Stage { get; }

    public GameWindow Window { get; }

    public void Enter(string levelID)
    {
        Game.Instance!.LoadLevel(levelID);
        Arrive();
    }

    public void VisitTheMap()
    {
        Game.Instance!.Request_LoadWorldMap();
        Arrive();
    }

    public void Watch(double seconds)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds || Stage.Content.Pictures.IsPainting;)
            Window.Frame();
    }

    public void Dispose()
    {
        Window.Dispose();
        Stage.Dispose();
    }

    /// <summary>Waits for the next scene.</summary>
    private void Arrive()
    {
        while (!Game.IsLoaded || Game.IsChangingScenes || Game.GameState is not (GameStateID.InLevel or GameStateID.WorldMap))
            Window.Frame();
        Watch(seconds: 0.5);
    }
}
