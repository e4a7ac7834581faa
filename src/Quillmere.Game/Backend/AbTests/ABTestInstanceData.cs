using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Quillmere.Engine.Storage;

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

    [JsonIgnore]
    public string? VariandDataAsStr => VariantData is null ? null : Json.Write(VariantData);

    /// <summary>A copy.</summary>
    [JsonIgnore]
    public Dictionary<string, JsonNode?>? VariandDataAsDict => Json.Read<Dictionary<string, JsonNode?>>(VariandDataAsStr);

    /// <summary>Both share the variant's data.</summary>
    public ABTestInstanceData Clone() => (ABTestInstanceData)MemberwiseClone();
}
