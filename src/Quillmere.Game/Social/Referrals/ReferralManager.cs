using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>Rewards players who bring friends.</summary>
public sealed partial class ReferralManager
{
    [Pending]
    public static void Show_ReferralMainPage() { }

    [Pending]
    public static void SetReferralCode() { }
}
