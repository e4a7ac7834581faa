/*
 * Connects the shared analytics service to the static GA back-end. Start fills one configuration
 * object from the app settings, the user service and the context, and initializes GA only if the
 * result is valid; revenue and events are then passed straight on. Besides that it listens to the
 * service's implementation events and forwards an attribution id, with a flag in the service's
 * database to keep it from being sent again.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Backend.Identity;
using Quillmere.Services;
using Quillmere.Services.Contexts;
using Quillmere.Services.Utilities;
using static Quillmere.Analytics.AnalyticsServiceConsts;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Hands everything to our own back-end, and once also the id that the attribution service gave the device.</summary>
public sealed class HarrowickAnalyticsAdapter() : AnalyticsAdapter("HarrowickAnalytics")
{
    private const string AttributionSentKey = "AttributionSent";

    private readonly GAConfig _config = new();

    public override void SetService(IAnalyticsService? service)
    {
        // The handler comes off the current service before the base class takes the new one.
        // Setting the same service twice therefore leaves a single subscription, and null only
        // unsubscribes.
        GetService()?.ImplementationEvent -= OnImplementationEvent;
        base.SetService(service);
        service?.ImplementationEvent += OnImplementationEvent;
    }

    public override void Start()
    {
        // The configuration is checked only if it could be read in full; otherwise GA is never
        // initialized from here.
        HasStarted = ReadConfig() && GA.IsValidConfig(_config);
        if (HasStarted)
            GA.Init(_config);
    }

    /// <summary>
    /// Setting null takes the handler off, so the service's event no longer holds on to this
    /// adapter.
    /// </summary>
    public override void Destroy() => SetService(null);

    public override object? CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters) =>
        GA.CreateServerRevenueEvent(amount, parameters);

    public override void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) => GA.TrackRevenue(amount, parameters);

    public override void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData) =>
        GA.TrackEvent(eventName, eventData);

    public override void AddConfigFromContext(string key, Func<string> provider) => _config.AddToPayload(key, provider);

    /// <summary>
    /// Does nothing if no addition was ever made or the key is unknown.
    /// </summary>
    public override void RemoveConfigFromContext(string key) => _config.PayloadAdditions?.Remove(key);

    public override void DestroyAnalyticsData()
    {
        Logger.Debug("------------------------------- delete 002");
        GA.DestroyAnalyticsData();
    }

    private bool ReadConfig()
    {
        _config.ApplicationVersion = AppSettings.version;
        // Without a user service both ids keep their earlier values. The context calls below get
        // the same fields by ref, so whatever they write wins over what is set here.
        if (ServiceLocator.Instance.HasService<IUserService>())
            (_config.IDFA, _config.UserUniqueId) = (HWServices.GetUserService().GetIDFA(), HWServices.GetUserService().GetUserID());
        // A missing value, or one that isn't a BufferType, becomes SYNC.
        _config.bufferType = Context.GetInstance().GetData(CONTEXT, KEY__BUFFER_TYPE) as BufferType? ?? BufferType.SYNC;
        _config.Mode = IsProduction ? GAMode.PROD : GAMode.DEBUG;
        // The chain stops at the first step that gives false, and the fields after it keep what
        // they had.
        return CheckContext()
            && SetConfigFromContext(ref _config.ApplicationId, KEY__APPLICATION_ID, ConfigOptions.Required)
            && SetConfigFromContext(ref _config.ApplicationVersion, "ApplicationVersion", ConfigOptions.None)
            && SetConfigFromContext(ref _config.IDFA, "IDFA", ConfigOptions.None)
            && SetConfigFromContext(ref _config.UserUniqueId, "UserUniqueId", ConfigOptions.None)
            && SetConfigFromContext(ref _config.PayloadAdditions, KEY__PAYLOAD_EXTRAS, ConfigOptions.None);
    }

    private void OnImplementationEvent(AnalyticsImplementationEvent told)
    {
        // Other events, and an attribution that comes while there is no service or database, are
        // dropped without setting the flag, so a later one can still be sent.
        if (told is not AdjustAttributionEvent attribution || GetService()?.GetDB() is not { } store)
            return;

        if (store.GetBool(AttributionSentKey, false))
        {
            Logger.Debug("Adjust attribution sent previously. Skipping resending.");
            return;
        }

        GA.TrackAttribution(attribution.adId, idfa: null, userId: null);
        store.SetBool(AttributionSentKey, true, flush: false);
    }
}
