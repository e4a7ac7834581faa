/*
 * Places each week's last reward along a bar for the current cycle, then lets the subclass draw
 * its own part in Fill, which can rely on Plinth and Manager being set.
 */
using Quillmere.Engine.Widgets;

namespace Quillmere.Features.DailyRewards;

/// <summary>A popup with the way through the cycle on it: a bar with each week's last reward.</summary>
public abstract class CalendarPopup : FeaturePopup
{
    public Slider progressbar = null!;
    public List<UIRewardIcon> weeks = [];

    protected UIDailyReward Plinth { get; private set; } = null!;

    protected IDailyRewardManager Manager { get; private set; } = null!;

    public void Initialize(UIDailyReward plinth, IDailyRewardManager manager)
    {
        (Plinth, Manager) = (plinth, manager);
        var (cycle, week, days) = (manager.CurrentCycle, manager.PlayerActivityData.CurrentWeek, manager.CurrentWeek.DaysCount);
        var weekWidth = progressbar.Get<Widget>()!.Width / cycle.WeeksCount;
        // The assignment in the condition hides icons past the cycle's last week and keeps
        // GetWeeklyReward within its range.
        for (var w = 1; w <= weeks.Count; w++)
            if (weeks[w - 1].SceneObject.Active = w <= cycle.WeeksCount)
                weeks[w - 1].Initialize(cycle.GetWeeklyReward(w)!.GetLastReward(), isLock: w > week, isClaimed: w < week, weekWidth * w);
        // Counts finished days, taking the current week's length for each week: day 3 of week 2,
        // in four weeks of seven days, gives (2 + 7) / 28, about 0.32.
        progressbar.Value = (manager.PlayerActivityData.CurrentDay - 1f + days * (week - 1)) / (cycle.WeeksCount * days);
        Fill();
    }

    protected abstract void Fill();
}
