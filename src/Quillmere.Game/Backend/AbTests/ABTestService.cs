using System.Globalization;
using Quillmere.Analytics;
using Quillmere.Backend.Identity;
using Quillmere.Core;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Errors;
using Quillmere.Services.Utilities;
using static Quillmere.Backend.AbTests.ABTestConsts;

namespace Quillmere.Backend.AbTests;

/// <summary>
/// At each start asks whether the player's test still runs, or now and then for a new one. Nobody waits for the outcome:
/// without an answer the service stays loading for the whole run.
/// </summary>
public sealed partial class ABTestService : AbstractService, IService, IABTestService
{
    private const string InstanceKey = "sttg/abservice/abconfig";
    private const string HistoryKey = "sttg/abservice/abtest_history";
    private const string ConfigKey = "sttg/abservice/config";
    private const long UsualRegisterLimit = 12 * 60 * 60;
    private const float UsualTimeout = 15;

    [ServiceDependency] internal IPersistencyService persistenceService = null!;
    [ServiceDependency] internal IUserService userService = null!;
    [ServiceDependency] internal IAnalyticsService analyticsService = null!;
    internal IABTestAPIAdapter adapter = null!;

    private readonly ABTestUserData _userData = new();
    private readonly Dictionary<string, ITestImpl> _implementations = [];
    private ABTestConfigData _config = new();
    private Callbacks? _callbacks;
    private bool _isLoading;
    private bool _isLoaded;

    /// <summary>All four callbacks are required.</summary>
    public ABTestService(
        Action<ABTestInstanceData>? registerSuccess, Action<int, string?>? registerError, Action<string, string?>? exitTest,
        Action? bootFlowCompleted)
        : base(new ABTestServiceContextDef())
    {
        if (registerSuccess is null || registerError is null || exitTest is null || bootFlowCompleted is null)
        {
            throw HWExceptionHelper.CreateException(
                HWCoreErrors.SDK_NOT_CONFIGURED_PROPERLY_TO_RUN, typeof(HWApp), [typeof(ABTestService).FullName!]);
        }

        _callbacks = new Callbacks(registerSuccess, registerError, exitTest, bootFlowCompleted);
    }

    private ABTestInstanceData? Current => _userData.currentInstance;

    private static string Now => TimeUtils.GetEpochTimestamp().ToString(CultureInfo.InvariantCulture);

    private static string BuildNumber => HWApp.AppBuildNumber.ToString(CultureInfo.InvariantCulture);

    public void Awake()
    {
        if (Setting(ImplementationsKey) is List<ITestImpl> implementations)
        {
            implementations.ForEach(implementation => _implementations[implementation.TestSlug] = implementation);
            Logger.Info($"Read KEY__TEST_IMPLEMENTATIONS from context with {implementations.Count} implementations.");
        }

        adapter = new HarrowickABTestAPIAdapter(Setting(TimeoutKey) as float? ?? UsualTimeout);
        _config = Restore<ABTestConfigData>(ConfigKey, "ab test service configuration") ?? new();
        _config.LastRegisterCalledTimestamp = StoredTime.Past(_config.LastRegisterCalledTimestamp, TimeUtils.GetEpochTimestamp());
        _userData.currentInstance = Restore<ABTestInstanceData>(InstanceKey, "test instance");
    }

    public void Start()
    {
        _isLoading = true;
        var sinceLastCall = TimeUtils.GetEpochTimestamp() - _config.LastRegisterCalledTimestamp;
        if (Setting(ForceDisableKey) is true)
        {
            Logger.Info("AB test service forced to disable by the application...");
            FinishSilently();
        }
        else if (Current is { } test)
        {
            Logger.Info($"User is already in a test, skipping the register call. [testKey:{test.TestKey}, variantKey:{test.VariantKey}]");
            TagEventsIfAccepted();
            adapter.GetTestStatus(Signed(new GetTestStatusRequest { TestKey = test.TestKey }), OnTestStatus, OnTestStatusError);
        }
        else if (_config.LastRegisterCalledTimestamp == ABTestConfigData.Never
            || sinceLastCall >= (Setting(RegisterLimitKey) as long? ?? UsualRegisterLimit))
        {
            Register();
        }
        else
        {
            Logger.Info($"AB test register call is throttled (for another {UsualRegisterLimit - sinceLastCall} seconds)...");
            FinishSilently();
        }
    }

    public void Destroy() => _callbacks = null;

    public ABTestInstanceData? GetRegisteredTest() => Current;

    public bool IsInABTest() => !string.IsNullOrEmpty(Current?.TestKey);

    public bool IsABTestLoading() => _isLoading;

    public bool IsABTestLoaded() => _isLoaded;

    /// <summary>Until the platform has confirmed it, the player can't be put into that test again.</summary>
    public bool ForceToExitCurrentTest()
    {
        Logger.Info("Trying to force client to exit current test...");
        if (Current is null)
            return true;

        var key = Current.TestKey ?? "";
        Logger.Info($"Current test key is {key}.");
        if (WasForcedOut(key))
            return true;

        (_config.ForcedExitButNotNotifiedTestKeyList ??= []).Add(key);
        persistenceService.SetRecord(ConfigKey, _config);
        adapter.NotifyStatus(
            Signed(new NotifyStatusRequest { TestKey = key, TestInstanceStatus = Rejected, Reason = ForcedToReject }),
            (_, _) => ForgetForcedExit(key),
            (_, raw) => Logger.Info($"Force to exit completed, but the platform has not heard of it. [{raw}]"));
        analyticsService.TrackEvent(
            "abtest_forced_exit", new Dictionary<string, string> { ["nimbrel_id"] = userService.GetUserID(), ["test_key"] = key });
        LeaveTest();
        return true;
    }

    private static object? Setting(string key) => Services.Contexts.Context.GetInstance().GetData(ABTestConsts.Context, key);

    private T? Restore<T>(string key, string what) where T : class
    {
        var record = persistenceService.GetRecord<T>(key);
        if (record is not null)
            Logger.Info($"Local persisted {what} data read [{Json.Write(record)}]");
        return record;
    }

    private T Signed<T>(T request) where T : BaseRequest
    {
        (request.AppID, request.AppVersion, request.Platform) = (HWApp.AppID, HWApp.AppVersion, HWApp.PlatformStr);
        request.UserID = userService.GetUserID();
        return request;
    }

    private ITestImpl? ImplementationOf(ABTestInstanceData test) =>
        string.IsNullOrEmpty(test.TestSlug) ? null : _implementations.GetValueOrDefault(test.TestSlug);

    private bool WasForcedOut(string? testKey) => _config.ForcedExitButNotNotifiedTestKeyList?.Contains(testKey ?? "") == true;

    private void ForgetForcedExit(string? testKey)
    {
        if (_config.ForcedExitButNotNotifiedTestKeyList is not { } keys || keys.IndexOf(testKey ?? "") is not (>= 0 and var index))
            return;

        Logger.Info($"Force to exit successfully notified successfully, removing from ForcedExitButNotNotifiedTestKeyList.({index})");
        keys.RemoveAt(index);
        persistenceService.SetRecord(ConfigKey, _config);
    }

    /// <summary>From now on our own events say which test and variant the player is in.</summary>
    private void TagEvents()
    {
        analyticsService.AddConfigFromContext("test_key", () => Current?.TestKey ?? "");
        analyticsService.AddConfigFromContext("variant_key", () => Current?.VariantKey ?? "");
    }

    private void TagEventsIfAccepted()
    {
        if (Current?.TestInstanceStatus == Accepted)
            TagEvents();
    }

    private void LeaveTest()
    {
        analyticsService.RemoveConfigFromContext("test_key");
        analyticsService.RemoveConfigFromContext("variant_key");
        if (Current is not { } test)
            return;

        _userData.historyData = persistenceService.GetRecord<List<ABTestInstanceHistoryData>>(HistoryKey) ?? [];
        _userData.historyData.Add(new ABTestInstanceHistoryData(
            test.TestKey, test.VariantKey, test.RegisterTimestamp, test.RegisterAppVersion, test.RegisterBuildNumber,
            Now, HWApp.AppVersion, BuildNumber, test.TestSlug));
        Keep(null);
        persistenceService.SetRecord(HistoryKey, _userData.historyData);
    }

    private void Keep(ABTestInstanceData? test) => persistenceService.SetRecord(InstanceKey, _userData.currentInstance = test);

    private sealed record Callbacks(
        Action<ABTestInstanceData> RegisterSuccess, Action<int, string?> RegisterError, Action<string, string?> ExitTest, Action Completed);
}
