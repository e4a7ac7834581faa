/*
 * Records the game's analytics calls instead of sending them. Each SDK method except the
 * dependency check ends in Note, which turns the call into one line of JSON. Until Connect has
 * found a folder and started the writer, lines collect in memory; from then on they pass through a
 * channel to a background task that appends them to the file in order. Dispose closes the channel
 * and waits for that task.
 */
using System.IO;
using System.Linq;
using System.Threading.Channels;
using System.Threading.Tasks;
using Quillmere.Analytics.Vendors;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.StandIns;

/// <summary>
/// All outside analytics services at once: a line of JSON for each call, in "analytics.jsonl" or without a folder in memory.
/// </summary>
public sealed class Vendors : StandIn, IFirebaseSdk, IFlurrySdk, IMetrixSdk, IAdjustSdk, IEngineAnalytics, IOneSignalSdk, IDisposable
{
    /// <summary>
    /// Unbounded, so a game thread never waits for the disk: TryWrite fails only once the channel
    /// is completed.
    /// </summary>
    private readonly Channel<string> _unwritten = Channel.CreateUnbounded<string>();
    private Task? _writer;

    /// <summary>Such as {"vendor":"flurry","call":"Login","data":{...}}; empty when they go to the file.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>The engine's service answers that there are too many.</summary>
    public bool RefusesCustomEvents { get; set; }

    /// <summary>How the start of Firebase goes.</summary>
    public Task<DependencyStatus> Dependencies { get; set; } = Task.FromResult(DependencyStatus.Available);

    public void Dispose()
    {
        // WriteTo may have completed the channel already after a failed write, and Complete would
        // then throw. Lines still queued are written before the wait below ends.
        _unwritten.Writer.TryComplete();
        _writer?.GetAwaiter().GetResult();
    }

    Task<DependencyStatus> IFirebaseSdk.CheckAndFixDependencies() => Dependencies;

    void IFirebaseSdk.Start(bool logsDetails, Action<string> onToken, Action<string> onMessage) => Note("firebase", "Start", null);

    /// <summary>
    /// ToDictionary keys the values by parameter name, and throws if a name comes twice.
    /// </summary>
    void IFirebaseSdk.LogEvent(string name, IReadOnlyList<(string Name, object? Value)> parameters) =>
        Note("firebase", name, parameters.ToDictionary());

    void IFlurrySdk.Build(string apiKey, FlurryOptions options) => Note("flurry", "Build", options);

    void IFlurrySdk.SetReportLocation(bool reports) => Note("flurry", "SetReportLocation", reports);

    void IFlurrySdk.LogEvent(string name, IReadOnlyDictionary<string, string?>? parameters) => Note("flurry", name, parameters);

    void IFlurrySdk.LogPayment(string? productName, string? productId, int quantity, double price, string currency) =>
        Note("flurry", "LogPayment", new { productName, productId, quantity, price, currency });

    void IMetrixSdk.NewEvent(string id, IReadOnlyDictionary<string, string?>? attributes) => Note("metrix", id, attributes);

    /// <summary>
    /// The currency is noted by its name, as an enum's number would say little in the log.
    /// </summary>
    void IMetrixSdk.NewRevenue(string id, double amount, MetrixCurrency currency, string? orderId) =>
        Note("metrix", id, new { amount, currency = currency.ToString(), orderId });

    void IAdjustSdk.Start(AdjustConfig config) => Note("adjust", "Start", new { config.IsProduction, config.LogLevel });

    void IAdjustSdk.TrackEvent(AdjustEvent adjustEvent) =>
        Note("adjust", adjustEvent.Token, new { adjustEvent.Revenue, adjustEvent.Currency });

    AnalyticsResult IEngineAnalytics.CustomEvent(string name, IReadOnlyDictionary<string, object> values)
    {
        // Noted before the answer is chosen, so a refused event leaves a line too.
        Note("engine", name, values);
        return RefusesCustomEvents ? AnalyticsResult.TooManyRequests : AnalyticsResult.Ok;
    }

    void IOneSignalSdk.Init(string appId, string googleProjectNumber, NotificationReceived onNotification) =>
        Note("onesignal", "Init", null);

    protected internal override void Connect(Stage stage)
    {
        VendorSdks.Current = VendorSdks.All(this);
        // Connect comes with every start of a game; a second writer would compete for the same
        // channel and file.
        if (World.Folder is { } folder)
            _writer ??= Task.Run(() => WriteTo(Path.Combine(folder, "analytics.jsonl")));
    }

    private void Note(string vendor, string? call, object? data)
    {
        // Serialized at once on the caller's thread, so later changes to the data don't reach the
        // line.
        var line = Json.Write(new { vendor, call, data });
        if (_writer is null)
            Lines.Add(line);
        else
            _unwritten.Writer.TryWrite(line);
    }

    private async Task WriteTo(string path)
    {
        try
        {
            await foreach (var line in _unwritten.Reader.ReadAllAsync())
                await File.AppendAllTextAsync(path, line + "\n");
        }
        catch (IOException exception)
        {
            // From here TryWrite returns false and later lines are dropped, rather than piling up
            // with no reader. They don't go to Lines either, since _writer stays set.
            _unwritten.Writer.TryComplete();
            Reports.Warning($"The analytics are no longer written: {exception.Message}");
        }
    }
}
