/*
 * Finds, one by one as the caller asks, the living cells where a thing would have enough partners
 * to merge, counting its own cell as free.
 */
using System.Linq;
using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>A green cell on which a thing would merge, and with how many.</summary>
internal readonly record struct MergeSpot(Cell Cell, int Partners, bool WakesSleepers)
{
    public static IEnumerable<MergeSpot> AllFor(DrawnObject thing)
    {
        var partners = new List<DrawnObject>();
        foreach (var cell in Board.Instance.LivingCells.Where(cell => !cell.Occupied || cell.Occupant == thing))
        {
            partners.Clear();
            thing.CheckForMatchPartnersInCell(new MetaCell(cell), partners);
            // The thing may be found as its own partner; left in, it would count twice. MergeTally
            // gets partners plus the thing: two partners make three.
            partners.Remove(thing);
            if (MergeTally.IsEnough(partners.Count + 1))
                yield return new MergeSpot(cell, partners.Count, partners.Exists(IsAsleep));
        }
    }

    private static bool IsAsleep(DrawnObject thing) => Board.Instance.GetCell(thing.X, thing.Y) is { Dead: true };
}
