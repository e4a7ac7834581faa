using System.IO;
using System.Linq;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>
/// The files of the save folder by id. A save first becomes a temp file, then one of three backups in turn, and only then
/// the main file, so that whatever interrupts it leaves one good copy; a load takes the best that it finds.
/// </summary>
/// <param name="saveDirectory">The folder's name below the data directory; empty for that directory itself.</param>
public sealed class HWLocalSaveManager(string saveDirectory)
{
    public const string EXTENSION = "txt";
    public const string SUFFIX_TEMP = "_TEMP";
    public const int BACKUP_COUNT = 3;
    private const string Backup = "_BACKUP";
    private const string Damaged = "damaged";

    public string saveDirectory { get; } = saveDirectory;

    internal string Folder => HWSaveDirectory.GetFullPath(saveDirectory);

    /// <summary>True when the main file holds the new bytes; after a failure it still holds the old ones.</summary>
    public bool SaveBinaryData(byte[] data, string name)
    {
        if (!IsName(name))
            return false;

        HWFileHandler.CreateFolder(Folder);
        var (main, temp) = (MainFile(name), TempFile(name));
        if (HWFileHandler.Exists(temp) && !HWFileHandler.Exists(main))
            // The last save was cut off just before its end: leave its temp file until this one is safe.
            return HWFileHandler.WriteToDisk(main, data);

        if (!HWFileHandler.Delete(temp) || !HWFileHandler.WriteToDisk(temp, data))
            return Fail($"[Local Save] Save operation failed for {name}.");

        var slot = Preferences.Current.GetInt(CounterKey(name));
        Preferences.Current.SetInt(CounterKey(name), (slot + 1) % BACKUP_COUNT);
        var backup = BackupFile(name, slot);
        if (!HWFileHandler.Delete(backup) || !HWFileHandler.Write(backup, data))
            return Fail($"[Local Save] Save operation failed for {name}{Backup}{slot}.");

        return (!HWFileHandler.Exists(main) || HWFileHandler.Delete(main)) && HWFileHandler.Move(temp, main)
            || Fail($"[Local Save] Move operation failed for {name}.");
    }

    /// <summary>The main file; in its absence the temp file; else the newest backup, or none.</summary>
    /// <exception cref="IOException">It is there, but can't be opened.</exception>
    public byte[]? LoadBinaryData(string name)
    {
        if (!IsName(name))
            return null;

        var (main, temp) = (MainFile(name), TempFile(name));
        if (HWFileHandler.Exists(main))
        {
            var data = Read(main);
            if (data.Length > 0)
                return data;

            KeepDamaged(name, data);
            return LoadBackupBinaryData(name);
        }

        if (IsCorrect(temp))
            return Restore(temp, main, replace: false, $"[Local Save] Moving operation failed while loading for {name}.");

        return LoadBackupBinaryData(name);
    }

    /// <summary>The newest backup that isn't empty. It becomes the main file.</summary>
    public byte[]? LoadBackupBinaryData(string name)
    {
        if (!IsName(name))
            return null;

        // The counter only settles ties: after a crash it lags behind, and it goes with the preferences.
        var next = Preferences.Current.GetInt(CounterKey(name));
        var backup = Enumerable.Range(1, BACKUP_COUNT)
            .Select(age => BackupFile(name, (next - age + BACKUP_COUNT) % BACKUP_COUNT))
            .Where(IsCorrect)
            .MaxBy(File.GetLastWriteTimeUtc);
        if (backup is null)
            return null;

        Reports.Warning($"The save file {name} is taken from its backup {Path.GetFileName(backup)}.");
        return Restore(backup, MainFile(name), replace: true, $"Moving operation failed while loading for this path=>{backup}");
    }

    public bool HasBinaryFile(string fileId) =>
        IsName(fileId) && (HWFileHandler.Exists(MainFile(fileId)) || HWFileHandler.Exists(TempFile(fileId)));

    /// <summary>Its backups go first: left alone, they would bring an older state back. False when any of it is still there.</summary>
    public bool DeleteBinaryFile(string name) =>
        !IsName(name) || !HWFileHandler.ExistsFolder(Folder)
            || DeleteBackupBinaryFile(name) & HWFileHandler.Delete(TempFile(name)) & HWFileHandler.Delete(MainFile(name)); // tries each

    public bool DeleteBackupBinaryFile(string name)
    {
        if (!IsName(name))
            return true;

        var areGone = true;
        for (var slot = 0; slot < BACKUP_COUNT; slot++)
            areGone &= HWFileHandler.Delete(BackupFile(name, slot));
        return areGone;
    }

    /// <summary>Keeps what can't be read, for whoever can repair it, under a name that is no save file's.</summary>
    public bool KeepDamaged(string name, byte[] data)
    {
        var stamp = Clock.Current.UtcNow.ToFileTimeUtc();
        while (HWFileHandler.Exists(Aside()))
            stamp++;
        Reports.Warning($"The save file {name} is damaged. It is kept as {Path.GetFileName(Aside())}.");
        return HWFileHandler.Write(Aside(), data);

        string Aside() => Path.Combine(Folder, $"{name}_{stamp}.{Damaged}");
    }

    /// <summary>Deletes what was kept of damaged saves. The stores in the same folder know of payments, and keep theirs.</summary>
    public void DeleteDamaged()
    {
        foreach (var file in HWFileHandler.GetAllFiles(Folder).Where(static file => HWFileUtilities.HasExtension(file, Damaged)))
            if (!HWFileHandler.Exists(file[..Math.Max(0, file.LastIndexOf('_'))])) // of a store: its file has no extension
                HWFileHandler.Delete(file);
    }

    /// <summary>Every save file by id. A temp file whose main file is missing stands in for it.</summary>
    /// <exception cref="IOException">One of them can't be opened.</exception>
    public Dictionary<string, byte[]> LoadAllBinaryData()
    {
        var all = new Dictionary<string, byte[]>();
        foreach (var file in FindSaveFiles(report: true))
            all.TryAdd(IdOf(file), Read(file));
        return all;
    }

    public List<string> LoadAllFilenames() => [.. FindSaveFiles(report: false).Select(IdOf).Distinct()];

    /// <summary>Temp files and backups count too.</summary>
    public int GetBinaryFileCount() => AllFiles().Count();

    public void DeleteAllBinaryFiles()
    {
        foreach (var file in AllFiles())
            HWFileHandler.Delete(file);
    }

    /// <summary>Never deletes the data directory itself.</summary>
    public bool DeleteFolder(bool recursive) => saveDirectory.Length > 0 && HWFileHandler.DeleteFolder(Folder, recursive);

    /// <summary>Writes files that came from elsewhere, without backups. A disk error reaches the caller.</summary>
    public void SaveDictioneryToFiles(IReadOnlyDictionary<string, byte[]> files)
    {
        HWFileHandler.CreateFolder(Folder);
        foreach (var (name, data) in files)
            if (IsName(name))
                File.WriteAllBytes(MainFile(name), data);
    }

    /// <summary>Copies every main file into another folder, where none of them may exist yet.</summary>
    public void BackupAllSaveFiles(string pathToBackup)
    {
        foreach (var file in AllFiles().Where(IsMainFile))
            File.Copy(file, Path.Combine(pathToBackup, Path.GetFileName(file)));
    }

    /// <summary>Ids also come from downloads: one that leads to another folder is refused.</summary>
    internal static bool IsName(string name) => DataFolder.IsPlainName(name) || Fail($"\"{name}\" is no name of a save file.");

    /// <summary>Whether a file of that id would lie in the folder, and be taken for neither a temp file nor a backup.</summary>
    internal static bool IsMainFileId(string name) =>
        DataFolder.IsPlainName(name) && !name.Contains(SUFFIX_TEMP, StringComparison.Ordinal)
            && !name.Contains(Backup, StringComparison.Ordinal);

    /// <summary>What can't be opened must not count as missing, or a new game would be written over it and its backups.</summary>
    internal static byte[] Read(string file) => HWFileHandler.Read(file)
        ?? throw new IOException($"The save file {file} is there, but can't be opened.");

    private static string CounterKey(string name) => $"{name}_backupCounter";

    private static string IdOf(string file) => HWFileUtilities.GetFilename(file).Replace(SUFFIX_TEMP, "", StringComparison.Ordinal);

    private static bool IsMainFile(string file) => !IsBackup(file) && !HWFileUtilities.HasSuffix(file, SUFFIX_TEMP);

    private static bool IsBackup(string file) => HWFileUtilities.GetFilename(file).Contains(Backup, StringComparison.Ordinal);

    private static bool IsCorrect(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    private static byte[] Restore(string from, string main, bool replace, string failure)
    {
        var data = Read(from);
        if (replace)
            HWFileHandler.Delete(main);
        if (!HWFileHandler.Move(from, main))
            Fail(failure);
        return data;
    }

    private static bool Fail(string text)
    {
        Reports.Error(text);
        return false;
    }

    private string MainFile(string name) => Path.Combine(Folder, HWFileUtilities.AddExtension(name, EXTENSION));

    private string TempFile(string name) => MainFile(name + SUFFIX_TEMP);

    private string BackupFile(string name, int slot) => TempFile($"{name}{Backup}{slot}");

    private IEnumerable<string> AllFiles() =>
        HWFileHandler.GetAllFiles(Folder).Where(file => HWFileUtilities.HasExtension(file, EXTENSION));

    private List<string> FindSaveFiles(bool report)
    {
        var all = AllFiles().ToList();
        var found = all.Where(IsMainFile).ToList();
        var ids = found.Select(IdOf).ToHashSet();
        foreach (var file in all.Where(f => !IsBackup(f) && !IsMainFile(f)))
        {
            if (ids.Contains(IdOf(file)))
                continue;

            if (report)
                ErrorSink.Report($"Found temp file without save file: {HWFileUtilities.GetFilename(file)}");
            found.Add(file);
        }

        return found;
    }
}
