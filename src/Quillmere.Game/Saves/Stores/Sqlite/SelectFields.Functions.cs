/*
 * Starts columns that call an SQL function or, with no name, stand for a plain expression. Each
 * method passes the function's name and its further arguments to a parameter object, whose next
 * call supplies the first argument and leads back to this scope. The finished column goes into the
 * scope's own list, and reaches the query only when the scope is ended. The shorter overloads that
 * take a field name are built on these methods.
 */
namespace Quillmere.Saves.Stores.Sqlite;

// Functions whose first argument is set by the next call.
public sealed partial class SelectFields<T>
{
    public SqliteAggregateFunctionParams<SelectFields<T>> Expr() => Function(null);

    public SqliteAggregateFunctionParams<SelectFields<T>> Count() => Function("COUNT");

    public SqliteAggregateFunctionParams<SelectFields<T>> Sum() => Function("SUM");

    /// <summary>
    /// SQL applies DISTINCT to whole rows and allows it only right after SELECT, so as a column of
    /// its own it must come first.
    /// </summary>
    public SqliteAggregateFunctionParams<SelectFields<T>> Distinct() => Function("DISTINCT");

    public SqliteAggregateFunctionParams<SelectFields<T>> Avg() => Function("AVG");

    public SqliteAggregateFunctionParams<SelectFields<T>> Max() => Function("MAX");

    public SqliteAggregateFunctionParams<SelectFields<T>> Min() => Function("MIN");

    /// <summary>
    /// A lone string here is the separator, not the field; the overloads with more arguments take
    /// the field too.
    /// </summary>
    public SqliteAggregateFunctionParams<SelectFields<T>> GroupConcat(string separator) => Function("GROUP_CONCAT", separator);

    public SqliteAggregateFunctionParams<SelectFields<T>> Substr(int start, int length) => Function("SUBSTR", start, length);

    public SqliteAggregateFunctionParams<SelectFields<T>> Trim(string chars) => Function("TRIM", chars);

    public SqliteAggregateFunctionParams<SelectFields<T>> Ltrim(string chars) => Function("LTRIM", chars);

    public SqliteAggregateFunctionParams<SelectFields<T>> Rtrim(string chars) => Function("RTRIM", chars);

    public SqliteAggregateFunctionParams<SelectFields<T>> Length() => Function("LENGTH");

    public SqliteAggregateFunctionParams<SelectFields<T>> Upper() => Function("UPPER");

    public SqliteAggregateFunctionParams<SelectFields<T>> Lower() => Function("LOWER");

    public SqliteAggregateFunctionParams<SelectFields<T>> Abs() => Function("Abs");

    public SqliteAggregateFunctionParams<SelectFields<T>> Replace(string pattern, string replacement) =>
        Function("REPLACE", pattern, replacement);

    public SqliteAggregateFunctionParams<SelectFields<T>> Instr(string substr) => Function("INSTR", substr);

    /// <summary>
    /// The sequence is passed on as the argument list itself, since a sequence of strings also
    /// counts as one of objects. A single string, as in IfNull, becomes a list of one instead.
    /// </summary>
    public SqliteAggregateFunctionParams<SelectFields<T>> Coalesce(params IEnumerable<string> expressions) =>
        Function("COALESCE", expressions);

    public SqliteAggregateFunctionParams<SelectFields<T>> IfNull(string rightExpression) => Function("IFNULL", rightExpression);

    public SqliteAggregateFunctionParams<SelectFields<T>> NullIf(string rightExpression) => Function("NULLIF", rightExpression);

    public SqliteAggregateFunctionParams<SelectFields<T>> Date(params IEnumerable<string> modifiers) => Function("DATE", modifiers);

    public SqliteAggregateFunctionParams<SelectFields<T>> Time(params IEnumerable<string> modifiers) => Function("TIME", modifiers);

    public SqliteAggregateFunctionParams<SelectFields<T>> DateTime(params IEnumerable<string> modifiers) => Function("DATETIME", modifiers);

    /// <summary>
    /// The format must precede the modifiers: ("%Y", "utc") is passed on as those two, in that
    /// order.
    /// </summary>
    public SqliteAggregateFunctionParams<SelectFields<T>> Strftime(string format, params IEnumerable<string> modifiers) =>
        Function("STRFTIME", [format, .. modifiers]);

    public SqliteAggregateFunctionParams<SelectFields<T>> Round(int precision) => Function("Round", precision);

    /// <summary>
    /// Objects let numbers, as in Substr and Round, travel beside strings without being turned into
    /// text here.
    /// </summary>
    private SqliteAggregateFunctionParams<SelectFields<T>> Function(string? name, params IEnumerable<object> furtherArguments) =>
        new(this, _fields.Add, name, furtherArguments);
}
