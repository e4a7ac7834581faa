using Quillmere.Engine.Storage;

namespace Quillmere.Services.Versions;

/// <summary>The history of the installation; the fields are the members of its JSON.</summary>
public sealed class VersionTrackData
{
    public List<VersionChangeRecord> VersionChangeHistory = [];
    public string? LastTrackedVersion;
    public int LastTrackedBuildNumber;

    /// <summary>The index of the latest record.</summary>
    public int CurrentIndex;

    public string ToLogString() => Json.Write(this);
}
