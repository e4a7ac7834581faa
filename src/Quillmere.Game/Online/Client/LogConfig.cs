/*
 * Holds the switches and colours for the client's log, read from JSON or left at their defaults.
 * The switches can be changed later through setassets, while the colours are fixed once the record
 * is made and are handed out as hex texts.
 */
using System.Text.Json.Serialization;
using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>Which lines the client writes to the log, and the colours in which a console may show them.</summary>
public sealed record LogConfig
{
    public static LogConfig Default { get; } = new();

    /// <summary>
    /// JsonInclude lets the reader use the private setter.
    /// </summary>
    [JsonPropertyName("_logAssert"), JsonInclude]
    public bool LogAssert { get; private set; } = true;

    [JsonPropertyName("_logWarnings"), JsonInclude]
    public bool LogWarnings { get; private set; } = true;

    [JsonPropertyName("_logErrors"), JsonInclude]
    public bool LogErrors { get; private set; } = true;

    [JsonPropertyName("_colorAssert")]
    public Colour ColorAssert { get; init; } = new(0, 0, 1, 1);

    [JsonPropertyName("_colorWarnings")]
    public Colour ColorWarnings { get; init; } = new(1, 0.92156863f, 0.015686275f, 1);

    [JsonPropertyName("_colorErrors")]
    public Colour ColorErrors { get; init; } = new(1, 0, 0, 1);

    public string ColorAssertString => Hex(ColorAssert);

    public string ColorWarningsString => Hex(ColorWarnings);

    public string ColorErrorsString => Hex(ColorErrors);

    /// <summary>
    /// Errors come before warnings here, unlike in the properties; a swap would compile.
    /// </summary>
    public void setassets(bool logAssert, bool logErrors, bool logWarnings) =>
        (LogAssert, LogErrors, LogWarnings) = (logAssert, logErrors, logWarnings);

    /// <summary>
    /// Leaves out the alpha. The default warning colour gives 255, 235 and 4, so "#FFEB04".
    /// </summary>
    private static string Hex(Colour colour) => $"#{Level(colour.R):X2}{Level(colour.G):X2}{Level(colour.B):X2}";

    /// <summary>
    /// Clamped first, as a share above 1 wouldn't fit into a byte.
    /// </summary>
    private static byte Level(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
