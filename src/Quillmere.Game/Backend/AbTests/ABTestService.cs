using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Errors;

namespace Quillmere.Backend.AbTests;

[Pending]
public sealed class ABTestService : AbstractService, IService, IABTestService
{
    [ServiceDependency] internal IPersistencyService persistenceService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;

    /// <summary>All four callbacks are required.</summary>
    public ABTestService(Action<ABTestInstanceData>? registerSuccess, Action<int, string?>? registerError, Action<string, string?>? exitTest, Action? bootFlowCompleted)
    {
        if (registerSuccess is null || registerError is null || exitTest is null || bootFlowCompleted is null)
            throw HWExceptionHelper.CreateException(HWCoreErrors.SDK_NOT_CONFIGURED_PROPERLY_TO_RUN, typeof(HWApp), [typeof(ABTestService).FullName!]);
    }

    public ABTestInstanceData? GetRegisteredTest() => null;

    public bool IsInABTest() => false;

    public bool IsABTestLoading() => false;

    public bool IsABTestLoaded() => false;

    public bool ForceToExitCurrentTest() => true;

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
