using Quillmere.Analytics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.Offers;
using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Economy;

// Credits and charges, and what the statistics hear of them.
public static partial class Currencies
{
    /// <summary>Never for gems while nothing may be bought.</summary>
    public static bool CanAfford(CurrencyID currencyType, int cost) =>
        (currencyType != CurrencyID.Premium || Game.CanMakePurchase) && GetCurrencyAmount(currencyType) >= cost;

    /// <summary>Returns the part that did not fit under the cap.</summary>
    public static int Credit(CurrencyID currency, int delta) => UpdateCurrencyAmount(currency, delta, isNewGame: false);

    /// <summary>The same with a reason for the statistics. Where it comes from makes no difference.</summary>
    public static int Credit(CurrencyID i_currency, int i_delta, EnumEconEarnType i_creditType, DrawnObject? i_source,
        PremiumCurrencyPackDefinition? i_premiumPackDef = null, Product? i_product = null, EFCRMOffer? offer = null)
    {
        _ = (i_premiumPackDef, i_product, offer);
        var overflow = Book(new Booking(i_currency, i_delta, i_creditType, i_source));
        if (i_creditType != EnumEconEarnType.CRM_CODE_REDEEM)
            AnalyticsManager.Instance.CurrencyEarnedEvent(AnalyticeInitializing.GetCurrencyParameters(), Flow(i_currency, i_delta, null));
        CountCredit(i_currency);
        return overflow;
    }

    /// <summary>Adds gems, or takes them for a negative number, without an event for the statistics.</summary>
    public static void Decreas(int delta) => Credit(CurrencyID.Premium, delta);

    /// <summary>Up to the cap, without what a season adds to it.</summary>
    public static void Fill(CurrencyID currency)
    {
        if (RoomFor(currency) is > 0 and var room)
            Credit(currency, room);
    }

    public static void Fill(CurrencyID currency, EnumEconEarnType i_creditType, DrawnObject? i_source)
    {
        if (RoomFor(currency) is > 0 and var room)
            Credit(currency, room, i_creditType, i_source);
    }

    /// <summary>Does not ask whether the player can afford it: what is missing is forgiven.</summary>
    public static void Charge(CurrencyID currency, int delta)
    {
        UpdateCurrencyAmount(currency, -delta, isNewGame: false);
        if (currency == CurrencyID.Premium)
            InnerMetrics.GemsSpent += delta;
    }

    /// <summary>The same with an event for the statistics, which names no more of the reason than the source.</summary>
    public static void Charge(CurrencyID i_currency, int i_delta, EnumEconSpendType i_creditType, MatchObjectDefinition? i_source,
        long i_itemIID = 0, string? i_objectName = null, string? i_objectFID = null)
    {
        _ = (i_creditType, i_itemIID, i_objectName, i_objectFID);
        Charge(i_currency, i_delta);
        var itemName = i_source?.Name is { Length: > 0 } name ? name : null;
        AnalyticsManager.Instance.CurrencySpendEvent(AnalyticeInitializing.GetCurrencyParameters(), Flow(i_currency, i_delta, itemName));
    }

    public static CurrencyType ChangeCurrencyToNewCurrencyType(CurrencyID i_currency) => i_currency switch
    {
        CurrencyID.Emblems => CurrencyType.Coin,
        CurrencyID.Premium => CurrencyType.Gem,
        CurrencyID.Stone => CurrencyType.Stone,
        _ => CurrencyType.Other,
    };

    private static int RoomFor(CurrencyID currency) => CurrencyCaps[currency] - GetCurrencyAmount(currency);

    private static CurrencyFlowParameters Flow(CurrencyID currency, int amount, string? itemName) =>
        new() { Currency = ChangeCurrencyToNewCurrencyType(currency), Amount = amount, GameType = GameType.Camp, itemName = itemName };

    private static void CountCredit(CurrencyID currency)
    {
        var stats = LevelUtils.levelStats;
        switch (currency)
        {
            case CurrencyID.Emblems: stats.coinsEarned++; break;
            case CurrencyID.Premium: stats.gemsEarned++; break;
            case CurrencyID.Stone: stats.stonesEarned++; break;
            case CurrencyID.Life: stats.lifeEarned++; break;
        }
    }
}
