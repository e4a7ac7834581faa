/*
 * Describes one column by name and type, and can carry a value with it. Types convert both ways
 * between the enum and SQLite's type names; an unknown one is logged and gives a fallback instead
 * of an exception. The typed getters read the same untyped value.
 */
using System.Globalization;
using Quillmere.Engine;

namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>A column of a table, or its value in a row.</summary>
public sealed class SqliteField(string name, SqliteFieldType type, object? value = null)
{
    public readonly string name = name;
    public readonly SqliteFieldType type = type;
    public object? value = value;

    public SqliteField(string name, string nativeType, object? value = null)
        : this(name, TypeOf(nativeType), value)
    {
    }

    /// <summary>
    /// A value of a String field is copied as text, so a number 5 held there becomes "5"; values of
    /// other types are passed on as they are.
    /// </summary>
    public SqliteField(SqliteField other)
        : this(other.name, other.type, other.type == SqliteFieldType.String ? other.GetStringValue() : other.value)
    {
    }

    public string sqliteNativeType => type switch
    {
        SqliteFieldType.Int => "INTEGER",
        SqliteFieldType.Float => "REAL",
        SqliteFieldType.String => "TEXT",
        _ => Undefined(type.ToString(), "UNDEFINED"),
    };

    /// <summary>
    /// Unboxing needs the exact type: null or a boxed long throws here, even if the number would
    /// fit.
    /// </summary>
    public int GetIntValue() => (int)value!;

    public float GetFloatValue() => (float)value!;

    public string? GetStringValue() => value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);

    private static SqliteFieldType TypeOf(string nativeType) => nativeType switch
    {
        "INTEGER" => SqliteFieldType.Int,
        "REAL" => SqliteFieldType.Float,
        "TEXT" => SqliteFieldType.String,
        _ => Undefined(nativeType, SqliteFieldType.Undefined),
    };

    private static T Undefined<T>(string type, T result)
    {
        Reports.Error("[SQLITE] Tried to get undefined SQLite field type=" + type);
        return result;
    }
}

public enum SqliteFieldType { Undefined, Int, Float, String }
