/*
 * Keeps the player's place in a calendar of cycles, weeks and days, and decides by the local date
 * when a reward may be claimed. PlayerActivityData holds the place as numbers; CurrentCycle,
 * CurrentWeek and CurrentReward are the objects they point to. Methods that change the record end
 * in Save, which brings those objects back in line through FetchData and then stores the record.
 * For builds a manager only if each week has a reward, and the clamps in FetchData depend on that.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Languages;

namespace Quillmere.Features.DailyRewards;

/// <summary>One reward for each day of the local calendar.</summary>
public sealed class DailyRewardManager : IDailyRewardManager
{
    private const string Key = nameof(PlayerActivityData);
    private const int DaysInWeek = 7;

    private readonly DataService_PlayerPrefs<PlayerActivityData> _dataService = new();
    private readonly UIDailyReward _plinth;
    private readonly DailyRewardsData _data;

    private DailyRewardManager(UIDailyReward plinth, DailyRewardsData data)
    {
        (_plinth, _data) = (plinth, data);
        PlayerActivityData = _dataService.Load(Key);
        // Save runs below only if the claim time changes, so the current objects have to be found
        // here in any case.
        FetchData();
        if (StoredTime.Claim(Record.LastTimeRewardReceived, Now) is var claim && claim != Record.LastTimeRewardReceived)
            Save(claim);
    }

    public PlayerActivityData PlayerActivityData { get; }

    public Cycle CurrentCycle { get; private set; } = null!;

    public WeeklyReward CurrentWeek { get; private set; } = null!;

    public Reward CurrentReward { get; private set; } = null!;

    /// <summary>
    /// DateTime.MinValue stands for no claim yet.
    /// </summary>
    public bool HasEverClaimed => Record.LastTimeRewardReceived != DateTime.MinValue;

    private static DateTime Now => Clock.Current.LocalNow;

    private PlayerActivityData Record => PlayerActivityData;

    /// <summary>Less than none when the clock was set back.</summary>
    private int DaysSinceLastClaim => HasEverClaimed ? (Now.Date - Record.LastTimeRewardReceived.Date).Days : 2;

    /// <summary>None without a calendar that has a reward for every day.</summary>
    public static DailyRewardManager? For(UIDailyReward plinth) =>
        FeatureData.Load<DailyRewardsData>(nameof(DailyRewardsData)) is { CyclesCount: > 0 } data
        && data.Cycles.TrueForAll(static cycle => cycle.WeeksCount > 0 && cycle.Weeks.TrueForAll(static week => week.DaysCount > 0))
            ? new DailyRewardManager(plinth, data)
            : null;

    public bool IsDailyRewardUnlocked() => DrawnObject.TotalDragonPower >= _data.DragonPowerNeedToUnlock;

    /// <summary>
    /// Dates are compared, not hours: after a claim at 23:50 the next reward is ready ten minutes
    /// later.
    /// </summary>
    public bool IsRewardReady() => DaysSinceLastClaim > 0;

    /// <summary>
    /// 0 is a claim today, 1 a claim yesterday. Without a claim the gap counts as 2, and a clock
    /// set back makes it negative, so neither has a streak.
    /// </summary>
    public bool HasStreak() => DaysSinceLastClaim is 0 or 1;

    public void ClaimReward()
    {
        if (!IsRewardReady())
            return;

        // Dropped before the place moves on, while CurrentReward is still the one being claimed.
        FeatureRewards.Drop(CurrentReward.Name, CurrentReward.Amount, from: _plinth.SceneObject.Position);
        // CurrentWeek and CurrentCycle stay those of the claimed day until Save. Day 7 in the last
        // week of seven days becomes 8, then day 1 of the next week, then week 1 of the next
        // cycle.
        if (++Record.CurrentDay > CurrentWeek.DaysCount)
            (Record.CurrentDay, Record.CurrentWeek) = (1, Record.CurrentWeek + 1);
        if (Record.CurrentWeek > CurrentCycle.WeeksCount)
            (Record.CurrentWeek, Record.CurrentCycle) = (1, Record.CurrentCycle + 1);
        // If the drawn cycle lies beyond the calendar, FetchData pulls it back to the last one.
        if (Record.CurrentCycle > _data.CyclesCount)
            (Record.IsComplete, Record.CurrentCycle) = (true, _data.GetNextCycleNumber());
        Save(lastClaim: Now);
    }

    public void KeepStreak()
    {
        // Readiness is tested first, so no gems are taken when there is nothing to claim.
        if (!IsRewardReady() || !FeatureRewards.TryCharge(_data.KeepStreakCost))
            return;

        AudioManager.Instance.Play(AudioManager.Instance.SFX_ButtonClick1);
        // A last claim dated yesterday leaves a gap of one day, so the streak holds and today's
        // reward is still ready.
        Save(lastClaim: Now.AddDays(-1));
    }

    public void LoseStreak()
    {
        if (!IsRewardReady())
            return;

        // Week and cycle stay: day 5 of week 2 goes back to day 1 of week 2.
        Record.CurrentDay = 1;
        Save(lastClaim: Now.AddDays(-1));
    }

    /// <summary>Back to the first day of all, from tomorrow.</summary>
    public void Reset()
    {
        Record.CurrentCycle = Record.CurrentWeek = Record.CurrentDay = 1;
        Save(lastClaim: Now);
    }

    /// <summary>
    /// Counts the finished days of this cycle only: day 3 of week 2 gives 2 + 7 = 9.
    /// </summary>
    public int GetStreakDays() => Record.CurrentDay - 1 + DaysInWeek * (Record.CurrentWeek - 1);

    public int GetDaysTillEndWeek() => DaysInWeek - Record.CurrentDay;

    public int GetKeepStreakCost() => _data.KeepStreakCost;

    public string GetTimeRemainText()
    {
        if (IsRewardReady())
            return ScriptLocalization.Get("Dialogs/Level_UI_Reward");

        // Runs to the midnight after the last claim, which can be more than a day away if the
        // clock was set back.
        var wait = Record.LastTimeRewardReceived.Date.AddDays(1) - Now;
        return ScriptLocalization.Format("Script/Event_Camp_Side_Button_Before", Timer.GetDisplayString((float)wait.TotalSeconds, false));
    }

    public string GetProgressbarText(DailyRewardState state) =>
        state == DailyRewardState.UnLock ? GetTimeRemainText()
        : IsDailyRewardUnlocked() ? ScriptLocalization.Get("DailyReward/Description1")
        : PowerMeter.Text(_data.DragonPowerNeedToUnlock);

    /// <summary>
    /// While an unlocked plinth waits, the bar shows how much of the day has passed: 18:00 gives
    /// 0.75.
    /// </summary>
    public float GetProgressbarValue(DailyRewardState state) =>
        state != DailyRewardState.UnLock ? Math.Min(PowerMeter.Value(_data.DragonPowerNeedToUnlock), 1)
        : IsRewardReady() ? 1
        : (float)Now.TimeOfDay.TotalDays;

    private void Save(DateTime lastClaim)
    {
        Record.LastTimeRewardReceived = lastClaim;
        // Comes before the storing, so that the saved place is already clamped.
        FetchData();
        _dataService.Save(Key, Record);
    }

    /// <summary>A place outside the calendar, from a damaged record or a shorter calendar, moves to the nearest one inside.</summary>
    private void FetchData()
    {
        // Cycle, week and day go in this order, as each upper bound comes from the object found
        // just before. Week 6 in a cycle of four weeks becomes week 4.
        CurrentCycle = _data.GetCycle(Record.CurrentCycle = Math.Clamp(Record.CurrentCycle, 1, _data.CyclesCount))!;
        CurrentWeek = CurrentCycle.GetWeeklyReward(Record.CurrentWeek = Math.Clamp(Record.CurrentWeek, 1, CurrentCycle.WeeksCount))!;
        CurrentReward = CurrentWeek.GetReward(Record.CurrentDay = Math.Clamp(Record.CurrentDay, 1, CurrentWeek.DaysCount))!;
    }
}
