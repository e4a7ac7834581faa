namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Builds the text of one SELECT command, which may be combined with one more.</summary>
public sealed class SqliteQueryBuilder : SelectBuilder<SqliteQueryBuilder>
{
    private SqliteCombineQueryBuilder<SqliteQueryBuilder>? _combined;

    protected override string Sequel => _combined is null ? "" : $"{_combined.CombineKeyword}\n{_combined.GetCommandText()}";

    public SqliteCombineQueryBuilder<SqliteQueryBuilder> Union() => Combine("UNION");

    public SqliteCombineQueryBuilder<SqliteQueryBuilder> UnionAll() => Combine("UNION ALL");

    public SqliteCombineQueryBuilder<SqliteQueryBuilder> Except() => Combine("EXCEPT");

    public SqliteCombineQueryBuilder<SqliteQueryBuilder> Intercept() => Combine("INTERSECT");

    private SqliteCombineQueryBuilder<SqliteQueryBuilder> Combine(string keyword) => _combined is null
        ? _combined = new(this, keyword)
        : throw new InvalidOperationException("Cannot use combined Query second time.");
}

/// <summary>The second query of a combination.</summary>
public sealed class SqliteCombineQueryBuilder<T>(T parent, string keyword) : SelectBuilder<SqliteCombineQueryBuilder<T>>
{
    public string CombineKeyword => keyword;

    public T End() => parent;
}

/// <summary>A query inside a condition.</summary>
/// <param name="parent">Where the chain of calls goes on.</param>
/// <param name="opening">What stands before the bracket: "EXISTS", or a field and "IN".</param>
/// <param name="apply">Takes the finished text.</param>
public sealed class SqliteSubQueryBuilder<T>(T parent, string opening, Action<string> apply) : SelectBuilder<SqliteSubQueryBuilder<T>>
{
    public T End()
    {
        apply($"{opening} ({GetCommandText()}) ");
        return parent;
    }
}
