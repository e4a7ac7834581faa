using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>The ledger of everything that the player owns as a number.</summary>
public static partial class Currencies
{
    /// <summary>More energy than this can't be held, whatever the cap.</summary>
    public const int k_MAX_OVERFILLED_ENERGY = 15;

    private static Ledger _ledger = new();

    /// <summary>Without what a season adds to them.</summary>
    public static UberDictionary<CurrencyID, int> CurrencyCaps => _ledger.Caps;

    public static UberDictionary<CurrencyID, int> CurrencyAmounts
    {
        get => _ledger.Amounts;
        set => _ledger.Amounts = value;
    }

    /// <summary>The player can hold what the tuning values allow, and holds nothing yet.</summary>
    public static void Init()
    {
        for (var currency = CurrencyID.Emblems; currency <= CurrencyID.Booster_Swapper; currency++)
        {
            CurrencyCaps.Add(currency, Globals.CurrencyBaseStorageAmounts[currency]);
            CurrencyAmounts.Add(currency, 0);
        }
    }

    public static int GetCurrencyAmount(CurrencyID currencyType) =>
        currencyType == CurrencyID.Energy ? Math.Clamp(CurrencyAmounts[currencyType], 0, k_MAX_OVERFILLED_ENERGY) : CurrencyAmounts[currencyType];

    public static bool IsFull(CurrencyID currencyType) => CurrencyAmounts[currencyType] >= EffectiveCap(currencyType);

    /// <summary>Returns the part that did not fit under the cap.</summary>
    public static int Credit(CurrencyID currency, int delta) => UpdateCurrencyAmount(currency, delta);

    /// <param name="i_currency">What is given.</param>
    /// <param name="i_delta">How much of it.</param>
    /// <param name="i_creditType">For the statistics.</param>
    /// <param name="i_source">The thing that it comes from.</param>
    /// <returns>The part that did not fit under the cap.</returns>
    public static int Credit(CurrencyID i_currency, int i_delta, EnumEconEarnType i_creditType, DrawnObject? i_source)
    {
        var overflow = Credit(i_currency, i_delta);
        TellOfCredit(i_currency, i_delta, i_creditType, i_source);
        return overflow;
    }

    /// <summary>Does not ask whether the player can afford it: what is missing is forgiven.</summary>
    public static void Charge(CurrencyID currency, int delta) => UpdateCurrencyAmount(currency, -delta);

    /// <summary>Returns the part of a credit that did not fit under the cap.</summary>
    /// <param name="currency">Gems always fit: their cap grows with them.</param>
    /// <param name="delta">Negative takes away.</param>
    /// <param name="isNewGame">A new player may begin with more energy than fits.</param>
    public static int UpdateCurrencyAmount(CurrencyID currency, int delta, bool isNewGame = false)
    {
        var mayOverfill = currency == CurrencyID.Energy && isNewGame;
        if (delta > 0 && currency != CurrencyID.Premium && !mayOverfill && IsFull(currency))
            return delta;

        var cap = EffectiveCap(currency);
        var held = CurrencyAmounts[currency];
        var wanted = Math.Max(0, held + delta);
        var overflow = 0;
        if (delta > 0 && wanted > cap && !mayOverfill)
        {
            if (currency == CurrencyID.Premium)
                CurrencyCaps[currency] = wanted;
            else if (currency == CurrencyID.Energy && held > CurrencyCaps[currency])
                wanted = held; // overfilled already: the credit is dropped
            else
                (overflow, wanted) = (wanted - cap, cap);
        }

        CurrencyAmounts[currency] = currency == CurrencyID.Energy ? Math.Min(wanted, k_MAX_OVERFILLED_ENERGY) : wanted;
        UpdateShopPips();
        UpdateShopBanners();
        return overflow;
    }

    /// <param name="currency">What can be stored.</param>
    /// <param name="delta">By how much the cap changes. It never sinks below what every player has.</param>
    /// <param name="decreaseCurrencyIfCapSinksBelowIt">What no longer fits is lost; gems never are.</param>
    public static void UpdateCurrencyCap(CurrencyID currency, int delta, bool decreaseCurrencyIfCapSinksBelowIt)
    {
        var cap = CurrencyCaps[currency] + delta;
        if (cap < Globals.CurrencyBaseStorageAmounts[currency])
        {
            GuiManager.ErrorMessage($"Trying to reduce currency cap below the base starting value: {currency}. Request cap: {cap}");
            cap = Globals.CurrencyBaseStorageAmounts[currency];
        }

        if (decreaseCurrencyIfCapSinksBelowIt && delta < 0 && currency != CurrencyID.Premium)
            CurrencyAmounts[currency] = Math.Min(CurrencyAmounts[currency], cap);
        CurrencyCaps[currency] = cap;
    }

    internal static void Reset() => _ledger = new Ledger();

    private static int EffectiveCap(CurrencyID currency) => (int)(CurrencyCaps[currency] * (1 + SeasonManager.Instance.GetSeasonResourceBooster()));

    private sealed class Ledger
    {
        public readonly UberDictionary<CurrencyID, int> Caps = new("CurrencyCaps", nameof(Currencies));
        public UberDictionary<CurrencyID, int> Amounts = new("CurrencyAmounts", nameof(Currencies));
    }
}
