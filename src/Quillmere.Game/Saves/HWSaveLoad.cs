using System.IO;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>Through here the whole game saves and loads its records, each in a file of its own.</summary>
public static partial class HWSaveLoad
{
    private static State _state = new();

    /// <summary>The files of the run; none until the persistency service has started, which knows their folder.</summary>
    public static HWLocalSaveManager? localManager
    {
        get => OpenJournal()?.Files;
        set
        {
            _state.Queue.Finish();
            _state.Journal = value is null ? null : new SaveJournal(value);
        }
    }

    /// <summary>The disk has refused the last save. The game goes on from memory, and every further save tries again.</summary>
    public static bool HasUnsavedProgress => _state.Journal?.HasFailed == true;

    private static SaveJournal Journal =>
        OpenJournal() ?? throw new InvalidOperationException("Save files can't be used before the persistency service has started.");

    /// <summary>The bytes of a record, or none when it is absent or can't be written.</summary>
    public static byte[]? Serialize(IBinarySerialization? obj)
    {
        if (obj is null)
            return null;

        try
        {
            var buffer = new MemoryStream();
            using var writer = new HWBinaryWriter(new BinaryWriter(buffer));
            obj.Write(writer);
            writer.Save(sequential: true);
            return buffer.ToArray();
        }
#pragma warning disable CA1031 // whatever one record throws, the others must still be saved
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Warning($"{obj.GetType().Name} can't be written: {exception}");
            return null;
        }
    }

    /// <summary>Throws for bytes that are no such record, or more than one.</summary>
    public static T Deserialize<T>(byte[] bytes) where T : IBinarySerialization, new()
    {
        var record = new T();
        Read(record, bytes);
        return record;
    }

    /// <summary>
    /// The record of that file; from its newest whole backup when the file is damaged; none when there is nothing usable.
    /// </summary>
    public static T? Load<T>(string fileId) where T : class, IBinarySerialization, new()
    {
        if (Journal.IsWaiting(fileId, out var bytes))
            return bytes is null ? null : Deserialize<T>(bytes);

        var files = Journal.Files;
        var failure = "Cant Deserialize loaded array=>";
        bytes = files.LoadBinaryData(fileId);

        // Each backup answers once; but where nothing can be renamed, the newest answers for ever.
        for (var backupsLeft = HWLocalSaveManager.BACKUP_COUNT; bytes is not null; backupsLeft--)
        {
            if (TryRead<T>(bytes, failure) is { } record)
                return record;

            var isKept = files.KeepDamaged(fileId, bytes);
            failure = "Cant Deserialize backup loaded array=>";
            bytes = backupsLeft > 0 ? files.LoadBackupBinaryData(fileId) : null;
            if (bytes is null && isKept)
                files.DeleteBinaryFile(fileId);
        }

        return null;
    }

    public static void Save(IBinarySerialization? data, string fileId) =>
        Save(new Dictionary<string, IBinarySerialization?> { [fileId] = data });

    /// <summary>Saves the records in their order, as one. A record that can't be written stops none of the others.</summary>
    public static void Save(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        Prepare(records);
        Commit();
    }

    /// <summary>Whatever is saved or cleared in there reaches the disk as one: after a crash the game finds all of it, or none.</summary>
    public static void SaveTogether(Action saves)
    {
        _state.OpenGroups++;
        try
        {
            saves();
        }
        finally
        {
            _state.OpenGroups--;
            Commit();
        }
    }

    /// <summary>Deletes a save file with its backups.</summary>
    public static void ClearGameData(string fileId)
    {
        if (IsFileId(fileId))
            Journal.Put(fileId, null);
        Commit();
    }

    /// <summary>Deletes every save file, and what still waits to become one.</summary>
    public static void ClearAllGameData()
    {
        Journal.Forget();
        if (HWFileHandler.ExistsFolder(Journal.Files.Folder))
            Journal.Files.DeleteAllBinaryFiles();
    }

    internal static void Reset()
    {
        _state.Queue.Finish();
        _state = new State();
    }

    /// <summary>Only the records are written at once: they share lists with the living game. The disk gets its time.</summary>
    private static void SaveInBackground(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        Prepare(records);
        if (_state.OpenGroups == 0)
            _state.Queue.Add(Journal.Commit);
    }

    private static void Prepare(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        var files = new OrderedDictionary<string, byte[]?>();
        foreach (var (fileId, record) in records)
        {
            if (record is null || !IsFileId(fileId))
                continue;

            if (Serialize(record) is { } bytes)
                files[fileId] = bytes;
            else
                Reports.Error($"[Save] Failed to serialize {fileId}");
        }

        KeepInStepWithCamp(files);
        foreach (var (fileId, bytes) in files)
            Journal.Put(fileId, bytes);
    }

    private static void Commit()
    {
        if (_state.OpenGroups == 0)
            OpenJournal()?.Commit();
    }

    private static bool IsFileId(string fileId) => fileId.Length > 0 && HWLocalSaveManager.IsName(fileId);

    private static SaveJournal? OpenJournal()
    {
        _state.Queue.Finish();
        if (_state.Journal is null && ServiceLocator.Instance.HasService<IPersistencyService>())
        {
            HWSaveDirectory.FixPersistedSaveDirectoryFullPaths();
            _state.Journal = new SaveJournal(new HWLocalSaveManager(HWSaveDirectory.current));
        }

        return _state.Journal;
    }

    private static void Read(IBinarySerialization record, byte[] bytes)
    {
        using var reader = new HWBinaryReader(bytes);
        record.Read(reader);
        reader.ExpectEnd();
    }

    private static T? TryRead<T>(byte[] bytes, string failure) where T : class, IBinarySerialization, new()
    {
        try
        {
            return Deserialize<T>(bytes);
        }
#pragma warning disable CA1031 // damaged data can make a record throw anything
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error(failure + exception);
            return null;
        }
    }

    private sealed class State
    {
        public readonly SaveQueue Queue = new();
        public SaveJournal? Journal;
        public int OpenGroups;

        /// <summary>So many of the rewards that wait to be taken home, counted from the first, lie in the camp by now.</summary>
        public int RewardsInCamp;
    }
}
