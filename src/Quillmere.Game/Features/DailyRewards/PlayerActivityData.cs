namespace Quillmere.Features.DailyRewards;

/// <summary>Where in the calendar the next claim lies.</summary>
public sealed class PlayerActivityData
{
    /// <summary>Local time; the least there is before the first claim.</summary>
    public DateTime LastTimeRewardReceived { get; set; }

    public int CurrentCycle { get; set; } = 1;

    public int CurrentWeek { get; set; } = 1;

    public int CurrentDay { get; set; } = 1;

    /// <summary>The last cycle has been passed once.</summary>
    public bool IsComplete { get; set; }
}
