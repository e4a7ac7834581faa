using Quillmere.Analytics;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Backend.Identity;

/// <summary>Hands out the id that an earlier version of the game obtained and stored.</summary>
public sealed class TIDService : AbstractService, IService, ITIDService
{
    private const string TidKey = "tellurant_tid";

    [ServiceDependency] internal IAnalyticsService analyticsService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IPersistencyService persistencyService = null!;

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }

    public void GetTID(Action<string>? onSuccess, Action? onFail)
    {
        if (persistencyService.GetString(TidKey, "") is { Length: > 0 } tid)
            onSuccess?.Invoke(tid);
    }
}
