using System.IO;
using Quillmere.Engine;
using Quillmere.Levels;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>Through here the whole game saves and loads its records, each in a file of its own.</summary>
public static partial class HWSaveLoad
{
    private static State _state = new();

    /// <summary>The files of the run; none until the persistency service has started, which knows their folder.</summary>
    public static HWLocalSaveManager? localManager
    {
        get
        {
            _state.Queue.Finish();
            return _state.LocalManager ??= Open();
        }
        set => _state.LocalManager = value;
    }

    private static HWLocalSaveManager Files => localManager ?? throw new InvalidOperationException("Save files can't be used before the persistency service has started.");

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
            Reports.Warning($"{obj.GetType().Name} can't be written: {exception.Message}");
            return null;
        }
    }

    public static T Deserialize<T>(byte[] bytes) where T : IBinarySerialization, new()
    {
        var record = new T();
        using var reader = new HWBinaryReader(bytes);
        record.Read(reader);
        return record;
    }

    /// <summary>The record of that file; from its newest usable backup when the file is damaged; none when there is nothing usable.</summary>
    public static T? Load<T>(string fileId) where T : class, IBinarySerialization, new()
    {
        if (Files.LoadBinaryData(fileId) is not { } bytes)
            return null;
        if (TryRead<T>(bytes, "Cant Deserialize loaded array=>", out var record))
            return record;

        // Each answers once; but where nothing can be renamed, the newest answers for ever.
        for (var left = HWLocalSaveManager.BACKUP_COUNT; left > 0 && Files.LoadBackupBinaryData(fileId) is { } backup; left--)
            if (TryRead(backup, "Cant Deserialize backup loaded array=>", out record))
                return record;

        Files.PutAside(fileId, bytes);
        return null;
    }

    public static void Save(IBinarySerialization? data, string fileId) => Save(new Dictionary<string, IBinarySerialization?> { [fileId] = data });

    /// <summary>Saves the records in their order. One that fails stops none of the others.</summary>
    public static void Save(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        var files = Files;
        foreach (var (fileId, bytes) in SerializeAll(records))
            Write(files, fileId, bytes);
    }

    /// <summary>Deletes a save file with its backups.</summary>
    public static void ClearGameData(string fileId) => Files.DeleteBinaryFile(fileId);

    internal static void Reset()
    {
        _state.Queue.Finish();
        _state = new State();
    }

    /// <summary>Only the records are written at once: they share lists with the living game. The disk gets its time.</summary>
    private static void SaveInBackground(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        var files = Files;
        foreach (var (fileId, bytes) in SerializeAll(records))
            _state.Queue.Add(() => Write(files, fileId, bytes));
    }

    /// <summary>What waited to be taken home lies in the camp by now: it goes with the first save of the camp, and never before.</summary>
    private static void Write(HWLocalSaveManager files, string fileId, byte[] bytes)
    {
        if (files.SaveBinaryData(bytes, fileId) && Level.IsHomeLevel(fileId) && files.HasBinaryFile(BRING_HOME))
            files.DeleteBinaryFile(BRING_HOME);
    }

    private static IEnumerable<(string FileId, byte[] Bytes)> SerializeAll(IReadOnlyDictionary<string, IBinarySerialization?> records)
    {
        foreach (var (fileId, record) in records)
        {
            if (fileId.Length == 0 || record is null)
                continue;

            if (Serialize(record) is { } bytes)
                yield return (fileId, bytes);
            else
                Reports.Error($"[Save] Failed to serialize {fileId}");
        }
    }

    private static HWLocalSaveManager? Open()
    {
        if (!ServiceLocator.Instance.HasService<IPersistencyService>())
            return null;

        HWSaveDirectory.FixPersistedSaveDirectoryFullPaths();
        return new HWLocalSaveManager(HWSaveDirectory.current);
    }

    private static bool TryRead<T>(byte[] bytes, string failure, out T? record) where T : class, IBinarySerialization, new()
    {
        try
        {
            record = Deserialize<T>(bytes);
            return true;
        }
#pragma warning disable CA1031 // damaged data can make a record throw anything
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error(failure + exception);
            record = null;
            return false;
        }
    }

    private sealed class State
    {
        public readonly SaveQueue Queue = new();
        public HWLocalSaveManager? LocalManager;
    }
}
