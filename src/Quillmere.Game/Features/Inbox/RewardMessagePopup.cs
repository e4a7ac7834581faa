using Quillmere.Engine;

namespace Quillmere.Features.Inbox;

/// <summary>Offers a present.</summary>
public sealed class RewardMessagePopup : Component
{
    [Pending]
    public void InitializeIsland(string rewardID, Action onClaimed) { }
}
