/*
 * Fills the dialog of the live event from its definition and the player's progress, and leads into
 * the event's level. InitFromDefinition runs Init, SetProgress and Show in that order, and does
 * nothing if either the event or the progress is missing. The button's text and its action both
 * ask LeadsIntoEvent, each at its own moment. The offers derive from this class but replace
 * InitFromDefinition and OnStep, so the countdown here does not run for them.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Progress;

/// <summary>The running event: how it is played, for what, and the way in. The offers at its end take its track of rewards.</summary>
public partial class Component_View_ModalLiveEvent : ClosingDialog, IModalDialog
{
    public Label titleLabel = null!;

    // What the offers do without.
    public Label? howToPlayLabel;
    public Label? buttonLabel;
    public Label? timeLeftLabel;
    public Image? resourceIcon;
    public Image? teaserImage;
    public SceneObject? entryRequirement;
    public Label? entryRequirementLabel;

    /// <summary>
    /// Starts at -1, which no clamped count equals, so the first step writes the text even with 0
    /// seconds left.
    /// </summary>
    private long _secondsShown = -1;

    private static bool MayPlay => LoginManager.IsLoginedState && HWEventManager.AreEventsUnlockedForPlayer();

    private static bool LeadsIntoEvent => MayPlay && DrawnObject.CurrentLevel?.ID != HWEventManager.GetEventId();

    protected override void OnStep()
    {
        if (timeLeftLabel is null || HWEventManager.eventDefinition?.GetTimeUntilEventEnds() is not { } left)
            return;

        // With 90.7 seconds left this is 90, and the label is left alone until the count falls to
        // 89.
        var seconds = (long)Math.Max(left.TotalSeconds, 0);
        if (seconds != _secondsShown)
            (_secondsShown, timeLeftLabel.Text) = (seconds, HWEventDefinition.FormatTimeSpan(left));
    }

    public virtual void InitFromDefinition(ModalDialogDefinition def)
    {
        if (HWEventManager.eventDefinition is not { } held || HWEventManager.GetPlayerEventLevel() is not { } progress)
            return;

        Init(held);
        // A player at level 5 of an event whose maximum is 5 is shown at tier 4, so the bar stays
        // on the last tier.
        SetProgress(Math.Min(progress.level, held.GetMaxLevel() - 1), progress.progressInCurrentTier, progress.pointsInCurrentTier);
        Show();
    }

    public void Init(HWEventDefinition eventDefinition)
    {
        InitProgressDividers(eventDefinition.GetRewardTierSegments(), showDividers: true);
        InitRewards(eventDefinition.GetRewardsIds(), addCallbacks: true, SetSlotDiscs: false);
        titleLabel.Text = EventDialogs.TitleOf(eventDefinition);
        howToPlayLabel?.Text = ScriptLocalization.Get(
            eventDefinition.GetLevelId() == Globals.k_homeLevelID ? "Script/Event_HowTo_Merge5" : "Script/Event_HowTo_Grind");
        // Written even for a player who may play, because Show hides entryRequirement in that
        // case.
        entryRequirementLabel?.Text = ScriptLocalization.Format(
            LoginManager.IsLoginedState ? "Script/Event_Popup_Requirements_Not_Met"
            : HWEventManager.AreEventsUnlockedForLogin() ? "Script/Event_Popup_Requirements_Not_Met3"
            : "Script/Event_Popup_Requirements_Not_Met2",
            eventDefinition.GetDragonPowerThreshold());
        resourceIcon?.ShowIfKnown(eventDefinition.GetEventResourceIconSpriteName());
        teaserImage?.Picture = eventDefinition.teaserTexture ?? teaserImage.Picture;
    }

    public void Show()
    {
        buttonLabel?.Text = ScriptLocalization.Get(LeadsIntoEvent ? "Script/Level_Play" : "Script/Button_Okay");
        entryRequirement?.Active = !MayPlay;
        SetActiveReward(_currentTier, _isCurrentTierCompleted);
        FadeIn();
    }

    /// <summary>The event may have ended while the dialog was open.</summary>
    public void OnAffirmativeButtonClick()
    {
        Hide();
        if (LeadsIntoEvent && HWEventManager.IsLive(HWEventManager.GetEventId()))
            HWEventManager.EnterEvent();
    }

    public void OnCancelButtonClick() => Hide();
}
