/*
 * Derives the path and the connection string of a database file in the data folder from its bare
 * name, and deletes that file on request.
 */
using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Where the file of a database lies. Nothing in the game opens one.</summary>
public static class SqliteUtilities
{
    public static string GetSqliteVersion() => "1";

    /// <summary>
    /// The name comes without its extension: "saves" leads to saves.db.
    /// </summary>
    public static string GetPathToDatabaseFile(string dbName) => $"{DataFolder.Path}{Path.DirectorySeparatorChar}{dbName}.db";

    public static string GetConnectionString(string dbName) => "URI=file:" + GetPathToDatabaseFile(dbName);

    /// <summary>
    /// A missing file is no error, just a line in the log; the warning appears only when Delete
    /// returns true.
    /// </summary>
    public static void DeleteDatabaseFile(string dbName)
    {
        var path = GetPathToDatabaseFile(dbName);
        if (!HWFileHandler.Exists(path))
            Reports.Info("[SQLITE] database file does not exist: " + path);
        else if (HWFileHandler.Delete(path))
            Reports.Warning("[SQLITE] deleted database file: " + path);
    }
}
