/*
 * Turns a rule into level switches for one category: Split parts selector and flag, LevelsFor
 * matches the category, and the remaining names are looked up. "ServiceLocator.debug|info=0" gives
 * Debug and Info off for ServiceLocator.
 */
namespace Quillmere.Services.Logging;

/// <summary>Reads filter rules: <c>Category.level|level=flag</c>, <c>Prefix*.level=flag</c> or <c>*.=flag</c> for everything.</summary>
public static class LoggerRuleProcessor
{
    private const string AnyCategory = "*.";

    private static readonly Dictionary<string, LogLevel> _levels = new()
    {
        ["verbose"] = LogLevel.Verbose,
        ["debug"] = LogLevel.Debug,
        ["info"] = LogLevel.Info,
        ["warning"] = LogLevel.Warning,
        ["critical"] = LogLevel.Critical,
        ["fatal"] = LogLevel.Fatal,
        ["custom"] = LogLevel.Custom,
    };

    /// <summary>The levels of that category which the rule switches, and to what; none when it doesn't concern the category.</summary>
    public static Dictionary<LogLevel, bool> GetAffectedLogLevelsByRule(string rule, string categoryName)
    {
        var (selector, on) = Split(rule);
        var affected = new Dictionary<LogLevel, bool>();
        if (LevelsFor(categoryName, selector) is not { } levels)
            return affected;

        // Removes what joins category and levels: ".debug|info" becomes "debug|info", and "*."
        // becomes empty.
        var names = levels.TrimStart('*', '.');
        if (names.Length > 0)
        {
            // Names are matched in lower case and unknown ones are skipped; a level named twice
            // makes Add throw.
            foreach (var name in names.Split('|'))
                if (_levels.TryGetValue(name, out var level))
                    affected.Add(level, on);
        }
        else if (selector.Contains(AnyCategory, StringComparison.Ordinal))
        {
            // A wildcard without levels means all of them, as in "*.=0".
            foreach (var level in _levels.Values)
                affected.Add(level, on);
        }
        else
        {
            // Reached by "Market.=1", and only for the category Market; for others the rule simply
            // doesn't fit.
            throw new FormatException(
                "Invalid rule for Logger. You should also enter a log level at the end of rule. "
                + "For Example: logcategory.debug|info|verbose");
        }

        return affected;
    }

    private static (string Selector, bool On) Split(string rule)
    {
        // Only outer spaces are trimmed, so "Market.debug = 1" fails, as does a second equals
        // sign.
        if (rule.Trim().Split('=') is [{ Length: > 0 } selector, "0" or "false" or "1" or "true"] parts)
            return (selector, parts[1] is "1" or "true");

        throw new FormatException("Invalid Rule. For example: category.subcategory=true");
    }

    /// <summary>What follows the part of the selector that fits the category; none when it doesn't fit.</summary>
    private static string? LevelsFor(string categoryName, string selector)
    {
        var any = selector.IndexOf(AnyCategory, StringComparison.Ordinal);
        if (any == 0)
            return selector;
        // The name must be longer than the prefix: "Market*.debug=1" fits MarketPlace but not
        // Market.
        if (any > 0)
            return any < categoryName.Length && categoryName.StartsWith(selector[..any], StringComparison.Ordinal) ? selector[any..] : null;

        // The added dot keeps a rule for MarketPlace from fitting Market.
        return selector.StartsWith(categoryName + ".", StringComparison.Ordinal) ? selector[categoryName.Length..] : null;
    }
}
