using Quillmere.Engine;

namespace Quillmere.Services.Logging;

/// <summary>A named source of log lines with a switch for each level.</summary>
public sealed class Category(string category)
{
    private readonly Dictionary<LogLevel, bool> _activityStates = [];

    public string GetName() => category;

    public bool IsEnabled(LogLevel level) => _activityStates.GetValueOrDefault(level, level != LogLevel.Verbose);

    public void SetEnabled(LogLevel level, bool on) => _activityStates[level] = on;

    /// <summary>
    /// Sets the switches that a rule such as "ServiceLocator.debug|info=0" names; false when it names none of this category.
    /// </summary>
    public bool SetFilterRule(string rule)
    {
        var affected = LoggerRuleProcessor.GetAffectedLogLevelsByRule(rule, category);
        foreach (var (level, on) in affected)
        {
            SetEnabled(level, on);
            Reports.Info($"[Category] Setting Log Level: {level} -> {(on ? "YES" : "NO")}");
        }

        return affected.Count > 0;
    }

    public override string ToString() => category;
}
