using Quillmere.Services.Logging;

namespace Quillmere.Services.Rest;

/// <summary>What a service's REST adapter works with.</summary>
public sealed class AdapterConfig
{
    /// <summary>The service's name in the log.</summary>
    public string? ServiceModuleName;
    public string? SDKVersion;

    /// <summary>The address before the endpoint's path.</summary>
    public string? URL;
    public LogWriter? Logger;
    public IHttpAdapter? HttpAdapter;

    /// <summary>The secret shared with the server, which proves its answers.</summary>
    public string? SharedS;

    public bool Validate() =>
        ServiceModuleName is { Length: > 0 } && SDKVersion is { Length: > 0 } && URL is { Length: > 0 }
        && Logger is not null && HttpAdapter is not null && SharedS is { Length: > 0 };
}
