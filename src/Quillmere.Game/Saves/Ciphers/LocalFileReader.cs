using System.IO;

namespace Quillmere.Saves.Ciphers;

/// <summary>Reads a local text file line by line; a missing file is created empty.</summary>
public class LocalFileReader : IDisposable
{
    private readonly StreamReader _reader;

    public LocalFileReader(string i_fileName) =>
        _reader = new StreamReader(new FileStream(i_fileName, FileMode.OpenOrCreate, FileAccess.Read));

    /// <summary>The next line, or none at the end.</summary>
    public virtual string? ReadLine() => _reader.ReadLine();

    /// <summary>The rest of the file as it is stored, or none at the end.</summary>
    public string? ReadToEnd() => _reader.EndOfStream ? null : _reader.ReadToEnd();

    public void Close() => Dispose();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) => _reader.Dispose();
}
