/*
 * Finds a player's live event in two steps: RequestEvent gets the player's id, RequestEventKey
 * asks for the key of the event, and RequestEventData uses that key to get the event's JSON. Both
 * go through Ask, which matches answers to the waiting request by id, and through Parse, which
 * turns an answer into an error code or a value. The key and the variants are kept in the
 * preferences, so a later RequestEvent can skip the first step until a refusal clears them.
 */
using Quillmere.Backend.Identity;
using Quillmere.Backend.Offers;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.Progress;

/// <summary>Asks the offer platform which event a player is assigned to, and then for that event's data.</summary>
public sealed class HWEventApi(IOrbiselAdapter adapter, ITIDService idService, string id)
{
    public const string MainExperiment = "ef_main_event";
    public const string DataExperiment = "ef_event_data";
    public const string ERROR_CODE_NO_EVENT = "NO_EVENT";

    /// <summary>The code is empty after a success.</summary>
    public sealed record EventKeyResponse(string errorCode, string? variant = null, string? key = null);

    /// <summary>The code is empty after a success.</summary>
    public sealed record EventDataResponse(string errorCode, string? variant = null, string? json = null);

    public string id { get; } = id;

    /// <summary>
    /// Held in memory only, unlike the three stored values below, so a new instance has none until
    /// a data request succeeds.
    /// </summary>
    public string? eventData { get; private set; }

    // Empty while nothing is asked.
    public string eventRequestId { get; private set; } = "";
    public string dataRequestId { get; private set; } = "";

    public string? eventId { get => Stored("event_id"); set => Store("event_id", value); }

    public string? eventVariantKey { get => Stored("event_variant"); set => Store("event_variant", value); }

    public string? dataVariantKey { get => Stored("data_variant"); set => Store("data_variant", value); }

    public static string GenerateRequestId(string key) => key;

    public static void Log(string message) => Reports.Info($"[Event] {message}");

    public static void LogException(string code) =>
        CrashReporter.RecordCustomException("OrbiselEventException", code, Globals.GetStackTrace());

    public static EventKeyResponse ParseEventKey(OrbiselGetAssignmentsResponse? response)
    {
        // Both experiments answer in the same shape; for this one the data text is the event's
        // key.
        var (errorCode, variant, key) = Parse(response, MainExperiment);
        return new EventKeyResponse(errorCode, variant, key);
    }

    public static EventDataResponse ParseEventDataResponse(OrbiselGetAssignmentsResponse? response) => Parse(response, DataExperiment);

    public void ClearCache() => eventVariantKey = dataVariantKey = eventData = eventId = null;

    /// <param name="attributes">What the platform decides by.</param>
    /// <param name="callback">Gets the event's data or none. It is not called while an earlier request waits.</param>
    public void RequestEvent(Dictionary<string, object>? attributes, Action<string?> callback)
    {
        // An id is set just before its request is sent and emptied when the matching answer or
        // error arrives.
        if (eventRequestId.Length > 0 || dataRequestId.Length > 0)
            return;

        idService.GetTID(
            tid =>
            {
                if (eventId is { Length: > 0 } known)
                    RequestEventData(tid, known, attributes, callback);
                else
                    RequestEventKey(tid, attributes, callback);
            },
            () =>
            {
                LogException("tid retrieval failed");
                callback(null);
            });
    }

    public void RequestEventKey(string tid, Dictionary<string, object>? attributes, Action<string?> callback)
    {
        eventRequestId = GenerateRequestId(id);
        Ask(tid, id, attributes ?? [], () => eventRequestId, () => eventRequestId = "", callback, response =>
        {
            var answer = ParseEventKey(response);
            if (IsRefused(answer.errorCode))
            {
                callback(null);
                return;
            }

            (eventId, eventVariantKey) = (answer.key, answer.variant);
            // An empty error code comes only with data of at least one character, so the key is
            // not null here. The first id is already empty, and the second is set at once.
            RequestEventData(tid, answer.key!, attributes, callback);
        });
    }

    public void RequestEventData(string tid, string key, Dictionary<string, object>? attributes, Action<string?> callback)
    {
        dataRequestId = GenerateRequestId(key);
        // The copy keeps the caller's dictionary unchanged. An entry that already has this name is
        // overwritten.
        var withKey = new Dictionary<string, object>(attributes ?? []) { ["request.custom.eventkey"] = key };
        Ask(tid, DataExperiment, withKey, () => dataRequestId, () => dataRequestId = "", callback, response =>
        {
            var answer = ParseEventDataResponse(response);
            if (!IsRefused(answer.errorCode))
                (eventData, dataVariantKey) = (answer.json, answer.variant);
            // After a refusal IsRefused has cleared the cache, so this passes null; otherwise it
            // passes the JSON just stored.
            callback(eventData);
        });
    }

    /// <summary>
    /// Exactly one assignment must belong to the experiment: none, two or a missing response end in
    /// INVALID_RESPONSE. The order of the cases matters. An error wins over a variant, and
    /// "holdout" or "control" means no event even if data came along.
    /// </summary>
    private static EventDataResponse Parse(OrbiselGetAssignmentsResponse? response, string experiment) =>
        response?.Data?.FindAll(assignment => assignment?.Experiment == experiment) switch
        {
            [{ Error: { Code: "PLATFORM_NOT_FOUND" } }] => new(ERROR_CODE_NO_EVENT),
            [{ Error: { } error }] => new(error.Code is { Length: > 0 } code ? code : "INVALID_RESPONSE"),
            [{ Variant: "holdout" or "control" }] => new(ERROR_CODE_NO_EVENT),
            [{ Variables.Data.Length: > 0 } assigned] => new("", assigned.Variant, assigned.Variables.Data),
            [_] => new("MISSING_DATA"),
            _ => new("INVALID_RESPONSE"),
        };

    /// <summary>
    /// The awaited id is passed as a function because it must be read again when the answer
    /// arrives, not only when the request is sent.
    /// </summary>
    private void Ask(
        string tid, string experiment, Dictionary<string, object> attributes, Func<string> awaited, Action stopWaiting,
        Action<string?> callback, Action<OrbiselGetAssignmentsResponse> read)
    {
        Log($"Asking for {experiment}");
        var request = new OrbiselGetAssignmetsRequest { Attributes = attributes, Assignments = [new() { ["experiment"] = experiment }] };
        adapter.GetAssignments(awaited(), tid, request,
            (answered, response, _) =>
            {
                // A mismatched answer leaves the current request waiting and does not reach the
                // callback. Once waiting has stopped the id is empty, so a repeated answer with a
                // non-empty id ends here too.
                if (answered != awaited())
                {
                    LogException("got incorrect request id back");
                    return;
                }

                // Waiting ends before the answer is read, so a callback that calls RequestEvent
                // again is not turned away by its guard.
                stopWaiting();
                read(response);
            },
            (answered, error, _) =>
            {
                if (answered != awaited())
                    return;

                // A failed request leaves the stored key alone, so the next RequestEvent can still
                // go straight to the data.
                LogException($"{error.ErrorCode} - {error.ErrorMessage}");
                stopWaiting();
                callback(null);
            });
    }

    private bool IsRefused(string errorCode)
    {
        if (errorCode.Length == 0)
            return false;

        // Forgetting the key makes the next RequestEvent start with the first step again. Having
        // no event is an ordinary answer and is not recorded as an exception.
        ClearCache();
        if (errorCode != ERROR_CODE_NO_EVENT)
            LogException(errorCode);
        return true;
    }

    /// <summary>
    /// The instance's id is part of the name, so instances with different ids keep separate values.
    /// Empty text counts as none.
    /// </summary>
    private string? Stored(string what) => Preferences.Current.GetText($"orbisel_{id}_{what}") is { Length: > 0 } value ? value : null;

    private void Store(string what, string? value)
    {
        Preferences.Current.SetText($"orbisel_{id}_{what}", value);
        Preferences.Current.SaveSoon();
    }
}
