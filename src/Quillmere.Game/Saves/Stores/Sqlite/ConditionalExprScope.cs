namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>A whole condition: all that it takes must hold, unless it is added with <see cref="Or(IEnumerable{string})"/>.</summary>
public abstract class ConditionScope<TSelf, T>(T parent, Action<string> apply) : ComparisonScope<TSelf, T>(parent, apply)
    where TSelf : ConditionScope<TSelf, T>
{
    protected override string Text => string.Join(' ', Pieces);

    public TSelf And(params IEnumerable<string> expressions) => Join("AND", expressions);

    public TSelf Or(params IEnumerable<string> expressions) => Join("OR", expressions);

    protected override void Take(string piece) => Pieces.Add(Pieces.Count > 0 ? "AND " + piece : piece);

    protected void TakeInBrackets(string condition) => Take($"({Helper.LeftLogicalOprTrim(condition)})");

    private TSelf Join(string word, IEnumerable<string> expressions)
    {
        Pieces.Add($"{word} {string.Join($" {word} ", expressions)}");
        return Self;
    }
}

/// <summary>The condition of a WHERE or a join.</summary>
public sealed class ConditionalExprScope<T>(T parent, Action<string> apply) : ConditionScope<ConditionalExprScope<T>, T>(parent, apply)
{
    public ConditionalExprInnerScope<ConditionalExprScope<T>> And() => new(this, "AND", Pieces.Add);

    public ConditionalExprInnerScope<ConditionalExprScope<T>> Or() => new(this, "OR", Pieces.Add);

    /// <summary>A condition in brackets.</summary>
    public ConditionalExprScope<ConditionalExprScope<T>> Batch() => new(this, TakeInBrackets);
}
