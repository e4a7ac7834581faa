/*
 * Answers for a whole block what its cells answer one by one, and changes the occupants of all its
 * cells together. Questions go through Any, where one cell is enough, or through All, where no
 * cell may fail. The questions about room, like the two setters, first compare the object's size
 * with the block's in VerifySizesMatch. The setters themselves check nothing but that size, so
 * asking whether there is room is up to the caller. Vacate undoes either kind of occupation.
 */
using Quillmere.Core;

namespace Quillmere.Boards;

// Whether a block has room for an object, which takes and leaves all cells of its block at once.
public sealed partial class MetaCell
{
    public bool Occupied => Any(static cell => cell.Occupied);

    public bool VerifySizesMatch(DrawnObject obj, bool showErrorOnMismatch)
    {
        // An object without a definition counts as 0 by 0 and so fits no block that has a size.
        var (width, height) = (obj.Definition?.WidthInTiles ?? 0, obj.Definition?.HeightInTiles ?? 0);
        if (width == m_widthInCells && height == m_heightInCells)
            return true;

        if (showErrorOnMismatch)
            ErrorSink.Report(
                $"Size mismatch in MetaCell. Object size: [{width}, {height}] and MetaCell Size: [{m_widthInCells}, {m_heightInCells}]");
        return false;
    }

    /// <summary>Every cell is free for the object, or its own already.</summary>
    public bool CanBeOccupiedBy(DrawnObject potentialOccupant) =>
        VerifySizesMatch(potentialOccupant, showErrorOnMismatch: true)
            && All(potentialOccupant, static (cell, obj) => cell.CanBeOccupiedBy(obj));

    /// <summary>The object may lie over like objects while it waits to merge with them.</summary>
    public bool CanBeOverlapOccupiedBy(DrawnObject potentialOverlapOccupant) =>
        VerifySizesMatch(potentialOverlapOccupant, showErrorOnMismatch: true)
        && All(potentialOverlapOccupant, static (cell, obj) => cell.CanBeOverlapOccupiedBy(obj));

    /// <summary>Everything in the way can be moved aside.</summary>
    public bool OccupantsCanBePushedOutAndOccupiedBy(DrawnObject pusher) =>
        VerifySizesMatch(pusher, showErrorOnMismatch: true)
            && All(pusher, static (cell, obj) => cell.OccupantsCanBePushedOutAndOccupiedBy(obj));

    /// <summary>
    /// Without size parity an object larger than the block passes too, as long as it is the
    /// occupant of every cell here.
    /// </summary>
    public bool IsFullyOccupiedBy(DrawnObject obj, bool requireSizeParity) =>
        (!requireSizeParity || VerifySizesMatch(obj, showErrorOnMismatch: true)) && All(obj, static (cell, obj) => cell.Occupant == obj);

    /// <summary>The object only lies over the occupants.</summary>
    public bool IsOverlapObject(DrawnObject obj) => Anchor?.OverlapOccupant == obj;

    /// <summary>Each occupant once; none when every cell is free.</summary>
    public List<DrawnObject>? GetOccupants()
    {
        List<DrawnObject>? occupants = null;
        // While the list is still null the comparison with true holds, so the first occupant gets
        // in and creates it. With A on two cells and B on a third, the result holds A and B once
        // each.
        foreach (var column in Cells)
            foreach (var cell in column)
                if (cell.Occupied && occupants?.Contains(cell.Occupant) != true)
                    (occupants ??= []).Add(cell.Occupant);
        return occupants;
    }

    /// <summary>
    /// A wrong size is reported and leaves every cell as it was, so a block is never half taken for
    /// that reason.
    /// </summary>
    public void SetOccupant(DrawnObject newOccupant)
    {
        if (!VerifySizesMatch(newOccupant, showErrorOnMismatch: true))
            return;

        foreach (var column in Cells)
            foreach (var cell in column)
                cell.SetOccupant(newOccupant);
    }

    public void SetOverlapOccupant(DrawnObject newOverlapOccupant)
    {
        if (!VerifySizesMatch(newOverlapOccupant, showErrorOnMismatch: true))
            return;

        foreach (var column in Cells)
            foreach (var cell in column)
                cell.SetOverlapOccupant(newOverlapOccupant);
    }

    /// <summary>Takes the object off every cell of the block, whether it is the occupant or lies over it.</summary>
    public void Vacate(DrawnObject obj)
    {
        // The answer is ignored on purpose of the flow below: a mismatch is only reported, and the
        // cells are still cleared, so none keeps a reference to the object.
        VerifySizesMatch(obj, showErrorOnMismatch: true);
        foreach (var column in Cells)
        {
            foreach (var cell in column)
            {
                // Each cell is judged alone, so one that lacks the object is reported without
                // stopping the others from being cleared.
                if (cell.Occupant == obj)
                    cell.ClearOccupant();
                else if (cell.OverlapOccupant == obj)
                    cell.ClearOverlapOccupant();
                else
                    ErrorSink.Report($"{obj} is trying to vacate a MetaCell, but it's not there. "
                        + "Instead found a cell inside that contains: "
                        + $"Occupant: {cell.Occupant} and Overlap Occupant: {cell.OverlapOccupant}");
            }
        }
    }

    /// <summary>
    /// Asks the cells directly, without the size check, so it marks just the cells that refuse the
    /// object.
    /// </summary>
    public void HighlightRed_AnyObstructingCells(DrawnObject potentialOccupant)
    {
        foreach (var column in Cells)
            foreach (var cell in column)
                if (!cell.CanBeOccupiedBy(potentialOccupant))
                    cell.HighlightRed();
    }

    public void UnhighlightAnyRedCells()
    {
        foreach (var column in Cells)
            foreach (var cell in column)
                cell.Unhighlight();
    }

    private bool Any(Predicate<Cell> test)
    {
        foreach (var column in Cells)
            foreach (var cell in column)
                if (test(cell))
                    return true;
        return false;
    }

    /// <summary>
    /// The object is handed on to the test, which lets callers pass static lambdas that capture
    /// nothing.
    /// </summary>
    private bool All(DrawnObject obj, Func<Cell, DrawnObject, bool> test)
    {
        foreach (var column in Cells)
            foreach (var cell in column)
                if (!test(cell, obj))
                    return false;
        // A loop over no cells finds no failure, so the answer then rests on HasCell instead of
        // being true by default.
        return HasCell;
    }
}
