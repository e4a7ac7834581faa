/*
 * Runs the game, and the script that publishes it, as child processes and judges them from
 * outside: by exit code, error output, log and saved files. A test gets a fresh temporary folder,
 * which most of them hand over with --data. WaitUntil polls the log to learn how far the game has
 * come before something is done to it. Processes that could outlive a failed assertion are killed
 * in a finally block, since disposing a Process doesn't end it.
 */
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using NUnit.Framework;
using Quillmere.Desktop;
using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Window.Tests;

/// <summary>The program as a process of its own, under a window manager.</summary>
public class ProgramTests
{
    /// <summary>
    /// The limit for one wait; publishing gets five times as much.
    /// </summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    private DirectoryInfo _data = null!;

    /// <summary>
    /// Searches the folder anew at each call, so it can be polled.
    /// </summary>
    private bool HasSavedLevel => _data.EnumerateFiles("Level_Start_1.txt", SearchOption.AllDirectories).Any();

    [SetUp]
    public void MakeAFolder() => _data = Directory.CreateTempSubdirectory("quillmere-");

    /// <summary>
    /// Runs after the finally blocks have killed what might still write here.
    /// </summary>
    [TearDown]
    public void RemoveTheFolder() => _data.Delete(recursive: true);

    /// <summary>
    /// TERM comes while the window is minimised, HUP while it is open.
    /// </summary>
    [TestCase("TERM", true)]
    [TestCase("HUP", false)]
    public void TheGameIsSavedAndEndsOnASignalEvenWhileMinimised(string signal, bool isMinimised)
    {
        using var manager = Process.Start("openbox");
        using var game = Start("--data", _data.FullName, "--level", "Level_Start_1");
        try
        {
            // The log names the level whose save is empty, which shows that the game has got as
            // far as making it.
            WaitUntil(() => Log().Contains("for empty file: Level_Start_1", StringComparison.Ordinal), "the new level is being built");
            // Skipped unless the case is minimised. The level's file is the sign that the game
            // noticed being minimised; the assertion takes the place of a loop step and ends the
            // attempts after a minute.
            for (var watch = Stopwatch.StartNew(); isMinimised && !HasSavedLevel; Assert.That(watch.Elapsed, Is.LessThan(_patience)))
            {
                Run("xdotool", "search --name ^Quillmere$ windowactivate sleep 2 windowminimize sleep 1"); // again if it was still loading
            }

            // env replaces itself with the program it starts, so this id is the game's and the
            // signal reaches it directly.
            Run("kill", string.Create(CultureInfo.InvariantCulture, $"-{signal} {game.Id}"));
            Assert.That(game.WaitForExit(_patience), "the game ends");
            Assert.That(game.ExitCode, Is.Zero);
            // With HUP this is the first look for a save; with TERM the loop above has already
            // seen one.
            Assert.That(_data.EnumerateFiles("*.txt", SearchOption.AllDirectories), Is.Not.Empty);
        }
        finally
        {
            // Does nothing if the game has ended, as it has when the test passes.
            game.Kill();
            manager.Kill();
            // Else the next test could start its window manager while this one still runs.
            manager.WaitForExit();
        }
    }

    [TestCase("--scene", "Nowhere")]
    [TestCase("--template", "Nothing")]
    public void APictureOfWhatIsMissingIsAFailure(string option, string name)
    {
        using var program = Start("--picture", Path.Combine(_data.FullName, "picture.png"), option, name);
        // Reads to the end before waiting for the exit; the other way round, a program with much
        // to say could block on a full pipe.
        Assert.That(program.StandardError.ReadToEnd(), Does.Contain(name));
        Assert.That(program.WaitForExit(_patience) && program.ExitCode == 1);
    }

    /// <summary>
    /// The first ends the window's client connection, the second destroys just the window, and null
    /// takes the display from under the game.
    /// </summary>
    [TestCase("windowkill")]
    [TestCase("windowclose")]
    [TestCase(null)]
    public void TheGameIsSavedWhenItsWindowOrTheWholeDisplayIsTakenAway(string? action)
    {
        // Xvfb picks a free display number and writes it to descriptor 1, its standard output.
        using var display = Process.Start(
            new ProcessStartInfo("Xvfb", "-displayfd 1 -noreset -screen 0 1600x1000x24") { RedirectStandardOutput = true })!;
        var start = Command("--data", _data.FullName, "--level", "Level_Start_1");
        // Waits for that line, so the display is ready before the game starts; "7" becomes ":7".
        start.Environment["DISPLAY"] = ":" + display.StandardOutput.ReadLine();
        using var game = Process.Start(start)!;
        try
        {
            WaitUntil(() => Log().Contains("for empty file: Level_Start_1", StringComparison.Ordinal), "the new level is being built");
#pragma warning disable RS0030 // the game is another process
            // Time to finish building the level. That nothing is saved afterwards proves that the
            // file found at the end was written because of the loss.
            Thread.Sleep(TimeSpan.FromSeconds(3));
#pragma warning restore RS0030
            Assert.That(HasSavedLevel, Is.False);

            if (action is null)
                display.Kill();
            else
                Run("env", $"DISPLAY={start.Environment["DISPLAY"]} xdotool search --name ^Quillmere$ {action}");

            Assert.That(game.WaitForExit(_patience), "the game ends");
            // Unlike after a signal, which ends in 0, losing the window counts as a failure even
            // though the game is saved.
            Assert.That(game.ExitCode, Is.EqualTo(1));
            Assert.That(game.StandardError.ReadToEnd().TrimEnd(), Does.EndWith("The game is saved.").And.Not.Contain("\n"));
            Assert.That(HasSavedLevel);
        }
        finally
        {
            game.Kill();
            display.Kill();
            display.WaitForExit();
        }
    }

    /// <summary>
    /// In turn: a folder below something that is a plain file, an empty value, and .NET without its
    /// language data.
    /// </summary>
    [TestCase("file/folder", "", "Quillmere can't use")]
    [TestCase("", "", "--data needs a value")]
    [TestCase("folder", "DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1", "Quillmere needs the system's data on languages")]
    public void WhatKeepsTheGameFromStartingIsToldInOneLine(string folder, string variable, string words)
    {
        File.WriteAllText(Path.Combine(_data.FullName, "file"), "");
        // An empty name stays empty; combined with the path it would give the data folder, which
        // is usable.
        var start = Command("--data", folder.Length > 0 ? Path.Combine(_data.FullName, folder) : "");
        // An empty string splits into one part and doesn't match, so no variable is set.
        if (variable.Split('=') is [var name, var value])
            start.Environment[name] = value;

        using var program = Process.Start(start)!;

        Assert.That(program.StandardError.ReadToEnd().TrimEnd(), Does.StartWith(words).And.Not.Contain("\n"));
        Assert.That(program.WaitForExit(_patience) && program.ExitCode == 1);
    }

    [TestCase("--language", "EN")]
    [TestCase("--size", "1280")]
    public void AnOptionRefusesWhatItDoesNotKnow(string option, string value) =>
        Assert.That(() => Options.Read([option, value]), Throws.TypeOf<FormatException>().With.Message.Contains(value));

    [Test]
    public void AnOldGraphicsDriverIsToldInOneLine()
    {
        var start = Command("--data", _data.FullName);
        // Makes a Mesa driver claim this version, whatever it could do.
        start.Environment["MESA_GL_VERSION_OVERRIDE"] = "2.1";

        using var program = Process.Start(start)!;

        Assert.That(program.WaitForExit(_patience) && program.ExitCode == 1);
        Assert.That(program.StandardError.ReadToEnd(), Does.Contain("OpenGL 3.3"));
    }

    [Test]
    public void ThePublishedGamePlaysFromAnyFolder()
    {
        // The space in the name shows whether the path survives as one argument.
        var folder = Path.Combine(_data.FullName, "handed over");
        using (var publishing = Process.Start(Path.Combine(ContentFolder.Locate()!, "..", "publish"), ["here", folder]))
            Assert.That(publishing.WaitForExit(5 * _patience) && publishing.ExitCode == 0, "it is published");

        var files = new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories);
        // 48 << 20 is 50,331,648 bytes.
        Assert.That(files.Sum(static file => file.Length), Is.LessThan(48 << 20), "with the libraries of one platform");
        Assert.That(files.Select(static file => file.Name), Has.None.Contains("StandIns").And.Some.Contains("Licence of Fredoka"));
        Assert.That(File.ReadAllText(Path.Combine(folder, "licences", "Libraries.txt")), Does.Match("Raylib-cs .*Zlib"));
        Assert.That(File.ReadAllText(Path.Combine(folder, "licences", "Zlib.txt")), Does.Contain("This notice may not be removed"));

        var start = new ProcessStartInfo(Path.Combine(folder, "Quillmere"), ["--first-map", "--data", _data.FullName]);
        // From the root of the file system, content looked up relative to the working directory
        // wouldn't be found.
        start.WorkingDirectory = Path.GetPathRoot(folder);
        using var game = Process.Start(start)!;
        try
        {
            Assert.That(game.WaitForExit(_patience) && game.ExitCode == 0, "the map is shown");
            // Log gives an empty text when there is no file, so the first half makes sure that
            // there was a log to search for errors.
            Assert.That(Log(), Is.Not.Empty.And.Not.Contain(nameof(ReportLevel.Error)));
        }
        finally
        {
            game.Kill();
        }
    }

    /// <summary>Through env, or the game would inherit the deafness of tests that run under nohup.</summary>
    private static ProcessStartInfo Command(params string[] options) =>
        new("env", ["--default-signal", "dotnet", Path.Combine(AppContext.BaseDirectory, "Quillmere.Desktop.dll"), .. options])
        {
            RedirectStandardError = true,
        };

    private static Process Start(params string[] options) => Process.Start(Command(options))!;

    /// <summary>
    /// Ignores the tool's exit code; whether it worked shows in what the caller checks next.
    /// </summary>
    private static void Run(string tool, string words)
    {
        using var process = Process.Start(tool, words);
        process.WaitForExit();
    }

    private static void WaitUntil(Func<bool> condition, string what) => Assert.That(SpinWait.SpinUntil(condition, _patience), what);

    private string Log()
    {
        var file = Path.Combine(_data.FullName, "quillmere.log");
        // Nothing logged yet is no failure, so WaitUntil can ask before the game has made the
        // file.
        if (!File.Exists(file))
            return "";

        // Shares writing as well, because the game may still have the log open for it.
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }
}
