using Quillmere.Analytics;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Backend.Identity;

/// <summary>Asks under which ids Tellurant knows the users of another network.</summary>
public sealed record TIDRequestData(int FromNetwork, List<string> UserIds);

public static class TIDConstants
{
    public const string Key = "tellurant_tid";
    public const string MappingPath = "/tids/map";
    public const int HarrowickNetwork = 50;
    public const int TellurantNetwork = 18;
}

/// <summary>Hands out the id that an earlier version of the game obtained and stored.</summary>
public sealed class TIDService : AbstractService, IService, ITIDService
{
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IPersistencyService persistencyService = null!;

    public static TIDRequestData CreateRequestData(int fromNetwork, string userId) => new(fromNetwork, [userId]);

    public static Dictionary<string, string> CreateHeaders() => new() { ["Content-Type"] = "application/json" };

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }

    public void GetTID(Action<string>? onSuccess, Action? onFail)
    {
        if (persistencyService.GetString(TIDConstants.Key, "") is { Length: > 0 } tid)
            onSuccess?.Invoke(tid);
    }

    /// <summary>For whoever obtains an id: tells the analytics that it is this player's.</summary>
    public void SendLinkEvent(string tid) =>
        analyticsService.TrackEvent("link_id", new Dictionary<string, string> { ["type"] = TIDConstants.Key, ["linked_id"] = tid });
}
