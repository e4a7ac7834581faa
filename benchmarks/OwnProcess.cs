using System.Diagnostics;
using System.IO;

namespace Quillmere.Benchmarks;

/// <summary>For what can only be measured in a program that has just started, with a window.</summary>
internal static class OwnProcess
{
    /// <summary>Runs a program that lies beside this one, or a script, and answers the last line that it prints.</summary>
    public static string Run(string program, params string[] words)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
            throw new NotSupportedException("There is no display; xvfb-run gives one.");

        var file = Path.Combine(AppContext.BaseDirectory, program);
        var start = Path.GetExtension(file) == ".dll" ? new ProcessStartInfo("dotnet", [file, .. words]) : new ProcessStartInfo(file, words);
        start.RedirectStandardOutput = true;
        using var process = Process.Start(start)!;
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? answer.TrimEnd().Split('\n')[^1]
            : throw new InvalidOperationException($"{program} ended with {process.ExitCode}.");
    }
}
