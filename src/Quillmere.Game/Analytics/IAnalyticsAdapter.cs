using Quillmere.Services;

namespace Quillmere.Analytics;

/// <summary>One back-end of our own events; its operations are those of <see cref="IAnalyticsService"/>.</summary>
public interface IAnalyticsAdapter : IService
{
    /// <summary>None lets go of the one that it had.</summary>
    void SetService(IAnalyticsService? service);

    IAnalyticsService? GetService();

    object? CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters);

    void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters);

    void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData);

    void AddConfigFromContext(string key, Func<string> provider);

    void RemoveConfigFromContext(string key);

    bool IsReady();

    string GetImplementationId();

    void DestroyAnalyticsData();
}
