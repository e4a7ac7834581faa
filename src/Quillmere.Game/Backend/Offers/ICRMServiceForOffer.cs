namespace Quillmere.Backend.Offers;

/// <summary>Where offers come from: Tellurant's offer platform.</summary>
public interface ICRMServiceForOffer
{
    /// <summary>The answer comes as an event that carries the request's id.</summary>
    void RequestOffer(string reqId, Dictionary<string, object> attributes, List<Dictionary<string, object>> assignments);
}
