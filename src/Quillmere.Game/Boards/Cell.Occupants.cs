using System.Diagnostics.CodeAnalysis;
using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class Cell
{
    public DrawnObject? m_occupant;

    /// <summary>A like object that lies over the occupant until the two merge.</summary>
    public DrawnObject? m_overlapOccupant;

    public DrawnObject? Occupant => m_occupant;

    public DrawnObject? OverlapOccupant => m_overlapOccupant;

    [MemberNotNullWhen(true, nameof(Occupant), nameof(m_occupant))]
    public bool Occupied => m_occupant is not null;

    [MemberNotNullWhen(true, nameof(OverlapOccupant), nameof(m_overlapOccupant))]
    public bool OverlapOccupied => m_overlapOccupant is not null;

    public bool EmptyAndAlive => !Occupied && !Dead;

    [Pending]
    public bool HighlightedRed => false;

    [Pending]
    public bool CanBeOccupiedBy(DrawnObject newOccupant) => false;

    [Pending]
    public bool CanBeOverlapOccupiedBy(DrawnObject newOccupant) => false;

    [Pending]
    public bool OccupantsCanBePushedOutAndOccupiedBy(DrawnObject pusher) => false;

    /// <summary>For blocks only, which place an object on all its cells: see <see cref="MetaCell.SetOccupant"/>.</summary>
    [Pending]
    public bool SetOccupant(DrawnObject newOccupant) => false;

    [Pending]
    public bool SetOverlapOccupant(DrawnObject newOverlapOccupant) => false;

    [Pending]
    public void ClearOccupant() { }

    [Pending]
    public void ClearOverlapOccupant() { }

    /// <summary>Marks the cell as being in the way of a dragged object.</summary>
    [Pending]
    public void HighlightRed() { }

    [Pending]
    public void Unhighlight() { }
}
