/*
 * Passes revenue and mapped events to the Adjust SDK, and brings the device's id from the SDK back
 * into the analytics service. Start reads the tokens from the context and starts the SDK only if
 * each step succeeds. When a session or event callback delivers an id, Publish wraps it in an
 * AdjustAttributionEvent, which HarrowickAnalyticsAdapter listens for in order to send it to the
 * game's own back-end.
 */
using static Quillmere.Analytics.AnalyticsServiceConsts;

namespace Quillmere.Analytics.Vendors;

/// <summary>The attribution service has told under which id it knows the device.</summary>
public sealed class AdjustAttributionEvent(string adId) : AnalyticsImplementationEvent(nameof(AdjustAttributionEvent))
{
    public string adId { get; } = adId;
}

/// <summary>Tells the attribution service of revenue, and of the events that it has a token for.</summary>
public sealed class AdjustAdapter() : AnalyticsAdapter("Adjust")
{
    private readonly IAdjustSdk _sdk = VendorSdks.Current.Adjust;
    private string? _revenueToken;
    private Dictionary<string, string>? _eventTokens;

    public override void Start()
    {
        string? appToken = null, attributionToken = null;
        // The first step that gives false ends the chain: the tokens after it stay unread and the
        // SDK isn't started.
        HasStarted = CheckContext()
            && SetConfigFromContext(ref appToken, KEY__ADJUST_APP_TOKEN, ConfigOptions.Required)
            && SetConfigFromContext(ref _revenueToken, KEY__ADJUST_REVENUE_EVENT_TOKEN, ConfigOptions.None)
            && SetConfigFromContext(ref attributionToken, KEY__ADJUST_ATTRIBUTION_EVENT_TOKEN, ConfigOptions.None)
            && SetConfigFromContext(ref _eventTokens, KEY__ADJUST_CUSTOM_EVENT_TOKEN_MAP, ConfigOptions.None);
        if (!HasStarted)
            return;

        _sdk.Start(new AdjustConfig(
            appToken!, IsProduction, IsProduction ? "Info" : "Verbose",
            id => Publish(id, "session"), () => Logger.Debug("Ad ID cannot be retrieved because session failed."),
            id => Publish(id, "event"), () => Logger.Debug("Ad ID cannot be retrieved because event failed.")));
    }

    /// <summary>
    /// The amount is in hundredths, so 499 becomes 4.99; dividing by 100.0 keeps the fraction that
    /// a whole-number division would drop. With no parameters, or none for the currency, it falls
    /// back to USD.
    /// </summary>
    public override AdjustEvent CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters) =>
        new(_revenueToken, amount / 100.0, parameters?.GetValueOrDefault("isoCurrencyCode") ?? "USD");

    public override void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) =>
        _sdk.TrackEvent(CreateServerRevenueEvent(amount, parameters));

    public override void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData)
    {
        // A missing map and an unmapped name both end in the log. A mapped event goes out under
        // its token alone, without eventData.
        if (_eventTokens?.GetValueOrDefault(eventName) is { } token)
            _sdk.TrackEvent(new AdjustEvent(token));
        else
            Logger.Debug($"Event '{eventName}' is not defined for this adapter.");
    }

    private void Publish(string? adId, string source)
    {
        // Both callbacks can bring an id, so the same one may be published more than once; the
        // listener's stored flag takes care of repeats.
        if (string.IsNullOrEmpty(adId))
            return;

        Logger.Debug($"We got adjust adid via {source}. Publishing event through proxy.");
        GetService()?.PublishEvent(new AdjustAttributionEvent(adId));
    }
}
