/*
 * Fills the grid layer by layer, ground first, because death and entities need a cell to go on.
 * LoadNewBoard makes the full load and works the saved state in between the layers of the map,
 * while LayOutToBeSeen lays ground alone. Map tiles pass through LoadCellFromMapData, whether they
 * come from a whole layer, an extra map or a square whose fog lifts later. The grid and m_fogMap
 * must exist before a layer is read, and the flags of saved squares before a layer that skips
 * them.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Boards;

// Building the board of a level from its map. Squares that the save knows take their state from there, and squares under fog wait.
public sealed partial class Board
{
    public FogMap m_fogMap { get; private set; } = null!;

    public MapData m_mapData { get; private set; } = null!;

    /// <summary>By column, then row: squares that take their state from the save and not from the map.</summary>
    public bool[][] CellsThatHadSaveDataWithLastLoad { get; private set; } = [];

    /// <summary>Builds the board of a level from its map and, when there is one, its save.</summary>
    public void LoadNewBoard(Level owner, MapData mapData)
    {
        (m_ownerLevel, m_mapData) = (owner, mapData);
        (m_widthInCells, m_heightInCells) = (mapData.m_widthInCells, mapData.m_heightInCells);
        // Starts with all squares and loses one for each that turns out to have no ground: 10 x 10
        // with 12 gaps in the clear ends at 88. Gaps under fog stay counted until the fog lifts.
        m_totalCellCount = m_widthInCells * m_heightInCells;
        m_cells = NewGrid<Cell?>();
        SetUpGridCoordinateSystem();

        var save = SaveData_Level.CurrentLoadedData;
        // Has to come before the fog map, which is handed the flags of the saved squares.
        SurveySavedCells(save?.m_boardData);
        m_fogMap = new FogMap(mapData.Fog, mapData.Ground, owner, CellsThatHadSaveDataWithLastLoad);
        m_fogMap.FinishInitialization();

        // Saved squares get their ground from the map as well; only the later layers pass them
        // over.
        LoadBoardLayerFromData(MapTileLayerID.Ground, skipCellsAlreadyLoadedFromSave: false);
        LockInBounds();
        CameraManager.Instance?.bounds = m_bounds;

        if (save?.m_boardData is { } boardData)
            LoadSavedCells(boardData);
        // CreateCell lists each new cell as free. Locked keyholes are taken out again, or a random
        // pick from these lists could land on one.
        foreach (var cell in AllCells.Where(static cell => cell.IsLockedKeyhole))
        {
            EmptyCells.Remove(cell);
            EmptyLivingCells.Remove(cell);
        }

        LoadBoardLayerFromData(MapTileLayerID.Death, skipCellsAlreadyLoadedFromSave: true);
        CatalogLevelEggs();
        LoadSavedObjects(save);
        LoadBoardLayerFromData(MapTileLayerID.Entities, skipCellsAlreadyLoadedFromSave: true);
        m_fogMap.SetVisibilityOfFogUI();

        // Waits until the ground is laid, since a neighbour that is not yet created would be
        // linked as null.
        SetAllCellDirectionalLinks();
        InitOutterRingDeadCells();
        if (save is null)
            SetStartingView(owner.Data);
        // Counted after the save and the death layer; any earlier, land that starts out dead would
        // pass for healed.
        _initialHealedCellCount = GetHealedCellCount();
        foreach (var decoration in CampGameObjects)
            decoration.Active = Game.InAHomeArea;
    }

    /// <summary>Only ground and fog, without a level: for a camp that is looked at and not played.</summary>
    public void LayOutToBeSeen(MapData mapData, Func<int, int, FogGroupID> fogAt)
    {
        (m_mapData, m_widthInCells, m_heightInCells) = (mapData, mapData.m_widthInCells, mapData.m_heightInCells);
        m_cells = NewGrid<Cell?>();
        // Takes only the dimensions from the map's own fog and asks fogAt for each group. The
        // ground layer below reads this to leave out fogged squares.
        m_fogMap = new FogMap([.. mapData.Fog.Select((column, x) => column.Select((_, y) => fogAt(x, y)).ToArray())]);
        SetUpGridCoordinateSystem();
        LoadBoardLayerFromData(MapTileLayerID.Ground, skipCellsAlreadyLoadedFromSave: false);
        LockInBounds();
        SetAllCellDirectionalLinks();
    }

    /// <summary>Adds a layer of another map to this board. Ground that is there already stays.</summary>
    public void AdditivelyAddBoardLayerFromData(MapTileLayerID layer, MapData extraMap)
    {
        for (var x = 0; x < Math.Min(m_widthInCells, extraMap.m_widthInCells); x++)
        {
            for (var y = 0; y < Math.Min(m_heightInCells, extraMap.m_heightInCells); y++)
            {
                // Both maps are laid corner to corner at (0, 0), and what sticks out is ignored.
                // Fogged squares are passed over in every layer.
                if (extraMap.Layers[layer]![x][y] is not { } tile || !m_fogMap.IsClearAt(x, y)
                    || layer == MapTileLayerID.Ground && !OverNullCell(x, y))
                    continue;

                LoadCellFromMapData(tile, x, y, layer);
                // Makes up for the one taken off when the square was found without ground. If
                // CreateCell fails, it has just subtracted one itself, so the total stays as it
                // was.
                if (layer == MapTileLayerID.Ground)
                    m_totalCellCount++;
            }
        }
    }

    /// <summary>Builds a square whose fog has just lifted.</summary>
    public void LoadCellDuringGameplay_Unfogged(int x, int y)
    {
        // The order matters: without the ground, the other two layers would find no cell and only
        // report an error.
        foreach (var layer in new[] { MapTileLayerID.Ground, MapTileLayerID.Death, MapTileLayerID.Entities })
            LoadCellFromMapData(m_mapData.Layers[layer]![x][y], x, y, layer);
        // The neighbours are linked anew too, because their edges depend on whether a cell lies
        // beside them.
        SetCellDirectionalLinks_PlusNeighbors(x, y);
        ObjectAnim.PlayCellAppears(x, y);
    }

    /// <summary>The other squares of the large object that is anchored here under fog; none for a small one.</summary>
    public List<IntCoordinate2D>? Fog_PreLoadCellEntity_GetDependentCellCoords(int x, int y)
    {
        if (KindOf(m_mapData.Entities[x][y]) is not { RequiresCellPlacement: true, AreaInTiles: > 1 } kind)
            return null;

        if (x + kind.WidthInTiles > m_widthInCells || y + kind.HeightInTiles > m_heightInCells)
        {
            ErrorSink.Report(
                $"It appears that a multitile object is extending beyond the board. Obj: {kind.PrefabName}, at ({x}, {y})");
            return null;
        }

        var squares = new List<IntCoordinate2D>();
        // Leaves out the anchor itself: a 2 x 2 object at (3, 4) gives (3, 5), (4, 4) and (4, 5).
        for (var i = 0; i < kind.WidthInTiles; i++)
            for (var j = 0; j < kind.HeightInTiles; j++)
                if (i > 0 || j > 0)
                    squares.Add(new IntCoordinate2D(x + i, y + j));
        return squares;
    }

    private T[][] NewGrid<T>() => [.. Enumerable.Range(0, m_widthInCells).Select(_ => new T[m_heightInCells])];

    private void LoadBoardLayerFromData(MapTileLayerID layer, bool skipCellsAlreadyLoadedFromSave)
    {
        var tiles = m_mapData.Layers[layer]!;
        // Fogged squares are left for LoadCellDuringGameplay_Unfogged, which loads all their
        // layers at once.
        for (var x = 0; x < m_widthInCells; x++)
            for (var y = 0; y < m_heightInCells; y++)
                if (!(skipCellsAlreadyLoadedFromSave && CellsThatHadSaveDataWithLastLoad[x][y]) && m_fogMap.IsClearAt(x, y))
                    LoadCellFromMapData(tiles[x][y], x, y, layer);
    }

    private void LoadCellFromMapData(TiledTile? tile, int x, int y, MapTileLayerID layer)
    {
        // An empty tile means something only for the ground, where it is a gap in the land; in
        // other layers there is just nothing to add.
        if (tile is null)
        {
            if (layer == MapTileLayerID.Ground)
                m_totalCellCount--;
        }
        else if (layer == MapTileLayerID.Ground)
        {
            CreateCell(tile, x, y);
        }
        else if (layer == MapTileLayerID.Death && tile.IsStartingCameraLocation)
        {
            // This case comes before the cell lookup, so the camera marker may stand on a square
            // without ground and does not make the land dead.
            StartCameraAt(x, y);
        }
        else if (GetCell(x, y) is not { } cell)
        {
            ErrorSink.Report(
                $"Trying to load {layer} cell layer data in a square that has no ground tile (and thus a null cell). Index: ({x}, {y})");
        }
        else if (layer == MapTileLayerID.Death)
        {
            AddDeathComponentToCell(cell).InitDeadLevel(tile.DeadLevelValue, cell.SceneObject, giveRevivalScore: true);
        }
        else
        {
            LoadObjectFromMap(tile, x, y);
        }
    }
}
