using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>Announces the live event that is coming.</summary>
public sealed class Modal_EventEntry : ClosingDialog, IModalDialog
{
    public Label TitleLabel = null!;
    public Label ButtonLabel = null!;
    public Label TimeLabel = null!;
    public SceneObject TimeContainer = null!;
    public Label EventDescription = null!;
    public Image TeaserImage = null!;
    public Label EntryRequirementLabel = null!;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (HWEventManager.eventDefinition is not { } coming)
            return;

        var isCountingDown = coming.GetEventState() == HWEventDefinition.EventState.Countdown;
        Announce(coming.EventName, coming.hwEventCustomData.dragon_power_threshold, coming.teaserTexture,
            isCountingDown ? HWEventDefinition.FormatTimeSpan(coming.GetTimeUntilEventStarts()) : null);
    }

    /// <param name="name">In the player's language.</param>
    /// <param name="dragonPower">What a camp needs to take part.</param>
    /// <param name="teaser">None leaves the picture of the template.</param>
    /// <param name="timeUntilStart">None once it has begun.</param>
    public void Announce(string name, int dragonPower, Picture? teaser, string? timeUntilStart)
    {
        TitleLabel.Text = ScriptLocalization.Fill("Script/Event_Title", name);
        EventDescription.Text = ScriptLocalization.Fill("Script/ComingSoon", name);
        EntryRequirementLabel.Text = ScriptLocalization.Fill(
            "Script/Pre_Event_Popup_Requirements", Digits.Plain(dragonPower));
        TeaserImage.Picture = teaser ?? TeaserImage.Picture;
        (TimeContainer.Active, TimeLabel.Text) = (timeUntilStart is not null, timeUntilStart ?? "");
        ButtonLabel.Text = ScriptLocalization.Get(timeUntilStart is null ? "Script/Level_Play" : "Script/Button_Okay");
    }

    public void OnAffirmativeButtonClick() => Hide();

    public void OnCancelClick() => Hide();

    /// <summary>The event may have been called off while the dialog waited in the queue.</summary>
    protected override void OnLateStep()
    {
        if (TitleLabel.Text.Length == 0)
            SceneObject.Active = false;
    }
}
