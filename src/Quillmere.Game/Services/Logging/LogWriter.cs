using Quillmere.Engine;

namespace Quillmere.Services.Logging;

/// <summary>Writes the log lines of one category.</summary>
public sealed class LogWriter(Category category, IPlugin plugin, Configuration configuration)
{
    /// <param name="level">The level whose switch decides whether the line gets through.</param>
    /// <param name="message">The text.</param>
    /// <param name="color">Such as "#ff0000", or none.</param>
    public void Log(LogLevel level, string message, string? color = null) =>
        plugin.Write(new LogFormatter(configuration, Clock.Current.LocalNow, level, category, message, color));

    public void Verbose(string message) => Log(LogLevel.Verbose, message);

    public void Debug(string message) => Log(LogLevel.Debug, message);

    public void Info(string message) => Log(LogLevel.Info, message);

    public void Warning(string message) => Log(LogLevel.Warning, message);

    public void Critical(string message) => Log(LogLevel.Critical, message);

    public void Fatal(string message) => Log(LogLevel.Fatal, message);
}
