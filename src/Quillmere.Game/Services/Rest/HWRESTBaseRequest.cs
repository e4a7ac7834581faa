using Quillmere.Services.Utilities;

namespace Quillmere.Services.Rest;

/// <summary>What every request to our servers tells; the fields are the members of its JSON.</summary>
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
        this is { AppID.Length: > 0, AppVersion.Length: > 0, UserID.Length: > 0, Platform.Length: > 0, SDKVersion.Length: > 0 };
}
