using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Market;
using Quillmere.Market.Stores;

namespace Quillmere.StandIns;

/// <summary>A store that takes no money. It holds what was paid until the game has consumed it, also from one run to the next.</summary>
public sealed class Store : StandIn, IDisposable
{
    private Action? _undo;

    public enum Outcome
    {
        Cancel,
        Buy,
        Fail,

        /// <summary>The game hears of no success; the payment goes through afterwards.</summary>
        Pending,
    }

    /// <summary>The store that the build has: this one, or a kind that sells through <see cref="PaymentGateway"/>.</summary>
    public MarketType Type { get; set; } = MarketType.Editor;

    /// <summary>None asks the player.</summary>
    public Outcome? Answer { get; set; }

    public List<PurchaseResult> Held { get; private set; } = [];

    /// <summary>How often it has been paid since it was made.</summary>
    public int Payments { get; internal set; }

    /// <summary>How often the game has opened its page of ratings.</summary>
    public int RatingsAskedFor { get; internal set; }

    private string? File => World.Folder is { } folder ? Path.Combine(folder, "store.json") : null;

    /// <summary>Tests share the settings.</summary>
    public void Dispose() => _undo?.Invoke();

    internal void Save()
    {
        if (File is not null)
            System.IO.File.WriteAllText(File, Json.Write(Held));
    }

    protected internal override void Connect(Stage stage)
    {
        if (System.IO.File.Exists(File))
            Held = Json.Read<List<PurchaseResult>>(System.IO.File.ReadAllText(File)) ?? [];

        var (data, build) = (stage.Content.Asset<MarketData>(nameof(MarketData))!, ShopsManager.BuildSettings);
        var before = (data.Type, build.MarketType, build.DateStartOffer, build.DateEndOffer);
        _undo ??= () => (data.Type, build.MarketType, build.DateStartOffer, build.DateEndOffer) = before;
        (data.Type, build.MarketType, build.DateStartOffer, build.DateEndOffer) = (Type, Type, "3/18/2027", "3/25/2027");
        MarketControllerFactory.PlugIn(MarketType.Editor, (products, log) => new EditorController(this, products, log));
    }
}
