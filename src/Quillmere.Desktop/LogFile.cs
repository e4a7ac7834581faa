using System.Globalization;
using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Desktop;

/// <summary>Keeps what the game reports, for whoever looks into a fault: the last two runs, and errors on the console.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly TextWriter _writer;
    private readonly Dictionary<string, int> _counts = [];

    public LogFile(string folder)
    {
        var file = Path.Combine(folder, "quillmere.log"); // not .txt: those are saves
        if (File.Exists(file))
            Patience.Change(() => File.Move(file, file + ".old", overwrite: true));
        // Without a buffer, a line that a full disk refused is gone and doesn't fail once more at the end.
        var stream = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        _writer = TextWriter.Synchronized(new StreamWriter(stream) { AutoFlush = true });
        Reports.Written += Write;
    }

    public void Dispose()
    {
        Reports.Written -= Write;
        _writer.Dispose();
    }

    /// <summary>A step that throws does so in every frame: it is told once, and again at the 10th, 100th and 1000th time.</summary>
    private int Count(string text)
    {
        const int MostTexts = 1000;
        lock (_counts)
        {
            if (_counts.Count > MostTexts)
                _counts.Clear();
            return _counts[text] = _counts.GetValueOrDefault(text) + 1;
        }
    }

    private void Write(ReportLevel level, string text, Exception? exception)
    {
        if (level != ReportLevel.Info && Count($"{text} {exception?.Message}") is > 1 and var count)
        {
            if (!double.IsInteger(Math.Log10(count)))
                return;
            (text, exception) = ($"{count} times by now: {text}", null);
        }

        var line = string.Create(CultureInfo.InvariantCulture,
            $"{Clock.Current.UtcNow:HH:mm:ss.fff} {level}: {text}{(exception is null ? "" : $" {exception}")}");
        if (!TryWrite(_writer, line) || level == ReportLevel.Error)
            TryWrite(Console.Error, line);
    }

    /// <summary>Whoever reports that the disk is full must not fail because of it; the console may be a file on it, too.</summary>
    private static bool TryWrite(TextWriter writer, string line)
    {
        try
        {
            writer.WriteLine(line);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
