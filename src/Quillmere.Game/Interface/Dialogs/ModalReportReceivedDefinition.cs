using Quillmere.Social;

namespace Quillmere.Interface;

/// <summary>Tells players that others have reported them.</summary>
public sealed class ModalReportReceivedDefinition(UserStateData userStateData) : ModalDialogDefinition("Modal_ReportReceived")
{
    public UserStateData userStateData = userStateData;
}
