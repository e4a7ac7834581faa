using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// Objects never jump: they swoop to their block, or to a point off the grid.
public partial class DrawnObject
{
    public Vector2 m_offGridSwoopTarget { get; set; }

    /// <summary>The swoop is a drop by the player.</summary>
    public bool m_userDirectedOffGridSwoop { get; set; }

    public bool m_userDirectedOnGridSwoop { get; set; }

    /// <summary>Marks where a swoop ends.</summary>
    public DrawnObject? m_greenDownArrow { get; set; }

    [Pending]
    public void SwoopToCell_ForceComplete() { }

    [Pending]
    public bool SwoopToCell_IsCloseEnoughToForceComplete() => false;

    [Pending]
    public void SwoopOffGridTo(float newWorldX, float newWorldY, bool showGreenArrow, bool userDirected) { }

    /// <summary>Takes the target block when nothing is in the way.</summary>
    [Pending]
    public bool TryOccupyTargetCell() => false;

    /// <summary>Lies down on like objects, to merge with them.</summary>
    [Pending]
    public bool TryOverlapOccupyTargetCell() => false;

    [Pending]
    public bool TryOccupyTargetMetaCellByPushingOccupants() => false;

    [Pending]
    public void TryOccupyTargetMetaCellByPushingOccupants_OtherwiseInvalidPlacementDrop() { }

    /// <summary>Sends the object to a free block near by, or home.</summary>
    [Pending]
    public void InvalidPlacementDrop() { }

    [Pending]
    public void CheckForDropOnMonsterActionTarget(bool showFeedbackTextIfAvailable) { }

    [Pending]
    public void AddGreenArrow(Vector2 target) { }

    [Pending]
    public void RemoveGreenArrow() { }
}
