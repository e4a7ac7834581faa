using System.IO;

namespace Quillmere.Engine.Storage;

/// <summary>Where the player's files live. A test moves it to a folder of its own.</summary>
public static class DataFolder
{
    private static string? _path;

    /// <summary>Exists once it has been asked for.</summary>
    public static string Path
    {
        get
        {
            _path ??= Environment.GetEnvironmentVariable("QUILLMERE_DATA") is { Length: > 0 } set
                ? System.IO.Path.GetFullPath(set)
                : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Quillmere");
            Directory.CreateDirectory(_path);
            return _path;
        }
        set => _path = value;
    }

    /// <summary>Reserves the folder for this copy of the game until the answer is disposed of; none when another copy has it.</summary>
    public static IDisposable? Claim()
    {
        try
        {
            return new FileStream(System.IO.Path.Combine(Path, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Whether a name from outside names a file in a folder and nothing else.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name is not ("." or "..") && !name.AsSpan().ContainsAny("/\\:") && name.IndexOfAny(System.IO.Path.GetInvalidFileNameChars()) < 0;
}
