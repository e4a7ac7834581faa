/*
 * Brings up the services in two stages, tracked in the shared _progress. Init runs StartCore,
 * which checks the config, fills the contexts and loads the core services, while
 * OnDataPolicyReported notes the policy report. Both end in ContinueWhenReady, which goes on only
 * when both flags are set, then loads the A/B test service and dispatches the completion event.
 * The properties that go through Read throw until FillContext has found the contexts; those built
 * on StoreEntry ask the build settings directly.
 */
using System.Globalization;
using System.Linq;
using Quillmere.Analytics;
using Quillmere.Backend.AbTests;
using Quillmere.Backend.Identity;
using Quillmere.Engine;
using Quillmere.Market;
using Quillmere.Privacy;
using Quillmere.Saves;
using Quillmere.Services.Contexts;
using Quillmere.Services.Errors;
using Quillmere.Services.Events;
using Quillmere.Services.Logging;
using Quillmere.Services.Utilities;
using Quillmere.Services.Versions;

namespace Quillmere.Services;

/// <summary>
/// Starts the service framework: the core services at once, the rest when the data-policy service has reported. Its own
/// event then tells the game to register its services.
/// </summary>
public static class HWApp
{
    /// <summary>
    /// Dispatched as the last step of ContinueWhenReady. HWServices listens for it to load the
    /// game's own services.
    /// </summary>
    public const string INIT_COMPLETE_EVENT = "hwapp-init-complete";

    private const string SdkVersion = "0.6.6";

    private static Progress _progress = new();

    /// <summary>True once the start has run to its end.</summary>
    public static bool Initialized => _progress.IsInitialized;

    public static string? AppID => Read(CoreAppConsts.KEY__HW_APP_ID, nameof(CoreAppConsts.KEY__HW_APP_ID)) as string;

    /// <summary>
    /// Only a stored value of the enum type itself counts; a missing one or a text gives UNKNOWN.
    /// Before the contexts are filled this throws instead of giving UNKNOWN.
    /// </summary>
    public static HWPlatform Platform =>
        Read(CoreAppConsts.KEY__PLATFORM, nameof(CoreAppConsts.KEY__PLATFORM)) as HWPlatform? ?? HWPlatform.UNKNOWN;

    public static string? PlatformStr => Read(CoreAppConsts.KEY__PLATFORM_STR, nameof(CoreAppConsts.KEY__PLATFORM_STR)) as string;

    public static HWEnvironment Environment =>
        Read(CoreAppConsts.KEY__ENVIRONMENT, nameof(CoreAppConsts.KEY__ENVIRONMENT)) as HWEnvironment? ?? HWEnvironment.UNKNWON;

    public static string? EnvironmentStr => Read(CoreAppConsts.KEY__ENVIRONMENT_STR, nameof(CoreAppConsts.KEY__ENVIRONMENT_STR)) as string;

    public static HWMode RunMode =>
        Read(CoreAppConsts.KEY__APP_RUN_MODE, nameof(CoreAppConsts.KEY__APP_RUN_MODE)) as HWMode? ?? HWMode.DEBUG;

    public static string? BundleID => Read(CoreAppConsts.KEY__BUNDLE_ID, nameof(CoreAppConsts.KEY__BUNDLE_ID)) as string;

    /// <summary>The version that the build settings give for the build's store. Unlike the rest it can be asked at any time.</summary>
    public static string AppVersion => (StoreEntry?.Version ?? 0).ToString(CultureInfo.InvariantCulture);

    public static int AppBuildNumber => StoreEntry?.VersionCode ?? 0;

    private static LogWriter Logger => HWLogger.GetLogWriter(nameof(HWApp));

    /// <summary>
    /// Null when the asset is missing or the shop index lies outside the list, which gives
    /// AppVersion "0" and AppBuildNumber 0.
    /// </summary>
    private static InAppPurchaseAttrib? StoreEntry =>
        Stage.Current.Content.Asset<CVLBuildManager>(nameof(CVLBuildManager)) is { } build
            ? build.IapClasses.ElementAtOrDefault(build.GetShopIndex()) : null;

    /// <summary>Returns when the core services have started; <see cref="INIT_COMPLETE_EVENT"/> tells of the rest.</summary>
    public static void Init(HWAppConfig? config)
    {
        if (_progress.IsInitialized)
        {
            Milestone("Harrowick Core App already initialized, skipping init this request!!!");
        }
        else
        {
            Milestone($"Starting initialization Harrowick Core App {new string('=', 49)}");
            StartCore(config);
        }

        // Set only after StartCore has returned. A report that arrives while the core services are
        // still loading just leaves its flag, and the call below then continues the start. If
        // StartCore throws, this stays false and a later report does nothing.
        _progress.HasStartedCore = true;
        ContinueWhenReady();
    }

    /// <summary>The address of a server that only published games may use; none in the other environments.</summary>
    public static string? IfLive(string server) => Environment is HWEnvironment.STAGING or HWEnvironment.PRODUCTION ? server : null;

    /// <summary>
    /// Drops the config and all flags together, so the next Init runs the core start again.
    /// </summary>
    internal static void Reset() => _progress = new();

    private static void StartCore(HWAppConfig? config)
    {
        Logger.Info("Starting HWErrorRepository...");
        HWErrorRepository.Start();
        // Registered before the services load, because the data-policy service may report during
        // its own start and that report would otherwise be missed.
        EventDispatcher.AddEventListener(GDPRClientServiceConsts.BOOT_COMPLETE_EVENT, OnDataPolicyReported, dispatchOnce: true);

        // Comparing with true also catches a null config, for which the call gives null. Both a
        // missing config and an empty app id end here, before any service is loaded.
        if (config?.Validate() != true)
            throw HWExceptionHelper.CreateException(
                HWCoreErrors.SDK_NOT_CONFIGURED_PROPERLY_TO_RUN, typeof(HWApp), [typeof(HWApp).FullName!]);

        _progress.Config = config;
        Logger.Info("Creating CoreApp context.");
        // Has to come before the analytics data below: Environment goes through Read, which throws
        // until FillContext has set HasContexts.
        FillContext(config);
        Logger.Info("Updating necessary Core SDK contexts.");
        ContextBuilder.Create().BeginContext(AnalyticsServiceConsts.CONTEXT)
            .PutData(AnalyticsServiceConsts.KEY__ENVIRONMENT, Environment, updateIfExists: false);
        Logger.Info($"Starting core frameworks... [{_progress.HasContexts}]");

        ServiceLocator.Instance.LoadServices(new()
        {
            [typeof(IPersistencyService)] = new PersistencyService([new PlayerPrefsAdapter(onlyUseStrings: false, prefix: "")]),
            [typeof(IUserService)] = new UserService(),
            [typeof(IAnalyticsService)] = new AnalyticsService(),
            [typeof(IIDService)] = new IDService(),
            [typeof(IGDPRClientService)] = new GDPRClientService(config.OnDeleteDataFromDeviceCallback),
        });
        Logger.Log(LogLevel.Custom, "Waiting for GDPR boot event...", HWLogger.COLOR__YELLOW);
    }

    private static void FillContext(HWAppConfig config)
    {
        const HWPlatform Phone = HWPlatform.ANDROID; // the only one that the servers know this game on
        const HWEnvironment Servers = HWEnvironment.PRODUCTION;
        ContextBuilder.Create().BeginContext(CoreAppConsts.CONTEXT)
            .PutData(CoreAppConsts.KEY__SDK_VERSION, SdkVersion, updateIfExists: false)
            .PutData(CoreAppConsts.KEY__HW_APP_ID, config.HWAppID, updateIfExists: false)
            .PutData(CoreAppConsts.KEY__PLATFORM, Phone, updateIfExists: false)
            .PutData(CoreAppConsts.KEY__PLATFORM_STR, CommonUtils.EnumToString(Phone, toLower: true), updateIfExists: false)
            .PutData(CoreAppConsts.KEY__ENVIRONMENT, Servers, updateIfExists: false)
            .PutData(CoreAppConsts.KEY__ENVIRONMENT_STR, CommonUtils.EnumToString(Servers, toLower: true), updateIfExists: false);

        var context = Context.GetInstance();
        // Only a stored text such as "true" switches tracking on. A missing value, or one that
        // isn't a string, becomes null in the cast, fails to parse and leaves it off.
        _progress.TracksVersions =
            bool.TryParse(context.GetData(CoreAppConsts.CONTEXT, CoreAppConsts.KEY__VERSION_TRACKING_ENABLED) as string, out var on) && on;
        // Looks for the analytics context, not the one filled above, so that context must exist
        // before HWApp.Init is called. HWServices.Init runs ContextInitializer first; without the
        // context, the next read of Environment throws.
        _progress.HasContexts = context.HasContext(AnalyticsServiceConsts.CONTEXT);
    }

    private static void OnDataPolicyReported(string eventType, Dictionary<string, object>? payload)
    {
        // The flag outlasts this call, so a report that comes too early isn't lost: Init picks it
        // up once the core has started.
        _progress.HasDataPolicyReported = true;
        ContinueWhenReady();
    }

    /// <summary>The data-policy service may report before or after the core services have all started.</summary>
    private static void ContinueWhenReady()
    {
        if (!_progress.HasStartedCore || !_progress.HasDataPolicyReported)
            return;

        Logger.Log(LogLevel.Custom, "GDPR boot complete event received... continuing to initialize the Harrowick Core App...",
            HWLogger.COLOR__YELLOW);
        if (_progress.TracksVersions)
        {
            HWAppVersionTracker.Init();
            HWAppVersionTracker.Track();
        }

        // Can't be null here: HasStartedCore is set only after StartCore has stored a validated
        // config.
        var config = _progress.Config!;
        ServiceLocator.Instance.LoadServices(new()
        {
            [typeof(IABTestService)] = new ABTestService(
                config.OnABTestRegisterSuccessCallback,
                config.OnABTestRegisterFailCallback,
                config.OnABTestExitTestCallback,
                config.OnABTestBootFlowCompletedCallback),
        });
        // Set before the event goes out, so listeners already see Initialized as true. If loading
        // the service above throws, it stays false and no event is sent.
        _progress.IsInitialized = true;
        Milestone($"Starting initialization Harrowick Core App ended successfully! {new string('=', 29)}");
        EventDispatcher.DispatchEvent(INIT_COMPLETE_EVENT);
    }

    /// <summary>Nobody may ask who the application is before its contexts are filled.</summary>
    private static object? Read(string key, string name)
    {
        // The name serves only the error text: a read of Platform that comes too early reports
        // "CoreAppConsts.Context.KEY__PLATFORM".
        if (!_progress.HasContexts)
            throw HWExceptionHelper.CreateException(
                HWCoreErrors.SERVICE_PARAMTERS_ARE_NOT_SET_IN_CONTEXT__ERROR_CODE, typeof(HWApp), [$"CoreAppConsts.Context.{name}"]);
        return Context.GetInstance().GetData(CoreAppConsts.CONTEXT, key);
    }

    private static void Milestone(string text) => Logger.Log(LogLevel.Custom, text, HWLogger.COLOR__GREEN);

    /// <summary>
    /// The state of one run of the start. It is one object so that Reset can replace it whole and
    /// no flag of an earlier run is left behind.
    /// </summary>
    private sealed class Progress
    {
        /// <summary>
        /// Kept from StartCore because the A/B test callbacks in it are needed only after the
        /// data-policy report.
        /// </summary>
        public HWAppConfig? Config;
        public bool HasContexts;
        public bool TracksVersions;
        public bool HasStartedCore;
        public bool HasDataPolicyReported;
        public bool IsInitialized;
    }
}
