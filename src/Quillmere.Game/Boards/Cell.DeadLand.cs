/*
 * Holds the dead-land state of a cell in plain fields, beside the calls that deaden, heal and
 * query it. Dead is constantly false and the methods change nothing, so neither field affects an
 * answer given here.
 */
using Quillmere.Behaviours;
using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class Cell
{
    public Component_FilledWithDeath? m_deathComponent;

    /// <summary>How far enemies have come with killing the cell; at 1 it dies. Healing does not take it back.</summary>
    public float m_deadeningProgressPercent;

    public Component_FilledWithDeath? DeathComponent => m_deathComponent;

    [Pending]
    public bool Dead => false;

    [Pending]
    public void AddDeadeningProgress(float percentTowardDead, int maxPossibleDeadLevel) { }

    [Pending]
    public void MakeDead(int deadLevel) { }

    [Pending]
    public void TryInstantHeal() { }

    [Pending]
    public bool TryInfiniteHeal() => false;

    [Pending]
    public bool TryInfiniteHealNeighbors() => false;

    [Pending]
    public bool HasAnyLivingNeighbors() => false;

    [Pending]
    public bool HasAnyEmptyAdjacentLivingCells() => false;

    [Pending]
    public void CellReturnedToLife() { }

    /// <summary>
    /// Returns a new empty list on each call, so callers can loop over it without a null check.
    /// </summary>
    [Pending]
    public List<DrawnObject> GetOffGridObjectsAboveMe() => [];
}
