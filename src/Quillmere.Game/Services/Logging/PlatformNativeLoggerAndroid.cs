using Quillmere.Engine;

namespace Quillmere.Services.Logging;

/// <summary>Writes to the log of the platform: the category as the tag, then the whole message.</summary>
public sealed class PlatformNativeLoggerAndroid : IPlugin
{
    public void Write(LogFormatter record)
    {
        var separately = record.configuration.formatCategoryManually;
        record.configuration.formatCategoryManually = false;
        var line = $"{record.category}: {record.BuildMessage()}";
        record.configuration.formatCategoryManually = separately;

        if (record.logLevel is LogLevel.Critical or LogLevel.Fatal)
            Reports.Error(line);
        else if (record.logLevel == LogLevel.Warning)
            Reports.Warning(line);
        else
            Reports.Info(line);
    }
}
