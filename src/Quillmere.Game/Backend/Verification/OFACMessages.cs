/*
 * Holds the messages of the sanctions check and turns the risk service's action into a status for
 * the game. OFACTellurantAdapter copies a TellurantOFACResponse into a CheckIPResponse, and
 * OFACIntegrationService reads only its ClientOFACStatus.
 */
using System.Text.Json.Serialization;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Verification;

/// <summary>What the game is told about sales to a player.</summary>
public static class OFACStatus
{
    public const string Enabled = "enabled";
    public const string Blocked = "blocked";
    public const string Error = "error";
}

public sealed class CheckIPRequest : HWRESTBaseResponse
{
    public string? IP;

    public override string CreateValidationString(string? sharedS) => "";
}

public sealed class CheckIPResponse : HWRESTBaseResponse
{
    public bool ResponseStatus;
    public string? Action;
    public string? Reason;
    public string? Detail;

    /// <summary>
    /// Worked out from Action on each read and kept out of the JSON. The match is exact: "reject"
    /// blocks, but "Reject" gives Error.
    /// </summary>
    [JsonIgnore]
    public string ClientOFACStatus => Action switch
    {
        null or "" or "screen" => OFACStatus.Enabled,
        "reject" => OFACStatus.Blocked,
        _ => OFACStatus.Error,
    };

    /// <summary>
    /// Stricter than ClientOFACStatus: an empty action reads as enabled there but makes the
    /// response invalid here.
    /// </summary>
    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(Action);

    public override string CreateValidationString(string? sharedS) => "";
}

/// <summary>The answer as the risk service gives it.</summary>
public sealed record TellurantOFACResponse(bool Success, string? ProbCB, string? Action, string? Reason, string? Error);
