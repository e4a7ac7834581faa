using Quillmere.Services.Logging;

namespace Quillmere.Analytics;

/// <summary>Only writes log lines.</summary>
public sealed class MockAnalyticsAdapter() : AnalyticsAdapter("Mock")
{
    public override void Start()
    {
        HasStarted = true;
        Log("Mock Analytics starting.");
    }

    public override void Destroy() => Log("Mock Analytics destroying.");

    public override object? CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters)
    {
        Log($"Creating Server Revenue Event: {amount}");
        return null;
    }

    public override void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) => Log($"Tracking Revenue: {amount}");

    public override void TrackEvent(string eventName, IReadOnlyDictionary<string, string>? eventData) =>
        Log("Tracking Event: " + eventName);

    public override void AddConfigFromContext(string key, Func<string> provider) => Log("Adding config from context: " + key);

    public override void RemoveConfigFromContext(string key) => Log("Removing config from context: " + key);

    public override void DestroyAnalyticsData() => Log("Destroy Analytics Data called...");

    private void Log(string line) => Logger.Log(LogLevel.Custom, line, HWLogger.DEFAULT_MOCK_LOG_COLOR);
}
