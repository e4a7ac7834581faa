/*
 * Gathers reports from the Reports.Written event as text in memory, which a background thread
 * moves to a file about ten times a second. StartLogging shifts the files of earlier runs, opens a
 * new one, starts the thread and subscribes. The state of a run sits in one Recording; Stop puts a
 * new one in its place, which tells the old thread to end. GetLogFiles closes the file for a
 * moment to read it complete, then reopens it for appending.
 */
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Services.Logging;

/// <summary>
/// Copies the program's log into a file, for support reports, and keeps the log of the run before beside it; older ones
/// go to the data folder under the time at which they were moved. Nothing is written until <see cref="StartLogging"/>.
/// </summary>
public static class RuntimeLogger
{
    /// <summary>
    /// StoredLogs searches by this prefix and the extension, so after a change it would no longer
    /// find files with the old names.
    /// </summary>
    public const string LOG_NAME_PREFIX = "ef_runtime";
    public const string LOG_NAME_EXT = "log";
    public const string LOG_FILENAME = $"{LOG_NAME_PREFIX}.{LOG_NAME_EXT}";
    public const string LOG_PREVIOUS_FILENAME = $"{LOG_NAME_PREFIX}_prev.{LOG_NAME_EXT}";

    private const int MillisecondsBetweenWrites = 100;

    /// <summary>Guards everything below: any thread may log while the writer writes and the game collects files.</summary>
    private static readonly Lock _lock = new();
    private static Recording _recording = new();

    public static string PATH_TO_LOGS => _recording.Folder;

    public static string LOG_TIMESTAMP_FILENAME => Stamped(LOG_NAME_PREFIX);

    public static string LOG_PREVIOUS_TIMESTAMP_FILENAME => Stamped($"{LOG_NAME_PREFIX}_prev");

    public static string GetPathToLog() => Path.Combine(PATH_TO_LOGS, LOG_FILENAME);

    public static string GetPathToPreviousLog() => Path.Combine(PATH_TO_LOGS, LOG_PREVIOUS_FILENAME);

    public static void StartLogging(string pathToLogs)
    {
        lock (_lock)
        {
            _recording.Folder = pathToLogs;
            if (!_recording.IsRunning)
                Start(_recording);
        }
    }

    /// <summary>The texts of the log files by name. What can't be read is reported and left out.</summary>
    public static OrderedDictionary<string, string> GetLogFiles(LogFileOption option)
    {
        var files = new OrderedDictionary<string, string>();
        lock (_lock)
        {
            if (option is LogFileOption.Current or LogFileOption.All)
            {
                // Closing first writes out the waiting lines and flushes the file, so the text
                // read next is complete up to this point.
                Guarded($"retrieve log file {LOG_FILENAME}", () =>
                {
                    _recording.Close();
                    Collect(GetPathToLog(), LOG_TIMESTAMP_FILENAME);
                });
                // Stands outside the guarded step, so recording goes on after a failed read;
                // without an active run it does nothing.
                _recording.Reopen();
            }

            if (option is LogFileOption.Previous or LogFileOption.All)
                Guarded($"retrieve previous log file {LOG_PREVIOUS_FILENAME}", () =>
                    Collect(GetPathToPreviousLog(), LOG_PREVIOUS_TIMESTAMP_FILENAME));

            if (option == LogFileOption.All)
            {
                Guarded("retrieve all log files", () =>
                {
                    // The previous log was collected above under a stamped name; if the logs lie
                    // in the data folder, it would come twice without this filter.
                    foreach (var file in StoredLogs().Where(file => Path.GetFileName(file) != LOG_PREVIOUS_FILENAME))
                        Collect(file, Path.GetFileName(file));
                });
            }
        }

        return files;

        void Collect(string file, string name)
        {
            if (File.Exists(file))
                files[name] = File.ReadAllText(file);
        }
    }

    /// <summary>The text of the first such file, or none.</summary>
    public static string? GetLogFile(LogFileOption option) => GetLogFiles(option).Values.FirstOrDefault();

    /// <summary>Deletes all logs in the data folder but that of this run.</summary>
    public static void DeleteOldLogs() => Guarded("delete old log files", () =>
    {
        foreach (var file in StoredLogs())
            File.Delete(file);
        Reports.Warning("Deleted old log files!");
    });

    internal static void Reset()
    {
        lock (_lock)
        {
            Stop();
            _recording.Folder = "";
        }
    }

    private static void Start(Recording recording)
    {
        try
        {
            // The previous log must leave first: the second move doesn't overwrite and would fail
            // on an existing file.
            if (File.Exists(GetPathToPreviousLog()))
                File.Move(GetPathToPreviousLog(), Path.Combine(DataFolder.Path, LOG_TIMESTAMP_FILENAME), overwrite: true);
            if (File.Exists(GetPathToLog()))
                File.Move(GetPathToLog(), GetPathToPreviousLog());

            // Set before Reopen, which opens no file for a recording that isn't running.
            recording.IsRunning = true;
            recording.Reopen();
            new Thread(() => WriteLogToFile(recording)) { IsBackground = true, Name = "log writer" }.Start();
            // Subscribed before the version line is reported, so that this line can head the file.
            Reports.Written += AppendToLog;
            Reports.Info(string.Create(CultureInfo.InvariantCulture,
                $"[EF v{HWApp.AppVersion} - build:{HWApp.AppBuildNumber} - {Clock.Current.UtcNow:yy/MM/dd}]"));
        }
        catch (Exception exception)
        {
            Stop();
            throw new IOException($"Failed to initialize the runtime logger: {exception.Message}", exception);
        }
    }

    /// <summary>Also ends the writer thread. The next start begins afresh.</summary>
    private static void Stop()
    {
        // Comes before closing, so that a failure to close isn't appended to the recording being
        // given up. Removing a handler that was never added does nothing.
        Reports.Written -= AppendToLog;
        Guarded("close the log file", _recording.Close);
        _recording = new Recording { Folder = _recording.Folder };
    }

    private static void WriteLogToFile(Recording recording)
    {
        try
        {
            while (true)
            {
                lock (_lock)
                {
                    // Stop has replaced the recording, so this thread ends here and leaves a later
                    // run to its own writer.
                    if (recording != _recording)
                        return;

                    recording.Write();
                }

#pragma warning disable RS0030 // a thread of its own, not the frame
                // Sleeps outside the lock, so that other threads can log meanwhile.
                Thread.Sleep(MillisecondsBetweenWrites);
#pragma warning restore RS0030
            }
        }
        catch (Exception exception)
        {
            lock (_lock)
            {
                // Another run may have begun since the failure, and it must not be stopped for
                // this one.
                if (recording == _recording)
                    Stop();
            }

            Reports.Error($"Runtime logger thread exception: {exception.Message}", exception);
        }
    }

    private static void AppendToLog(ReportLevel level, string message, Exception? exception)
    {
        if (message.Length == 0)
            return;

        // An exception outranks the level, but only errors get the trace. Info "Ready" at
        // 08:05:09.1234 becomes "[08:05:09.1234] [Log] Ready"; an error without an exception is
        // followed by an empty line.
        var kind = exception is not null ? "Exception" : level == ReportLevel.Info ? "Log" : level.ToString();
        var trace = level == ReportLevel.Error ? $"{exception}\n" : "";
        // The thread that holds this lock may enter it again, so a report made by Guarded inside
        // GetLogFiles doesn't block here.
        lock (_lock)
        {
            if (_recording.IsRunning)
                _recording.Lines.Append(
                    CultureInfo.InvariantCulture, $"[{Clock.Current.UtcNow:HH:mm:ss.ffff}] [{kind}] {message}\n{trace}");
        }
    }

    private static IEnumerable<string> StoredLogs() =>
        Directory.EnumerateFiles(DataFolder.Path, $"{LOG_NAME_PREFIX}*{LOG_NAME_EXT}")
            .Where(file => Path.GetFileName(file) != LOG_FILENAME);

    private static string Stamped(string name) =>
        string.Create(CultureInfo.InvariantCulture, $"{name}_{Clock.Current.UtcNow:yyMMdd_HHmmss}.{LOG_NAME_EXT}");

    /// <summary>
    /// Only file and access errors end here, as a report; others reach the caller.
    /// </summary>
    private static void Guarded(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error($"Failed to {what}: {exception.Message}");
        }
    }

    private sealed class Recording
    {
        private StreamWriter? _writer;

        public string Folder = "";
        public bool IsRunning;

        /// <summary>Lines that wait for the writer thread.</summary>
        public readonly StringBuilder Lines = new(65536);

        public void Write()
        {
            // Without an open file the lines stay in memory until a Reopen succeeds.
            if (_writer is null)
                return;

            // Clearing comes second, so the lines stay when the write throws. The StreamWriter may
            // buffer the text until Close disposes of it.
            _writer.Write(Lines);
            Lines.Clear();
        }

        /// <summary>The file then holds everything that was logged so far.</summary>
        public void Close()
        {
            // Keeps the writer for disposal at the end of the method, when the field is already
            // null.
            using var writer = _writer;
            try
            {
                Write();
            }
            finally
            {
                _writer = null; // a full disk must not keep a dead writer here
            }
        }

        public void Reopen()
        {
            if (IsRunning)
                _writer ??= new StreamWriter(Path.Combine(Folder, LOG_FILENAME), append: true);
        }
    }
}
