using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>Shows the camp of a friend.</summary>
public sealed partial class HWCamp : Component
{
    [Pending]
    public void LoadCamp(HWUserModel user, HWFriendCamp campData) { }
}
