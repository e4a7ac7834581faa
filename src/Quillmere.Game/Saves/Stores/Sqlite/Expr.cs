namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>One comparison of a field. Naming the other side completes it and leads back to its scope.</summary>
/// <param name="parent">The scope.</param>
/// <param name="field">With its alias.</param>
/// <param name="apply">Takes the finished text.</param>
/// <param name="aggregate">Such as "SUM", for a condition on groups.</param>
public sealed class Expr<T>(T parent, string field, Action<string> apply, string? aggregate = null)
{
    private readonly string _left = aggregate is null ? field : $"{aggregate}({field})";
    private bool _not;
    private bool _orEquals;

    /// <summary>Turns the three operators and the test for null round; lists, patterns and ranges ignore it.</summary>
    public Expr<T> Not()
    {
        _not = true;
        return this;
    }

    public Expr<T> EqualsOr()
    {
        _orEquals = true;
        return this;
    }

    public new T Equals(object? value) => Compare(_not ? "!=" : "=", Helper.ApplyLiteral(value));

    public T Equals(string? fieldAlias, string fieldName) => Compare(_not ? "!=" : "=", Helper.ApplyFieldAlias(fieldName, fieldAlias));

    public T GreaterThan(object value) => Compare(Order(isGreater: true), Helper.ApplyLiteral(value));

    public T GreaterThan(string? fieldAlias, string fieldName) =>
        Compare(Order(isGreater: true), Helper.ApplyFieldAlias(fieldName, fieldAlias));

    public T LowerThan(object value) => Compare(Order(isGreater: false), Helper.ApplyLiteral(value));

    public T LowerThan(string? fieldAlias, string fieldName) =>
        Compare(Order(isGreater: false), Helper.ApplyFieldAlias(fieldName, fieldAlias));

    public T In<TValue>(params TValue[] values) => Compare("IN", $"({string.Join(", ", Helper.ApplyLiteralList(values))})");

    public T In<TValue>(List<TValue> values) => In(values.ToArray());

    public SqliteSubQueryBuilder<T> In() => new(parent, $"{_left} IN", apply);

    public T Like(string wildcard) => Compare("LIKE", Helper.ApplyLiteral(wildcard));

    public T Glob(string unixWildcard) => Compare("GLOB", Helper.ApplyLiteral(unixWildcard));

    public T Between<TValue>(TValue from, TValue to) => Compare("BETWEEN", $"{Helper.ApplyLiteral(from)} AND {Helper.ApplyLiteral(to)}");

    /// <summary>Always asks for the field itself, never for its aggregate.</summary>
    public T EqualsToNull() => Complete(_not ? $"{field} IS NOT NULL" : $"{field} IS NULL");

    private string Order(bool isGreater) => (isGreater != _not ? ">" : "<") + (_orEquals != _not ? "=" : "");

    private T Compare(string sign, string right) => Complete($"{_left} {sign} {right}");

    private T Complete(string text)
    {
        apply(text);
        return parent;
    }
}
