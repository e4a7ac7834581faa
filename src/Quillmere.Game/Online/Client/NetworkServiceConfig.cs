using System.Text.Json.Serialization;
using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>
/// Where the server is and how it is asked: the settings "NetworkConfig", which are in no repository, else their example.
/// </summary>
public sealed record NetworkServiceConfig
{
    /// <summary>Scheme, host and port, without a closing slash. Empty for a game without a server.</summary>
    [JsonPropertyName("_server"), JsonInclude]
    public string Server { get; private set; } = "";

    [JsonPropertyName("_testServer")]
    public string TestServer { get; init; } = "localhost";

    [JsonPropertyName("_appName")]
    public string AppName { get; init; } = "Quillmere";

    [JsonPropertyName("_xApiKey")]
    public string XApiKey { get; init; } = "";

    [JsonPropertyName("_timeoutSeconds")]
    public int TimeoutSeconds { get; set; } = 30;

    [JsonPropertyName("_checkInternetAutomaticly")]
    public bool CheckInternetAutomaticly { get; init; } = true;

    /// <summary>In seconds, from one answer to the next question.</summary>
    [JsonPropertyName("_checkInternetPeriod")]
    public int CheckInternetPeriod { get; init; } = 20;

    [JsonPropertyName("_forceCheckVersion")]
    public bool ForceCheckVersion { get; init; }

    [JsonPropertyName("_log")]
    public LogConfig LogConfig { get; init; } = new();

    public bool UseTestServer => false;

    public void setserver(string server) => Server = server;

    /// <summary>A copy, so that what is set while the game runs ends with it.</summary>
    internal static NetworkServiceConfig? Load()
    {
        var content = Stage.Current.Content;
        var stored = content.Asset<NetworkServiceConfig>("NetworkConfig") ?? content.Asset<NetworkServiceConfig>("NetworkConfig.example");
        return stored is null ? null : stored with { LogConfig = stored.LogConfig with { } };
    }
}
