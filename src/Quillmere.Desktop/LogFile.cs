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
        _writer = new StreamWriter(file) { AutoFlush = true };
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
        lock (_writer)
            _writer.WriteLine(line);
        if (level == ReportLevel.Error)
            Console.Error.WriteLine(line);
    }
}
