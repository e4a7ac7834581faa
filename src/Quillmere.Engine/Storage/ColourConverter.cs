/*
 * Keeps a colour in JSON as one string: writing scales each channel to a byte and prints it as two
 * hex digits, reading leaves the text to Colour.TryParse.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere.Engine.Storage;

/// <summary>Writes a colour as "#rrggbbaa", the way people type it.</summary>
internal sealed class ColourConverter : JsonConverter<Colour>
{
    public override Colour Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String && Colour.TryParse(reader.GetString(), out var colour)
            ? colour
            : throw new JsonException("This is no colour such as #7ccb3a.");

    public override void Write(Utf8JsonWriter writer, Colour value, JsonSerializerOptions options) =>
        writer.WriteStringValue($"#{Byte(value.R):x2}{Byte(value.G):x2}{Byte(value.B):x2}{Byte(value.A):x2}");

    /// <summary>
    /// Clamped first, since 1.2 * 255 is 306 and no byte; 0.5 gives 127.5, which rounds to 128 and
    /// is written as 80.
    /// </summary>
    private static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
