using Quillmere.Services.Utilities;

namespace Quillmere.Backend.Offers;

/// <summary>Who asks the offer platform; the fields are the members of the JSON, and the adapter fills the first five.</summary>
public abstract class OrbiselBaseRequest
{
    public string? AppID;
    public string? Environment;
    public string? ClientId;
    public string? PlayerId;
    public string? TellurantId;
    public string? RequestKey;
    public long RequestTimestamp;

    protected OrbiselBaseRequest() { }

    protected OrbiselBaseRequest(string appId, string environment, string clientId, string playerId, string tellurantId)
    {
        (AppID, Environment, ClientId, PlayerId, TellurantId) = (appId, environment, clientId, playerId, tellurantId);
        (RequestKey, RequestTimestamp) = (Guid.NewGuid().ToString(), TimeUtils.GetEpochTimestamp());
    }
}

/// <summary>Asks which variant of some experiments a player with these attributes gets.</summary>
public sealed class OrbiselGetAssignmetsRequest : OrbiselBaseRequest
{
    public Dictionary<string, object>? Attributes;
    public List<Dictionary<string, object>>? Assignments;

    public OrbiselGetAssignmetsRequest() { }

    public OrbiselGetAssignmetsRequest(string appId, string environment, string clientId, string playerId, string tellurantId)
        : base(appId, environment, clientId, playerId, tellurantId)
    {
    }
}

/// <summary>A waiting request as the first versions of the game stored it.</summary>
public sealed record OrbiselOfferRequest(string? eventName, string? eventValue)
{
    public string GetRequestId() => $"{eventName}_{eventValue}";
}
