/*
 * Keeps a stored queue of offer requests and sends the one at its head, waiting for an event
 * before the next. RequestOffer adds to the queue and RequestNext sends; OnAnswered removes the
 * head and goes on, while OnFailed leaves it there and sets a timer that calls RequestNext again.
 * The constructor restores the queue but sends nothing, so RequestNext has to be called to resume
 * what an earlier run left. Dispose must be called to end the listening that the constructor
 * starts.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services.Events;
using Quillmere.Services.Logging;

namespace Quillmere.Backend.Offers;

/// <summary>A request for an offer that waits for its turn or its answer.</summary>
public sealed record OfferRequest(string experimentID, Dictionary<string, object> attributes);

/// <summary>
/// Raised for an answer that holds an offer; an answer without one raises nothing.
/// </summary>
public delegate void NewOffer(CRMOffer offer);

/// <summary>Asks for offers one at a time. The queue outlasts the run; a failed request is tried three more times.</summary>
public sealed class CRMRequestController : IDisposable
{
    private const string QueueKey = "crm_request_queue";
    private const string OldQueueKey = "crm_offerqueue";
    private const string RetryTimer = "crm_request_attempt_timer";
    private const int MostRetries = 3;

    private readonly IPersistencyService _store;
    private readonly ICRMServiceForOffer _source;
    private readonly ITimerService _timers;
    private readonly LogWriter _logger;
    private readonly List<OfferRequest> _queue;
    /// <summary>
    /// The request now under way, which is also _queue[0]. Null when nothing is under way, even if
    /// a failed request still waits at the head.
    /// </summary>
    private OfferRequest? _pending;
    /// <summary>
    /// Failures in a row, back to 0 after an answer or a new call to RequestOffer.
    /// </summary>
    private int _failures;

    public CRMRequestController(IPersistencyService persistency, ICRMServiceForOffer source, ITimerService timers, LogWriter logger)
    {
        (_store, _source, _timers, _logger) = (persistency, source, timers, logger);
        // Stored entries that are null or lack attributes are dropped here, because RequestNext
        // reads the attributes without a check.
        _queue = _store.GetRecord<List<OfferRequest>>(QueueKey)?.FindAll(static request => request?.attributes is not null) ?? [];
        EventDispatcher.AddEventListener(TellurantCRMConstants.SuccessEvent, OnAnswered, dispatchOnce: false);
        EventDispatcher.AddEventListener(TellurantCRMConstants.FailEvent, OnFailed, dispatchOnce: false);
    }

    public event NewOffer? OnNewOffer;

    /// <summary>To overwrite is to drop the requests of that experiment that haven't been made yet.</summary>
    public void RequestOffer(string experimentID, Dictionary<string, object> attributes, bool overwrite)
    {
        // The request under way must stay, since OnAnswered removes whatever is at the head:
        // without it, the answer would take away a request not yet made. One that failed and waits
        // for its timer is no longer pending and can be dropped.
        if (overwrite)
            _queue.RemoveAll(request => request.experimentID == experimentID && !ReferenceEquals(request, _pending));
        _queue.Add(new OfferRequest(experimentID, attributes));
        Persist();
        // Stops a waiting retry and gives the queue its full count of tries again, as the next
        // line sends the head at once.
        ForgetFailures();
        RequestNext();
    }

    public void RequestNext()
    {
        if (_pending is not null || _queue.Count == 0)
            return;

        // Marked as pending before the call, so a second RequestNext can't send it twice. It stays
        // in the stored queue until answered, so a run that ends in between repeats it.
        var (experiment, attributes) = _pending = _queue[0];
        // The hash belongs to the dictionary object and not to its contents, so the id isn't
        // stable from one run to the next.
        _source.RequestOffer($"{experiment}_{attributes.GetHashCode()}", attributes, [new() { ["experiment"] = experiment }]);
    }

    /// <summary>Makes the requests anew that one of the first versions has left waiting.</summary>
    public void MigrateV1Requests()
    {
        if (!_store.HasKey(OldQueueKey))
            return;

        var requests = _store.GetRecord<List<OrbiselOfferRequest?>>(OldQueueKey) ?? [];
        // Removed before the requests are made, so they are taken over once. The offer service
        // must be registered by then, or HWCRMOfferHelper lets them go.
        _store.Remove(OldQueueKey);
        foreach (var request in requests)
        {
            var value = request?.eventValue ?? "";
            // Only the old name and value are used; the helper gathers the other attributes as
            // they are now. A null entry or unknown name is passed over.
            switch (request?.eventName)
            {
                case CRMOfferConstants.DragonPowerExperiment: HWCRMOfferHelper.RequestDragonPowerOffer(); break;
                case CRMOfferConstants.LevelCompleteExperiment: HWCRMOfferHelper.RequestLevelCompletedOffer(value); break;
                case CRMOfferConstants.LoyaltyExperiment: HWCRMOfferHelper.RequestLoyaltyOffer(value); break;
                case CRMOfferConstants.WelcomeBackExperiment: HWCRMOfferHelper.RequestWelcomeBackOffer(value); break;
            }
        }

        _logger.Info("Migrated persisted requests.");
    }

    public void Dispose()
    {
        EventDispatcher.RemoveEventListener(TellurantCRMConstants.SuccessEvent, OnAnswered);
        EventDispatcher.RemoveEventListener(TellurantCRMConstants.FailEvent, OnFailed);
    }

    private void OnAnswered(string eventType, Dictionary<string, object>? payload)
    {
        if (_queue.Count == 0)
            return;

        // An answer uses up the request whether or not it brings an offer. The shorter queue is
        // stored before the next request goes out.
        _queue.RemoveAt(0);
        Persist();
        _pending = null;
        RequestNext();
        if (payload?.GetValueOrDefault(TellurantCRMConstants.OfferKey) is CRMOffer offer)
            OnNewOffer?.Invoke(offer);
        ForgetFailures();
    }

    private void OnFailed(string eventType, Dictionary<string, object>? payload)
    {
        _pending = null;
        // The fourth failure in a row sets no timer. The request stays queued until RequestOffer
        // or RequestNext is called.
        if (++_failures > MostRetries)
            return;

        // The wait grows with the square: 4 seconds after the first failure, 9 after the second,
        // 16 after the third.
        var seconds = (_failures + 1) * (_failures + 1);
        var requestId = payload?.GetValueOrDefault(TellurantCRMConstants.RequestIdKey);
        _logger.Info($"Will attempt to request offer '{requestId}' again in {seconds} seconds!");
        _timers.StopTimer(RetryTimer);
        _timers.AddTimer(new TimerData(RetryTimer, Clock.Current.UtcNow, seconds, remoteSyncFlag: false), start: true);
        _timers.AddListener(RetryTimer, (_, _, _, status) =>
        {
            if (status == EnumTimerStatus.EXPIRED)
                RequestNext();
        });
    }

    private void ForgetFailures()
    {
        _failures = 0;
        _timers.StopTimer(RetryTimer);
    }

    /// <summary>
    /// Writes the whole queue, the pending request included, so it must follow each change to
    /// _queue.
    /// </summary>
    private void Persist()
    {
        var json = Json.Write(_queue);
        _store.SetString(QueueKey, json, flush: false);
        _logger.Info($"Persisted request queue[{_queue.Count}] to disk: {json}");
    }
}
