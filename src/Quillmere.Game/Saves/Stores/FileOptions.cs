using Quillmere.Saves.Ciphers;

namespace Quillmere.Saves.Stores;

/// <summary>Where and how a handler keeps its file.</summary>
public class FileOptions
{
    /// <summary>The file itself; without one it lies in the data folder under its name.</summary>
    public string? Path;

    public ICryptographer? Cryptographer;
    public bool HashFileName;
    public bool Append;
}

public sealed class FileOptionsBuilder
{
    public FileOptions Options { get; } = new();

    public string? Path { get => Options.Path; set => Options.Path = value; }

    /// <param name="cryptographer">None takes the keys of the settings.</param>
    public void UseSecurity(ICryptographer? cryptographer = null) => Options.Cryptographer = cryptographer ?? new Cryptographer();

    public void HashFileName() => Options.HashFileName = true;

    public void Append() => Options.Append = true;
}
