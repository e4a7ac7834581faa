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
}
