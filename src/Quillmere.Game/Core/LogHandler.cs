using Quillmere.Engine;

namespace Quillmere.Core;

/// <summary>A way to the log that its owner can switch off.</summary>
public sealed class LogHandler(bool isEnable)
{
    public bool IsEnable { get; set; } = isEnable;

    public void Log(string message, ReportLevel logFormat = ReportLevel.Info)
    {
        if (!IsEnable)
            return;

        switch (logFormat)
        {
            case ReportLevel.Error: Reports.Error(message); break;
            case ReportLevel.Warning: Reports.Warning(message); break;
            default: Reports.Info(message); break;
        }
    }
}
