using Quillmere.Social;

namespace Quillmere.Interface;

/// <summary>Asks what to do about another player.</summary>
public sealed class ModalBlockOrReportDefinition(HWUserModel friend, Action? onBlockAction) : ModalDialogDefinition("Modal_BlockOrReport")
{
    public HWUserModel friend = friend;
    public Action? onBlockAction = onBlockAction;
}
