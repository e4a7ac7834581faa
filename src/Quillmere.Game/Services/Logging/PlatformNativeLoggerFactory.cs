namespace Quillmere.Services.Logging;

public static class PlatformNativeLoggerFactory
{
    /// <summary>The silent back-end: players get no framework log. Return a <see cref="PlatformNativeLoggerAndroid"/> to read it.</summary>
    public static IPlugin Create() => new PlatformNativeLoggerMock();
}
