/*
 * Fetches the player's segments through the adapter that Awake creates and keeps those of the last
 * valid answer in _segments. A refusal or an invalid answer calls errorCallback and leaves the
 * earlier list as it was.
 */
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Engine.Storage;
using Quillmere.Services;

namespace Quillmere.Backend.Crm;

public sealed class CRMUserSegmentationService : AbstractService, IService, ICRMUserSegmentationService
{
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;
    internal ICRMServiceAPIAdapter adapter = null!;

    private List<string> _segments = [];

    public void Awake() => adapter = new HarrowickCRMServiceAPIAdapter();

    public void Start() { }

    public void Destroy() { }

    public void FetchUserSegments(Action? successCallback, Action? errorCallback)
    {
        if (CRMCalls.CanAnswer(GetType(), nameof(FetchUserSegments), successCallback, errorCallback))
            adapter.FetchUserSegments(CRMCalls.NewRequest<FetchUserSegmentsRESTRequest>(userService), OnAnswer, (_, _) => errorCallback());

        void OnAnswer(FetchUserSegmentsRESTResponse response, string? raw)
        {
            if (!response.Validate())
            {
                errorCallback();
                return;
            }

            _segments = [.. response.UserSegments ?? []];
            // An empty answer is still a success, but sends no event. Two segments go out in one
            // event, as a single JSON text.
            if (_segments.Count > 0)
                analyticsService.TrackEvent("segment", new Dictionary<string, string> { ["segments"] = Json.Write(_segments) });
            successCallback();
        }
    }

    /// <summary>
    /// Hands out a copy, so that a caller who changes it doesn't change _segments.
    /// </summary>
    public List<string> GetUserSegments() => [.. _segments];
}
