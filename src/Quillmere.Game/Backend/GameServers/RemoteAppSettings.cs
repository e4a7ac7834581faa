namespace Quillmere.Backend.GameServers;

/// <summary>What the server wants all copies of the game to know.</summary>
public sealed class RemoteAppSettings
{
    public string? CurrentVersion;
    public bool ForceUpdate;
    public Dictionary<string, string>? DataMap;
}
