/*
 * Describes the two answers that carry dialog texts, a single phrase or a whole language. Validate
 * tests that the content is there, and CreateValidationString builds the text for the proof, with
 * the timestamp and the secret at the end.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Quillmere.Services.Rest;

namespace Quillmere.Privacy;

public sealed class GetTextRESTResponse : HWRESTBaseResponse
{
    public string? Language;
    public string? TextKey;
    public string? TextValue;

    public override bool Validate() =>
        base.Validate() && Language is { Length: > 0 } && TextKey is { Length: > 0 } && TextValue is { Length: > 0 };

    public override string CreateValidationString(string? sharedS) =>
        string.Create(CultureInfo.InvariantCulture, $"{Language}-{TextKey}-{TextValue}-{ResponseTimestamp}-{sharedS}");
}

public sealed class GetLanguageContentRESTResponse : HWRESTBaseResponse
{
    public string? Language;
    /// <summary>
    /// May be an object or a string that holds JSON: ToString gives readable JSON for both.
    /// </summary>
    public JsonNode? LanguageText;

    /// <summary>
    /// Kept after the first reading, so a later change to LanguageText doesn't show.
    /// </summary>
    [JsonIgnore]
    public string? LanguageTextStr => field ??= LanguageText?.ToString();

    /// <summary>None unless it is an object of texts.</summary>
    [JsonIgnore]
    public Dictionary<string, string>? LanguageTextDict => field ??= HWRESTUtils.TryParse<Dictionary<string, string>>(LanguageTextStr);

    /// <summary>
    /// Tests only for presence; LanguageTextDict can still be null.
    /// </summary>
    public override bool Validate() => base.Validate() && LanguageText is not null;

    public override string CreateValidationString(string? sharedS) =>
        string.Create(CultureInfo.InvariantCulture, $"{LanguageTextStr}-{ResponseTimestamp}-{sharedS}");
}
