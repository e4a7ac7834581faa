using Quillmere.Engine;

namespace Quillmere.Features.SpinDoubleReward;

/// <summary>After an event, lets the player double some of its rewards.</summary>
public sealed partial class SpinDoubleRewardManager
{
    /// <summary>The player has come to the camp.</summary>
    [Pending]
    public void InitForNewLevel() { }
}
