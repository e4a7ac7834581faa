/*
 * Holds what back-end adapters share: the owning service, the id and the started flag.
 * AnalyticsService calls SetService first, then Awake and Start, and reads the flag through
 * IsReady.
 */
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Analytics;

/// <summary>An adapter that ignores what it doesn't override.</summary>
public abstract class AnalyticsAdapter(string implementationId) : AbstractAnalyticsAdapter, IAnalyticsAdapter
{
    private IAnalyticsService? _service;

    /// <summary>
    /// Nothing in this class sets it. AnalyticsService asks IsReady directly after Start, so a
    /// subclass must have set it by the time Start returns.
    /// </summary>
    protected bool HasStarted { get; set; }

    /// <summary>
    /// Without a service the environment is null, which is neither of the two, so an unattached
    /// adapter counts as production.
    /// </summary>
    protected bool IsProduction => _service?.Environment is not (HWEnvironment.DEVELOPMENT or HWEnvironment.TEST);

    public virtual void Awake() { }

    public abstract void Start();

    public virtual void Destroy() { }

    public virtual void SetService(IAnalyticsService? service) => _service = service;

    public IAnalyticsService? GetService() => _service;

    public bool IsReady() => HasStarted;

    public string GetImplementationId() => implementationId;

    public abstract object? CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters);

    public abstract void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters);

    public abstract void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData);

    public virtual void AddConfigFromContext(string key, Func<string> provider) { }

    public virtual void RemoveConfigFromContext(string key) { }

    public virtual void DestroyAnalyticsData() { }

    protected bool CheckContext()
    {
        var exists = Context.GetInstance().HasContext(AnalyticsServiceConsts.CONTEXT);
        if (!exists)
            Logger.Critical(AnalyticsServiceConsts.NoContext);
        return exists;
    }
}
