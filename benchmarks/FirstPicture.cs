using System.Diagnostics;
using System.IO;
using Quillmere.Engine.Content;

namespace Quillmere.Benchmarks;

/// <summary>To the first picture of the loading screen, in a window of its own.</summary>
internal static class FirstPicture
{
    /// <summary>From the start of the program.</summary>
    public static double Seconds() => SecondStart("Quillmere.Desktop.dll").Told;

    /// <summary>Until the world map is painted and the clouds have parted.</summary>
    public static double SecondsToMap() => SecondStart("Quillmere.Desktop.dll", until: "--first-map").Told;

    /// <summary>From the command that a player types until the program has ended again.</summary>
    public static double SecondsOfPlay() => SecondStart(Path.Combine(ContentFolder.Locate()!, "..", "play")).Measured;

    /// <summary>It finds the program built and in the system's memory, as a player's usually does.</summary>
    private static (double Told, double Measured) SecondStart(string program, string until = "--first-picture")
    {
        var data = Directory.CreateTempSubdirectory("quillmere");
        try
        {
            OwnProcess.Ask(program, until, "--data", data.FullName);
            var watch = Stopwatch.StartNew();
            var told = OwnProcess.Ask(program, until, "--data", data.FullName);
            return (told, watch.Elapsed.TotalSeconds);
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
