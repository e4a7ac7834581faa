using System.Threading.Tasks;
using Quillmere.Analytics;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Features.EventOffer;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Purchasing;
using Quillmere.Market.Receipts;
using Quillmere.Market.Stores;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Market;

/// <summary>Owns the market for the whole run, and turns what it reports into goods.</summary>
public sealed class ShopsManager : Component
{
    public const string SeasonPass = "season";
    public const string EventOffer = "event_onetime_offer";

    private const float SecondsBetweenTries = 5;
    private const float SecondsBetweenQuestions = 60;

    public static ShopsManager? instance { get; private set; }

    public static CVLBuildManager BuildSettings => Stage.Current.Content.Asset<CVLBuildManager>("CVLBuildManager") ?? new();

    /// <summary>The player is on the map or in a level, where goods can be shown, and this game is not about to be replaced or deleted.</summary>
    public static bool HasPlayerArrived => Game.IsLoaded && !Game.IsChangingScenes && !LoginManager.IsBusyGetPacks && !SaveLoad.SAVE_DISABLED
        && Game.GameState is GameStateID.WorldMap or GameStateID.InLevel;

    public MarketManager MarketManager { get; private set; } = null!;

    public CompensationController compensationController { get; private set; } = null!;

    protected override void OnCreate()
    {
        instance = this;
        MarketManager = new MarketManager();
        MarketManager.RegisterPurchaseListeners(OnSuccess, OnFailed, onDeferredPurchase: OnSuccess);
        compensationController = new CompensationController();
    }

    protected override void OnStart()
    {
        compensationController.Initialize();
        if (Billing.HasStore)
            StartRoutine(OpenMarket());
    }

    public void FetchCompensations() => Errand.Start(compensationController.GetCompensations());

    public void Buy(ProductItem item, string itemReal) => Errand.Start(PreparePurchase(item.productId));

    public async Task PreparePurchase(string item)
    {
        Game.Instance?.ShowScreenTransition(ScriptLocalization.Get("Script/Load_EnteringLevel"));
        try
        {
            await MarketManager.Purchase(PurchaseManager.GetSaveIDVirsual(item), BuildSettings.GetTypeReal(), IsStillForSale);
            PurchaseManager.ReportPayment(PaymentState.MarketCall_3, BuildSettings.GetTypeReal());
        }
        finally
        {
            Game.Instance?.HideScreenTransition();
        }

        bool IsStillForSale() => Islet.Named(item) is { } islet ? !islet.IsOwned
            : item != PremiumCurrencyPackDefinition.Definitionevent_offer?.SaveID || !HWTimedEventOfferManager.IsBought;
    }

    public Task<bool> OnSuccess(string productId, string? payment) => Deliver(() => HandOut(productId), payment);

    public void OnFailed(string productId, string? errorMessage, ErrorCode errorCode)
    {
        Game.Instance?.HideScreenTransition();
        if (errorCode == ErrorCode.StillOpen)
            Notices.Tell("Store/Open_Title", "Store/Open");
        else
            MessageTavin.Toast(errorCode is ErrorCode.NoShop or ErrorCode.NoProduct ? "notAvailable" : "Store/NotBought");
        PurchaseManager.instance.Abandon(productId);
    }

    /// <summary>Hands goods out as soon as the player is somewhere, and ends with true only when they are on the disk.</summary>
    /// <param name="handOut">Answers false when it can't be done now.</param>
    /// <param name="reason">The payment that they are for, if any: it brings them once, whatever its own records say.</param>
    public async Task<bool> Deliver(Func<bool> handOut, string? reason = null)
    {
        while (!HasPlayerArrived)
            await this.RunAsTask(Wait.NextFrame);

        if (HandoutNotes.Has(reason))
            return true;
        if (!handOut())
            return false;

        HandoutNotes.Add(reason);

        while (!HWSaveLoad.SaveNow()) // the disk is full, say: until there is room, the store has to remember the payment
        {
            Game.Instance?.HideScreenTransition();
            await this.RunAsTask(Wait.Seconds(SecondsBetweenTries));
        }

        return true;
    }

    internal static void Reset() => instance = null;

    /// <summary>After a restart nobody waits for a pass or an event's offer; they are handed out all the same.</summary>
    private static bool HandOut(string productId)
    {
        var purchases = PurchaseManager.instance;
        switch (productId)
        {
            case EventOffer when purchases._onEventOfferSuccess is { } grant:
                grant();
                return true;
            case EventOffer:
                return UIEventOffer.Grant();
            case SeasonPass:
                (purchases._onRoyalPassSuccess ?? (static () => SeasonManager.Instance.ActivateSeasonPass(false)))();
                return true;
            default:
                Game.Instance?.HideScreenTransition();
                Reports.Info($"Ppppurrchase : {productId}");
                return purchases.SuccesBuy(productId);
        }
    }

    private IEnumerator<Wait> OpenMarket()
    {
        yield return Wait.Task(MarketManager.Initialize());
        yield return Wait.Until(static () => HasPlayerArrived);
        var hadOffer = HWTimedEventOfferManager.HasOffer;
        var settling = SettleOldPurchases();
        Errand.Start(settling);
        StartRoutine(AskAboutOpenPayments());
        if (hadOffer)
            yield break;

        // What was paid for a live event's offer can't be handed out until the server has sent the event.
        yield return Wait.Until(() => HWTimedEventOfferManager.HasOffer && settling.IsCompleted);
        Errand.Start(SettleOldPurchases());
    }

    private IEnumerator<Wait> AskAboutOpenPayments()
    {
        while (true)
        {
            yield return Wait.UnscaledSeconds(SecondsBetweenQuestions);
            if (MarketManager is { HasOpenPayments: true, IsOrdering: false })
                yield return Wait.Task(SettleOldPurchases());
        }
    }

    private async Task SettleOldPurchases()
    {
        await MarketManager.RewardDeferredPurchases();
        await MarketManager.ConsumeProducts();
    }
}
