/*
 * Turns the events that reach the analytics service into plain strings, which a test can compare
 * in order. Install needs a running service, since it adds the recorder straight to that service's
 * adapter list. Revenue is ignored.
 */
using System.Linq;
using Quillmere.Analytics;
using Quillmere.Services;

namespace Quillmere.Tests.Analytics;

/// <summary>Listens to our analytics, and keeps each event as "name key=value key=value".</summary>
internal sealed class Recorder() : AnalyticsAdapter("Recorder")
{
    public List<string> Events { get; } = [];

    /// <summary>Once the services have started.</summary>
    public static Recorder Install()
    {
        var recorder = new Recorder();
        ((AnalyticsService)HWServices.GetAnalytics()).adapters.Add(recorder);
        return recorder;
    }

    public override void Start() => HasStarted = true;

    public override object? CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters) => null;

    public override void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) { }

    /// <summary>
    /// Without event data the name stands alone, and a null value is written as "none": "merge"
    /// with a null "by" gives "merge by=none".
    /// </summary>
    public override void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData) =>
        Events.Add(eventName + string.Concat(eventData?.Select(static field => $" {field.Key}={field.Value ?? "none"}") ?? []));
}
