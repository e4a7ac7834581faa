namespace Quillmere.Backend.GameServers;

/// <summary>What a module hands to an error callback; it is never thrown.</summary>
public sealed class GameBackendServiceException(string message, string? rawAsJSON = null) : Exception(message)
{
    /// <summary>The failed answer, if there was one.</summary>
    public string? rawAsJSON { get; } = rawAsJSON;
}
