using System.Linq;

namespace Quillmere.Boards;

// Searches for what stands and lies on the board.
public sealed partial class Board
{
    private readonly HashSet<Cell> _sortedCells = [];

    /// <summary>The blocks of all objects of a kind.</summary>
    public List<MetaCell> GetMetaCellsWithOccupantOfType(MatchObjectDefinition defToMatch, bool allowDeadCells) =>
        [.. Occupants(allowDeadCells).Where(obj => obj.Definition == defToMatch).Select(static obj => obj.m_metaCell!)];

    /// <summary>The blocks of all objects of a merge chain.</summary>
    /// <param name="chainName">In English.</param>
    /// <param name="chainIndexToBiasToward">Keeps only those nearest to this place in the chain; -1 keeps all.</param>
    /// <param name="allowDeadCells">Whether objects on dead land count.</param>
    public List<MetaCell> GetMetaCellsWithOccupantOfSameChainAs(string chainName, int chainIndexToBiasToward, bool allowDeadCells)
    {
        var found = Occupants(allowDeadCells)
            .Where(obj => obj.Definition is { HasChain: true } kind && kind.EnglishChainName == chainName).ToList();
        if (chainIndexToBiasToward >= 0 && found.Count > 0)
        {
            var nearest = found.Min(Distance);
            found.RemoveAll(obj => Distance(obj) > nearest);
        }

        return found.ConvertAll(static obj => obj.m_metaCell!);

        int Distance(DrawnObject obj) => Math.Abs(obj.Definition!.ChainPosition - chainIndexToBiasToward);
    }

    /// <summary>Sorts objects of one kind into the cells they lie over, for the search for partners.</summary>
    public void UpdateOffGridMatchLocations(List<DrawnObject> objects)
    {
        _sortedCells.Clear();
        foreach (var obj in objects)
        {
            if (GetCell(obj.X, obj.Y) is not { } cell)
                continue;

            if (_sortedCells.Add(cell))
                cell.ClearOffGridMatchObjects();
            cell.AddOffGridMatchObject(obj);
        }
    }

    /// <summary>Each object once: where its block has its lower left cell.</summary>
    private IEnumerable<DrawnObject> Occupants(bool allowDeadCells) =>
        (allowDeadCells ? LivingCells.Concat(DeadCells) : LivingCells)
            .Where(static cell => cell.Occupied && cell.Occupant.m_metaCell?.Anchor == cell)
            .Select(static cell => cell.Occupant!);
}
