/*
 * Turns a table name with an optional condition, order and limit into the text of one SELECT
 * command, and defines the shape of its answer. Callers set the public fields first; the condition
 * is ready SQL without the word WHERE.
 */
namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Asks for whole rows of one table.</summary>
public struct SqliteQuery(string tableName) : ISqliteCommandBuilder
{
    public string tableName = tableName;
    public string orderByFieldName = "";
    public SqliteOrderType orderType;

    /// <summary>Below 1 there is none.</summary>
    public int limit;

    public string? condition;

    public readonly string GetCommandText()
    {
        var direction = orderType switch
        {
            SqliteOrderType.Ascending => "ASC",
            SqliteOrderType.Descending => "DESC",
            _ => "UNDEFINED",
        };
        // Table t, condition a=1, order by b and limit 5 give: SELECT * FROM t WHERE a=1 ORDER BY
        // b ASC LIMIT 5;
        return $"SELECT * FROM {tableName}"
            + (string.IsNullOrEmpty(condition) ? "" : $" WHERE {condition}")
            + (string.IsNullOrEmpty(orderByFieldName) ? "" : $" ORDER BY {orderByFieldName} {direction}")
            + (limit > 0 ? $" LIMIT {limit};" : ";");
    }
}

public enum SqliteOrderType { Ascending, Descending }

/// <summary>The rows that answer a query.</summary>
public sealed class SqliteQueryResult
{
    public readonly List<SqliteQueryResultRow> rows = [];
}

public sealed class SqliteQueryResultRow
{
    /// <summary>
    /// Keys compare by reference, for SqliteField defines no equality: look up with the same
    /// instance, not with one of equal name.
    /// </summary>
    public readonly Dictionary<SqliteField, object?> fields = [];
}
