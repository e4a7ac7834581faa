/*
 * Sends an "ad_request" event for each call of TrackAdEvent, once RegisterProvider has given it a
 * provider; until then calls do nothing.
 */
using System.Globalization;
using Quillmere.Analytics;

namespace Quillmere.Market.Advertising;

/// <summary>Tells the statistics of requests for ads.</summary>
public sealed class AdUtility
{
    private IAnalyticsService? _analyticsProvider;
    private Dictionary<string, string>? _analyticsParameters;

    public void RegisterProvider(IAnalyticsService provider) => _analyticsProvider = provider;

    /// <summary>
    /// The dictionary itself is kept, not a copy, so later changes to it show in later events. Null
    /// means no extras.
    /// </summary>
    public void SetExtraAnalyticParameters(Dictionary<string, string>? parameters) => _analyticsParameters = parameters;

    /// <exception cref="ArgumentException">An extra parameter has the name of one of these.</exception>
    public void TrackAdEvent(string type, string adUnitId, string? networkType, Dictionary<string, object>? networkData)
    {
        if (_analyticsProvider is null)
            return;

        var parameters =
            new Dictionary<string, string> { ["type"] = type, ["ad_unit_id"] = adUnitId, ["network_type"] = networkType ?? "" };
        // Left out if the key is missing or its value is null. The invariant culture writes a
        // number the same way whatever the player's language.
        if (networkData?.GetValueOrDefault("adUnitID") is { } id)
            parameters["mp_adUnitID"] = Convert.ToString(id, CultureInfo.InvariantCulture) ?? "";
        foreach (var (name, value) in _analyticsParameters ?? [])
            parameters.Add(name, value);
        _analyticsProvider.TrackEvent("ad_request", parameters);
    }
}
