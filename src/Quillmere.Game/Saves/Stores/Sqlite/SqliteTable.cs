/*
 * Describes one table by its columns, writes the command that creates it and checks given fields
 * against it. The constructor puts the primary key in as the first field and AddField appends the
 * others; lookups by name search that list. The checks return the text of a fault, or null when
 * everything fits, and leave it to the caller to act on it.
 */
using System.Linq;

namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>The columns of one table.</summary>
public sealed class SqliteTable
{
    public readonly string name;
    public readonly SqliteField primaryKey;

    /// <summary>The primary key comes first.</summary>
    public readonly List<SqliteField> fields;

    public SqliteTable(string tableName, string primaryKeyName, SqliteFieldType primaryKeyType)
    {
        name = tableName;
        primaryKey = new SqliteField(primaryKeyName, primaryKeyType);
        fields = [primaryKey];
    }

    public SqliteTable(SqliteTable other)
        : this(other.name, other.primaryKey.name, other.primaryKey.type)
    {
        // The constructor has already put the primary key in, so it is skipped here. Only names
        // and types are taken over, not values.
        foreach (var field in other.fields.Skip(1))
            AddField(field.name, field.type);
    }

    private string Failure => $"[SQLITE] schema validation failed in table {name}";

    public void AddField(string fieldName, SqliteFieldType fieldType) => fields.Add(new SqliteField(fieldName, fieldType));

    /// <summary>
    /// The name must match exactly, case included; of two fields with the same name the first added
    /// is found.
    /// </summary>
    public SqliteField? GetField(string fieldName) => fields.Find(field => field.name == fieldName);

    public string GetCreateCommand()
    {
        // The key is left out because it is written separately below. Each other column brings its
        // own leading comma, so a table with nothing but a key needs no special case: id as Int
        // and n as String give ('id' INTEGER PRIMARY KEY, 'n' TEXT NOT NULL).
        var columns = fields.Where(field => field.name != primaryKey.name)
            .Select(static field => $", '{field.name}' {field.sqliteNativeType} NOT NULL");
        return $"CREATE TABLE IF NOT EXISTS '{name}' ('{primaryKey.name}' {primaryKey.sqliteNativeType} PRIMARY KEY"
            + $"{string.Concat(columns)});";
    }

    /// <summary>What is wrong with the first field that doesn't fit; none when all do.</summary>
    public string? ValidateSchema(IEnumerable<SqliteField?> given) =>
        given.Select(Validate).FirstOrDefault(static fault => fault is not null);

    /// <summary>What is wrong with it, or none.</summary>
    public string? ValidatePrimaryKey(SqliteField index)
    {
        if (index.name != primaryKey.name)
            return $"{Failure}: index {index.name} does not match primary key {primaryKey.name}";
        return index.type == primaryKey.type
            ? null
            : $"{Failure}: index type {index.type} does not match primary key type {primaryKey.type}";
    }

    private string? Validate(SqliteField? given)
    {
        if (given is null)
            return Failure;
        if (GetField(given.name) is not { } own)
            return $"{Failure}: field {given.name} not found";
        return given.type == own.type
            ? null
            : $"[SQLITE] type {given.type} for field {given.name} in table {name} does not match expected type {own.type}";
    }
}
