/*
 * Runs the game for market tests with a store, a game server, a payment gateway and videos
 * connected around it. The constructor and Restart both go through Begin, which connects the
 * world, starts the stage, waits for the market, goes to the asked place and lets the requests die
 * down in Rest. Tests then call Buy and compare Gems with Records, which are read through a new
 * PurchaseLogger at each call.
 */
using System.Threading;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Market;
using Quillmere.Market.Stores;
using Quillmere.StandIns;

namespace Quillmere.Tests.Market;

/// <summary>A player with a store, a server and an ad network around the game.</summary>
internal sealed class Shopper : IDisposable
{
    /// <param name="place">None leaves the game where it begins.</param>
    /// <param name="prepare">Before the game begins.</param>
    /// <param name="stage">One that has not begun.</param>
    public Shopper(Place? place = Place.Camp, Action<Shopper>? prepare = null, ScreenStage? stage = null)
    {
        Stage = stage ?? new ScreenStage(place: null);
        World = new OutsideWorld(folder: null, Store, Server, new PaymentGateway(), new Videos());
        // Runs before the world is connected and the stage begins, so a test can still change the
        // store's answer or the server's state for the first frames.
        prepare?.Invoke(this);
        Begin(place);
    }

    public ScreenStage Stage { get; }

    public OutsideWorld World { get; }

    public Store Store { get; } = new() { Answer = Store.Outcome.Buy };

    public GameServer Server { get; } = new();

    public static int Gems => Currencies.GetCurrencyAmount(CurrencyID.Premium);

    /// <summary>As the disk has them.</summary>
    public static List<PurchaseState> Records => new PurchaseLogger().GetAll().ConvertAll(static purchase => purchase.PurchaseState);

    public static PremiumCurrencyPackDefinition Pack(string id) => PremiumCurrencyPackDefinition.Find(id)!;

    public void Buy(string id)
    {
        Billing.TryMakePurchase(Pack(id), "test");
        Rest();
    }

    public void Restart(Place? place = Place.Camp)
    {
        Stage.Restart();
        Begin(place);
    }

    /// <summary>Requests take real time.</summary>
    public void Rest()
    {
        // Ends after 45 frames in a row without an unanswered request. One that turns up at frame
        // 44 sets the count back to 0, so follow-up requests are waited for too.
        for (var quiet = 0; quiet < 45; quiet = Stage.Http.Unanswered > 0 ? 0 : quiet + 1)
        {
            SpinWait.SpinUntil(() => Stage.Http.OnTheirWay == 0, millisecondsTimeout: 20);
            Stage.Step();
        }
    }

    public void Dispose()
    {
        World.Dispose();
        Stage.Dispose();
    }

    private void Begin(Place? place)
    {
        World.Connect(Stage);
        Stage.Begin();
        Game.TutorialOn = false;
        SpinWait.SpinUntil(() =>
        {
            Stage.Step();
            return ShopsManager.instance!.MarketManager.IsAvailable;
        }, millisecondsTimeout: 20_000);
        if (place is not null)
            Stage.Go(place.Value);
        Rest();
    }
}
