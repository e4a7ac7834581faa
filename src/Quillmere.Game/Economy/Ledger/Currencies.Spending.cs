using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Economy;

public static partial class Currencies
{
    /// <summary>Never for gems while nothing may be bought.</summary>
    public static bool CanAfford(CurrencyID currencyType, int cost) =>
        (currencyType != CurrencyID.Premium || Game.CanMakePurchase) && GetCurrencyAmount(currencyType) >= cost;

    /// <summary>Does not ask whether the player can afford it.</summary>
    public static void Charge(CurrencyID i_currency, int i_delta, EnumEconSpendType i_creditType, MatchObjectDefinition? i_source, long i_itemIID = 0)
    {
        Charge(i_currency, i_delta);
        TellOfCharge(i_currency, i_delta, i_creditType, i_source, i_itemIID);
    }

    /// <summary>Offers to buy gems.</summary>
    /// <param name="reopenShop">Returns to the shop afterwards.</param>
    /// <param name="showOffer">Begins with a special offer.</param>
    [Pending]
    public static void ShowNotEnoughPremiumCurrency(bool reopenShop, bool showOffer) { }

    [Pending]
    private static void TellOfCharge(CurrencyID currency, int amount, EnumEconSpendType reason, MatchObjectDefinition? source, long itemId) { }

    [Pending]
    private static void TellOfCredit(CurrencyID currency, int amount, EnumEconEarnType reason, DrawnObject? source) { }
}
