using Quillmere.Services.Utilities;

namespace Quillmere.Services.Rest;

/// <summary>What every request to the maker's servers tells; the fields are the members of its JSON.</summary>
public abstract class HWRESTBaseRequest
{
    public long RequestTimestamp = TimeUtils.GetEpochTimestamp();
    public string? Header;
    public string? AppID;
    public string? AppVersion;
    public string? UserID;
    public string? Platform;
    public string? Segments;
    public string? SDKVersion;

    public virtual bool Validate() =>
        AppID is { Length: > 0 } && AppVersion is { Length: > 0 } && UserID is { Length: > 0 } && Platform is { Length: > 0 } && SDKVersion is { Length: > 0 };
}
