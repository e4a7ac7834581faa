using System.Text.Json.Serialization;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Crm;

// What our CRM server is asked; the fields are the members of the JSON.

public sealed class RedeemCodeRESTRequest : HWRESTBaseRequest
{
    public string? Code;

    /// <summary>Goes as a header: the server gives the same answer again to whoever has missed it.</summary>
    [JsonIgnore]
    public string? AnswerKey;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(Code);
}

public sealed class RedeemGiftRESTRequest : HWRESTBaseRequest;

public sealed class FetchUserSegmentsRESTRequest : HWRESTBaseRequest;

public sealed class GetUserAttributesRESTRequest : HWRESTBaseRequest
{
    public Dictionary<string, object>? Payload;
}
