/*
 * Teaches the serializer all enumerations: the factory claims each such type and makes an Of<T>
 * for it, which reads and writes the values. Values go out as numbers, but dictionary keys as
 * names.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere.Engine.Storage;

/// <summary>Writes enumerations as numbers and reads them from a number or a name in any case.</summary>
internal sealed class JsonEnumConverter : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsEnum;

    /// <summary>
    /// The type is known only at run time, so Of&lt;T&gt; is closed over it by reflection.
    /// </summary>
    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(typeToConvert))!;

    private sealed class Of<T> : JsonConverter<T> where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            // Enum.ToObject doesn't ask whether the number has a name: where only 0 to 2 are
            // declared, 7 still reads as 7.
            if (reader.TokenType == JsonTokenType.Number)
                return (T)Enum.ToObject(typeof(T), reader.GetInt64());

            return reader.TokenType == JsonTokenType.String && Enum.TryParse<T>(reader.GetString(), ignoreCase: true, out var value)
                ? value
                : throw new JsonException($"This is no {typeof(T).Name}.");
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Convert.ToInt64(value, null));

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            Enum.TryParse<T>(reader.GetString(), ignoreCase: true, out var value)
                ? value
                : throw new JsonException($"This is no {typeof(T).Name}.");

        /// <summary>
        /// A value without a name becomes its digits, such as "7", which TryParse takes back in
        /// ReadAsPropertyName.
        /// </summary>
        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString());
    }
}
