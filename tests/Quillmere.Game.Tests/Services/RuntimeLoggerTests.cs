/*
 * Checks the log file that RuntimeLogger writes from what passes through Reports. Each test starts
 * logging into a folder, reports a few lines and reads the files back through the logger.
 * RuntimeLogger is static, so Reset stands for a new run of the game, and the stage's clock gives
 * the time in stamps and file names.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Services;

public class RuntimeLoggerTests
{
    private GameStage _stage = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new GameStage();
        // One second before the end of the month: the stamps are exact, and a later run a minute
        // on gets a different date and file name.
        _stage.Clock.SetUtcNow(new DateTime(2024, 1, 31, 23, 59, 59, DateTimeKind.Utc));
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    [Expects("lost")]
    public void LinesAreStampedAndGoOnAfterTheFileWasRead()
    {
        RuntimeLogger.StartLogging(DataFolder.Path);
        Reports.Warning("low");
        // An empty text leaves no line, as the expected beginning shows.
        Reports.Info("");
        const string Begin = "[23:59:59.0000] [Log] [EF v100 - build:1 - 24/01/31]\n[23:59:59.0000] [Warning] low\n";
        Assert.That(RuntimeLogger.GetLogFile(LogFileOption.Current), Is.EqualTo(Begin));

        // Reported after the file has been read once. It must be appended to the same file, so
        // reading may not end the logging.
        Reports.Error("lost", new InvalidOperationException("torn"));

        var files = RuntimeLogger.GetLogFiles(LogFileOption.All);
        Assert.That(files.Keys, Is.EqualTo(new[] { "ef_runtime_240131_235959.log" }));
        // The exception follows its message on a new line; only the start is compared, so more
        // text may come after.
        Assert.That(
            files.GetAt(0).Value, Does.StartWith($"{Begin}[23:59:59.0000] [Exception] lost\nSystem.InvalidOperationException: torn"));
    }

    [Test]
    public void EachRunKeepsTheLogOfTheOneBeforeAndMovesOlderOnesAway()
    {
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder.Path, "logs")).FullName;
        foreach (var run in new[] { "first", "second", "third" })
        {
            RuntimeLogger.Reset();
            RuntimeLogger.StartLogging(folder);
            // A second start within one run must change nothing, or the run would push its own log
            // into the place of the previous one.
            RuntimeLogger.StartLogging(folder);
            Reports.Info(run);
            _stage.Clock.Advance(60);
        }

        Assert.That(RuntimeLogger.GetLogFile(LogFileOption.Previous), Does.Contain("second"));
        // Takes the last word of each file, which is the name of the run, and expects the newest
        // first.
        Assert.That(RuntimeLogger.GetLogFiles(LogFileOption.All).Values.Select(text => text.TrimEnd().Split(' ')[^1]),
            Is.EqualTo(new[] { "third", "second", "first" }));

        RuntimeLogger.DeleteOldLogs();
        // GetFiles does not look into subfolders, so this speaks only of files directly in the
        // data folder, not of those in "logs".
        Assert.That(Directory.GetFiles(DataFolder.Path), Is.Empty);
    }

    [Test]
    public void AStartThatFailedCanBeTriedAgain()
    {
        // Starting writes a first line through Reports, so a listener that throws makes the start
        // itself fail, as an IOException.
        void Refuse(ReportLevel level, string text, Exception? exception) => throw new InvalidOperationException("no");
        Reports.Written += Refuse;
        Assert.Throws<IOException>(() => RuntimeLogger.StartLogging(DataFolder.Path));
        Reports.Written -= Refuse;

        RuntimeLogger.StartLogging(DataFolder.Path);
        Reports.Info("again");

        // Exactly one line: if the failed start had left its own listener behind, the text would
        // be written twice.
        Assert.That(RuntimeLogger.GetLogFile(LogFileOption.Current)!.Split('\n'), Has.One.Contains("again"));
    }
}
