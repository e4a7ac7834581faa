/*
 * Lets the condition on a query's groups be written as a chain of comparisons. An aggregate call
 * starts a comparison, naming its other side hands the text to the scope, and ending the scope
 * passes the joined text on to the query. The extension methods ask for the marker interface, so a
 * WHERE scope, which lacks it, doesn't offer them.
 */
namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>The condition of a HAVING.</summary>
public sealed class HavingExprScope<T>(T parent, Action<string> apply)
    : ConditionScope<HavingExprScope<T>, T>(parent, apply), IComparesGroups
{
    /// <summary>
    /// Adds by Pieces.Add and not by Take, because the inner text already opens with its word and
    /// Take would put another AND before it.
    /// </summary>
    public HavingExprInnerScope<HavingExprScope<T>> And() => new(this, "AND", Pieces.Add);

    public HavingExprInnerScope<HavingExprScope<T>> Or() => new(this, "OR", Pieces.Add);

    /// <summary>A condition in brackets.</summary>
    public HavingExprScope<HavingExprScope<T>> Batch() => new(this, TakeInBrackets);
}

/// <summary>A scope in which <see cref="Aggregates"/> may be compared.</summary>
public interface IComparesGroups;

/// <summary>Comparisons of what all rows of a group come to.</summary>
public static class Aggregates
{
    extension<TSelf, T>(ComparisonScope<TSelf, T> scope) where TSelf : ComparisonScope<TSelf, T>, IComparesGroups
    {
        public Expr<TSelf> Count(string fieldName) => scope.Count(null, fieldName);

        public Expr<TSelf> Count(string? fieldAlias, string fieldName) => scope.Compare("COUNT", fieldAlias, fieldName);

        public Expr<TSelf> Sum(string fieldName) => scope.Sum(null, fieldName);

        // The table alias goes inside the brackets: Sum("u", "Gold").GreaterThan(5) becomes
        // SUM(u.Gold) > 5.
        public Expr<TSelf> Sum(string? fieldAlias, string fieldName) => scope.Compare("SUM", fieldAlias, fieldName);

        public Expr<TSelf> Avg(string fieldName) => scope.Avg(null, fieldName);

        public Expr<TSelf> Avg(string? fieldAlias, string fieldName) => scope.Compare("AVG", fieldAlias, fieldName);

        public Expr<TSelf> Max(string fieldName) => scope.Max(null, fieldName);

        public Expr<TSelf> Max(string? fieldAlias, string fieldName) => scope.Compare("MAX", fieldAlias, fieldName);

        public Expr<TSelf> Min(string fieldName) => scope.Min(null, fieldName);

        public Expr<TSelf> Min(string? fieldAlias, string fieldName) => scope.Compare("MIN", fieldAlias, fieldName);
    }
}
