/*
 * Starts all services and hands them out by interface. Init keeps the game's callback, listens for
 * the completion event of HWApp, fills the contexts and starts HWApp, which loads the core
 * services. When the event comes, InitHWAppCallback loads the game services, prepares some of
 * them, sets isReady and calls the game back. The getters all go through Get to the one
 * ServiceLocator, so what they can return depends on how far this start has come.
 */
using Quillmere.Analytics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.OwnSdk;
using Quillmere.Backend.AbTests;
using Quillmere.Backend.AssetBundles;
using Quillmere.Backend.Crm;
using Quillmere.Backend.GameServers;
using Quillmere.Backend.Identity;
using Quillmere.Backend.Offers;
using Quillmere.Backend.Push;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Market.Advertising;
using Quillmere.Online;
using Quillmere.Privacy;
using Quillmere.Saves;
using Quillmere.Services.Events;
using Quillmere.Social;

namespace Quillmere.Services;

/// <summary>
/// The game's way to every service. The core services are there from <see cref="Init"/> on, the others once
/// <see cref="isReady"/> is true; asking for one that isn't there is an error.
/// </summary>
public static class HWServices
{
    /// <summary>
    /// Holds the waiting callback and the ready flag; Reset replaces both at once.
    /// </summary>
    private static State _state = new();

    public static bool isReady => _state.IsReady;

    /// <summary>What the start waits for or has failed at, to be logged; none once <see cref="isReady"/> is true.</summary>
    public static string? WhyNotReady =>
        isReady ? null
        : ServiceLocator.Instance.Booting is { } service ? $"The service {service.Name} did not start."
        : HWApp.Initialized ? "The game services have started, but not all of them could be prepared."
        : "The start still waits for the report of the data-policy service, or failed when it came.";

    /// <summary>Fills the configuration and starts the services; the callback comes when all of them are ready.</summary>
    public static void Init(ConfigurationFunction initCallback)
    {
        // The callback and the listener have to be in place before HWApp.Init: if the data-policy
        // report comes during that call, the completion event is dispatched before it returns.
        _state.InitCallback = initCallback;
        EventDispatcher.AddEventListener(HWApp.INIT_COMPLETE_EVENT, InitHWAppCallback, dispatchOnce: false);
        // HWApp.Init relies on this: it reads the version-tracking switch from the contexts and
        // needs the analytics context to exist.
        ContextInitializer.Initialize();
        HWApp.Init(new HWAppConfig
        {
            HWAppID = EmberfoldAppConfig.APPLICATION_ID,
            OnABTestRegisterSuccessCallback = _ => HWABTestUtils.PersistAndLoadToContextABTestConfigOnRegisterSuccess(),
            OnABTestRegisterFailCallback = (_, _) => { },
            OnABTestExitTestCallback = (testKey, _) => HWABTestUtils.DeleteData(testKey),
            OnABTestBootFlowCompletedCallback = () => { },
            OnDeleteDataFromDeviceCallback = DeletePlayer,
        });
    }

    /// <summary>
    /// This getter and the next three return core services, which HWApp.StartCore loads, so they
    /// work before isReady is true.
    /// </summary>
    public static IPersistencyService GetDB() => Get<IPersistencyService>();

    public static IUserService GetUserService() => Get<IUserService>();

    public static IAnalyticsService GetAnalytics() => Get<IAnalyticsService>();

    public static IGDPRClientService GetGDPRService() => Get<IGDPRClientService>();

    /// <summary>
    /// Loaded by HWApp after the data-policy report but before its completion event, so
    /// InitHWAppCallback can already count on it.
    /// </summary>
    public static IABTestService GetABTestService() => Get<IABTestService>();

    /// <summary>
    /// From here to GetPulsegateService the services come from the table in InitHWAppCallback and
    /// can't be had before it has run that far.
    /// </summary>
    public static IAdvertising GetAds() => Get<IAdvertising>();

    public static IGameBackendService GetGameBackendService() => Get<IGameBackendService>();

    public static IPushNotification GetPushNotification() => Get<IPushNotification>();

    public static ICRMService GetCRMService() => Get<ICRMService>();

    public static IGameStatsService GetGameStatsService() => Get<IGameStatsService>();

    public static IBundleService GetBundleService() => Get<IBundleService>();

    public static ITimerService GetTimerService() => Get<ITimerService>();

    public static IStartupLogging GetStartupLogging() => Get<IStartupLogging>();

    public static ITIDService GetTIDService() => Get<ITIDService>();

    public static ICRMServiceForOffer GetTellurantCrmServiceForOffer() => Get<ICRMServiceForOffer>();

    public static ICRMOfferManagementService GetCRMOfferService() => Get<ICRMOfferManagementService>();

    public static ICRMAttributeManagementService GetCRMAttributeService() => Get<ICRMAttributeManagementService>();

    public static IAssetBundleService GetAssetBundleService() => Get<IAssetBundleService>();

    public static IPingService GetPingService() => Get<IPingService>();

    public static ICRMUserSegmentationService GetCRMUserSegmentationService() => Get<ICRMUserSegmentationService>();

    public static IPulsegateService GetPulsegateService() => Get<IPulsegateService>();

    /// <summary>Always an error: no such service is registered.</summary>
    public static ISocialModuleFriendService GetFriendService() => Get<ISocialModuleFriendService>();

    /// <summary>Deletes what analytics has stored as soon as nothing waits to be sent.</summary>
    public static IEnumerator<Wait> DestroyAnalyticsWhenEmpty()
    {
        // Looks once a frame and runs only while somebody drives the routine. With nothing
        // pending, the data are deleted on the first step without a wait.
        while (GA.HasPendingEvents())
            yield return Wait.NextFrame;
        GetAnalytics().DestroyAnalyticsData();
    }

    /// <summary>
    /// Drops the callback and the ready flag together, so isReady is false until a start completes
    /// again.
    /// </summary>
    internal static void Reset() => _state = new();

    /// <summary>The server has deleted the player's data. An upload would bring them back.</summary>
    private static void DeletePlayer()
    {
        // The order follows from the rule above: the account is left first, and only then are the
        // saves erased.
        LoginManager.LogOutWithoutPayam();
        SaveLoad.EraseAll();
    }

    private static void InitHWAppCallback(string eventType, Dictionary<string, object>? payload)
    {
        HWAnalyticsHelper.SendLoadEvent("core_services_init", 1);
        var ads = new MoPubAdapter(
            HWAds.adUnits, defaultBannerInfoId: null, usingRewardedVideo: true, interstitialsToPreload: [],
            rewardedVideosToPreload: [HWAds.ID_REWARDED_VIDEO], HWAds.SHOW_TEST_ADS);
        // Analytics is a core service, so it can be fetched here although the game services aren't
        // loaded yet.
        ads.RegisterProvider(GetAnalytics());

        // A service can only depend on those above it.
        ServiceLocator.Instance.LoadServices(new()
        {
            [typeof(IAdvertising)] = ads,
            [typeof(IGameBackendService)] = new GameBackendService(),
            [typeof(IPushNotification)] = PushNotificationService.GetPlatformService(),
            [typeof(ICRMService)] = new CRMService(),
            [typeof(IGameStatsService)] = new GameStatsService(),
            [typeof(IBundleService)] = new BundleService(),
            [typeof(ITimerService)] = new TimerService(),
            [typeof(IStartupLogging)] = new HWStartupLogging(),
            [typeof(ITIDService)] = new TIDService(),
            [typeof(ICRMServiceForOffer)] = new TellurantCRMServiceForOffer(),
            [typeof(ICRMOfferManagementService)] = new CRMOfferManagementService(),
            [typeof(ICRMAttributeManagementService)] = new CRMAttributeManagementService(),
            [typeof(IAssetBundleService)] = new AssetBundleService(),
            [typeof(IPingService)] = new PingService(),
            [typeof(ICRMUserSegmentationService)] = new CRMUserSegmentationService(),
            [typeof(IPulsegateService)] = new PulsegateService(),
        });

        // The preparation comes after the table is loaded, because the getters used below find
        // their services only then.
        HWABTestUtils.ReadPersistedABTestConfigToContext();
        GetBundleService().RefreshBundleData();
        HWUtils.CreateFPSCounter();
        // Both callbacks do nothing, so becoming ready doesn't depend on whether the segments
        // arrive.
        GetCRMUserSegmentationService().FetchUserSegments(successCallback: () => { }, errorCallback: () => { });

        // Set before the callback, so the game sees isReady as true inside it. If a step above
        // throws, the flag stays false and the callback isn't called; WhyNotReady then tells
        // whether a service failed to start or the preparation did.
        _state.IsReady = true;
        _state.InitCallback?.Invoke();
    }

    /// <summary>
    /// T must be the interface used as the key in a LoadServices table, not the class that
    /// implements it.
    /// </summary>
    private static T Get<T>() where T : class => ServiceLocator.Instance.GetService<T>();

    /// <summary>
    /// One object for what a start changes, so that a reset can't miss a field.
    /// </summary>
    private sealed class State
    {
        public ConfigurationFunction? InitCallback;
        public bool IsReady;
    }
}
