using System.Text.Json.Serialization;

namespace Quillmere.Online;

public enum ConnectionType { TCP = 1, UDP = 2 }

/// <summary>Where the realtime server is. Without an address there is none.</summary>
public sealed class RealtimeNetworkConfig
{
    /// <summary>With its scheme, such as "wss://".</summary>
    [JsonPropertyName("_serverAddress")]
    public string ServerAddress { get; set; } = "";

    [JsonPropertyName("_port")]
    public int Port { get; set; }

    [JsonPropertyName("_appId")]
    public string AppId { get; set; } = "";

    [JsonPropertyName("_connectionType")]
    public ConnectionType ConnectionType { get; set; } = ConnectionType.TCP;
}
