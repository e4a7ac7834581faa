using Quillmere.Engine;

namespace Quillmere.Boards;

// How blocks lie to each other, for the searches.
public sealed partial class MetaCell
{
    [Pending]
    public bool MeetsRequirements(bool allowedToHaveOccupiedCells, bool allowedToHaveDeadCells, bool allowStickyCells) => false;

    [Pending]
    public float GetCellSeparationInCellRings(MetaCell otherCell) => 0;

    [Pending]
    public bool IsCloserToInCellRingCount(MetaCell otherCell, MetaCell compareTo) => false;

    [Pending]
    public bool SharesXorYOverlap(MetaCell compareTo) => false;

    /// <summary>A pushed object gives way to the left when its block overlaps leftward on the pushing one.</summary>
    [Pending]
    public bool OverlapsLeftwardOn(MetaCell? otherMetaCell) => false;
}
