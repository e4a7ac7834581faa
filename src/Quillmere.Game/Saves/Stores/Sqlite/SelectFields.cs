/*
 * Collects the columns of a query and hands them over together when the scope is ended. The
 * overloads with a field name start a function and at once set its field, so plain columns,
 * aggregates and CASE expressions all end up in the same list. If no column was added, the query's
 * list gains nothing, and a query with no other columns asks for all.
 */
namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>What a query asks for. Each call adds one column of the answer.</summary>
public sealed partial class SelectFields<T>(T parent, Action<IEnumerable<string>> apply)
{
    private readonly List<string> _fields = [];

    /// <summary>
    /// With two strings the second names the result: Field("u", "Id") takes u as the field. A table
    /// alias needs the overload with three, unlike in the HAVING scope, where two strings are alias
    /// and field.
    /// </summary>
    public SelectFields<T> Field(string fieldName, string? asAlias = null) => Field(null, fieldName, asAlias);

    public SelectFields<T> Field(string? fieldAlias, string fieldName, string? asAlias) => Expr().SetField(fieldAlias, fieldName, asAlias);

    /// <summary>
    /// The first argument is the table alias even when it stands alone, so Batch("Name") adds no
    /// column; write Batch(null, "Name").
    /// </summary>
    public SelectFields<T> Batch(string? fieldAlias, params IEnumerable<string> fieldNames)
    {
        // The null is needed: without it the two-string overload would take the alias for the
        // field.
        foreach (var name in fieldNames)
            Field(fieldAlias, name, null);
        return this;
    }

    public SelectFields<T> Count(string fieldName, string? asAlias = null) => Count(null, fieldName, asAlias);

    public SelectFields<T> Count(string? fieldAlias, string fieldName, string? asAlias) => Count().SetField(fieldAlias, fieldName, asAlias);

    public SelectFields<T> Sum(string fieldName, string? asAlias = null) => Sum(null, fieldName, asAlias);

    public SelectFields<T> Sum(string? fieldAlias, string fieldName, string? asAlias) => Sum().SetField(fieldAlias, fieldName, asAlias);

    public SelectFields<T> Distinct(string fieldName, string? asAlias = null) => Distinct(null, fieldName, asAlias);

    public SelectFields<T> Distinct(string? fieldAlias, string fieldName, string? asAlias) =>
        Distinct().SetField(fieldAlias, fieldName, asAlias);

    public SelectFields<T> Avg(string fieldName, string? asAlias = null) => Avg(null, fieldName, asAlias);

    public SelectFields<T> Avg(string? fieldAlias, string fieldName, string? asAlias) => Avg().SetField(fieldAlias, fieldName, asAlias);

    public SelectFields<T> Max(string fieldName, string? asAlias = null) => Max(null, fieldName, asAlias);

    public SelectFields<T> Max(string? fieldAlias, string fieldName, string? asAlias) => Max().SetField(fieldAlias, fieldName, asAlias);

    public SelectFields<T> Min(string fieldName, string? asAlias = null) => Min(null, fieldName, asAlias);

    public SelectFields<T> Min(string? fieldAlias, string fieldName, string? asAlias) => Min().SetField(fieldAlias, fieldName, asAlias);

    public SelectFields<T> GroupConcat(string fieldName, string? separator, string? asAlias) =>
        GroupConcat(null, fieldName, separator, asAlias);

    /// <summary>
    /// An empty or missing separator is left out of the call, and SQLite then puts a comma between
    /// the values.
    /// </summary>
    public SelectFields<T> GroupConcat(string? fieldAlias, string fieldName, string? separator, string? asAlias) =>
        Function("GROUP_CONCAT", string.IsNullOrEmpty(separator) ? [] : [separator]).SetField(fieldAlias, fieldName, asAlias);

    /// <summary>
    /// The call is written as if it were a field name, and has no table alias, which would be put
    /// before it.
    /// </summary>
    public SelectFields<T> JulianDay(string? asAlias = null) => Field("JulianDay()", asAlias);

    public SelectFields<T> Random(string? asAlias = null) => Field("Random()", asAlias);

    public SelectCaseWhenThen<SelectFields<T>> Case(string fieldName, string? asAlias = null) => Case(null, fieldName, asAlias);

    /// <summary>
    /// The alias of the table is applied to the tested field, and the finished CASE text is then
    /// added as a field without one. The column takes its place when the case is ended, not when it
    /// is opened.
    /// </summary>
    public SelectCaseWhenThen<SelectFields<T>> Case(string? fieldAlias, string fieldName, string? asAlias) =>
        new(this, Helper.ApplyFieldAlias(fieldName, fieldAlias), text => Field(text, asAlias));

    /// <summary>
    /// Each call hands over the whole list, so ending the same scope twice would add its columns
    /// twice.
    /// </summary>
    public T End()
    {
        apply(_fields);
        return parent;
    }
}
