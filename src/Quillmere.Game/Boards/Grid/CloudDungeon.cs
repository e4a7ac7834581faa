/*
 * Binds a cell to a bank of fog and to the kind of object that opens it. MakeCellKeyhole marks the
 * cell and sets up a silhouette of the key; UnlockCloudDungeon lifts the fog, then finds the cell
 * by its fog group and removes the silhouette. The class holds no state: it lives on the cells and
 * in the board's fog map.
 */
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Boards;

/// <summary>Keyholes: cells that wait for one particular object, and lift a bank of fog when they get it.</summary>
public static class CloudDungeon
{
    public static bool FitsKeyhole(DrawnObject obj, Cell keyhole) => obj.Definition?.PrefabName == keyhole.KeyObjectDefinition?.PrefabName;

    /// <summary>
    /// Relies on the order of the enum: a group counts as a key group by having a value from Key_A
    /// to Key_O, both included.
    /// </summary>
    public static bool IsCloudDungeonFogId(FogGroupID fogGroup) => fogGroup is >= FogGroupID.Key_A and <= FogGroupID.Key_O;

    public static Cell? FindKeyholeCellForFogId(FogGroupID fogGroup) =>
        Board.Instance.AllCells.Find(cell => cell.IsKeyhole && cell.KeyedFogGroupId == fogGroup);

    /// <summary>The key has come to rest. Without a keyhole the fog lifts all the same; fog that has gone does nothing more.</summary>
    public static void UnlockCloudDungeon(FogGroupID fogGroup)
    {
        if (!IsCloudDungeonFogId(fogGroup) || Board.Instance.m_fogMap?.FogAreas[fogGroup] is not { } area)
            return;

        area.Unfog();
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_ChestUnlock, area.SceneObject.Position);
        if (FindKeyholeCellForFogId(fogGroup) is not { } keyhole)
            return;

        if (keyhole.Occupied)
            Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_KeyholeUnlock, keyhole.Occupant.DrawnObjectPosition);
        keyhole.IsUnlocked = true;
        if (keyhole.KeyObjectSilhoutte.OrNone() is not { } silhouette)
            return;

        silhouette.drawnObject.DestroyDrawnObject();
        keyhole.KeyObjectSilhoutte = null;
        keyhole.TryRemovePendingKeyholeParticles();
    }

    public static Component_KeyObject? CreateSilhoutte(string keyPrefabName, MetaCell metaCell)
    {
        // Null is passed on to MakeCellKeyhole, which still leaves a working keyhole, only without
        // a silhouette.
        if (DrawnObject.Create(keyPrefabName) is not { } key)
            return null;

        key.SetRootPosition(metaCell.Center);
        key.InitAsKeyhole();
        return key.SceneObject.Add<Component_KeyObject>(k => k.drawnObject = key);
    }

    public static void MakeCellKeyhole(MetaCell metaCell, FogGroupID fogGroup, MatchObjectDefinition keyDefinition)
    {
        // Only the anchor, the lower left cell, is marked, even for a key of 2 by 2, so a search
        // by fog group meets one cell per keyhole. A block without an anchor changes nothing.
        if (metaCell.Anchor is not { } keyhole)
            return;

        (keyhole.IsKeyhole, keyhole.KeyedFogGroupId, keyhole.KeyObjectDefinition) = (true, fogGroup, keyDefinition);
        keyhole.KeyObjectSilhoutte = CreateSilhoutte(keyDefinition.PrefabName, metaCell);
        if (keyhole.Dead)
            keyhole.KeyObjectSilhoutte?.MakeDead();
    }

    /// <summary>Dead land still lies under fog.</summary>
    public static bool IsThereAnyCellWithFogAndDead()
    {
        var board = Board.Instance;
        // Asks the map rather than the cells, because m_cells is empty where fog still lies and
        // such squares would be missed.
        for (var x = 0; x < board.m_widthInCells; x++)
            for (var y = 0; y < board.m_heightInCells; y++)
                if (board.m_mapData.Death[x][y] is { DeadLevelValue: > 0 } && !board.m_fogMap.IsClearAt(x, y))
                    return true;
        return false;
    }
}
