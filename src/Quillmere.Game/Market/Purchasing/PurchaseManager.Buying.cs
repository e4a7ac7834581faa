using Quillmere.Analytics;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Gateway;
using Quillmere.Online;

namespace Quillmere.Market.Purchasing;

// Who may order, and what comes of an order.
public sealed partial class PurchaseManager
{
    // Who waits for a pass or an event's offer. The next order of the same kind replaces them.
    public Action? _onRoyalPassSuccess { get; private set; }

    public Action? _onRoyalPassFail { get; private set; }

    public Action? _onEventOfferSuccess { get; private set; }

    public Action? _onEventOfferFail { get; private set; }

    private static CVLBuildManager Build => ShopsManager.BuildSettings;

    private static string TriggerName => TriggeSource ? "OfferPanel" : "clicked";

    private static bool IsOutsideRegion =>
        !LocalizeDetect.IsPR && !(LocalizeDetect.IsMyTimeZone && IpManager.instance?.canAccessShop == true);

    /// <summary>The price and its place in the list of the build's store; -1 for both when the pack isn't there.</summary>
    public static float FindCurrency(string itemId, out int index)
    {
        var packs = Build.IapClasses[Build.GetShopIndex()].listPacks;
        index = packs.FindIndex(pack => pack.SaveId == itemId);
        return index < 0 ? -1 : packs[index].ZaribCost;
    }

    /// <exception cref="InvalidOperationException">The pack has no price.</exception>
    public void Buy(PremiumCurrencyPackDefinition premiumPack, string shopName, bool triggeSource)
    {
        if (!CanSell(premiumPack.SaveID))
            return;

        if (IsStoreBusy())
        {
            ServerOfferPurchase.Abandon(premiumPack.SaveID);
            return;
        }

        _state.IsFromPanel = triggeSource;
        if (!Device.Current.IsOnline)
        {
            Refuse(premiumPack.SaveID, "Dialogs/Halloween_Event_Pre_Event_Popup_Desc2");
            return;
        }

        var item = new ProductItem(GetSaveIDVirsual(premiumPack.SaveID), ProductType.InApp);
        FindCurrency(premiumPack.SaveID, out var place);
        if (place < 0)
            throw new InvalidOperationException($"\"{premiumPack.SaveID}\" is not in the price list.");

        (_state.PackageName, _state.Price, _state.Token) = (premiumPack.SaveID, (int)Build.IapClasses[0].listPacks[place].ZaribCost, "");
        TryReportClick();
        Reports.Info($"item.productId = {item.productId}, premiumPack.SaveID = {premiumPack.SaveID}, "
            + $"premiumPack.EngineID = {premiumPack.EngineID}, User ID = {LoginManager.UserId}, Device ID = {Device.Current.UniqueId}");
        if (IsOutsideRegion)
            Refuse(premiumPack.SaveID, "notAvailable");
        else
            ShopsManager.instance!.Buy(item, premiumPack.SaveID);
    }

    public void BuyOfferQuiz()
    {
        if (premiumPackOffer is { } pack)
            Buy(pack, OfferQuizManger.OfferName, triggeSource: true);
    }

    public void BuySeasonPass(string id, Action? onRoyalPassSuccess, Action? onRoyalPassFail)
    {
        if (IsStoreBusy())
            return;

        (_onRoyalPassSuccess, _onRoyalPassFail) = (onRoyalPassSuccess, onRoyalPassFail);
        BuyUnlessPaid(id);
    }

    public void BuyEventOffer(string id, Action? onEventOfferSuccess, Action? onEventOfferFail)
    {
        if (IsStoreBusy())
            return;

        (_onEventOfferSuccess, _onEventOfferFail) = (onEventOfferSuccess, onEventOfferFail);
        BuyUnlessPaid(id);
    }

    /// <summary>Hands out a pack, by the store's id or the catalogue's; false when that can't be done now.</summary>
    public bool SuccesBuy(string premiumPack)
    {
        if (premiumPack == "test")
        {
            Report("test", "testToken", amount: 1, PaymentState.Successfull_4, Build.GetTypeReal(), triggerSource: null);
            return true;
        }

        var pack = Resolve(premiumPack);
        if (!Billing.CanGrant(pack))
            return false;

        if (pack.IsOfferQuiz)
        {
            OfferQuizManger.instance?.Withdraw();
            EnableQuizPack = false;
        }

        Component_View_PremiumCurrencyMenu.HideMenu();
        LoginManager.IsBuyedPacket = true;
        Billing.postProcessPurchase(pack);
        ReportPayment(PaymentState.Successfull_4, Build.GetTypeReal(), TriggerName);
        if (pack.EngineID == PremiumCurrencyPackDefinition.DailyPassID)
            Preferences.Current.SetInt("Getdailypass1", 1);
        return true;
    }

    /// <summary>Tells whoever waits for that product that it won't come.</summary>
    public void Abandon(string productId)
    {
        if (productId == ShopsManager.SeasonPass)
            _onRoyalPassFail?.Invoke();
        else if (productId == ShopsManager.EventOffer)
            _onEventOfferFail?.Invoke();
        else
            ServerOfferPurchase.Abandon(productId);
    }

    /// <summary>An id that the catalogue doesn't know gives its first pack: somebody has paid for something.</summary>
    private static PremiumCurrencyPackDefinition Resolve(string productId)
    {
        var (id, packs) = (GetSaveIDReal(productId).Trim(), PremiumCurrencyPackDefinition.Definitions);
        if (id == premiumPackOffer?.SaveID.Trim())
            return premiumPackOffer;

        var eventOffer = id == "event_offer" ? PremiumCurrencyPackDefinition.Definitionevent_offer : null;
        return eventOffer ?? packs.FindLast(pack => pack.SaveID.Trim() == id) ?? packs[0];
    }

    private static void TryReportClick()
    {
        try
        {
            ReportPayment(PaymentState.ItemClick_2, Build.GetTypeReal(), TriggerName);
        }
#pragma warning disable CA1031 // no statistics are worth a sale
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error("error in PaymentEvent", exception);
        }
    }

    /// <summary>The second tap of an impatient player would open a second page to pay on.</summary>
    private static bool IsStoreBusy()
    {
        var isBusy = ShopsManager.instance?.MarketManager.IsOrdering == true;
        if (isBusy)
            MessageTavin.Toast("Store/Waiting");
        return isBusy;
    }

    private void BuyUnlessPaid(string id)
    {
        if (!CanSell(id))
            return;

        var market = ShopsManager.instance!.MarketManager;
        Errand.Start(market.Owes(id) ? market.RewardDeferredPurchases() : market.Purchase(id, shopName: id));
    }

    /// <summary>All that costs money passes here, so no screen has to know of the purchase lock.</summary>
    private bool CanSell(string productId)
    {
        if (!Billing.HasStore)
            Notices.Tell("Store/None_Title", "Store/None");
        else if (!OfferTexts.RefusesPurchases())
            return true;

        Abandon(productId);
        return false;
    }

    private void Refuse(string productId, string term)
    {
        MessageTavin.Toast(term);
        Abandon(productId);
    }
}
