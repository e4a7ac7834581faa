using System.Globalization;
using System.IO;
using Quillmere.Engine;

namespace Quillmere.Desktop;

/// <summary>Keeps what the game reports, for whoever looks into a fault: the last two runs, and errors on the console.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly StreamWriter _writer;

    public LogFile(string folder)
    {
        var file = Path.Combine(folder, "quillmere.log"); // not .txt: those are saves
        if (File.Exists(file))
            File.Move(file, file + ".old", overwrite: true);
        // Without a buffer, a line that a full disk refused is gone and doesn't fail once more at the end.
        _writer = new StreamWriter(new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0)) { AutoFlush = true };
        Reports.Written += Write;
    }

    public void Dispose()
    {
        Reports.Written -= Write;
        _writer.Dispose();
    }

    private void Write(ReportLevel level, string text, Exception? exception)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{Clock.Current.UtcNow:HH:mm:ss.fff} {level}: {text}{(exception is null ? "" : $" {exception}")}");
        try
        {
            lock (_writer)
                _writer.WriteLine(line);
        }
        catch (IOException)
        {
            level = ReportLevel.Error; // whoever reports that the disk is full must not fail because of it
        }

        if (level == ReportLevel.Error)
            Console.Error.WriteLine(line);
    }
}
