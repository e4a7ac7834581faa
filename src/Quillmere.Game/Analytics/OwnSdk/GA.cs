using Quillmere.Services.Logging;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Our own back-end. In this build it accepts events and records none of them.</summary>
public static class GA
{
    private static GAnalytics? _analytics;

    public static GAConfig? Config => _analytics?.Config;

    internal static LogWriter Logger => HWLogger.GetLogWriter(typeof(GA));

    public static void Init(GAConfig config)
    {
        if (!IsValidConfig(config))
            Logger.Info("Invalid configuration provided.");
        else if (_analytics is not null)
            Logger.Info("Already initialized, no action taken.");
        else
            _analytics = new GAnalytics(config);
    }

    public static bool IsValidConfig(GAConfig config)
    {
        var lack = string.IsNullOrEmpty(config.ApplicationId) ? "an application identifier."
            : string.IsNullOrEmpty(config.UserUniqueId) ? "a unique user identifier."
            : string.IsNullOrEmpty(config.ApplicationVersion) ? "an Application Version, events will not be logged without a version."
            : null;
        if (lack is not null)
            Logger.Info("Config does not provide " + lack);
        return lack is null;
    }

    public static void TrackEvent(string eventType, IReadOnlyDictionary<string, string>? parameters) => Engine();

    public static void TrackRevenue(int amount, IReadOnlyDictionary<string, string>? parameters) => Engine();

    public static Event? CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters) =>
        Engine()?.CreateServerRevenueEvent(amount, parameters);

    public static void TrackAttribution(string attributionId, string? idfa, string? userId)
    {
        if (Engine() is { } engine && string.IsNullOrEmpty(idfa) && string.IsNullOrEmpty(engine.Config.IDFA))
            Logger.Info("You need to provide IDFA either via parameter or in Config for Attribution.");
    }

    /// <summary>Whether events still wait to be sent.</summary>
    public static bool HasPendingEvents() => _analytics?.HasPendingEvents() == true;

    public static void DestroyAnalyticsData() => Logger.Debug("------------------------------- delete 003");

    internal static void Reset() => _analytics = null;

    private static GAnalytics? Engine()
    {
        if (_analytics is null)
            Logger.Info("SDK has not been initialized. Initialize it first with HarrowickAnalytics.Init().");
        return _analytics;
    }
}
