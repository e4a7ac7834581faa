using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Economy;

// Rolls that put their object on the board.
public sealed partial class LootTable
{
    /// <summary>The caller places the object.</summary>
    public DrawnObject? Drop() => DrawnObject.Create(DropPrefab());

    /// <summary>None when the board is too full for what was rolled.</summary>
    public DrawnObject? TryDrop_CheckFreeCells(DrawnObject droppedFrom)
    {
        _ = droppedFrom;
        return MatchObjectDefinition.Definitions.TryGetValue(DropPrefab(), out var rolled) && !Board.Instance.BoardTooFullFor(rolled)
            ? DrawnObject.Create(rolled.PrefabName)
            : null;
    }

    /// <summary>Places the object near another; none when there is no room for it.</summary>
    /// <param name="originator">Whom it comes from.</param>
    /// <param name="cellRadius">How far away it may land; below 1 on the originator's own cells.</param>
    /// <param name="useSwoop">It flies there instead of appearing.</param>
    public DrawnObject? TryDropWithinRadius(DrawnObject originator, int cellRadius, bool useSwoop)
    {
        if (!MatchObjectDefinition.Definitions.TryGetValue(DropPrefab(), out var rolled))
            return null;
        if (!rolled.RequiresCellPlacement)
            return DropOffGrid(rolled, originator, cellRadius, useSwoop);
        if (Board.Instance.BoardTooFullFor(rolled))
            return null;

        var spot = Board.Instance.GetEmptyMetaCellNear(
            originator.Position2D, originator.Definition.WidthInTiles, originator.Definition.HeightInTiles,
            allowOverlapOfCenter: cellRadius < 1, cellRadius, rolled.WidthInTiles, rolled.HeightInTiles,
            CellProximitySearchTypeID.PreferCloser, CellAdjacencySearchTypeID.AllowAll, allowDeadCells: false, allowStickyCells: true);
        return spot is null ? null
            : useSwoop ? rolled.CreateInMetaCell_SwoopFrom(spot, originator.Position2D)
            : rolled.CreateInMetaCell(spot);
    }

    private static DrawnObject? DropOffGrid(MatchObjectDefinition rolled, DrawnObject originator, int cellRadius, bool useSwoop)
    {
        if (DrawnObject.Create(rolled.PrefabName) is not { } created)
            return null;

        if (useSwoop)
        {
            created.SetRootPosition(originator.Position2D);
            Globals.SwoopDropToFreeMetaCell(created);
        }
        else
        {
            created.SetRootPosition(Board.Instance.GetEmptyWorldPointNear(originator.Position2D, cellRadius,
                CellProximitySearchTypeID.PreferCloser, allowDeadCells: false));
        }

        return created;
    }
}
