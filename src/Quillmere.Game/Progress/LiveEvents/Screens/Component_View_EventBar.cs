using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Shows how far the player has got in the live event.</summary>
public sealed partial class Component_View_EventBar : Singleton<Component_View_EventBar>
{
    [Pending]
    public void AnimateIncrease(HWEventProgress? oldProgress, HWEventProgress? newProgress, List<HWEventRewardTier> rewardTiers) { }

    [Pending]
    public void SetReward(string nextRewardId) { }

    [Pending]
    public void SetCurrentRewardProgress(int value, int outOf) { }

    [Pending]
    public void SetOverallRewardProgress(int level) { }
}
