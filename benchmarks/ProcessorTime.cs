using System.Linq;
using Quillmere.Flow;

namespace Quillmere.Benchmarks;

/// <summary>
/// Seconds of processor time for each second of play at 60 pictures a second, with the threads of the graphics driver: without a
/// graphics card, those draw every pixel.
/// </summary>
internal static class ProcessorTime
{
    public static double InTheCamp() => After(static game => game.Enter(Globals.k_homeLevelID));

    public static double InALevel() => After(static game => game.Enter("Level_Start_2"));

    public static double OnTheMap() => After(static game => game.VisitTheMap());

    /// <summary>The least of some rounds: what else runs on the machine only ever adds time, and leaves out pictures.</summary>
    private static double After(Action<WindowedGame> travel)
    {
        using var game = new WindowedGame(1280, 720);
        travel(game);
        game.Watch(seconds: 3);
        return Enumerable.Range(0, 5).Min(_ =>
        {
            var (time, pictures) = (Environment.CpuUsage.TotalTime, game.Window.PicturesShown);
            game.Watch(seconds: 2);
            return (Environment.CpuUsage.TotalTime - time).TotalSeconds * 60 / (game.Window.PicturesShown - pictures);
        });
    }
}
