/*
 * Shapes the answers of the CRM server and builds from each the text for its signature: the
 * server's timestamp, some values of the answer and the shared secret, joined by hyphens. The
 * parts and their order must match what the server signs.
 */
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Crm;

// What our CRM server answers, each with the text that its signature is made from.

public sealed class RedeemCodeRESTResponse : HWRESTBaseResponse
{
    public RedeemedCodeData? RedeemedCode;

    public override bool Validate() => base.Validate() && RedeemedCode?.Validate() == true;

    /// <summary>
    /// Without a RedeemedCode there is nothing to build from, so the text is null.
    /// </summary>
    public override string? CreateValidationString(string? sharedS) => RedeemedCode is { } code
        ? $"{ResponseTimestamp}-{code.Amount}-{code.AppID}-{code.Platform}-{code.Product}-{code.Code}-{sharedS}"
        : null;
}

public sealed class RedeemGiftRESTResponse : HWRESTBaseResponse
{
    public List<RedeemGiftData>? Gifts;

    /// <summary>
    /// Three gifts give "timestamp-3-secret". An empty list still gives a text, with 0, but a
    /// missing list gives null.
    /// </summary>
    public override string? CreateValidationString(string? sharedS) =>
        Gifts is null ? null : $"{ResponseTimestamp}-{Gifts.Count}-{sharedS}";
}

public sealed class GetUserAttributesRESTResponse : HWRESTBaseResponse
{
    public Dictionary<string, object>? Data;

    /// <summary>
    /// Missing data counts as 0 here, so there is a text in each case.
    /// </summary>
    public override string CreateValidationString(string? sharedS) => $"{ResponseTimestamp}-{Data?.Count ?? 0}-{sharedS}";
}

public sealed class FetchUserSegmentsRESTResponse : HWRESTBaseResponse
{
    public List<string>? UserSegments;

    public override string CreateValidationString(string? sharedS) => $"{ResponseTimestamp}-{UserSegments?.Count ?? 0}-{sharedS}";
}
