using System.Linq;
using Quillmere.Boards;

namespace Quillmere.Tests.Levels;

/// <summary>Pairs around one free cell: what merges there merges on with the next pair, and so on.</summary>
/// <param name="kinds">Each becomes the next.</param>
internal sealed class Fuse(MatchObjectDefinition[] kinds)
{
    /// <summary>Two cells for each kind, the far one first.</summary>
    private readonly List<Cell[]> _arms = [];

    public MatchObjectDefinition[] Kinds => kinds;

    /// <summary>Where the last piece goes; none until there was room for all.</summary>
    public Cell? Middle { get; private set; }

    /// <summary>The next cell that still lacks its piece.</summary>
    public (MatchObjectDefinition Kind, Cell Cell)? FindNextPlace()
    {
        Middle ??= FindMiddle();
        if (Middle is null)
            return null;

        for (var i = kinds.Length - 1; i >= 0; i--)
            if (Array.Find(_arms[i], cell => cell.Occupant?.Definition != kinds[i]) is { } next)
                return (kinds[i], next);
        return (kinds[0], Middle);
    }

    public bool Holds(DrawnObject piece) =>
        _arms.Exists(arm => arm.Contains(piece.m_metaCell?.Anchor) && kinds[_arms.IndexOf(arm)] == piece.Definition);

    /// <summary>Out of the way, and beside none of its kind.</summary>
    public Cell FindAside(MatchObjectDefinition kind) => Board.Instance.EmptyLivingCells
        .Where(cell => cell != Middle && !_arms.Exists(arm => arm.Contains(cell)))
        .MinBy(cell => MergeMove.Neighbours(cell).Count(next => next.Occupant?.Definition == kind))!;

    private Cell? FindMiddle() => Board.Instance.LivingCells.Where(IsUsable).OrderBy(static cell => cell.Occupied).FirstOrDefault(TryGrow);

    private bool TryGrow(Cell middle)
    {
        if (_arms.Count == kinds.Length)
            return true;

        foreach (var near in MergeMove.Neighbours(middle).Where(IsUsable))
        {
            foreach (var far in MergeMove.Neighbours(near).Where(IsUsable))
            {
                if (far == middle || _arms.Exists(arm => arm.Contains(near) || arm.Contains(far)))
                    continue;

                _arms.Add([far, near]);
                if (TryGrow(middle))
                    return true;
                _arms.RemoveAt(_arms.Count - 1);
            }
        }

        return false;
    }

    private static bool IsUsable(Cell cell) =>
        cell is { Dead: false, IsSticky: false, IsKeyhole: false } && (!cell.Occupied || cell.Occupant.IsInADraggableState());
}
