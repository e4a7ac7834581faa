using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Boards;

/// <summary>Keyholes: cells that wait for one particular object, and lift a bank of fog when they get it.</summary>
public static class CloudDungeon
{
    [Pending]
    public static bool FitsKeyhole(DrawnObject obj, Cell keyhole) => false;

    [Pending]
    public static bool IsCloudDungeonFogId(FogGroupID fogGroup) => false;

    [Pending]
    public static Cell? FindKeyholeCellForFogId(FogGroupID fogGroup) => null;

    [Pending]
    public static void UnlockCloudDungeon(FogGroupID fogGroup) { }

    [Pending]
    public static Component_KeyObject? CreateSilhoutte(string keyPrefabName, MetaCell metaCell) => null;

    [Pending]
    public static void MakeCellKeyhole(MetaCell metaCell, FogGroupID fogGroup, MatchObjectDefinition keyDefinition) { }

    /// <summary>Dead land still lies under fog.</summary>
    [Pending]
    public static bool IsThereAnyCellWithFogAndDead() => false;
}
