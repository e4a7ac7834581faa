/*
 * Tracks who holds a cell: one occupant and, until a merge, one object over it. The CanBe checks
 * only answer. SetOccupant and SetOverlapOccupant do not consult them and refuse only a slot that
 * is already held, so callers have to ask first. Setting and clearing the occupant keep the
 * board's lists of empty cells in step, and clearing it on dead land also asks for healing.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Progress;

namespace Quillmere.Boards;

// What stands on the cell, and what may.
public sealed partial class Cell
{
    private SceneObject? _redHighlight;

    public DrawnObject? m_occupant { get; private set; }

    /// <summary>A like object that lies over the occupant until the two merge.</summary>
    public DrawnObject? m_overlapOccupant { get; private set; }

    public DrawnObject? Occupant => m_occupant;

    public DrawnObject? OverlapOccupant => m_overlapOccupant;

    /// <summary>
    /// Tests IsAlive and not just null, so an occupant that is no longer alive leaves the slot free
    /// for SetOccupant to overwrite.
    /// </summary>
    [MemberNotNullWhen(true, nameof(Occupant), nameof(m_occupant))]
    public bool Occupied => m_occupant.IsAlive();

    [MemberNotNullWhen(true, nameof(OverlapOccupant), nameof(m_overlapOccupant))]
    public bool OverlapOccupied => m_overlapOccupant.IsAlive();

    public bool EmptyAndAlive => !Occupied && !Dead;

    public bool HighlightedRed => _redHighlight?.Active == true;

    /// <summary>
    /// The present occupant is admitted again, so an object does not block its own cell.
    /// </summary>
    public bool CanBeOccupiedBy(DrawnObject newOccupant) => Admits(newOccupant) && (!Occupied || Occupant == newOccupant);

    /// <summary>
    /// The newcomer has to match the occupant by definition or by input category, and only one
    /// object at a time may lie over it. An empty cell passes the middle test.
    /// </summary>
    public bool CanBeOverlapOccupiedBy(DrawnObject newOccupant) =>
        Admits(newOccupant)
        && (!Occupied || Occupant.Definition == newOccupant.Definition || Occupant.IsValidInputCategoryMatch(newOccupant))
        && (!OverlapOccupied || OverlapOccupant == newOccupant);

    /// <summary>
    /// Unlike the other checks, this one refuses a locked keyhole even to the object that fits it.
    /// </summary>
    public bool OccupantsCanBePushedOutAndOccupiedBy(DrawnObject pusher) =>
        !Dead && !IsLockedKeyhole && (!Occupied || Occupant == pusher || Occupant.IsInADraggableState());

    /// <summary>For blocks only, which place an object on all their cells: see <see cref="MetaCell.SetOccupant"/>.</summary>
    public bool SetOccupant(DrawnObject newOccupant)
    {
        if (Occupied)
        {
            ErrorSink.Report(
                $"Trying to set the occupant of a cell that's already full.\nExisting occupant: {Occupant}\nNew occupant: {newOccupant}");
            // A refusal leaves the old occupant and the board's lists untouched.
            return false;
        }

        m_occupant = newOccupant;
        Surface?.Refresh();
        // Needs m_occupant to be set already, because it compares the occupant with the keyhole.
        SetOccupant_TryKeyholeEffects();
        m_board.EmptyCells.Remove(this);
        m_board.EmptyLivingCells.Remove(this);
        newOccupant.TryAddDeathComponents();
        return true;
    }

    public bool SetOverlapOccupant(DrawnObject newOverlapOccupant)
    {
        if (OverlapOccupied)
        {
            ErrorSink.Report("Trying to set the Overlap Occupant of a cell that's already got one."
                + $"\nExisting Overlap Occupant: {OverlapOccupant}\nNew Overlap Occupant: {newOverlapOccupant}");
            return false;
        }

        m_overlapOccupant = newOverlapOccupant;
        return true;
    }

    /// <summary>What leaves dead land heals it.</summary>
    public void ClearOccupant()
    {
        // Kept because the field is cleared before the goals are told who left.
        var leaving = m_occupant;
        m_occupant = null;
        Surface?.Refresh();
        // The test keeps a cell that was already empty from being listed twice.
        if (!m_board.EmptyCells.Contains(this))
            m_board.EmptyCells.Add(this);
        if (!Dead && !m_board.EmptyLivingCells.Contains(this))
            m_board.EmptyLivingCells.Add(this);

        if (Dead)
        {
            // The land is healed only after the occupant is gone, so a revival finds the cell
            // empty and lists it as empty and living.
            DeathComponent.InstantHeal(k_pointMultiplierForHealingDeadTileByPullingObjectFromIt);
            if (leaving is not null)
                GoalManager.MatchOnDeadLand(leaving);
        }

        TryRemovePendingKeyholeParticles();
    }

    public void ClearOverlapOccupant()
    {
        m_overlapOccupant = null;
        TryRemovePendingKeyholeParticles();
    }

    /// <summary>Marks the cell as being in the way of a dragged object.</summary>
    public void HighlightRed()
    {
        // Made on first use and then only switched on and off; a new one is made only if the old
        // is no longer alive.
        if (!_redHighlight.IsAlive())
        {
            _redHighlight = Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_HighlightRed_Iso, new Vector3(Center, Center.Y));
            _redHighlight?.SetParent(m_board.SceneObject);
        }

        _redHighlight?.Active = true;
    }

    public void Unhighlight() => _redHighlight?.Active = false;

    /// <summary>Dead land takes nobody, a keyhole only its key.</summary>
    private bool Admits(DrawnObject newcomer) => !Dead && (!IsLockedKeyhole || CloudDungeon.FitsKeyhole(newcomer, this));
}
