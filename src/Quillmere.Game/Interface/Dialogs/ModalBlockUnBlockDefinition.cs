using Quillmere.Social;

namespace Quillmere.Interface;

/// <summary>Asks before another player is blocked, or heard again.</summary>
public sealed class ModalBlockUnBlockDefinition(bool isBlockAction, HWUserModel friend, Action? onAction)
    : ModalDialogDefinition("Modal_BlockUnBlock")
{
    public bool isBlockAction = isBlockAction;
    public HWUserModel friend = friend;
    public Action? onAction = onAction;
}
