using Quillmere.Engine.Storage;

namespace Quillmere.Services.Versions;

public enum EnumAction { INSTALL, UPDATE }

/// <summary>One version change; the fields are the members of its JSON.</summary>
public sealed class VersionChangeRecord
{
    /// <summary>1 for the first record.</summary>
    public int Index;
    public EnumAction Action;

    /// <summary>Seconds since 1970 as text.</summary>
    public string? Timestamp;
    public string? FromVersion;
    public int FromBuildNumber;
    public string? ToVersion;
    public int ToBuildNumber;

    public string ToLogString() => Json.Write(this);
}
