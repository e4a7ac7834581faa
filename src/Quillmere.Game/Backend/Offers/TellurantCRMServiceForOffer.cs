/*
 * Collects attributes for a request, gets the player's id and asks the Orbisel adapter for
 * assignments. The outcome goes out through the event dispatcher and not back to the caller, so a
 * listener matches it by the request id in the payload. Awake has to run before the first request,
 * because it makes the adapter.
 */
using Quillmere.Backend.Crm;
using Quillmere.Backend.Identity;
using Quillmere.Services;
using Quillmere.Services.Events;
using static Quillmere.Backend.Offers.TellurantCRMConstants;

namespace Quillmere.Backend.Offers;

/// <summary>Asks the platform for one offer. Without the player's id at Tellurant a request waits for ever.</summary>
public sealed class TellurantCRMServiceForOffer : AbstractService, IService, ICRMServiceForOffer
{
    [ServiceDependency] internal ITIDService tidService = null!;
    [ServiceDependency] internal ICRMService crmService = null!;

    private OrbiselAdapter _orbiselAdapter = null!;

    public void Awake() => _orbiselAdapter = OrbiselAdapter.ForThisGame();

    public void Start() { }

    public void Destroy() { }

    public void RequestOffer(string reqId, Dictionary<string, object> attributes, List<Dictionary<string, object>> assignments)
    {
        const string Without = "Will try to get offer without server attributes.";
        if (!crmService.IsUserAttributesEnabled())
        {
            Logger.Info($"Server user attributes is disabled. {Without}");
            Ask();
            return;
        }

        crmService.GetServerUserAttributes(
            known =>
            {
                // The server's "level" becomes "request.custom.level". TryAdd keeps a value that
                // the caller has already given under that key. The entries go into the caller's
                // own dictionary.
                foreach (var (key, value) in known)
                    attributes.TryAdd("request.custom." + key, value);
                Ask();
            },
            () =>
            {
                Logger.Critical($"Could not get server attributes response data from server. {Without}");
                Ask();
            });

        // Every branch above ends here, so missing server attributes never stop a request. Only a
        // missing id does, and it sends a FailEvent.
        void Ask() => tidService.GetTID(
            tid =>
                _orbiselAdapter.GetAssignments(reqId, tid, new() { Attributes = attributes, Assignments = assignments }, OnAnswer, OnError),
            () => Fail(reqId, "TID retrieval failed"));
    }

    private void OnAnswer(string reqId, OrbiselGetAssignmentsResponse response, string? raw)
    {
        Logger.Info("<color=#00aa00ff>Orbisel success: </color>" + raw);
        if (response.Data is not { Count: > 0 } records)
        {
            EventDispatcher.DispatchEvent(SuccessEvent, new() { [RequestIdKey] = reqId }); // or the queue would wait for ever
            return;
        }

        // Sends one event per record, so two records give two events with the same request id.
        foreach (var record in records)
        {
            // A record's error also travels as a SuccessEvent, so a listener has to look for
            // ErrorCodeKey before it expects OfferKey.
            if (record?.Error is { } error)
            {
                Logger.Info($"Orbisel Server Error Code: {error.Code} Message: {error.Message}");
                EventDispatcher.DispatchEvent(SuccessEvent, new() { [RequestIdKey] = reqId, [ErrorCodeKey] = error.Code ?? "" });
            }
            else if (record is { Variant.Length: > 0, Variables: { } variables })
            {
                EventDispatcher.DispatchEvent(SuccessEvent, new() { [RequestIdKey] = reqId, [OfferKey] = new CRMOffer(variables) });
            }
            else
            {
                // Reached by a null record, an empty variant or missing variables.
                EventDispatcher.DispatchEvent(FailEvent, new() { [RequestIdKey] = reqId });
            }
        }
    }

    private void OnError(string reqId, OrbiselErrorResponse error, string? raw) => Fail(reqId, "Orbisel error: " + raw);

    private void Fail(string reqId, string why)
    {
        Logger.Warning(why);
        EventDispatcher.DispatchEvent(FailEvent, new() { [RequestIdKey] = reqId });
    }
}
