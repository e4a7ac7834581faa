using System.Diagnostics;
using System.Globalization;
using System.IO;

namespace Quillmere.Benchmarks;

/// <summary>Another program, started for the one number that it prints last.</summary>
internal static class OwnProcess
{
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(5);

    /// <param name="program">A library that lies beside this one, or a script.</param>
    /// <param name="words">Its command line.</param>
    /// <exception cref="InvalidOperationException">It failed or hung.</exception>
    public static double Ask(string program, params string[] words)
    {
        var file = Path.Combine(AppContext.BaseDirectory, program);
        var start = Path.GetExtension(file) == ".dll" ? new ProcessStartInfo("dotnet", [file, .. words]) : new(file, words);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        using var process = Process.Start(start)!;
        var (answer, complaint) = ("", "");
        process.OutputDataReceived += (_, line) => answer = line.Data ?? answer;
        process.ErrorDataReceived += (_, line) => complaint += $"{line.Data} ";
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        if (!process.WaitForExit(_patience))
        {
            process.Kill(entireProcessTree: true);
            throw new InvalidOperationException($"No answer in {_patience.TotalMinutes} minutes.");
        }

        process.WaitForExit(); // for its last lines
        return process.ExitCode == 0
            ? double.Parse(answer, CultureInfo.InvariantCulture)
            : throw new InvalidOperationException(complaint.Trim());
    }
}
