using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>The player's friends.</summary>
public static partial class FriendManager
{
    [Pending]
    public static HWUserModel GetMyUserModel() => new();

    [Pending]
    public static void SetMyUserModel(HWUserModel model) { }

    [Pending]
    public static object ConverClassToServer(HWUserModel g) => g;
}
