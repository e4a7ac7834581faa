using System.Globalization;
using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>Remembers by name which folder below the data directory holds the save files.</summary>
public static class HWSaveDirectory
{
    private const string CurrentKey = "hw_save_folder_path";
    private const string PreviousKey = "hw_save_previous_folder_path";

    public static string root => DataFolder.Path;

    /// <summary>Empty while the files lie in the data directory itself.</summary>
    public static string current => Db.GetString(CurrentKey, "")!;

    /// <summary>The folder before the last change, or none.</summary>
    public static string? previous => Db.GetString(PreviousKey, null);

    private static IPersistencyService Db => ServiceLocator.Instance.GetService<IPersistencyService>();

    public static void Change(string newFolderFullPath)
    {
        Db.SetString(PreviousKey, GetFullPath(current), flush: false);
        Db.SetString(CurrentKey, NameOf(newFolderFullPath), flush: true);
    }

    public static void DeletePrevious() => Db.SetString(PreviousKey, null, flush: true);

    public static void Clear()
    {
        Db.Remove(CurrentKey);
        Db.Remove(PreviousKey);
        Db.PersistData();
    }

    public static string GetNewName() => string.Format(CultureInfo.InvariantCulture, "save_{0}", Clock.Current.UtcNow.ToFileTimeUtc());

    /// <summary>Old versions stored whole paths, which break when the data directory moves.</summary>
    public static void FixPersistedSaveDirectoryFullPaths()
    {
        foreach (var key in (string[])[CurrentKey, PreviousKey])
            if (Db.GetString(key, null) is { Length: > 0 } folder && Path.IsPathRooted(folder))
                Db.SetString(key, NameOf(folder), flush: true);
    }

    public static string GetFullPath(string folder) => Path.Combine(root, folder);

    private static string NameOf(string folder) =>
        Path.IsPathRooted(folder) ? Path.GetFileName(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder))) : folder;
}
