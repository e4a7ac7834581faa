/*
 * Gathers what the server needs to choose an offer and passes it to the offer service as a request
 * for one experiment. Each public method names its experiment and adds the attributes peculiar to
 * it; they all end in Request, which adds those that every request carries. The values are read at
 * the time of the call, so a request that waits in a queue keeps the state of the moment it was
 * made.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Services;

namespace Quillmere.Backend.Offers;

/// <summary>Asks the server for an offer that fits the moment, and tells it what it decides by.</summary>
public static class HWCRMOfferHelper
{
    /// <summary>
    /// Goes before the attributes that the game defines itself; the app version has a client prefix
    /// instead.
    /// </summary>
    private const string Custom = "request.custom.";

    public static void RequestDragonPowerOffer() => Request(CRMOfferConstants.DragonPowerExperiment, overwrite: true, []);

    public static void RequestCampEntryOffer() => Request(CRMOfferConstants.CampEntryExperiment, overwrite: true, new()
    {
        [Custom + "did_purchase_pl1"] = ShopSaveManager.DidPurchasePremiumLand,
        [Custom + "did_purchase_pl2"] = ShopSaveManager.DidPurchasePremiumLand2,
        [Custom + "did_purchase_pl3"] = ShopSaveManager.DidPurchasePremiumLand3,
    });

    /// <summary>
    /// The one request that doesn't overwrite: finishing two levels in a row leaves a request
    /// waiting for each, where the others replace an older one.
    /// </summary>
    public static void RequestLevelCompletedOffer(string completedLevel) =>
        Request(CRMOfferConstants.LevelCompleteExperiment, overwrite: false, new() { [Custom + "completed_level"] = completedLevel });

    public static void RequestLoyaltyOffer(string currentLoginCount) =>
        Request(CRMOfferConstants.LoyaltyExperiment, overwrite: true, new() { [Custom + "day_count"] = currentLoginCount });

    public static void RequestWelcomeBackOffer(string currentDayCount) =>
        Request(CRMOfferConstants.WelcomeBackExperiment, overwrite: true, new() { [Custom + "absent_day_count"] = currentDayCount });

    private static void Request(string experiment, bool overwrite, Dictionary<string, object> attributes)
    {
        // Without a registered offer service the request is silently dropped, and nothing is kept
        // for later.
        if (!ServiceLocator.Instance.HasService<ICRMOfferManagementService>())
            return;

        attributes[Custom + "dragon_power"] = DrawnObject.TotalDragonPower;
        attributes[Custom + "is_payer_user"] = InnerMetrics.IsPayer;
        attributes[Custom + "dollars_spent"] = InnerMetrics.DollarsSpentVerified;
        // -1 means no spend is known, which keeps it apart from 0, a spend less than a day ago.
        attributes[Custom + "most_recent_spend"] = DaysSince(InnerMetrics.MostRecentSpend) ?? -1;
        attributes[Custom + "nimbrel-id"] = HWServices.GetUserService().GetUserID();
        attributes["request.client.appversion"] = HWApp.AppVersion;
        attributes[Custom + "gem_count"] = Currencies.GetCurrencyAmount(CurrencyID.Premium);
        attributes[Custom + "user_age"] = DaysSince(InnerMetrics.FirstSession) ?? 0;
        HWServices.GetCRMOfferService().RequestOffer(experiment, attributes, overwrite);
    }

    /// <summary>
    /// Whole days, rounded down: 36 hours give 1. Null passes through, so that the caller picks the
    /// value for a missing moment.
    /// </summary>
    private static int? DaysSince(TimeStamp? moment) =>
        moment is null ? null : TimeSpan.FromSeconds(TimeStamp.GetElapsedSecondsSince(moment)).Days;
}
