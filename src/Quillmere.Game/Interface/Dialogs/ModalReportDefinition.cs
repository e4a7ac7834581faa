using Quillmere.Social;

namespace Quillmere.Interface;

/// <summary>Asks what another player has done wrong.</summary>
public sealed class ModalReportDefinition(HWUserModel friend) : ModalDialogDefinition("Modal_Report")
{
    public HWUserModel friend = friend;
}
