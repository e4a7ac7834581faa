/*
 * Fills the ban notice from the player's state and, if the ban has an end, rewrites the time left
 * each second until it closes the dialog at zero. A permanent ban shows ∞ and one without an end
 * time keeps the dots; neither starts a countdown.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Services;
using Quillmere.Services.Utilities;

namespace Quillmere.Social;

/// <summary>Tells the player of a ban, and counts down to its end.</summary>
public sealed class Component_View_ModalBanReceived : Component_View_ModalReportReceived
{
    public Label countDownLabel = null!;

    public DateTime expireTime { get; private set; }

    public override void InitFromDefinition(ModalDialogDefinition def)
    {
        var standing = ((ModalBanReceivedDefinition)def).userStateData;
        Inform(standing);
        countDownLabel.Text = standing.IsBannedPermanently() ? "∞" : "...";
        if (standing.IsBannedPermanently() || standing.expireTimestamp is not { } end)
            return;

        // Keeps the server's number within what a DateTime can hold, so a negative one becomes 0
        // instead of failing.
        expireTime = TimeUtils.FromEpochSeconds(Math.Clamp(end, 0, TimeUtils.ToEpochSeconds(DateTime.MaxValue) - 1));
        StartRoutine(SocialWidgets.Every(seconds: 1, UpdateCountdownLabel));
    }

    public void UpdateCountdownLabel()
    {
        // The device's clock is shifted by the timer service's difference before the comparison.
        var left = expireTime - Clock.Current.UtcNow.AddSeconds(HWServices.GetTimerService().RemoteLocalTimeDelta);
        if (left <= TimeSpan.Zero)
            OnExitClicked();
        else
            countDownLabel.Text = left.Days > 0 ? $"{left.Days}d {left.Hours}h {left.Minutes}m"
                : left.Hours > 0 ? $"{left.Hours}h {left.Minutes}m"
                : $"{left.Minutes}m {left.Seconds}s";
    }
}
