using Quillmere.Engine;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Boards;

public sealed partial class Board
{
    public FogMap m_fogMap = null!;
    public MapData m_mapData = null!;

    /// <summary>The kinds of eggs on the map, each once.</summary>
    public readonly List<string> LevelEggPrefabNames = [];

    /// <summary>By column, then row: squares that take their state from the save and not from the map.</summary>
    public bool[][] CellsThatHadSaveDataWithLastLoad = [];

    public bool m_cameraLocationFoundInMapFile;

    /// <summary>Builds the board of a level from its map and, when there is one, its save.</summary>
    [Pending]
    public void LoadNewBoard(Level owner, MapData mapData) { }

    [Pending]
    public void LoadBoardLayerFromData(MapTileLayerID layer, bool skipCellsAlreadyLoadedFromSave) { }

    /// <summary>Adds a layer of another map to this board.</summary>
    [Pending]
    public void AdditivelyAddBoardLayerFromData(MapTileLayerID layer, MapData extraMap) { }

    /// <summary>Builds a square whose fog has just lifted.</summary>
    [Pending]
    public void LoadCellDuringGameplay_Unfogged(int x, int y) { }

    /// <summary>The other squares of the large object that is anchored here under fog; none for a small one.</summary>
    [Pending]
    public List<IntCoordinate2D>? Fog_PreLoadCellEntity_GetDependentCellCoords(int x, int y) => null;

    [Pending]
    public SaveData_Board GetSaveDataObject() => new();
}
