/*
 * Fills the warning dialog from its definition: the reason in the handed-in state becomes the
 * label's text, and filling it already marks the incident as seen.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.Social;

/// <summary>Tells the player of a warning.</summary>
public class Component_View_ModalReportReceived : ModerationDialog
{
    public Label reportReasonLabel = null!;

    public override void InitFromDefinition(ModalDialogDefinition def) => Inform(((ModalReportReceivedDefinition)def).userStateData);

    public void OnActionButtonClicked()
    {
        HWHelpshiftUtils.ShowHelpshift();
        OnExitClicked();
    }

    protected void Inform(UserStateData standing)
    {
        // Acts on the state that the service holds, not on standing.
        HWServices.GetPulsegateService().SetUserInformed();
        reportReasonLabel.Text = FriendReportManager.GetReportReason(standing);
    }
}
