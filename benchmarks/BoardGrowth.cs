using System.Linq;
using Quillmere.Boards;

namespace Quillmere.Benchmarks;

/// <summary>
/// How much dearer a search gets when the board has 6,400 cells instead of 400. What has to look at all of them takes 16 times as long,
/// and some times more, because so many objects no longer fit into the processor's own memory; comparing all with all would take 256.
/// </summary>
internal static class BoardGrowth
{
    private const int MillisecondsEach = 500;

    private static readonly (char, string)[] _kinds = [('s', "Dreamflower_1"), ('g', "Stone_1_Root")];

    /// <summary>With free cells around, the size of the board must not matter.</summary>
    public static double NearFreeCell() => Ratio(static (x, y) => (x + y) % 2 == 0 ? '.' : 'g', FindFreeBlock);

    /// <summary>The only free cell is the last one that is looked at.</summary>
    public static double FarFreeCell() => Ratio(static (x, y) => x + y == 0 ? '.' : 'g', FindFreeBlock);

    /// <summary>Ten like things that touch, among others.</summary>
    public static double FewPartners() => Ratio(static (x, y) => y == 0 && x < 10 ? 's' : 'g', FindPartners);

    /// <summary>Nothing but like things.</summary>
    public static double AllPartners() => Ratio(static (_, _) => 's', FindPartners);

    private static double Ratio(Func<int, int, char> thing, Action<Board> search)
    {
        Measure(20); // until it is compiled well
        return Measure(80) / Measure(20);

        double Measure(int size)
        {
            LoadedGame.Open([
                .. Enumerable.Range(0, size).Reverse().Select(y => string.Concat(Enumerable.Range(0, size).Select(x => thing(x, y)))),
            ], _kinds);
            LoadedGame.Stage.Run(seconds: 1);
            search(Board.Instance);
            var first = Timing.Fastest(() => search(Board.Instance), rounds: 10);
            return Timing.Fastest(() => search(Board.Instance), rounds: (int)(MillisecondsEach / first));
        }
    }

    private static void FindFreeBlock(Board board) =>
        board.GetEmptyMetaCellNear(board.GetCell(board.m_widthInCells - 1, board.m_heightInCells - 1)!.Center, 1, 1,
            allowOverlapOfCenter: false, maxSearchCellRadius: -1, 1, 1, CellProximitySearchTypeID.PreferCloser,
            CellAdjacencySearchTypeID.PreferAdjacent, allowDeadCells: false, allowStickyCells: false);

    private static void FindPartners(Board board)
    {
        var (requester, found) = (board.GetCell(0, 0)!.Occupant!, new List<DrawnObject>());
        requester.m_metaCell!.FindAvailableMatchesFor_Recursive(requester.Definition, found, requester);
        foreach (var partner in found)
            partner.ReleaseMatchReservation();
    }
}
