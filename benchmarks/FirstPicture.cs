using System.Diagnostics;
using System.Globalization;
using System.IO;

namespace Quillmere.Benchmarks;

/// <summary>From the start of the program to the first picture of the loading screen, in a window of its own.</summary>
internal static class FirstPicture
{
    public static double Seconds()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
            throw new NotSupportedException("There is no display; xvfb-run gives one.");

        var data = Directory.CreateTempSubdirectory("quillmere");
        try
        {
            Run(data.FullName); // the second start finds the program in the system's memory, as a player's usually does
            return Run(data.FullName);
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    private static double Run(string data)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Quillmere.Desktop.dll");
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "--first-picture", "--data", data]) { RedirectStandardOutput = true })!;
        var answer = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return double.Parse(answer, CultureInfo.InvariantCulture);
    }
}
