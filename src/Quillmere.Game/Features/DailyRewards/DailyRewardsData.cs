using Quillmere.Engine;

namespace Quillmere.Features.DailyRewards;

/// <summary>The calendar: cycles of weeks of days, all counted from 1.</summary>
public sealed class DailyRewardsData
{
    public int DragonPowerNeedToUnlock { get; init; }

    /// <summary>Gems.</summary>
    public int KeepStreakCost { get; init; } = 2;

    public int MinRandomCycle { get; init; } = 3;

    public int MaxRandomCycle { get; init; } = 6;

    public List<Cycle> Cycles { get; init; } = [];

    public int CyclesCount => Cycles.Count;

    public Cycle? GetCycle(int number) => At(Cycles, number, "cycle");

    /// <summary>Where it goes on after the last cycle.</summary>
    public int GetNextCycleNumber() => Chance.Current.Range(MinRandomCycle, MaxRandomCycle + 1);

    internal static T? At<T>(List<T> list, int number, string what) where T : class
    {
        if (number >= 1 && number <= list.Count)
            return list[number - 1];

        Reports.Error($"{what} : {number} is out of range");
        return null;
    }
}

public sealed class Cycle
{
    public List<WeeklyReward> Weeks { get; init; } = [];

    public int WeeksCount => Weeks.Count;

    public WeeklyReward? GetWeeklyReward(int week) => DailyRewardsData.At(Weeks, week, "week");
}

public sealed class WeeklyReward
{
    public List<Reward> Rewards { get; init; } = [];

    public int DaysCount => Rewards.Count;

    public Reward? GetReward(int day) => DailyRewardsData.At(Rewards, day, "day");

    public Reward GetLastReward() => Rewards[^1];
}

/// <param name="Name">The kind of thing.</param>
/// <param name="Amount">How many.</param>
/// <param name="CampScale">Of its picture on the plinth.</param>
public sealed record Reward(string Name, int Amount = 1, float CampScale = 1);
