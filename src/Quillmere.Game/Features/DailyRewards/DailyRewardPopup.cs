/*
 * Draws the week's plates and lets the player claim today's reward. Fill runs from Initialize, and
 * again from OnStep when readiness no longer matches _isReady, as at midnight; otherwise OnStep
 * only rewrites the time. Claim and ShowInfo both dismiss the popup before they act.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Features.DailyRewards;

/// <summary>The week's seven plates, of which only today's and the last are uncovered.</summary>
public sealed class DailyRewardPopup : CalendarPopup
{
    public List<UIReward> days = [];
    public SceneObject claimButton = null!;
    public SceneObject closeButton = null!;
    public Label timerLabel = null!;

    private bool _isReady;
    /// <summary>
    /// The clock's second at the last rewriting, so that OnStep makes the text once a second and
    /// not in each frame.
    /// </summary>
    private int _secondShown;

    public override PopupType Type => PopupType.DailyReward;

    public void ShowInfo()
    {
        Dismiss();
        Plinth.OpenTutorialPanel();
    }

    public void Claim()
    {
        Dismiss();
        Manager.ClaimReward();
    }

    protected override void Fill()
    {
        _isReady = Manager.IsRewardReady();
        (claimButton.Active, closeButton.Active) = (_isReady, !_isReady);
        timerLabel.Text = Manager.GetTimeRemainText();

        var today = Manager.PlayerActivityData.CurrentDay;
        for (var day = 1; day <= days.Count; day++)
        {
            var slot = days[day - 1];
            // The last plate is tested first, so it shows its reward on any day. With today at 3
            // of seven, plates 1 and 2 are claimed, 3 is today's, 4 to 6 are locked and 7 shows
            // the week's last reward.
            if (day == days.Count)
                slot.SetReward(day, Manager.CurrentWeek.GetLastReward(), isToday: day == today, _isReady);
            else if (day == today)
                slot.SetReward(day, Manager.CurrentReward, isToday: true, _isReady);
            else if (day > today)
                slot.SetLockReward(day);
            else
                slot.SetClaimedReward();
        }
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsOpen)
            return;

        if (Manager.IsRewardReady() != _isReady)
            Fill();
        else if (Stage.Clock.LocalNow.Second != _secondShown)
            (_secondShown, timerLabel.Text) = (Stage.Clock.LocalNow.Second, Manager.GetTimeRemainText());
    }
}
