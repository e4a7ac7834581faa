namespace Quillmere.Online;

public enum ConnectionType { TCP = 1, UDP = 2 }

/// <summary>Where the realtime server is. Without an address there is none.</summary>
public sealed class RealtimeNetworkConfig
{
    /// <summary>With its scheme, such as "wss://".</summary>
    public string ServerAddress { get; set; } = "";

    public int Port { get; set; }

    public string AppId { get; set; } = "";

    public ConnectionType ConnectionType { get; set; } = ConnectionType.TCP;
}
