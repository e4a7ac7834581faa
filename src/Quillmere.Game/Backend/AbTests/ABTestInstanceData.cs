using System.Text.Json.Nodes;

namespace Quillmere.Backend.AbTests;

/// <summary>The player's place in a test; the fields are the members of its JSON.</summary>
public sealed class ABTestInstanceData
{
    public string? TestKey;
    public string? VariantKey;
    public JsonObject? VariantData;
    public string? TestStatus;
    public string? RegisterTimestamp;
    public string? LeaveTimestamp;
    public string? TestStartTimestamp;
    public string? TestEndTimestamp;
    public string? TestInstanceStatus;
    public string? RegisterAppVersion;
    public string? RegisterBuildNumber;
    public string? TestSlug;
}
