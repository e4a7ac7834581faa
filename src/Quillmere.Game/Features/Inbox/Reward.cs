using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere.Features.Inbox;

public enum RewardType { None, Resource, Item, Island }

/// <summary>One present in a letter.</summary>
public sealed record Reward
{
    [JsonConverter(typeof(KindOrNone))]
    public RewardType RewardType { get; init; }

    /// <summary>A kind of thing, which for gems is only their picture; or the name of an islet.</summary>
    public string RewardName { get; init => field = value ?? ""; } = "";

    public int Amount { get; init => field = Math.Max(value, 0); }

    /// <summary>A kind that a later version knows must not make all the post unreadable.</summary>
    private sealed class KindOrNone : JsonConverter<RewardType>
    {
        public override RewardType Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            Enum.TryParse<RewardType>(JsonElement.ParseValue(ref reader).ToString(), ignoreCase: true, out var kind) && Enum.IsDefined(kind)
                ? kind
                : RewardType.None;

        public override void Write(Utf8JsonWriter writer, RewardType value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }
}
