/*
 * Builds a CASE expression as one text and hands it over when ended; When(1, "a").Else("b") on
 * Kind gives CASE Kind WHEN 1 THEN 'a' ELSE 'b' END.
 */
namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>Turns the values of a field into others.</summary>
public sealed class SelectCaseWhenThen<T>(T parent, string field, Action<string> apply)
{
    private string _cases = "";

    public SelectCaseWhenThen<T> When(object? value, object? thenValue)
    {
        _cases += $" WHEN {Helper.ApplyLiteral(value)} THEN {Helper.ApplyLiteral(thenValue)}";
        return this;
    }

    /// <summary>Ends the scope too.</summary>
    public T Else(object? value)
    {
        _cases += $" ELSE {Helper.ApplyLiteral(value)}";
        return End();
    }

    /// <summary>
    /// SQL needs at least one WHEN before this.
    /// </summary>
    public T End()
    {
        apply($"CASE {field}{_cases} END");
        return parent;
    }
}
