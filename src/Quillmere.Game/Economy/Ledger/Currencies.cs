using System.Globalization;
using Quillmere.Analytics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Economy;

/// <summary>The ledger of everything that the player owns as a number, and of how much they can hold.</summary>
public static partial class Currencies
{
    /// <summary>More energy than this can't be held, whatever the cap.</summary>
    public const int k_MAX_OVERFILLED_ENERGY = 15;

    private static Ledger _ledger = new();

    /// <summary>Tells of each credit and charge when it is done. An amount that is set, as by a save or a cheat, is no booking.</summary>
    public static event Action<Booking>? Booked;

    /// <summary>Without what a season adds to them.</summary>
    public static UberDictionary<CurrencyID, int> CurrencyCaps => _ledger.Caps;

    public static UberDictionary<CurrencyID, int> CurrencyAmounts { get => _ledger.Amounts; set => _ledger.Amounts = value; }

    public static UberDictionary<CurrencyID, int> CurrencyNewGameAmounts => _ledger.NewGameAmounts;

    /// <summary>The templates that stand beside a price.</summary>
    public static UberDictionary<CurrencyID, string> CurrencyIconPrefabs => _ledger.Icons;

    // Setting these may pass the cap: it is how a save comes back.
    public static int Emblems { get => GetCurrencyAmount(CurrencyID.Emblems); set => Restore(CurrencyID.Emblems, value); }

    public static int Stone { get => GetCurrencyAmount(CurrencyID.Stone); set => Restore(CurrencyID.Stone, value); }

    public static int Premium { get => GetCurrencyAmount(CurrencyID.Premium); set => Restore(CurrencyID.Premium, value); }

    public static int Energy { get => GetCurrencyAmount(CurrencyID.Energy); set => Restore(CurrencyID.Energy, value); }

    public static int Life { get => GetCurrencyAmount(CurrencyID.Life); set => Restore(CurrencyID.Life, value); }

    public static int Booster_Shovel
    {
        get => GetCurrencyAmount(CurrencyID.Booster_Shovel);
        set => Restore(CurrencyID.Booster_Shovel, value);
    }

    public static int Booster_Bomb { get => GetCurrencyAmount(CurrencyID.Booster_Bomb); set => Restore(CurrencyID.Booster_Bomb, value); }

    public static int Booster_Swapper
    {
        get => GetCurrencyAmount(CurrencyID.Booster_Swapper);
        set => Restore(CurrencyID.Booster_Swapper, value);
    }

    public static int LifeDepleted => CurrencyCaps[CurrencyID.Life] - Life;

    /// <summary>The player can hold what the tuning values allow, and holds nothing yet.</summary>
    public static void Init()
    {
        for (var currency = CurrencyID.Emblems; currency <= CurrencyID.Booster_Swapper; currency++)
        {
            CurrencyCaps.Add(currency, currency == CurrencyID.Energy ? ChaliceTestManager.GetChaliceCap() : BaseCap(currency));
            CurrencyNewGameAmounts.Add(currency, NewGameAmountOf(currency));
            CurrencyAmounts.Add(currency, 0);
        }

        CurrencyIconPrefabs.Add(CurrencyID.Emblems, PrefabDB.kPrefabName_Currency_Emblems);
        CurrencyIconPrefabs.Add(CurrencyID.Stone, PrefabDB.kPrefabName_Currency_Stone);
        CurrencyIconPrefabs.Add(CurrencyID.Premium, PrefabDB.kPrefabName_Currency_Premium);
        CurrencyIconPrefabs.Add(CurrencyID.Energy, PrefabDB.kPrefabName_Currency_Energy);
        CurrencyIconPrefabs.Add(CurrencyID.Life, PrefabDB.kPrefabName_Currency_Life);
    }

    /// <summary>Gives a new player what everybody begins with.</summary>
    public static void SetNewGameData()
    {
        if (DEBUG.PrintSaveLoadMessages)
            Reports.Info("Setting New Game Data for all currencies.");
        for (var currency = CurrencyID.Emblems; currency <= CurrencyID.Booster_Swapper; currency++)
            UpdateCurrencyAmount(currency, CurrencyNewGameAmounts[currency], isNewGame: true);
        s_nextEnergyTime = new TimeStamp(k_energyEveryNSeconds);
        s_nextLifeTime = new TimeStamp(k_lifeEveryNSeconds);
    }

    public static void SetNewGameData_IndividualCurrency(CurrencyID currencyType)
    {
        if (DEBUG.PrintSaveLoadMessages)
            Reports.Info($"Setting New Game Data for: {currencyType} --> {CurrencyNewGameAmounts[currencyType]}");
        Credit(currencyType, CurrencyNewGameAmounts[currencyType]);
    }

    public static int GetCurrencyAmount(CurrencyID currencyType) => Bounded(currencyType, CurrencyAmounts[currencyType]);

    public static bool IsFull(CurrencyID currencyType) => CurrencyAmounts[currencyType] >= EffectiveCap(currencyType);

    /// <summary>With what a season adds to the cap; <see cref="Fill(CurrencyID)"/> goes without it.</summary>
    public static int GetRoomFor(CurrencyID currency) => Math.Max(0, EffectiveCap(currency) - CurrencyAmounts[currency]);

    /// <summary>The rule behind every credit and charge. Returns the part of a credit that did not fit under the cap.</summary>
    /// <param name="currency">Gems always fit: their cap grows with them.</param>
    /// <param name="delta">Negative takes away.</param>
    /// <param name="isNewGame">A new player may begin with more energy than fits.</param>
    public static int UpdateCurrencyAmount(CurrencyID currency, int delta, bool isNewGame) => Book(new Booking(currency, delta), isNewGame);

    /// <summary>
    /// Raises an amount to at least <paramref name="delta"/>. To add something, use <see cref="Credit(CurrencyID, int)"/>.
    /// </summary>
    public static void UpdateCurrencyAmount(CurrencyID currency, int delta)
    {
        if (CurrencyAmounts[currency] < delta)
        {
            if (currency != CurrencyID.Premium && IsFull(currency))
                return;

            Store(currency, delta);
        }

        TryRefreshHud();
    }

    public static void SetCurrencyAmount(CurrencyID currencyType, int newAmount, bool allowOverflowOfCap)
    {
        if (!CurrencyAmounts.ContainsKey(currencyType))
        {
            ErrorSink.Report($"Unhandled Currency type in Currencies::GetCurrencyAmount() >> {currencyType}");
            return;
        }

        var cap = CurrencyCaps[currencyType];
        if (newAmount < 0)
        {
            ErrorSink.Report($"Can't have a negative amount of currency: {currencyType} value requested: {newAmount}");
            newAmount = 0;
        }
        else if (newAmount > cap && currencyType == CurrencyID.Premium)
        {
            CurrencyCaps[currencyType] = newAmount;
        }
        else if (newAmount > cap && !allowOverflowOfCap)
        {
            ErrorSink.Report($"Requesting a currency amount of : {currencyType} that exceeds the current cap: {cap}");
            newAmount = cap;
        }

        Store(currencyType, newAmount);
        RefreshHud();
    }

    /// <summary>Sets an amount whatever the cap. Energy is added instead.</summary>
    /// <param name="currencyType">What is set.</param>
    /// <param name="newAmount">Counts as earned, on top of the change.</param>
    /// <param name="allowOverflowOfCap">Makes no difference.</param>
    public static void SetCurrencyAmountForce(CurrencyID currencyType, int newAmount, bool allowOverflowOfCap)
    {
        _ = allowOverflowOfCap;
        Store(currencyType, currencyType == CurrencyID.Energy ? Energy + newAmount : newAmount);
        AnalyticeInitializing.SetAttribAnalytics(currencyType, newAmount, earned: true);
        RefreshHud();
    }

    /// <param name="currency">What can be stored.</param>
    /// <param name="delta">By how much the cap changes. It never sinks below what every player has.</param>
    /// <param name="decreaseCurrencyIfCapSinksBelowIt">What no longer fits is lost; gems never are.</param>
    public static void UpdateCurrencyCap(CurrencyID currency, int delta, bool decreaseCurrencyIfCapSinksBelowIt)
    {
        var cap = CurrencyCaps[currency] + delta;
        if (cap < BaseCap(currency))
        {
            ErrorSink.Report($"Trying to reduce currency cap below the base starting value: {currency}. Request cap: {cap}");
            cap = BaseCap(currency);
        }

        if (decreaseCurrencyIfCapSinksBelowIt && delta < 0 && currency != CurrencyID.Premium && cap < GetCurrencyAmount(currency))
            SetCurrencyAmount(currency, cap, allowOverflowOfCap: false);
        if (DEBUG.PrintCurrencyCapUpdates)
            Reports.Info($"{currency} >> Old Cap: {CurrencyCaps[currency]} New Cap: {cap}");
        CurrencyCaps[currency] = cap;
    }

    public static void MakeSureCapIsAtLeast(CurrencyID currency, int cap) => CurrencyCaps[currency] = Math.Max(CurrencyCaps[currency], cap);

    public static void DEBUG_CheatCapTo(CurrencyID currency, int cap)
    {
        CurrencyCaps[currency] = cap;
        if (currency != CurrencyID.Premium && GetCurrencyAmount(currency) > cap)
            SetCurrencyAmount(currency, cap, allowOverflowOfCap: false);
    }

    internal static void Reset() => _ledger = new Ledger();

    private static int Book(Booking booking, bool isNewGame = false)
    {
        var overflow = Change(booking.Currency, booking.Amount, isNewGame);
        Booked?.Invoke(booking);
        return overflow;
    }

    private static int Change(CurrencyID currency, int delta, bool isNewGame)
    {
        var mayOverfill = currency == CurrencyID.Energy && isNewGame;
        if (delta > 0 && currency != CurrencyID.Premium && !mayOverfill && IsFull(currency))
            return delta;

        var cap = EffectiveCap(currency);
        var held = CurrencyAmounts[currency];
        var wanted = Math.Max(0, int.CreateSaturating((long)held + delta));
        var overflow = 0;
        if (delta > 0 && wanted > cap && !mayOverfill)
        {
            if (currency == CurrencyID.Premium)
                CurrencyCaps[currency] = wanted;
            else if (currency == CurrencyID.Energy && held > CurrencyCaps[currency])
                wanted = KeepOverfilledEnergy(held);
            else
                (overflow, wanted) = (wanted - cap, cap);
        }

        Store(currency, wanted);
        TryRefreshHud();
        return overflow;
    }

    private static int BaseCap(CurrencyID currency) => Globals.CurrencyBaseStorageAmounts[currency];

    private static int EffectiveCap(CurrencyID currency) =>
        SeasonBoost.Raise(CurrencyCaps[currency], SeasonManager.Instance.GetSeasonResourceBooster());

    private static int Bounded(CurrencyID currency, int amount) =>
        currency == CurrencyID.Energy ? Math.Clamp(amount, 0, k_MAX_OVERFILLED_ENERGY) : amount;

    private static int NewGameAmountOf(CurrencyID currency) => currency switch
    {
        CurrencyID.Emblems => 95,
        CurrencyID.Stone => 30,
        CurrencyID.Premium => Context.GetInstance().GetData(EFConsts.SETTINGS__CONTEXT_KEY, EFConsts.SETTINGS__KEY__INITIAL_GEM_AMOUNT)
            is { } gems ? Convert.ToInt32(gems, CultureInfo.InvariantCulture) : 200,
        CurrencyID.Energy => ChaliceTestManager.GetChaliceStartingCount(),
        CurrencyID.Booster_Shovel => k_Booster_Initial_Value_Shovel,
        CurrencyID.Booster_Bomb => k_Booster_Initial_Value_Bomb,
        CurrencyID.Booster_Swapper => k_Booster_Initial_Value_Swapper,
        _ => BaseCap(currency),
    };

    /// <summary>A credit on top of overfilled energy is dropped.</summary>
    private static int KeepOverfilledEnergy(int held)
    {
        const int Most = k_MAX_OVERFILLED_ENERGY;
        if (held > Most)
            ErrorSink.Report($"Loaded Chalices are greater than the allowed amount: {Most}. Resetting to {Most}");
        return held;
    }

    private static void Restore(CurrencyID currency, int amount) => SetCurrencyAmount(currency, amount, allowOverflowOfCap: true);

    private static void Store(CurrencyID currency, int amount)
    {
        amount = Bounded(currency, amount);
        var change = amount - CurrencyAmounts[currency];
        CurrencyAmounts[currency] = amount;
        AnalyticeInitializing.SetAttribAnalytics(currency, change, earned: change >= 0);
    }

    private sealed class Ledger
    {
        public readonly UberDictionary<CurrencyID, int> Caps = new(nameof(CurrencyCaps), nameof(Currencies));
        public readonly UberDictionary<CurrencyID, int> NewGameAmounts = new(nameof(CurrencyNewGameAmounts), nameof(Currencies));
        public readonly UberDictionary<CurrencyID, string> Icons = new(nameof(CurrencyIconPrefabs), nameof(Currencies));
        public UberDictionary<CurrencyID, int> Amounts = new(nameof(CurrencyAmounts), nameof(Currencies));
        public TimeStamp? NextEnergy;
        public TimeStamp? NextLife;
        public bool ReturnsToShop;
        public bool ReturnsToOffer;
    }
}
