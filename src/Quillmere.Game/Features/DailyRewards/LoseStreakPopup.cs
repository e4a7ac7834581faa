/*
 * Puts the manager's numbers for a missed day on the labels and offers two ways on. Both buttons
 * hand a method of the manager to Choose, which closes the popup and runs it. The plinth then
 * looks at the streak again and opens what now fits.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.DailyRewards;

/// <summary>After a missed day: go on, or begin the week again?</summary>
public sealed class LoseStreakPopup : CalendarPopup
{
    public Label title = null!;
    public Label description = null!;
    public Label cost = null!;
    public UIReward today = null!;

    public override PopupType Type => PopupType.DailyRewardLoseStreak;

    public void Lose() => Choose(Manager.LoseStreak);

    public void Keep() => Choose(Manager.KeepStreak);

    protected override void Fill()
    {
        var last = Manager.CurrentWeek.GetLastReward();
        title.Text = ScriptLocalization.Format("DailyReward/StreakTitle", Manager.GetStreakDays());
        description.Text = ScriptLocalization.Format(
            "DailyReward/StreakDescription", Manager.GetDaysTillEndWeek(), last.Amount, FeatureTexts.NameOf(last.Name));
        cost.Text = Digits.Of(Manager.GetKeepStreakCost());
        today.SetReward(Manager.PlayerActivityData.CurrentDay, Manager.CurrentReward, isToday: true, isReady: true);
    }

    /// <summary>
    /// The plinth opens this same popup again if the streak is still missing, so closing comes
    /// first and the choice comes before the plinth is asked.
    /// </summary>
    private void Choose(Action choice)
    {
        Dismiss();
        choice();
        Plinth.OpenDailyReward();
    }
}
