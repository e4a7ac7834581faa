namespace Quillmere.Services.Logging;

/// <summary>The sink that every logger begins with; what becomes of a line is up to its back-end.</summary>
public sealed class PlatformNativeLoggerPlugin : IPlugin
{
    private readonly IPlugin _platformBackend = PlatformNativeLoggerFactory.Create();

    public void Write(LogFormatter record)
    {
        if (record.isEnabled)
            _platformBackend.Write(record);
    }
}
