using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>File operations whose failure is a result, not an exception; the reason goes to the log.</summary>
public static class HWFileHandler
{
    /// <summary>Hears the path before each change of a file. Tests stop the game there, or throw as a full disk does.</summary>
    internal static Action<string>? Changing { get; set; }

    public static bool Write(string path, byte[] data) => Change(() => File.WriteAllBytes(path, data), "written", path);

    public static bool WriteToDisk(string path, byte[] data) => Change(() => SafeFile.WriteToDisk(path, data), "written", path);

    /// <summary>Whatever interrupts it, the file holds either all of the old bytes or all of the new ones.</summary>
    public static bool Replace(string path, byte[] data)
    {
        var temp = path + ".new";
        if (WriteToDisk(temp, data) && Change(() => File.Move(temp, path, overwrite: true), "renamed", temp))
            return true;

        if (Exists(temp))
            Delete(temp); // on a full disk it holds the last room
        return false;
    }

    public static byte[]? Read(string path)
    {
        byte[]? data = null;
        Try(() => data = Patience.Read(() => File.ReadAllBytes(path)), "read", path);
        return data;
    }

    /// <summary>A file that isn't there counts as deleted.</summary>
    public static bool Delete(string path) => Change(() => File.Delete(path), "deleted", path);

    public static bool DeleteFolder(string folder, bool recursive) =>
        Try(() => Patience.Change(() => Directory.Delete(folder, recursive)), "deleted", folder);

    /// <summary>Fails when the target exists.</summary>
    public static bool Move(string fromPath, string toPath) => Change(() => File.Move(fromPath, toPath), "renamed", fromPath);

    /// <summary>Replaces the target.</summary>
    public static bool Copy(string fromPath, string toPath) =>
        Change(() => File.Copy(fromPath, toPath, overwrite: true), "copied", fromPath);

    public static bool Exists(string path) => File.Exists(path);

    public static bool ExistsFolder(string folder) => Directory.Exists(folder);

    public static void CreateFolder(string folder) => Directory.CreateDirectory(folder);

    /// <summary>The paths of the folder's own files, by name. A missing folder is an error.</summary>
    public static string[] GetAllFiles(string folder)
    {
        var files = Directory.GetFiles(folder);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    internal static void Reset() => Changing = null;

    private static bool Change(Action change, string what, string path) => Try(() => Patience.Change(() =>
    {
        Changing?.Invoke(path);
        change();
    }), what, path);

    private static bool Try(Action action, string what, string path)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception)
            when (exception is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Reports.Error($"{path} could not be {what}.", exception);
            return false;
        }
    }
}
