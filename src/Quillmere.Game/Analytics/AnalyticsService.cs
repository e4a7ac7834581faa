using Quillmere.Engine;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Analytics;

[Pending]
public sealed class AnalyticsService : AbstractService, IService, IAnalyticsService
{
    [ServiceDependency] internal IPersistencyService db = null!;

    public event Action<AnalyticsImplementationEvent>? ImplementationEvent
    {
        add { }
        remove { }
    }

    public HWEnvironment Environment => HWApp.Environment;

    public bool IsReady => false;

    public IPersistencyService GetDB() => db;

    public object? CreateServerRevenueEvent(string implementationId, int amount, IReadOnlyDictionary<string, string>? parameters) => null;

    public void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) { }

    public void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData) { }

    public void PublishEvent(AnalyticsImplementationEvent implementationEvent) { }

    public void AddConfigFromContext(string key, Func<string> provider) { }

    public void RemoveConfigFromContext(string key) { }

    public void DestroyAnalyticsData() { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
