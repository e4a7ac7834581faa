/*
 * Begins purchases and reports to the statistics how they went. TryMakePurchase hands the pack to
 * PurchaseManager, and an exception there is recorded and passed to ReportFailure;
 * postProcessPurchase gives the goods of a pack that has been paid for. Both ways share the small
 * report methods and SecondsLeft at the end.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Market.Purchasing;
using Quillmere.Services;

namespace Quillmere.Market;

/// <summary>The door through which screens sell packs for real money.</summary>
public static partial class Billing
{
    private const string Camp = "camp";

    /// <summary>Without a store nothing is sold, and nobody is asked for a rating.</summary>
    public static bool HasStore => ShopsManager.instance is { MarketManager.Data.Type: not MarketType.None };

    private static string Screen => Game.InWorld ? "map" : "in_game";

    public static void Initialize() => PremiumCurrencyPackDefinition.LoadDefinitions();

    /// <summary>Never throws. The goods come later, if the player pays.</summary>
    public static void TryMakePurchase(PremiumCurrencyPackDefinition premiumPack, string shopName)
    {
        Reports.Info("strat Buy");
        try
        {
            // Comes before Buy, so the offer is already noted if the purchase moves on within that
            // call.
            ServerOfferPurchase.Remember(premiumPack);
            PurchaseManager.instance.Buy(premiumPack, shopName, triggeSource: false);
        }
#pragma warning disable CA1031 // a purchase that can't begin is no reason for its screen to break
        catch (Exception exception)
#pragma warning restore CA1031
        {
            ErrorSink.Record(exception);
            ReportFailure(premiumPack);
        }
    }

    private static void ReportFailure(PremiumCurrencyPackDefinition pack)
    {
        // A failed server offer is cleared from the CRM service and sends no funnel event.
        if (pack.IsCRMOffer || pack.IsCRMPremiumLandOffer)
        {
            HWServices.GetCRMOfferService().SetPendingPurchaseOffer(null);
            return;
        }

        // The first fit wins. Packs with a store name of their own count as sold in the camp; for
        // the rest, the screen depends on where the player is.
        var (store, screen) = pack switch
        {
            { IsPremiumLand: true } => ("premium_land", Camp),
            { IsPremiumLand2: true } => ("premium_land_2", Camp),
            { IsStarterPack: true } => ("starter_pack", Camp),
            { IsTimedBundle: true } => ("timedbundlechest", Camp),
            _ => ("iap", Screen),
        };
        HWAnalyticsHelper.SendStoreFunnelIAPEvent(store, "fail", pack, screen);
        // Without a timer no bundle event is sent, whereas a success without one sends 0 seconds.
        if ((pack.IsStarterPack || pack.IsTimedBundle) && SecondsLeft(pack.EngineID.ToLowerInvariant()) is { } seconds)
            ReportBundle(pack, "purchase_fail", seconds);
        // A guid that can't be read as a whole number, null included, is sent as 0.
        if (pack.IsAlarmBonus && HWAlarmClockManager.GetAlarmClockWithStoreId(pack.EngineID) is { } clock)
            HWAnalyticsHelper.SendAlarmFunnelEvent("fail", clock.id, long.TryParse(clock.attachedDrawnObjectGuid, out var guid) ? guid : 0);
    }

    private static void ReportSuccess(string store, PremiumCurrencyPackDefinition pack, string screen) =>
        HWAnalyticsHelper.SendStoreFunnelIAPEvent(store, "success", pack, screen);

    private static void ReportBundle(PremiumCurrencyPackDefinition pack, string step, double secondsLeft) =>
        HWAnalyticsHelper.SendTimedBundleEvent(pack.IsStarterPack ? "starter_pack" : "timed_bundle", step, pack.EngineID, secondsLeft);

    /// <summary>
    /// Null means that there is no such timer, which callers can tell from one with 0 seconds left.
    /// </summary>
    private static double? SecondsLeft(string timerId) => HWServices.GetTimerService().GetTimer(timerId)?.RemainingTime;
}
