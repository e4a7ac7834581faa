/*
 * Collects the terms of a sort or group list through chained calls. Each call adds one finished
 * piece of SQL text; End joins the pieces with commas, hands the result to the callback and
 * returns the parent, so that the outer chain goes on. Until End is called, the parent gets
 * nothing.
 */
namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>A list of fields that its parent takes as one piece.</summary>
public abstract class FieldList<TSelf, T>(T parent, Action<string> apply) where TSelf : FieldList<TSelf, T>
{
    private readonly List<string> _pieces = [];

    /// <summary>
    /// With no pieces the callback still runs and gets an empty string; a second call passes the
    /// whole list again.
    /// </summary>
    public T End()
    {
        apply(string.Join(", ", _pieces));
        return parent;
    }

    protected TSelf Add(string piece)
    {
        _pieces.Add(piece);
        // The cast holds only while a subclass names itself as TSelf.
        return (TSelf)this;
    }
}

public sealed class SelectOrderBy<T>(T parent, Action<string> apply) : FieldList<SelectOrderBy<T>, T>(parent, apply)
{
    public SelectOrderBy<T> Asc(string fieldName) => Asc(null, fieldName);

    public SelectOrderBy<T> Asc(string? fieldAlias, string fieldName) => Add(Helper.ApplyFieldAlias(fieldName, fieldAlias) + " ASC");

    public SelectOrderBy<T> Desc(string fieldName) => Desc(null, fieldName);

    public SelectOrderBy<T> Desc(string? fieldAlias, string fieldName) => Add(Helper.ApplyFieldAlias(fieldName, fieldAlias) + " DESC");

    public SelectOrderBy<T> Random() => Add("RANDOM()");
}

public sealed class SelectGroupBy<T>(T parent, Action<string> apply) : FieldList<SelectGroupBy<T>, T>(parent, apply)
{
    public SelectGroupBy<T> SetField(string fieldName) => SetField(null, fieldName);

    public SelectGroupBy<T> SetField(string? fieldAlias, string fieldName) => Add(Helper.ApplyFieldAlias(fieldName, fieldAlias));
}
