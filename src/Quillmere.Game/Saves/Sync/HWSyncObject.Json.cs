/*
 * Converts the tree to and from JSON text in two recursive walks: NodeOf turns nested maps and
 * lists into nodes, and ValueOf turns parsed elements back into values. The two must agree on how
 * numbers look, because the point in the text is all that tells ValueOf to make a float. Reading
 * replaces the whole tree and doesn't merge into it.
 */
using System.Globalization;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

// A tree as JSON. Its numbers have 32 bits, and a float is told from a whole number by its point.
public partial class HWSyncObject
{
    /// <summary>Under this name records note the layout of their tree, once they have changed it.</summary>
    public const int LayoutKey = -1;

    public string WriteToJson() => NodeOf(_data)!.ToJsonString(Json.Options);

    public override string ToString() => WriteToJson();

    /// <summary>Anything but a JSON object leaves the tree empty.</summary>
    public void ReadFromJson(string json)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            _data = ValueOf(document.RootElement) as Dictionary<string, object?> ?? [];
        }
        catch (JsonException)
        {
            _data = [];
        }
    }

    private static JsonNode? NodeOf(object? value) => value switch
    {
        Dictionary<string, object?> map => new JsonObject(map.Select(static pair => KeyValuePair.Create(pair.Key, NodeOf(pair.Value)))),
        List<object?> list => new JsonArray([.. list.Select(NodeOf)]),
        float number when float.IsFinite(number) => JsonNode.Parse(WithPoint(number.ToString("R", CultureInfo.InvariantCulture))),
        _ => JsonSerializer.SerializeToNode(value, Json.Options),
    };

    /// <summary>
    /// Without this a float such as 5 would come back as an int. The ".0" goes before an exponent
    /// or at the end: "5" becomes "5.0", and "1E+20" becomes "1.0E+20".
    /// </summary>
    private static string WithPoint(string number) =>
        number.Contains('.') ? number : number.Insert(number.IndexOf('E') is >= 0 and var exponent ? exponent : number.Length, ".0");

    private static object? ValueOf(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var map = new Dictionary<string, object?>();
                // A name that occurs twice keeps its last value.
                foreach (var member in element.EnumerateObject())
                    map[member.Name] = ValueOf(member.Value);
                return map;
            case JsonValueKind.Array:
                return element.EnumerateArray().Select(ValueOf).ToList();
            case JsonValueKind.Number when element.GetRawText().Contains('.'):
                // What a float can't hold, such as 1.0E50, reads as 0.
                return element.TryGetSingle(out var fraction) && float.IsFinite(fraction) ? fraction : 0f;
            case JsonValueKind.Number:
                // Beyond 32 bits a number is lost: 3000000000 reads as 0, so larger ones survive
                // only as texts.
                return element.TryGetInt32(out var whole) ? whole : 0;
            case JsonValueKind.True or JsonValueKind.False:
                return element.GetBoolean();
            default:
                // A JSON null is stored as null, so ContainsKey still finds its name.
                return element.GetString();
        }
    }
}
