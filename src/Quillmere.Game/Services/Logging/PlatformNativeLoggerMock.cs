/*
 * Drops each record, so lines sent to this back-end leave no trace.
 */
namespace Quillmere.Services.Logging;

public sealed class PlatformNativeLoggerMock : IPlugin
{
    public void Write(LogFormatter record) { }
}
