namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Takes comparisons, and hands their text to its parent when it is ended. One that is never ended adds nothing.</summary>
public abstract class ComparisonScope<TSelf, T>(T parent, Action<string> apply) where TSelf : ComparisonScope<TSelf, T>
{
    protected List<string> Pieces { get; } = [];

    protected TSelf Self => (TSelf)this;

    protected abstract string Text { get; }

    public Expr<TSelf> Expr(string fieldName) => Expr(null, fieldName);

    public Expr<TSelf> Expr(string? fieldAlias, string fieldName) => Compare(null, fieldAlias, fieldName);

    public SqliteSubQueryBuilder<TSelf> Exists() => new(Self, "EXISTS", Take);

    public T End()
    {
        apply(Text);
        return parent;
    }

    internal Expr<TSelf> Compare(string? aggregate, string? fieldAlias, string fieldName) =>
        new(Self, Helper.ApplyFieldAlias(fieldName, fieldAlias), Take, aggregate);

    protected virtual void Take(string piece) => Pieces.Add(piece);
}

/// <summary>Holds one comparison: the last.</summary>
public sealed class ExprScope<T>(T parent, Action<string> apply) : ComparisonScope<ExprScope<T>, T>(parent, apply)
{
    protected override string Text => Pieces is [.., var last] ? last : "";
}

/// <summary>Comparisons that are all joined by the same word, without brackets.</summary>
public sealed class ConditionalExprInnerScope<T>(T parent, string word, Action<string> apply)
    : ComparisonScope<ConditionalExprInnerScope<T>, T>(parent, apply)
{
    protected override string Text => $"{word} {string.Join($" {word} ", Pieces)}";
}

/// <summary>The same for conditions on groups.</summary>
public sealed class HavingExprInnerScope<T>(T parent, string word, Action<string> apply)
    : ComparisonScope<HavingExprInnerScope<T>, T>(parent, apply), IComparesGroups
{
    protected override string Text => $"{word} {string.Join($" {word} ", Pieces)}";
}
