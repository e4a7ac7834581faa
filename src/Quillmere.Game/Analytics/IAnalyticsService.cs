using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Analytics;

/// <summary>Hands events to every analytics back-end. Until it is ready, what it is given is dropped.</summary>
public interface IAnalyticsService
{
    event Action<AnalyticsImplementationEvent>? ImplementationEvent;

    HWEnvironment Environment { get; }

    bool IsReady { get; }

    IPersistencyService GetDB();

    /// <summary>The revenue event of the back-end of that id, unsent; none when there is no such back-end.</summary>
    object? CreateServerRevenueEvent(string implementationId, int amount, IReadOnlyDictionary<string, string>? parameters);

    /// <param name="amount">In hundredths of the currency's unit.</param>
    /// <param name="parameters">Such as "isoCurrencyCode".</param>
    void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters);

    void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData);

    void PublishEvent(AnalyticsImplementationEvent implementationEvent);

    /// <summary>Adds a field to every event from now on; its text is asked for each time.</summary>
    void AddConfigFromContext(string key, Func<string> provider);

    void RemoveConfigFromContext(string key);

    void DestroyAnalyticsData();
}
