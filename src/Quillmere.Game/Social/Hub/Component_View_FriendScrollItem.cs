using Quillmere.Engine;

namespace Quillmere.Social;

[Pending]
public sealed class Component_View_FriendScrollItem : Component
{
    public HWUserModel? From { get; set; }

    public HWUserModel? To { get; set; }
}
