using Quillmere.Engine;

namespace Quillmere.Features.DailyRewards;

/// <summary>The plinth in the camp on which a reward waits every day.</summary>
[Pending]
public sealed partial class UIDailyReward : Component
{
    /// <summary>Set while the plinth is there.</summary>
    public static Action? OnTap;

    internal static void Reset() => OnTap = null;
}
