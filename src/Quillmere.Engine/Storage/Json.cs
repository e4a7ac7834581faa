using System.Linq;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quillmere.Engine.Storage;

/// <summary>
/// The one way in which the game writes and reads JSON: every public field and property in the order of its declaration, absent values
/// as null, enumerations as numbers, no escapes but the necessary ones. Reading is blind to case, takes an enumeration by name or number,
/// keeps the defaults of missing members and builds records through their constructor.
/// </summary>
public static class Json
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        AllowTrailingCommas = true,
        Converters = { new JsonEnumConverter() },
        Encoder = JsonLeastEncoder.Shared,
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { OrderByDeclaration } },
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <summary>An empty text reads as none; a broken one throws <see cref="JsonException"/>.</summary>
    public static T? Read<T>(string? text) => string.IsNullOrWhiteSpace(text) ? default : JsonSerializer.Deserialize<T>(text, Options);

    /// <summary>By itself the serializer puts properties before fields and derived classes before their base.</summary>
    private static void OrderByDeclaration(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;

        var ordered = type.Properties.OrderBy(p => Place(p.AttributeProvider as MemberInfo)).ToList();
        for (var i = 0; i < ordered.Count; i++)
            ordered[i].Order = i;
    }

    private static (int Depth, int Token) Place(MemberInfo? member)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var depth = 0;
        for (var type = member?.DeclaringType; type is not null; type = type.BaseType)
            depth++;

        // The field behind a property tells its place among the fields; a property without one comes last.
        var field = member as FieldInfo ?? member?.DeclaringType?.GetField($"<{member.Name}>k__BackingField", Own);
        return (depth, field?.MetadataToken ?? member?.MetadataToken ?? int.MaxValue);
    }
}
