/*
 * Carries one log record to the sinks and renders it: isEnabled tells a sink whether to drop it,
 * and BuildMessage gives the finished text.
 */
using System.Globalization;

namespace Quillmere.Services.Logging;

/// <summary>One line on its way to the sinks.</summary>
public sealed class LogFormatter(
    Configuration configuration, DateTime timestamp, LogLevel logLevel, Category category, string message, string? color)
{
    public Configuration configuration { get; set; } = configuration;

    public DateTime timestamp { get; set; } = timestamp;

    public LogLevel logLevel { get; set; } = logLevel;

    public Category category { get; set; } = category;

    public string message { get; set; } = message;

    /// <summary>Such as "#ff0000", or none.</summary>
    public string? color { get; set; } = color;

    /// <summary>
    /// The switch for the whole log comes first; then the category decides by level.
    /// </summary>
    public bool isEnabled => configuration.enabled && category.IsEnabled(logLevel);

    public string BuildMessage()
    {
        // Custom lines are shown as Debug, though isEnabled still goes by the Custom switch.
        // "Ready" from HWApp, without a timestamp, becomes "[HW] [Debug] [HWApp] Ready".
        var level = logLevel == LogLevel.Custom ? LogLevel.Debug : logLevel;
        var body = configuration.formatCategoryManually ? $"[{level}] {message}" : $"[{level}] [{category}] {message}";
        if (configuration.timestamp)
            body = $"{string.Format(CultureInfo.InvariantCulture, configuration.timestampFormat, timestamp)} {body}";

        body = $"[HW] {body}";
        return string.IsNullOrEmpty(color) ? body : $"<color={color}>{body}</color>";
    }
}
