using Quillmere.Flow;

namespace Quillmere.Boards;

// Whether there is room, answered from the list of free cells wherever that is enough.
public sealed partial class Board
{
    public bool BoardTooFullForBeingToMakeNewObjects => EmptyLivingCells.Count <= Globals.k_minFreeLivingTilesForBeingToCreateObjects;

    public bool BoardTooFullForBeingToHarvest => EmptyLivingCells.Count <= Globals.k_minFreeLivingTilesToInitiateHarvests;

    /// <summary>Two cells always stay free, so that the player can still move things.</summary>
    public bool BoardTooFullFor(MatchObjectDefinition definition)
    {
        if (!definition.RequiresCellPlacement)
            return false;

        var (width, height) = (definition.WidthInTiles, definition.HeightInTiles);
        if (width == 1 && height == 1)
            return CountFreeCells(upTo: Globals.k_minFreeLivingTiles + 1) <= Globals.k_minFreeLivingTiles;
        if (EmptyLivingCells.Count < width * height + Globals.k_minFreeLivingTiles)
            return true;

        var needs = new BlockNeeds(width, height, AllowOccupied: false, AllowDead: false, AllowSticky: true);
        foreach (var cell in EmptyLivingCells)
            if (needs.AreMetAt(this, cell.m_xIndex, cell.m_yIndex))
                return false;
        return true;
    }

    /// <summary>There is no room for what does not exist.</summary>
    public bool BoardTooFullFor(string prefabName) =>
        MatchObjectDefinition.Definitions[prefabName] is not { } definition || BoardTooFullFor(definition);

    private int CountFreeCells(int upTo)
    {
        var count = 0;
        for (var i = 0; i < EmptyLivingCells.Count && count < upTo; i++)
            if (!EmptyLivingCells[i].IsLockedKeyhole)
                count++;
        return count;
    }
}
