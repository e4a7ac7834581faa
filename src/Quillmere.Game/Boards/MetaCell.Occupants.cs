using Quillmere.Engine;

namespace Quillmere.Boards;

// An object takes and leaves all cells of its block at once.
public sealed partial class MetaCell
{
    [Pending]
    public bool Occupied => false;

    [Pending]
    public bool VerifySizesMatch(DrawnObject obj, bool showErrorOnMismatch) => false;

    /// <summary>Every cell is free for the object, or its own already.</summary>
    [Pending]
    public bool CanBeOccupiedBy(DrawnObject potentialOccupant) => false;

    /// <summary>The object may lie over like objects while it waits to merge with them.</summary>
    [Pending]
    public bool CanBeOverlapOccupiedBy(DrawnObject potentialOverlapOccupant) => false;

    [Pending]
    public bool OccupantsCanBePushedOutAndOccupiedBy(DrawnObject pusher) => false;

    [Pending]
    public bool IsFullyOccupiedBy(DrawnObject obj, bool requireSizeParity) => false;

    [Pending]
    public bool IsOverlapObject(DrawnObject obj) => false;

    /// <summary>Each occupant once; none when every cell is free.</summary>
    [Pending]
    public List<DrawnObject>? GetOccupants() => null;

    [Pending]
    public void SetOccupant(DrawnObject newOccupant) { }

    [Pending]
    public void SetOverlapOccupant(DrawnObject newOverlapOccupant) { }

    /// <summary>Takes the object off every cell of the block, whether it is the occupant or lies over it.</summary>
    [Pending]
    public void Vacate(DrawnObject obj) { }

    [Pending]
    public void HighlightRed_AnyObstructingCells(DrawnObject potentialOccupant) { }

    [Pending]
    public void UnhighlightAnyRedCells() { }
}
