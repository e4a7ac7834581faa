namespace Quillmere.Features.DailyRewards;

public enum DailyRewardState { None, Lock, ReadyToUnLock, UnLock }

/// <summary>What plinth and popups ask of the calendar.</summary>
public interface IDailyRewardManager
{
    PlayerActivityData PlayerActivityData { get; }

    Cycle CurrentCycle { get; }

    WeeklyReward CurrentWeek { get; }

    Reward CurrentReward { get; }

    bool IsDailyRewardUnlocked();

    bool IsRewardReady();

    bool HasStreak();

    void ClaimReward();

    /// <summary>Begins the week again; its first day can be claimed at once.</summary>
    void LoseStreak();

    /// <summary>For gems, goes on as if no day had been missed.</summary>
    void KeepStreak();

    string GetProgressbarText(DailyRewardState state);

    float GetProgressbarValue(DailyRewardState state);

    string GetTimeRemainText();

    /// <summary>Those claimed in this cycle.</summary>
    int GetStreakDays();

    int GetDaysTillEndWeek();

    int GetKeepStreakCost();
}
