using System.IO;
using System.IO.Compression;
using System.Text;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Saves.Stores.Sqlite;

namespace Quillmere.Saves;

// Saves as trees and as packed texts: the forms in which they travel.
public static partial class HWSaveLoad
{
    /// <summary>Where the numbers of the camp stood in the oldest saves.</summary>
    private const string OldHomeStats = "Level_Home_homeStats";

    /// <summary>No save is this large: what unpacks to more is meant to exhaust the memory.</summary>
    private const int MostUnpackedBytes = 64 << 20;

    public static bool IsMigrated() => true;

    public static bool HasDbFile() => HWFileHandler.Exists(SqliteUtilities.GetPathToDatabaseFile(HWSyncManagerSQLite.DB_NAME));

    /// <summary>Asks the exchange with elsewhere, not the files.</summary>
    public static bool HasGameData(string levelId) => HWSyncManager.Instance?.GetGameState(levelId).IsEmpty() == false;

    /// <summary>Clears a file in the exchange with elsewhere, even a protected one. The files on the disk stay.</summary>
    public static void ForceDeleteCorruptedFile(string levelID)
    {
        if (HWSyncManager.Instance is not { } sync)
            return;

        HWSyncManager.EnableFileProtection = false;
        sync.ApplyActionToGameState(SyncType.Asynchronous, new SyncAction_ClearFile(levelID));
        sync.Flush(static _ => HWSyncManager.EnableFileProtection = true);
    }

    /// <summary>None, after a report, when the type is no record of a file or the bytes are none of it.</summary>
    public static IBinarySerialization? Deserialize(byte[] bytes, Type type)
    {
        if (!type.IsAssignableTo(typeof(IBinarySerialization)))
        {
            ErrorSink.Report($"[MIGRATE] Failed to cast type {type.Name} to IBinarySerialization");
            return null;
        }

        try
        {
            var record = (IBinarySerialization)Activator.CreateInstance(type)!;
            Read(record, bytes);
            return record;
        }
#pragma warning disable CA1031 // damaged data can make a record throw anything
        catch (Exception exception)
#pragma warning restore CA1031
        {
            ErrorSink.Record(exception, $"[MIGRATE] Failed to deserialize: {type.Name}");
            return null;
        }
    }

    public static Dictionary<string, HWSyncObject> DeserializeSaveDataIntoSyncObjects(IReadOnlyDictionary<string, byte[]> files)
    {
        var trees = new Dictionary<string, HWSyncObject>();
        foreach (var (fileId, bytes) in files)
        {
            if (fileId == OldHomeStats)
                continue;

            if (Deserialize(bytes, GetDataType(fileId)) is ISyncObject record)
                trees[fileId] = record.Export();
            else
                ErrorSink.Report($"[MIGRATE] Failed to deserialize: {fileId}");
        }

        return trees;
    }

    public static void SaveAllSyncObjects(IReadOnlyDictionary<string, HWSyncObject> trees, Action<bool>? callback)
    {
        var sync = HWSyncManager.Instance!;
        var snapshot = new HWSyncAction(SyncType.Synchronous);
        foreach (var (fileId, tree) in trees)
            snapshot.Add(new SyncAction_ReplaceFile(fileId, tree));
        sync.ApplyActionToGameState(snapshot, flushRequest: null);
        sync.Flush(callback);
    }

    /// <summary>Gzip, written as Base64.</summary>
    public static string Compress(string text)
    {
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>None, after a line in the log, for bytes that are no gzip.</summary>
    public static string? Decompress(byte[] data)
    {
        try
        {
            using var gzip = new GZipStream(new MemoryStream(data), CompressionMode.Decompress);
            var text = new MemoryStream();
            Span<byte> chunk = stackalloc byte[4096];
            while (gzip.Read(chunk) is > 0 and var length)
            {
                if (text.Length > MostUnpackedBytes)
                    throw new InvalidDataException($"It has more than {MostUnpackedBytes} bytes.");

                text.Write(chunk[..length]);
            }

            return Encoding.UTF8.GetString(text.ToArray());
        }
        catch (InvalidDataException exception)
        {
            Reports.Error("A save can't be unpacked.", exception);
            return null;
        }
    }

    public static bool IsGZipped(byte[] data) => data is [0x1F, 0x8B, ..];
}
