/*
 * Joins the configuration, a key-value store and, where they are set, a session and an event
 * buffer behind one object. Revenue events are built here from the configuration and the current
 * session, but not sent. Replacing the session remembers the index of the one before, and
 * isANewSession compares the two.
 */
using System.Globalization;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Holds the configuration and the store. This build gives it neither a session nor a buffer.</summary>
public sealed class GAnalytics(GAConfig config)
{
    public const string StoreFile = "harrowick_analytics_store";
    public const string BufferFile = "harrowick_analytics_buffer";

    private long _lastIndex = -1;

    public GAConfig Config => config;

    public DictionaryFile Storage { get; } = new(StoreFile);

    public IBuffer? Buffer { get; set; }

    public Session? Session
    {
        get;
        set
        {
            // Must run before the field is overwritten, as it saves the outgoing session's index;
            // -1 stands for none.
            _lastIndex = field?.Index ?? -1;
            field = value;
        }
    }

    public bool hasSentInstallBefore => Storage.HasKey("installSent");

    /// <summary>
    /// False if no session came just before. Going from index 4 to 5 gives true, from 4 to a
    /// resumed 4 gives false.
    /// </summary>
    public bool isANewSession => _lastIndex != -1 && _lastIndex != Session?.Index;

    public bool HasPendingEvents() => Buffer?.HasPendingEvents() == true;

    public Event CreateServerRevenueEvent(int amount, IReadOnlyDictionary<string, string>? parameters)
    {
        if (config.Mode == GAMode.DEBUG)
            GA.Logger.Info("Creating Server Revenue Event.");
        return Event.Create(EventKind.SERVER_REVENUE, config, Session, amount.ToString(CultureInfo.InvariantCulture), parameters);
    }

    public void OnAttributionResult(bool wasSent)
    {
        if (config.Mode == GAMode.DEBUG)
            GA.Logger.Info($"Attribution sending results in {(wasSent ? "success" : "fail")}.");
    }
}
