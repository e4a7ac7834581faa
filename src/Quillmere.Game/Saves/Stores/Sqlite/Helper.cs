using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;

namespace Quillmere.Saves.Stores.Sqlite;

/// <summary>The small pieces of a command's text. An alias that is empty or missing is left out.</summary>
public static partial class Helper
{
    [GeneratedRegex(@"^(AND|OR)\s", RegexOptions.Multiline)]
    private static partial Regex LeadingOperator { get; }

    public static string ApplyAsAlias(string expression, string? alias) =>
        string.IsNullOrEmpty(alias) ? expression : $"{expression} AS {alias}";

    public static string ApplyFieldAlias(string expression, string? alias) =>
        string.IsNullOrEmpty(alias) ? expression : $"{alias}.{expression}";

    public static string ApplyTableAlias(string expression, string? alias) =>
        string.IsNullOrEmpty(alias) ? expression : $"{expression} {alias}";

    /// <summary>The first condition of a clause has nothing before it to be joined to.</summary>
    public static string LeftLogicalOprTrim(string token) => LeadingOperator.Replace(token.Trim(), "");

    /// <summary>A value as it stands in a command; quotes in a text are doubled, so that it can't end early.</summary>
    public static string ApplyLiteral(object? value) => value switch
    {
        DateTime time => string.Create(CultureInfo.InvariantCulture, $"'{time:yyyy-MM-dd HH:mm:ss}'"),
        bool truth => truth ? "1" : "0",
        int or long or uint or ulong or short or byte or float or double or decimal =>
            Convert.ToString(value, CultureInfo.InvariantCulture)!,
        _ => $"'{Convert.ToString(value, CultureInfo.InvariantCulture)?.Replace("'", "''", StringComparison.Ordinal)}'",
    };

    public static List<string> ApplyLiteralList<T>(IEnumerable<T> values) => [.. values.Select(static value => ApplyLiteral(value))];
}
