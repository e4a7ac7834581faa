/*
 * Offers to block or to report one player. Blocking replaces this dialog with the confirmation,
 * while reporting stacks the form and closes this one. InitFromDefinition has to run first, since
 * both buttons use the player it stores.
 */
using Quillmere.Effects;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Social;

/// <summary>Asks what is to be done about a player.</summary>
public sealed class Component_View_ModalBlockOrReport : ModerationDialog
{
    public Label profileNameLabel = null!;
    public Label actionLabel = null!;
    public Component_View_CampProfilePic portrait = null!;

    private HWUserModel _friend = new();
    /// <summary>
    /// Never run here, only passed on to the confirmation, so choosing to block changes nothing
    /// until the player confirms there.
    /// </summary>
    private Action? _onBlockAction;

    public override void InitFromDefinition(ModalDialogDefinition def)
    {
        var asked = (ModalBlockOrReportDefinition)def;
        (_friend, _onBlockAction) = (asked.friend, asked.onBlockAction);
        profileNameLabel.ShowName(_friend.UserName);
        portrait.Init(_friend.ProfilePicUrl);
        actionLabel.ShowTerm("Dialogs/Block_Report_Question");
    }

    public void OnBlockUserClicked()
    {
        PopupManager.Show(new ModalBlockUnBlockDefinition(isBlockAction: true, _friend, _onBlockAction), PopupAdditionMode.REPLACE);
        AudioManager.PlayDialogClosedSound();
    }

    public void OnReportUserClicked()
    {
        PopupManager.Show(new ModalReportDefinition(_friend), PopupAdditionMode.STACK);
        OnExitClicked();
    }
}
