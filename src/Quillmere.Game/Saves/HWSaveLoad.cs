using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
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

    /// <summary>Save files were deleted while the game ran, and some could not be written anew.</summary>
    public static bool HasLostFiles => _state.Journal?.HasLostFiles == true;

    /// <summary>At rest: what is still to be written comes first.</summary>
    private static SaveJournal Journal =>
        OpenJournal() ?? throw new InvalidOperationException("Save files can't be used before the persistency service has started.");

    /// <summary>As the last save left them, even if it was cut off.</summary>
    public static Preferences OpenPreferences() => SaveJournal.OpenPreferences();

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
            {
                Journal.NoteRead(fileId, bytes);
                return record;
            }

            var isKept = files.KeepDamaged(fileId, bytes);
            failure = "Cant Deserialize backup loaded array=>";
            bytes = backupsLeft > 0 ? files.LoadBackupBinaryData(fileId) : null;
            if (bytes is null && isKept)
                Journal.Discard(fileId);
        }

        return null;
    }

    public static void Save(IBinarySerialization? data, string fileId) =>
        Save(new Dictionary<string, IBinarySerialization?> { [fileId] = data });

    /// <summary>Saves the records in their order. One that can't be written stops none of the others.</summary>
    public static void Save(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        Put(records);
        SaveSoon();
    }

    /// <summary>Deletes a save file with its backups.</summary>
    public static void ClearGameData(string fileId)
    {
        if (IsFileId(fileId))
            Put(fileId, null);
        SaveSoon();
    }

    /// <summary>Deletes every save file, and what still waits to become one.</summary>
    public static void ClearAllGameData()
    {
        Journal.Forget();
        if (HWFileHandler.ExistsFolder(Journal.Files.Folder))
            Journal.Files.DeleteAllBinaryFiles();
    }

    /// <summary>Before the preferences of another run take the place of this one's, into which a save may still be written.</summary>
    internal static void FinishWriting() => _state.Queue.Finish();

    internal static void Reset()
    {
        FinishWriting();
        _state = new State();
        Preferences.Current.Keeper = null;
    }

    /// <summary>The records become bytes at once: they share lists with the living game.</summary>
    private static void Put(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        foreach (var (fileId, record) in records)
        {
            if (record is null || !IsFileId(fileId))
                continue;

            if (Serialize(record) is { } bytes)
                Put(fileId, bytes);
            else
                Reports.Error($"[Save] Failed to serialize {fileId}");
        }
    }

    /// <summary>Into the next save. No frame waits for the last one to be written.</summary>
    private static void Put(string fileId, byte[]? bytes)
    {
        var journal = _state.Journal ?? Journal;
        _state.Queue.Do(() => journal.Put(fileId, bytes));
    }

    private static bool IsFileId(string fileId) => fileId.Length > 0 && HWLocalSaveManager.IsName(fileId);

    private static SaveJournal? OpenJournal()
    {
        _state.Queue.Finish();
        if (_state.Journal is null && ServiceLocator.Instance.HasService<IPersistencyService>())
        {
            using var patience = new Patience(); // a save that was cut off is finished here
            HWSaveDirectory.FixPersistedSaveDirectoryFullPaths();
            _state.Journal = new SaveJournal(new HWLocalSaveManager(HWSaveDirectory.current));
            Preferences.Current.Keeper = SaveSoon; // they say what was paid, claimed and is owed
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

        /// <summary>When somebody wants the game to be saved, in unscaled time.</summary>
        public double DueAt = double.PositiveInfinity;

        /// <summary>The next save waits for no land to wake.</summary>
        public bool IsUrgent;

        /// <summary>Read when it is first asked for.</summary>
        public Baggage? Baggage;
    }
}
