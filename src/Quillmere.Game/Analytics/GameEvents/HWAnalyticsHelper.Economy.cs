/*
 * Reports earnings, spendings, store visits and offers as analytics events. The senders open an
 * event with Begin or Common, which give null when no analytics service is registered; the
 * null-conditional chain then skips all that follows, Send included. The WordFor overloads turn
 * currencies and types into the reported texts and lean on Word for plain lower-case names.
 * Nothing is remembered between calls, but the order of the With calls matters, because a later
 * value replaces an earlier one under the same key.
 */
using Quillmere.Backend.Offers;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Services;

namespace Quillmere.Analytics.GameEvents;

/// <summary>The steps of the offer to copy a thing in a glass case.</summary>
public static class HWAnalyticsProgressionDupe
{
    /// <summary>
    /// These texts fit the step of SendProgressionDupeEvent, which reports whatever step it is
    /// given without checking it.
    /// </summary>
    public const string Visible = "visible";
    public const string Click = "click";
    public const string PurchaseSuccess = "purchase_success";
    public const string Expired = "expired";
    public const string PurchaseFail = "purchase_fail";
}

// Events about what is earned, spent and offered.
public static partial class HWAnalyticsHelper
{
    private const string Earn = "econ_earn";
    private const string Spend = "econ_spend";
    /// <summary>
    /// Serves both as a value of "type" and as the key that holds the code itself, so changing it
    /// alters both.
    /// </summary>
    private const string RedeemedCode = "redeemed_code";

    /// <summary>The id of a gift stays here.</summary>
    public static void SendEconEarnEvent(
        CurrencyID currency, EnumEconEarnType type, string level, MatchObjectDefinition? def, long itemId, int amount,
        string? redeemedCode = null, string? giftId = null, EFCRMOffer? offer = null)
    {
        // Begin rather than Common, so that each branch can put its own fields ahead of the common
        // ones.
        var fields = Begin(Earn, ("currency", WordFor(currency)), ("type", WordFor(type)));
        if (type == EnumEconEarnType.CRM_CODE_REDEEM)
            fields?.With((RedeemedCode, redeemedCode), ("amount", amount)).WithCommon();
        else
            fields?.With(("level", level), ("amount", amount)).WithCommon().WithItem(def, itemId);
        // Has to come after WithItem: the id of an offer then replaces the item_id written for the
        // thing. Without an offer the key is left alone, so a redeemed code is sent with no
        // item_id at all.
        fields?.WithIfGiven("item_id", offer?.Id).Send();
    }

    public static void SendCRMCodeRedeemEconEarnEvent(CurrencyID currency, int amount, string? code) =>
        SendRedemption(Earn, currency, amount, RedeemedCode, code);

    public static void SendCRMCodeReturnEconSpendEvent(CurrencyID currency, int amount, string? code) =>
        SendRedemption(Spend, currency, amount, RedeemedCode, code);

    /// <summary>
    /// Reported with the same type as a code, "redeemed_code"; only the key redeemed_gift_id tells
    /// the two apart.
    /// </summary>
    public static void SendCRMGiftRedeemEconEarnEvent(CurrencyID currency, int amount, string? giftId) =>
        SendRedemption(Earn, currency, amount, "redeemed_gift_id", giftId);

    /// <summary>
    /// The object and family names are used only when def is null, for spending on something that
    /// has no definition. With a definition they are ignored.
    /// </summary>
    public static void SendEconSpendEvent(
        CurrencyID currency, EnumEconSpendType type, string level, MatchObjectDefinition? def, long itemId, int amount,
        string? objectName = null, string? familyId = null) =>
        Common(Spend, ("currency", WordFor(currency)), ("type", WordFor(type)), ("level", level), ("amount", amount))
            ?.WithItem(def, itemId, objectName, familyId).Send();

    public static void SendCRMOfferEconSpendEvent(string offerId, int amount) => SendSpendWithoutItem("crm_offer", amount, offerId, "");

    /// <summary>
    /// No id is passed, so item_id is present but has no text.
    /// </summary>
    public static void SendEggBankEconSpendEvent(int amount, CurrencyID currency) =>
        SendSpendWithoutItem("buy_royal_egg", amount, null, WordFor(currency));

    public static void SendLevelRewardEvent(
        string level, MatchObjectDefinition? def, long itemId, bool isTaken, CurrencyID currency, int price) =>
        Common("level_reward", ("level", level), ("taken", isTaken), ("currency", WordFor(currency)), ("price", price))?.WithItem(
            def, itemId).Send();

    public static void SendStoreFunnelEvent(string storeType, string type, MatchObjectDefinition? def, long itemId, string screen) =>
        Common("store_funnel", ("store_type", storeType), ("type", type), ("screen", screen))?.WithItem(def, itemId).Send();

    /// <summary>
    /// Begin is used so that the transaction id stands before the common fields. It is left out
    /// altogether when null, whereas SendCRMOfferEvent keeps the key without a text.
    /// </summary>
    public static void SendStoreFunnelIAPEvent(
        string storeType, string type, PremiumCurrencyPackDefinition? pack, string screen, string? transactionId = null) =>
        Begin("store_funnel", ("store_type", storeType), ("type", type), ("screen", screen))
            ?.WithIfGiven("transaction_id", transactionId).WithCommon().WithPack(pack).Send();

    /// <summary>
    /// The gems are added last, behind the item fields, under the key "amount".
    /// </summary>
    public static void SendProgressionDupeEvent(string step, MatchObjectDefinition? def, long itemId, double cooldown, long gems) =>
        Common("progression_dupe_funnel", ("step", step), ("cooldown", cooldown))?.WithItem(def, itemId).With(("amount", gems)).Send();

    /// <summary>
    /// The chest id is reported in lower case and must not be null, since it is converted before
    /// anything checks for a service.
    /// </summary>
    public static void SendTimedBundleEvent(string offerType, string step, string chestId, double cooldown) => Common(
        "offers", ("offer_type", offerType), ("step", step), ("chest_id", chestId.ToLowerInvariant()),
        ("chest_cooldown", cooldown))?.Send();

    public static void SendAlarmFunnelEvent(string type, string? alarmId, long alarmIndex) =>
        Common("alarm_funnel", ("type", type), ("alarm_id", alarmId), ("alarm_index", alarmIndex))?.Send();

    public static void SendRewardedFunnelEvent(string rewardedType, string step) =>
        Common("rewarded_funnel", ("rewarded_type", rewardedType), ("step", step))?.Send();

    /// <summary>
    /// The state tells whether the block on purchases is on: true is sent as "enabled", meaning
    /// that the player cannot buy.
    /// </summary>
    public static void SendNoPurchaseModeEvent(bool arePurchasesDisabled) =>
        Common("disable_purchase_state", ("state", arePurchasesDisabled ? "enabled" : "disabled"))?.Send();

    /// <summary>The step "store_open" is about what the list of offers shows, whatever offer is given.</summary>
    public static void SendCRMOfferEvent(string step, EFCRMOffer? offer, string? transactionId = null)
    {
        // The offers are asked for below even if no event can be sent, so their service has to
        // exist first.
        if (!ServiceLocator.Instance.HasService<ICRMOfferManagementService>())
            return;

        var service = HWServices.GetCRMOfferService();
        var offers = service.GetOffers();
        var type = offer?.OfferType;
        // With exactly one offer in the list, that one replaces the offer given. With two or more,
        // the offer becomes null and the type "multiple_offer", so id, name, price and show count
        // have no text. With an empty list the given offer stays.
        if (step == "store_open" && offers.Count > 0)
            (offer, type) = offers is [var only] ? (only, only.OfferType) : (null, "multiple_offer");
        Common(
            "crm_offer", ("offer_type", type), ("offer_id", offer?.Id), ("offer_name", offer?.Name),
            ("items_offered", offer?.OfferedItems?.Count), ("number_of_offers", offers.Count), ("step", step),
            ("currency", offer?.Currency),
            ("amount", offer?.Price), ("remaining_time", offer?.RemainingTime), ("transaction_id", transactionId),
            ("offer_show_count", offer is null ? null : service.GetShowCount(offer.Id)))?.Send();
    }

    /// <summary>
    /// Sends no item fields. The caller picks the event and the key for the id, while the type is
    /// the same for codes and gifts.
    /// </summary>
    private static void SendRedemption(string eventName, CurrencyID currency, int amount, string key, string? id) =>
        Common(eventName, ("currency", WordFor(currency)), ("type", RedeemedCode), (key, id), ("amount", amount))?.Send();

    /// <summary>
    /// Fills the item fields by hand with the blanks that WithItem uses for a thing of no kind, ""
    /// and -1, but keeps item_id free for the caller's id.
    /// </summary>
    private static void SendSpendWithoutItem(string type, int amount, string? id, string currency) => Common(
        Spend, ("type", type), ("amount", amount), ("item_id", id), ("item", ""), ("item_level", -1), ("item_fid", ""), ("item_iid", -1),
        ("item_co", -1), ("currency", currency), ("level", ""))?.Send();

    /// <summary>Most values are reported by their own names.</summary>
    private static string Word<T>(T value) where T : struct, Enum => Enum.GetName(value)?.ToLowerInvariant() ?? "";

    /// <summary>
    /// Currencies without a word of their own come out as an empty text instead of their enum name,
    /// so a new currency must be listed here to be told apart in the events.
    /// </summary>
    private static string WordFor(CurrencyID currency) => currency switch
    {
        CurrencyID.Emblems => "coin",
        CurrencyID.Premium => "gem",
        CurrencyID.Life => "hearts",
        CurrencyID.Stone or CurrencyID.Energy or CurrencyID.Rewarded => Word(currency),
        _ => "",
    };

    /// <summary>
    /// Types not listed go out under their lower-case names, so renaming an enum member changes
    /// what is reported.
    /// </summary>
    private static string WordFor(EnumEconEarnType type) => type switch
    {
        EnumEconEarnType.BUY_STONE => "stone",
        EnumEconEarnType.CRM_CODE_REDEEM => RedeemedCode,
        _ => Word(type),
    };

    /// <summary>
    /// The three types that yield an empty text have no word here. Spending at the egg bank and
    /// returned codes have senders of their own, which write the type directly.
    /// </summary>
    private static string WordFor(EnumEconSpendType type) => type switch
    {
        EnumEconSpendType.EVENT_FINAL_ITEM => "final_item",
        EnumEconSpendType.PLAY_SCORE_ATTACK => "score_attack",
        EnumEconSpendType.BOOSTER_PURCHASE => "booster",
        EnumEconSpendType.SPINNER_STANDARD => "standard_spinner",
        EnumEconSpendType.SPINNER_PREMIUM => "premium_spinner",
        EnumEconSpendType.BUY_BUNDLE or EnumEconSpendType.EGG_BANK or EnumEconSpendType.CODE_RETURN => "",
        _ => Word(type),
    };
}
