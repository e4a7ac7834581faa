/*
 * Keeps the tables of one database in a list, finds them by exact name and gives one CREATE
 * command for each, in list order.
 */
namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>The tables of a database.</summary>
public sealed class SqliteSchema(string? name = null)
{
    public readonly string? databaseName = name;
    public readonly List<SqliteTable> tables = [];

    public SqliteSchema(string name, SqliteTable table)
        : this(name) => AddTable(table);

    /// <summary>
    /// Each table is copied too, so a field added to the copy's table doesn't show up in the
    /// source.
    /// </summary>
    public SqliteSchema(SqliteSchema other)
        : this(other.databaseName) => tables.AddRange(other.tables.ConvertAll(static table => new SqliteTable(table)));

    public void AddTable(SqliteTable table) => tables.Add(table);

    public SqliteTable? GetTable(string name) => tables.Find(table => table.name == name);

    public List<string> GetCreateCommands() => tables.ConvertAll(static table => table.GetCreateCommand());
}
