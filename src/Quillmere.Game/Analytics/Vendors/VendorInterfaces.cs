using System.Threading.Tasks;

namespace Quillmere.Analytics.Vendors;

// What an operation does here is what happens without the vendor. Maps are used again after the call: copy what you keep.

public enum DependencyStatus { Available, UnavailableDisabled, UnavailableMissing, UnavailableUpdateRequired, UnavailableOther }

public interface IFirebaseSdk
{
    /// <summary>May end on any thread.</summary>
    Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);

    /// <summary>Switches the collection on. The listeners get the token for push messages and the sender of each.</summary>
    void Start(bool logsDetails, Action<string> onToken, Action<string> onMessage) { }

    /// <summary>A value is a text or an integer.</summary>
    void LogEvent(string name, IReadOnlyList<(string Name, object? Value)> parameters) { }
}

public sealed record FlurryOptions(bool ReportsCrashes, bool Logs, string LogLevel, bool HasMessaging);

public interface IFlurrySdk
{
    void Build(string apiKey, FlurryOptions options) { }

    void SetReportLocation(bool reports) { }

    void LogEvent(string name, IReadOnlyDictionary<string, string?>? parameters) { }

    void LogPayment(string? productName, string? productId, int quantity, double price, string currency) { }
}

public enum MetrixCurrency { IRR, USD, EUR }

public interface IMetrixSdk
{
    void NewEvent(string id, IReadOnlyDictionary<string, string?>? attributes) { }

    void NewRevenue(string id, double amount, MetrixCurrency currency, string? orderId) { }
}

/// <summary>Both successes bring the id under which the attribution service knows the device.</summary>
public sealed record AdjustConfig(
    string AppToken, bool IsProduction, string LogLevel,
    Action<string?> OnSessionSuccess, Action OnSessionFailure, Action<string?> OnEventSuccess, Action OnEventFailure);

public sealed record AdjustEvent(string? Token, double? Revenue = null, string? Currency = null);

public interface IAdjustSdk
{
    void Start(AdjustConfig config) { }

    void TrackEvent(AdjustEvent adjustEvent) { }
}

public enum AnalyticsResult { Ok, TooManyRequests }

public interface IEngineAnalytics
{
    AnalyticsResult CustomEvent(string name, IReadOnlyDictionary<string, object> values) => AnalyticsResult.Ok;
}

public delegate void NotificationReceived(string message, Dictionary<string, object>? additionalData, bool isActive);

public interface IOneSignalSdk
{
    void Init(string appId, string googleProjectNumber, NotificationReceived onNotification) { }
}
