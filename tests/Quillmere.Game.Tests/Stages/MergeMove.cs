using System.Linq;
using System.Numerics;
using Quillmere.Boards;

namespace Quillmere.Tests.Levels;

/// <summary>One move on the way to a merge: a piece, where it goes, and whether it completes the group.</summary>
internal sealed record MergeMove(DrawnObject Piece, Cell To, bool Merges)
{
    /// <summary>Finds the group of like things that takes the fewest moves; asleep on dead land they may join, but not move.</summary>
    /// <param name="kind">What merges.</param>
    /// <param name="inputs">How many, from 3 to 5.</param>
    /// <param name="with">Where there is a like thing that has to join.</param>
    /// <param name="joker">A thing of another kind that completes the group; the others don't merge without it.</param>
    public static MergeMove? Find(MatchObjectDefinition kind, int inputs, IReadOnlyCollection<Cell> with, DrawnObject? joker = null)
    {
        var cells = Board.Instance.AllCells;
        var pieces = cells.Where(cell => Has(cell, kind) && !cell.Dead && cell.Occupant!.IsInADraggableState()).ToList();
        var wanted = with.Where(cell => Has(cell, kind)).ToList();
        List<Cell>? best = null;
        var spare = joker is null ? 0 : 1;
        var fewest = pieces.Count + spare + 1;
        foreach (var last in cells.Where(IsFree))
            Grow([last], moves: 1);
        if (best is null)
            return joker is null ? StepAside(kind, inputs, pieces) : null;
        if (joker is not null && fewest == 1)
            return new MergeMove(joker, best[0], Merges: true);

        var to = fewest == 1 ? best[0] : best.Last(IsFree);
        var from = pieces.Except(best).MinBy(cell => Vector2.Distance(cell.Center, to.Center))!;
        return new MergeMove(from.Occupant!, to, Merges: fewest == 1);

        // The first cell of a group is the one that is filled last.
        void Grow(List<Cell> group, int moves)
        {
            if (moves >= fewest || moves > pieces.Count + spare - group.Count(pieces.Contains))
                return;

            if (group.Count == inputs)
            {
                if (wanted.TrueForAll(group.Contains) && (joker is not null || StaysCalm(group)))
                    (best, fewest) = ([.. group], moves);
                return;
            }

            foreach (var next in group.SelectMany(Neighbours).Distinct().Except(group).ToList())
                if (Has(next, kind) || IsFree(next))
                    Grow([.. group, next], moves + (IsFree(next) ? 1 : 0));
        }
    }

    public static IEnumerable<Cell> Neighbours(Cell cell) => new[] { cell.m_left, cell.m_up, cell.m_right, cell.m_down }.OfType<Cell>();

    /// <summary>Things that came to lie side by side only merge once one of them has been away.</summary>
    private static MergeMove? StepAside(MatchObjectDefinition kind, int inputs, List<Cell> pieces)
    {
        var together = new List<DrawnObject>();
        foreach (var cell in pieces)
        {
            together.Clear();
            cell.Occupant!.CheckForMatchPartnersInCell(new MetaCell(cell), together);
            if (together.Count + 1 >= inputs
                && Board.Instance.AllCells.Find(free => IsFree(free) && !Neighbours(free).Any(next => Has(next, kind))) is { } aside)
                return new MergeMove(cell.Occupant, aside, Merges: false);
        }

        return null;
    }

    /// <summary>Without its last cell the group falls into pairs, so nothing merges before its time.</summary>
    private static bool StaysCalm(List<Cell> group)
    {
        var waiting = group.Skip(1).ToList();
        return waiting.TrueForAll(cell => waiting.Count(Neighbours(cell).Contains) < 2);
    }

    private static bool Has(Cell cell, MatchObjectDefinition kind) => cell.Occupied && cell.Occupant.Definition == kind;

    private static bool IsFree(Cell cell) => cell is { EmptyAndAlive: true, IsLockedKeyhole: false, IsSticky: false };
}
