using System.IO;

namespace Quillmere.Engine.Storage;

/// <summary>Where the player's files live. A test moves it to a folder of its own.</summary>
public static class DataFolder
{
    private const string Lock = "running.lock";
    private const string Probe = ".probe";

    private static string? _path;

    /// <summary>Where they live unless somebody says otherwise.</summary>
    public static string Usual => MakeWhole(Environment.GetEnvironmentVariable("QUILLMERE_DATA") is { Length: > 0 } set
        ? set
        : System.IO.Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Quillmere"));

    /// <summary>Exists once it has been asked for. A new one is closed to the other users of the computer.</summary>
    public static string Path
    {
        get
        {
            _path ??= Usual;
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(_path);
            else
                Directory.CreateDirectory(_path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            return _path;
        }
        set => _path = MakeWhole(value);
    }

    /// <summary>Reserves the folder for this copy of the game until the answer is disposed of; none when another copy has it.</summary>
    /// <exception cref="IOException">The folder can't be made, nothing can be written in it, or a file in it can't be opened.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, for lack of rights.</exception>
    public static IDisposable? Claim()
    {
        File.Create(System.IO.Path.Combine(Path, $"{Environment.ProcessId}{Probe}"), bufferSize: 0, FileOptions.DeleteOnClose).Dispose();
        FileStream claim;
        try
        {
            claim = new FileStream(System.IO.Path.Combine(Path, Lock), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }

        try
        {
            // Somebody else's copies, say, put back by the administrator: a game that starts without them would be written over them.
            foreach (var file in Directory.EnumerateFiles(Path))
                if (System.IO.Path.GetFileName(file) != Lock && !file.EndsWith(Probe, StringComparison.Ordinal))
                    TryOpen(file);
            return claim;
        }
        catch
        {
            claim.Dispose();
            throw;
        }
    }

    /// <summary>Whether a name from outside names a file in a folder and nothing else.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name is not ("." or "..") && !name.AsSpan().ContainsAny("/\\:")
            && name.IndexOfAny(System.IO.Path.GetInvalidFileNameChars()) < 0;

    /// <summary>Each folder has one spelling, wherever the program goes from here.</summary>
    private static string MakeWhole(string folder) => System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(folder));

    private static void TryOpen(string file)
    {
        try
        {
            Patience.Read(() => File.OpenHandle(file)).Dispose();
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // A link that leads nowhere, or a file that has just been deleted: there is nothing that could be lost.
        }
    }
}
