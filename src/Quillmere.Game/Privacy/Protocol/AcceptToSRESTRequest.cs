using Quillmere.Services.Rest;

namespace Quillmere.Privacy;

/// <summary>Tells the data-policy server that the player accepted the terms of service.</summary>
public class AcceptToSRESTRequest : HWRESTBaseRequest
{
    /// <summary>The English name of the system's language.</summary>
    public string? Language;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(Language);
}
