using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Gems a day for a number of days, by the calendar of UTC. A player has one at most.</summary>
public sealed class DailyPass
{
    private const int GiftDays = 30;
    private const int MostDays = 60;

    private static DailyPass? _lapsed;

    public int GemsPerDay;
    public int TotalDaysStartedWith;
    public int DaysCollected;

    /// <summary>Below 0 after a long absence.</summary>
    public int DaysLeftToCollect;

    public DateTime CreationTime;
    public DateTime LastCollectedTime { get => field = StoredTime.Past(field, Clock.Current.UtcNow); set; }

    /// <summary>When gems were last collected, or missed days taken off.</summary>
    public DateTime LastUpdatedTime;

    public DailyPass(PremiumCurrencyPackDefinition def)
    {
        GemsPerDay = def.NumberOfGems;
        DaysLeftToCollect = TotalDaysStartedWith = def.SubscriptionDays;
        CreationTime = LastUpdatedTime = Clock.Current.UtcNow;
    }

    private DailyPass(SaveData_DailyPass data)
    {
        (GemsPerDay, TotalDaysStartedWith) = (data.GemsPerDay, data.TotalDaysStartedWith);
        (DaysCollected, DaysLeftToCollect) = (data.DaysCollected, data.DaysLeftToCollect);
        (CreationTime, LastUpdatedTime) = (data.CreationTime, data.LastUpdatedTime);
        LastCollectedTime = data.LastCollectedTime;
        UpdateMissedDays();
    }

    /// <summary>None while the player has no pass.</summary>
    public static DailyPass? Instance { get; private set; }

    public int DaysMissed => TotalDaysStartedWith - DaysCollected - DaysLeftToCollect;

    public bool CollectedToday => DaysCollected > 0 && Globals.IsToday(LastCollectedTime);

    public static bool HasGemsToCollectToday() => Instance?.IsDue() == true;

    /// <summary>The first day's gems come at once.</summary>
    public static void NewDailyPassPurchased(PremiumCurrencyPackDefinition def)
    {
        if (Instance is not null)
        {
            ErrorSink.Report("New Daily Pass purchased while there is an existing one still. This should not be possible.");
            return;
        }

        if (!def.IsSubscription)
            ErrorSink.Report("Trying to init a Daily Pass with a PremiumCurrencyDef that isn't a subscription.");
        Instance = new DailyPass(def);
        ShowDailyGemsCollectedDialogAndTryGiveGems();
    }

    public static void ShowDailyGemsCollectedDialogAndTryGiveGems()
    {
        if (Instance is null)
            return;

        Instance.TryGiveTodaysGems();
        (OfferHud.Map?.Modal_CollectDailyGems ?? OfferHud.Level?.Modal_CollectDailyGems)?.Show();
    }

    /// <summary>A present of thirty days, on top of a pass that runs.</summary>
    public static void CRM_CreditDailyGemPack()
    {
        if (PremiumCurrencyPackDefinition.Definitions.Find(static pack => pack.SubscriptionDays == GiftDays) is not { } gift)
        {
            ErrorSink.Report("Trying to credit a Daily Gems Pack, but could not find the definition.");
            return;
        }

        Instance?.Extend();
        (Instance ??= new DailyPass(gift)).TryGiveTodaysGems();
    }

    /// <summary>None for a pass that is used up, which is thus gone after the next start.</summary>
    public static SaveData_DailyPass? GetSaveDataObject() => Instance is { DaysLeftToCollect: > 0 } pass ? pass.ToRecord() : null;

    /// <summary>A pass that missed days have used up. It is kept, for the clock that says so may be wrong.</summary>
    public static SaveData_DailyPass? GetLapsed() =>
        (Instance ?? _lapsed) is { DaysLeftToCollect: <= 0, DaysMissed: > 0 } pass ? pass.ToRecord() : null;

    public static void InitFromSaveData(SaveData_DailyPass? data)
    {
        if (data is null)
            return;

        var pass = new DailyPass(data);
        var hasLapsed = data.DaysLeftToCollect <= 0 && pass.DaysLeftToCollect <= 0;
        Instance = hasLapsed ? null : pass;
        _lapsed = hasLapsed ? pass : null;
    }

    public static void Debug_ClearDailyPass() => Reset();

    public static void Debug_SetDaysLeft(int numDaysLeft) => Instance?.DaysLeftToCollect = numDaysLeft;

    public static void Debug_SetTodayAsNotCollected()
    {
        if (Instance is { CollectedToday: true } pass)
            pass.LastCollectedTime = pass.LastCollectedTime.AddDays(-1);
    }

    public void TryGiveTodaysGems()
    {
        if (!IsDue())
            return;

        AudioManager.Instance.Play(AudioManager.Instance.SFX_CollectDailyGems);
        DaysCollected++;
        DaysLeftToCollect--;
        LastCollectedTime = LastUpdatedTime = Clock.Current.UtcNow;
        Currencies.Credit(CurrencyID.Premium, GemsPerDay, EnumEconEarnType.DAILY, i_source: null);
    }

    /// <summary>
    /// Less than 48 hours miss nothing; each further 24 cost a day. A wrong clock costs none: no more are missed than have passed
    /// uncollected, and those that a clock ahead of this one has taken come back.
    /// </summary>
    public void UpdateMissedDays()
    {
        var now = Clock.Current.UtcNow;
        var passed = (now.Date - CreationTime.Date).Days + (CollectedToday ? 1 : 0);
        var toMiss = Math.Max(passed - DaysCollected, 0) - DaysMissed;
        if (LastUpdatedTime > now)
            (DaysLeftToCollect, LastUpdatedTime) = (DaysLeftToCollect - Math.Min(toMiss, 0), now);
        else if (Globals.DaysAgo(LastUpdatedTime) is >= 2 and var days)
            (DaysLeftToCollect, LastUpdatedTime) = (DaysLeftToCollect - Math.Clamp(toMiss, 0, days - 1), now);
    }

    /// <summary>Leaves one day, of which nothing is collected.</summary>
    public void ResetToOneDay()
    {
        (DaysCollected, DaysLeftToCollect) = (0, 1);
        LastCollectedTime = LastUpdatedTime = Clock.Current.UtcNow;
    }

    internal static void Reset() => Instance = _lapsed = null;

    private bool IsDue()
    {
        if (CollectedToday)
            return false;

        UpdateMissedDays();
        return DaysLeftToCollect > 0;
    }

    private SaveData_DailyPass ToRecord() => new()
    {
        GemsPerDay = GemsPerDay,
        TotalDaysStartedWith = TotalDaysStartedWith,
        DaysCollected = DaysCollected,
        DaysLeftToCollect = DaysLeftToCollect,
        CreationTime = CreationTime,
        LastCollectedTime = LastCollectedTime,
        LastUpdatedTime = LastUpdatedTime,
    };

    private void Extend() => (TotalDaysStartedWith, DaysLeftToCollect, DaysCollected) = TotalDaysStartedWith + GiftDays >= MostDays
        ? (MostDays, MostDays, 0)
        : (TotalDaysStartedWith + GiftDays, DaysLeftToCollect + GiftDays, DaysCollected);
}
