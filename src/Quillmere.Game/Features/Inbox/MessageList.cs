using System.Linq;
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Features.Inbox;

/// <summary>The post as the server sends it: a JSON array of letters, each of which names its kind.</summary>
public static class MessageList
{
    private static readonly Dictionary<string, Type> _kinds = typeof(MessageData).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(MessageData)))
        .ToDictionary(static type => type.Name[..^nameof(MessageData).Length], StringComparer.OrdinalIgnoreCase);

    /// <summary>Without the letters of unknown kinds. A text that can't be read is reported, and holds none.</summary>
    public static MessageData[] Parse(string? text)
    {
        try
        {
            return [.. (Json.Read<JsonElement[]>(text) ?? []).Select(Read).OfType<MessageData>()];
        }
        catch (JsonException exception)
        {
            Reports.Error($"The letters can't be read: {exception.Message}");
            return [];
        }
    }

    private static MessageData? Read(JsonElement letter)
    {
        if (letter.ValueKind != JsonValueKind.Object)
            return null;

        var kind = letter.EnumerateObject()
            .FirstOrDefault(static member => member.Name.Equals(nameof(MessageType), StringComparison.OrdinalIgnoreCase)).Value;
        return _kinds.TryGetValue(kind.ToString(), out var record) ? (MessageData?)letter.Deserialize(record, Json.Options) : null;
    }
}
