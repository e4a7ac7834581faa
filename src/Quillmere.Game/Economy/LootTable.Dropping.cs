using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Economy;

// Rolls that put their object on the board.
public sealed partial class LootTable
{
    /// <summary>The caller places the object.</summary>
    [Pending]
    public DrawnObject? Drop() => null;

    /// <summary>None when the board is too full for what was rolled.</summary>
    [Pending]
    public DrawnObject? TryDrop_CheckFreeCells(DrawnObject droppedFrom) => null;

    /// <summary>Places the object near another; none when there is no room for it.</summary>
    /// <param name="originator">Whom it comes from.</param>
    /// <param name="cellRadius">How far away it may land; below 1 on the originator's own cells.</param>
    /// <param name="useSwoop">It flies there instead of appearing.</param>
    [Pending]
    public DrawnObject? TryDropWithinRadius(DrawnObject originator, int cellRadius, bool useSwoop) => null;
}
