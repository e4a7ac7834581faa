/*
 * Holds whole-number balances in one static dictionary. SetCurrency creates an entry, while
 * reading or adjusting a missing one throws, so SetNewGameData or OnLoad has to come before play
 * and before OnSave. Reset empties the dictionary, and then one of them is needed again.
 */
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Currencies outside of the ledger, each with a maximum or without. The live event counts its own.</summary>
public static class HWCurrencyManager
{
    public enum HWCurrencyId { EventCurrency }

    public static Dictionary<HWCurrencyId, HWCurrency> currencies { get; } = [];

    public static void SetCurrency(HWCurrencyId currencyId, int value)
    {
        // A new entry gets -1, which means no maximum. One that exists keeps its object and its
        // maximum, and only the value changes.
        if (!currencies.TryAdd(currencyId, new HWCurrency(value, maxValue: -1)))
            currencies[currencyId].Value = value;
    }

    public static int GetCurrencyValue(HWCurrencyId currencyId) => Find(currencyId).Value;

    /// <summary>Knows no bounds.</summary>
    public static void AdjustCurrency(HWCurrencyId currencyId, int valueDelta) => Find(currencyId).Value += valueDelta;

    /// <summary>Only when the result lies between 0 and the maximum.</summary>
    public static bool TryAdjustCurrency(HWCurrencyId currencyId, int valueDelta)
    {
        var currency = Find(currencyId);
        var result = currency.Value + valueDelta;
        // With 3 held, a delta of -3 gives 0 and passes, while -4 gives -1 and is refused with the
        // balance untouched.
        if (result < 0 || (currency.MaxValue > 0 && result > currency.MaxValue))
            return false;

        currency.Value = result;
        return true;
    }

    public static void SetNewGameData() => SetCurrency(HWCurrencyId.EventCurrency, 0);

    public static void OnSave(SaveData_PlayerData data) => data.eventCurrencyValue = GetCurrencyValue(HWCurrencyId.EventCurrency);

    public static void OnLoad(SaveData_PlayerData data) => SetCurrency(HWCurrencyId.EventCurrency, data.eventCurrencyValue);

    internal static void Reset() => currencies.Clear();

    /// <summary>
    /// A missing id comes back as null, as HWCurrency is a class, and that is turned into the
    /// exception.
    /// </summary>
    private static HWCurrency Find(HWCurrencyId currencyId) =>
        currencies.GetValueOrDefault(currencyId) ?? throw new InvalidOperationException($"Currency {currencyId} not set");
}

public sealed class HWCurrency(int value, int maxValue)
{
    public int Value = value;

    /// <summary>Below 1 there is none.</summary>
    public int MaxValue = maxValue;
}
