using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

// What the player tells dragons to do.
public partial class Monster
{
    /// <summary>Sends the first dragon that has time.</summary>
    [Pending]
    public static void TrySendAttackerToTarget(DrawnObject target) { }

    [Pending]
    public static void TrySendDragonToInteractWithTarget_FromDoubleTap(DrawnObject target) { }

    /// <summary>Stops what the dragon is doing, if it can be stopped.</summary>
    /// <param name="allowForceDropOfItem">It may let go of what it carries.</param>
    [Pending]
    public bool SetToIdleIfInterruptible(bool allowForceDropOfItem) => false;
}
