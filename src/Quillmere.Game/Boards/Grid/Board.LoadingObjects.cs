/*
 * Turns map tiles into what stands on the board. KindOf looks up a tile's prefab name among the
 * definitions; the tile then becomes an object, or a keyhole for that object where the map's
 * keyhole grid has an entry for the square. Separately, a walk over the entity grid collects egg
 * kinds by name. Both paths report a tile without a prefab name and leave it out.
 */
using System.Diagnostics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Boards;

// The objects that the map places.
public sealed partial class Board
{
    /// <summary>The kinds of eggs on the map, each once, under fog too: the level's own eggs are drawn from them.</summary>
    public List<string> LevelEggPrefabNames { get; } = [];

    private static MatchObjectDefinition? KindOf(TiledTile? tile) =>
        string.IsNullOrEmpty(tile?.PrefabName) ? null : MatchObjectDefinition.Definitions[tile.PrefabName];

    /// <summary>An object, or the keyhole that waits for it.</summary>
    private void LoadObjectFromMap(TiledTile tile, int x, int y)
    {
        if (KindOf(tile) is not { } kind)
        {
            Reports.Error(string.IsNullOrEmpty(tile.PrefabName)
                ? "LoadCellFromMapData_Entities => entityTile.PrefabName is null"
                : $"LoadCellFromMapData_Entities => matchObjectDefinition is null => entityTile.PrefabName = {tile.PrefabName}");
            return;
        }

        // The swap must come before the block is measured: the block takes its width and height
        // from the proxy, and a keyhole here would wait for the proxy too. A proxy without a
        // definition leaves the original kind in place.
        if (m_ownerLevel?.Data.EverCompleted == true && kind.WinProxyPrefab is { } proxy)
            kind = MatchObjectDefinition.Definitions[proxy.Name] ?? kind;

        var began = Stopwatch.GetTimestamp();
        var block = new MetaCell(x, y, kind.WidthInTiles, kind.HeightInTiles);
        if (m_mapData.Keyholes[x][y] is { } key)
            CloudDungeon.MakeCellKeyhole(block, key.FogGroup, kind);
        else if (kind.CreateInMetaCell(block, isLevelLoad: true, isFromFreshMapData: true) is { } created)
            created.MakeImmuneToDeathOnCreation = false;
        if (DEBUG.PrintObjectCreationTimes)
            Reports.Info($"{kind.PrefabName} was made in {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0.00} ms.");
    }

    private void CatalogLevelEggs()
    {
        for (var x = 0; x < m_widthInCells; x++)
            for (var y = 0; y < m_heightInCells; y++)
                if (m_mapData.Entities[x][y] is { } tile)
                    CatalogLevelEgg(tile);
    }

    private void CatalogLevelEgg(TiledTile tile)
    {
        // A name without a definition is passed over silently here, as is a kind that is no egg.
        // IsEgg alone does not suffice: the kind also needs the Eggs category to enter the list.
        if (string.IsNullOrEmpty(tile.PrefabName))
            ErrorSink.Report(tile.IsStartingCameraLocation
                ? "Found Starting Camera location on Entities Layer instead of Dead Layer."
                : $"In GatherEggDataFromMapEntitiesLayer() found Entity Tile with null prefab. ID: {tile.ID}");
        else if (KindOf(tile) is not { IsEgg: true } egg)
            return;
        else if (egg.Categories is null)
            ErrorSink.Report("Map has prefab ID in a tile which has a null categories list, "
                + "but are marked as IsEgg in data so they are expected to have a category: " + egg.PrefabName);
        else if (egg.Categories.Contains(CategoryID.Eggs) && !LevelEggPrefabNames.Contains(egg.PrefabName))
            LevelEggPrefabNames.Add(egg.PrefabName);
    }
}
