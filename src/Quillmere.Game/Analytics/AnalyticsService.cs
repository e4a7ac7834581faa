/*
 * Runs several adapters as one service that is either ready as a whole or not at all. The
 * constructor attaches the adapters, Awake reads the environment and wakes them, and Start starts
 * them in list order. Tracking and publishing go through CheckReady, while the other calls reach
 * the adapters in any state.
 */
using Quillmere.Analytics.OwnSdk;
using Quillmere.Analytics.Vendors;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Analytics;

/// <summary>Our own analytics. It is ready once all its adapters have started; one that fails keeps it silent for the run.</summary>
public sealed class AnalyticsService : AbstractService, IService, IAnalyticsService
{
    [ServiceDependency] internal IPersistencyService db = null!;
    internal readonly List<IAnalyticsAdapter> adapters;

    public AnalyticsService(List<IAnalyticsAdapter>? implementations = null)
    {
        // A given list is used as it is, not copied; an empty one makes the service ready with
        // nobody to tell.
        adapters = implementations ?? [new HarrowickAnalyticsAdapter(), new AdjustAdapter()];
        adapters.ForEach(adapter => adapter.SetService(this));
    }

    public event Action<AnalyticsImplementationEvent>? ImplementationEvent;

    public HWEnvironment Environment { get; private set; }

    public bool IsReady { get; private set; }

    public void Awake()
    {
        var context = Context.GetInstance();
        if (!context.HasContext(AnalyticsServiceConsts.CONTEXT))
        {
            Logger.Critical(AnalyticsServiceConsts.NoContext);
            // The adapters are not woken then. Start doesn't look at this, so an adapter that
            // needs the context can ask CheckContext.
            return;
        }

        // The cast gives null for a value of another type, so even the text "TEST" would count as
        // PRODUCTION.
        Environment = context.GetData(AnalyticsServiceConsts.CONTEXT, AnalyticsServiceConsts.KEY__ENVIRONMENT) as HWEnvironment?
            ?? HWEnvironment.PRODUCTION;
        adapters.ForEach(static adapter => adapter.Awake());
    }

    public void Start()
    {
        foreach (var adapter in adapters)
        {
            adapter.Start();
            // Asked at once, so an adapter can't finish starting later. If the first of two isn't
            // ready, the second is never started.
            if (!adapter.IsReady())
            {
                Logger.Critical($"'{adapter.GetImplementationId()}' AnalyticsAdapter is not ready. Please check the Config.");
                return;
            }
        }

        IsReady = true;
    }

    public void Destroy() => adapters.ForEach(static adapter => adapter.Destroy());

    public IPersistencyService GetDB() => db;

    /// <summary>
    /// Null means either that no adapter has this id or that the adapter itself returned null.
    /// </summary>
    public object? CreateServerRevenueEvent(string implementationId, int amount, IReadOnlyDictionary<string, string>? parameters) =>
        adapters.Find(adapter => adapter.GetImplementationId() == implementationId)?.CreateServerRevenueEvent(amount, parameters);

    public void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters)
    {
        if (CheckReady())
            adapters.ForEach(adapter => adapter.TrackRevenue(amount, parameters));
    }

    public void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData)
    {
        if (CheckReady())
            adapters.ForEach(adapter => adapter.TrackEvent(eventName, eventData));
    }

    public void PublishEvent(AnalyticsImplementationEvent implementationEvent)
    {
        if (CheckReady())
            ImplementationEvent?.Invoke(implementationEvent);
    }

    public void AddConfigFromContext(string key, Func<string> provider) =>
        adapters.ForEach(adapter => adapter.AddConfigFromContext(key, provider));

    public void RemoveConfigFromContext(string key) => adapters.ForEach(adapter => adapter.RemoveConfigFromContext(key));

    public void DestroyAnalyticsData() => adapters.ForEach(adapter =>
    {
        Logger.Debug("------------------------------- delete 001");
        adapter.DestroyAnalyticsData();
    });

    /// <summary>
    /// Logs on each refused call; the caller then drops the event, and nothing is queued for later.
    /// </summary>
    private bool CheckReady()
    {
        if (!IsReady)
            Logger.Critical("You cannot use this service, because it is not ready. Please make sure that is properly booted.");
        return IsReady;
    }
}
