/*
 * Asks for confirmation of a block or an unblock, with the texts and the button's look chosen by
 * one flag of the definition. It blocks nobody itself: the action button runs what the opener
 * passed in and then closes the dialog.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Social;

/// <summary>Makes sure that a player is to be blocked, or let in again.</summary>
public sealed class Component_View_ModalBlockUnBlock : ModerationDialog
{
    public Label title = null!;
    public Label description = null!;
    public Label question = null!;
    public Label bottomInfoText = null!;
    public Label profileNameLabel = null!;
    public Button actionButton = null!;
    public Label actionButtonLabel = null!;
    public Component_View_CampProfilePic portrait = null!;

    private Action? _onAction;

    public override void InitFromDefinition(ModalDialogDefinition def)
    {
        var asked = (ModalBlockUnBlockDefinition)def;
        var blocks = asked.isBlockAction;
        _onAction = asked.onAction;
        title.ShowTerm(blocks ? "Dialogs/Friend_Block_Button" : "Dialogs/Friend_Unblock_Button");
        description.ShowTerm(blocks ? "Dialogs/Block_Desc" : "Dialogs/Unblock_Report_Desc");
        question.ShowTerm(blocks ? "Dialogs/Block_Question" : "Dialogs/Unblock_Question");
        bottomInfoText.ShowTerm(blocks ? "Dialogs/Block_Desc2" : "Dialogs/Unblock_Desc2");
        // Copies the title's finished text, so it has to come after the title is set.
        actionButtonLabel.Text = title.Text;
        // Only blocking is marked as a warning; unblocking passes false.
        actionButton.ShowAsWarning(actionButtonLabel, warns: blocks);
        profileNameLabel.ShowName(asked.friend.UserName);
        portrait.Init(asked.friend.ProfilePicUrl);
    }

    public void OnActionButtonClicked()
    {
        // With no action given, the button just closes the dialog.
        _onAction?.Invoke();
        OnExitClicked();
    }
}
