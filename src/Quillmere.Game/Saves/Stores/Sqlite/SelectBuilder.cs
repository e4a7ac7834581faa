/*
 * Gathers the parts of a SELECT in one list per clause and turns them into text on request. Calls
 * may come in any order across clauses, since GetCommandText sets the clause order; within a
 * clause the order of adding is kept. Whole expressions are added at once, while a scope gets a
 * callback into the list and adds its text only when it is ended. Making the text changes none of
 * the lists, so a query can be extended and asked again.
 */
using System.Linq;
using System.Text;

namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Collects the clauses of a query, wherever that stands: alone, inside a condition, or after another.</summary>
public abstract class SelectBuilder<TSelf> : ISelect<TSelf> where TSelf : SelectBuilder<TSelf>
{
    private readonly List<string> _fields = [];
    private readonly List<string> _joins = [];
    private readonly List<string> _where = [];
    private readonly List<string> _groupBy = [];
    private readonly List<string> _having = [];
    private readonly List<string> _orderBy = [];
    private string _table = "";
    /// <summary>
    /// Carries its own line break, so that a query without a limit gets nothing here.
    /// </summary>
    private string _limit = "";

    /// <summary>The text of a query that is combined with this one.</summary>
    protected virtual string Sequel => "";

    /// <summary>
    /// Works only if a derived class names itself as TSelf; the constraint alone doesn't ensure
    /// that, and another type would make the cast throw.
    /// </summary>
    private TSelf Self => (TSelf)this;

    /// <summary>
    /// Names the table, not the columns. A second call replaces the first, and without one nothing
    /// follows FROM.
    /// </summary>
    public TSelf Select(string tableName, string? asAlias = null)
    {
        _table = Helper.ApplyTableAlias(tableName, asAlias);
        return Self;
    }

    public TSelf Fields(params IEnumerable<string> fields) => Add(_fields, fields);

    public SelectFields<TSelf> Fields() => new(Self, _fields.AddRange);

    public TSelf LeftJoin(string tableName, string? asAlias, string expression) => Join("LEFT", tableName, asAlias, expression);

    public ConditionalExprScope<TSelf> LeftJoin(string tableName, string? asAlias) => Join("LEFT", tableName, asAlias);

    public TSelf RightJoin(string tableName, string? asAlias, string expression) => Join("RIGHT", tableName, asAlias, expression);

    public ConditionalExprScope<TSelf> RightJoin(string tableName, string? asAlias) => Join("RIGHT", tableName, asAlias);

    public TSelf InnerJoin(string tableName, string? asAlias, string expression) => Join("INNER", tableName, asAlias, expression);

    public ConditionalExprScope<TSelf> InnerJoin(string tableName, string? asAlias) => Join("INNER", tableName, asAlias);

    public TSelf CrossJoin(string tableName, string? asAlias, string expression) => Join("CROSS", tableName, asAlias, expression);

    public ConditionalExprScope<TSelf> CrossJoin(string tableName, string? asAlias) => Join("CROSS", tableName, asAlias);

    public TSelf FullOuterJoin(string tableName, string? asAlias, string expression) => Join("FULL OUTER", tableName, asAlias, expression);

    public ConditionalExprScope<TSelf> FullOuterJoin(string tableName, string? asAlias) => Join("FULL OUTER", tableName, asAlias);

    /// <summary>
    /// Each expression gets an AND, even the first, whose word is cut off when the text is made. A
    /// call without arguments reaches the scope overload, as C# prefers it to an empty params list.
    /// </summary>
    public TSelf Where(params IEnumerable<string> expressions) => Add(_where, expressions.Select(static text => "AND " + text));

    public ConditionalExprScope<TSelf> Where() => new(Self, _where.Add);

    public TSelf OrderBy(string fieldName, OrderType orderType) => OrderBy(null, fieldName, orderType);

    /// <summary>
    /// The name of the enum member goes into the command as it is, so renaming one changes the SQL:
    /// ("u", "Age", DESC) gives u.Age DESC.
    /// </summary>
    public TSelf OrderBy(string? fieldAlias, string fieldName, OrderType orderType) =>
        Add(_orderBy, $"{Helper.ApplyFieldAlias(fieldName, fieldAlias)} {orderType}");

    public SelectOrderBy<TSelf> OrderBy() => new(Self, _orderBy.Add);

    public TSelf GroupBy(string fieldName) => GroupBy(null, fieldName);

    public TSelf GroupBy(string? fieldAlias, string fieldName) => Add(_groupBy, Helper.ApplyFieldAlias(fieldName, fieldAlias));

    public SelectGroupBy<TSelf> GroupBy() => new(Self, _groupBy.Add);

    public TSelf Having(params IEnumerable<string> expressions) => Add(_having, expressions.Select(static text => "AND " + text));

    public HavingExprScope<TSelf> Having() => new(Self, _having.Add);

    public TSelf Limit(int first, int? skip = null)
    {
        _limit = skip >= 1 ? $"\nLIMIT {first}, {skip}" : $"\nLIMIT {first}";
        return Self;
    }

    public string GetCommandText()
    {
        // A query that names no columns asks for all of them.
        var text = new StringBuilder("SELECT ").Append(_fields.Count > 0 ? string.Join(", ", _fields) : "* ");
        text.Append("\nFROM ").Append(_table);
        foreach (var join in _joins)
            text.Append('\n').Append(join).Append(' ');
        AppendConditions(text, "WHERE", _where);
        if (_groupBy.Count > 0)
            text.Append("\nGROUP BY \n\t").AppendJoin(", ", _groupBy).Append("\n ");
        AppendConditions(text, "HAVING", _having);
        if (_orderBy.Count > 0)
            text.Append("\nORDER BY \n\t").AppendJoin(", ", _orderBy).Append(' ');
        // The limit belongs to this query, so it stands before the text of the combined one, which
        // starts on a new line.
        return text.Append(_limit).Append('\n').Append(Sequel).Append('\n').ToString();
    }

    private static void AppendConditions(StringBuilder text, string clause, List<string> conditions)
    {
        // The tab after each line break matters: the trim cuts a leading AND or OR at the start of
        // any line, and the tab shields all but the first. "AND a = 1" and "AND b = 2" become a =
        // 1, then a tabbed AND b = 2.
        if (conditions.Count > 0)
            text.Append('\n').Append(clause).Append(" \n\t").Append(Helper.LeftLogicalOprTrim(string.Join("\n\t", conditions))).Append(' ');
    }

    /// <summary>
    /// For example, LEFT JOIN Items i ON (i.Owner = u.Id).
    /// </summary>
    private static string JoinText(string kind, string tableName, string? asAlias, string expression) =>
        $"{kind} JOIN {Helper.ApplyTableAlias(tableName, asAlias)} ON ({expression})";

    private TSelf Join(string kind, string tableName, string? asAlias, string expression) =>
        Add(_joins, JoinText(kind, tableName, asAlias, expression));

    /// <summary>
    /// The join enters the list when its scope is ended, so joins stand in the order of ending, not
    /// of opening.
    /// </summary>
    private ConditionalExprScope<TSelf> Join(string kind, string tableName, string? asAlias) =>
        new(Self, expression => _joins.Add(JoinText(kind, tableName, asAlias, expression) + " "));

    private TSelf Add(List<string> clause, params IEnumerable<string> pieces)
    {
        clause.AddRange(pieces);
        return Self;
    }
}
