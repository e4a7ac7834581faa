using System.IO;

namespace Quillmere.Saves.Ciphers;

/// <summary>Writes a local text file line by line, each at once; replaces a file that is there.</summary>
public class LocalFileWriter : IDisposable
{
    private readonly StreamWriter _writer;

    public LocalFileWriter(string i_fileName) => _writer = new StreamWriter(i_fileName) { AutoFlush = true };

    public virtual void WriteLine(string i_line) => _writer.WriteLine(i_line);

    public void Close() => Dispose();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) => _writer.Dispose();
}
