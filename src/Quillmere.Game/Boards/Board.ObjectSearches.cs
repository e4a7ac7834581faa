using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class Board
{
    /// <summary>The blocks of all objects of a kind.</summary>
    [Pending]
    public List<MetaCell> GetMetaCellsWithOccupantOfType(MatchObjectDefinition defToMatch, bool allowDeadCells) => [];

    /// <summary>The blocks of all objects of a merge chain.</summary>
    /// <param name="chainName">In English.</param>
    /// <param name="chainIndexToBiasToward">Keeps only those nearest to this place in the chain; -1 keeps all.</param>
    /// <param name="allowDeadCells">Whether objects on dead land count.</param>
    [Pending]
    public List<MetaCell> GetMetaCellsWithOccupantOfSameChainAs(string chainName, int chainIndexToBiasToward, bool allowDeadCells) => [];

    /// <summary>Sorts objects of one kind into the cells they lie over, for the search for partners.</summary>
    [Pending]
    public void UpdateOffGridMatchLocations(List<DrawnObject> objects) { }
}
