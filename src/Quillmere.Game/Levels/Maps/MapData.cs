/*
 * Turns the numbers of a parsed map file into grids of tiles, one grid for each of five layers.
 * The tile sets come first, because they tell the shared TilesetManager which number stands for
 * which tile; the layers are then resolved through it, and the first of them fixes the size.
 * Additive maps are loaded the same way and merged into the cells still empty. Broken structure
 * throws InvalidDataException, while unknown tiles, size mismatches and conflicting tiles are
 * reported to ErrorSink.
 */
using System.IO;
using System.Linq;
using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>The map of a level: which tile lies where, in five layers. Columns run from the left, rows from the bottom.</summary>
public sealed class MapData
{
    public int m_widthInCells;
    public int m_heightInCells;
    public bool m_arraysInitialized;

    // [x][y]; none where the layer has no tile
    public TiledTile?[][] Fog = [];
    public TiledTile?[][] Entities = [];
    public TiledTile?[][] Death = [];
    public TiledTile?[][] Ground = [];
    public TiledTile?[][] Keyholes = [];

    /// <summary>Saves remember on which version of the map they were made.</summary>
    public float version;

    /// <param name="xmlData">A map of the Tiled editor.</param>
    /// <param name="additiveMapResourceNames">Maps of the same size that fill what this one leaves empty.</param>
    /// <exception cref="InvalidDataException">Something that a map needs is missing or broken.</exception>
    public MapData(XmlDataItem xmlData, IReadOnlyList<string>? additiveMapResourceNames = null)
        : this(new MapFile(xmlData))
    {
        // The base map's tiles are resolved by now, which matters because each additive map
        // calibrates the shared TilesetManager to its own tile sets. An empty name or a failed
        // load is skipped, but a loaded document that is no valid map throws out of this
        // constructor.
        foreach (var name in additiveMapResourceNames ?? [])
            if (name.Length > 0 && new LoadedXmlData(name) is { HadLoadError: false } additive)
                AdditiveMergeFrom(new MapData(additive.Data), name);
    }

    /// <exception cref="InvalidDataException">Something that a map needs is missing or broken.</exception>
    public MapData(MapFile file)
    {
        LoadTilesets(file.Tilesets);
        if (file.Layers.Count == 0)
            throw new InvalidDataException("The map has no layer.");

        foreach (var layer in file.Layers)
            LoadLayer(layer);
        version = file.Version;
    }

    /// <summary>
    /// Holds the same arrays as the five fields, so a tile written through either shows in both;
    /// replacing a field's array would part them.
    /// </summary>
    public UberDictionary<MapTileLayerID, TiledTile?[][]> Layers { get; } = new("Layers", nameof(MapData));

    private static void LoadTilesets(List<MapTileset> tilesets)
    {
        if (tilesets.Count == 0)
            throw new InvalidDataException("The map has no tile set.");

        var firstGids = new UberDictionary<TiledTileset, int>("tilesetToFirstGIDMap", nameof(TilesetManager));
        foreach (var (firstGid, source) in tilesets)
        {
            var name = Globals.StripPathAndFileExtension(source);
            var tileset = TilesetManager.Instance.GetTileset(name) ?? throw new InvalidDataException($"The tile set {name} can't be read.");
            firstGids.Add(tileset, firstGid);
        }

        TilesetManager.Instance.CalibrateGIDsForCurrentLevel(firstGids);
    }

    private void LoadLayer(MapLayer layer)
    {
        VerifySize(layer.Width, layer.Height);
        for (var y = layer.Height - 1; y >= 0; y--)
            for (var x = 0; x < layer.Width; x++)
                if (layer[x, y] is not 0 and var gid)
                    LoadTile(layer.ID, x, y, gid);
    }

    /// <summary>The first layer decides how large the map is.</summary>
    private void VerifySize(int width, int height)
    {
        // Later layers are only compared: a smaller one leaves the remaining cells empty, a larger
        // one fails in LoadTile once a real tile lies outside.
        if (m_arraysInitialized)
        {
            if (width != m_widthInCells || height != m_heightInCells)
                ErrorSink.Report("Found a layer size mismatch. We expect that all layers cover the entire map. "
                    + $"Mismatch sizes: ({width}, {height}) != ({m_widthInCells}, {m_heightInCells})");
            return;
        }

        (m_widthInCells, m_heightInCells) = (width, height);
        Layers.Add(MapTileLayerID.Fog, Fog = NewGrid());
        Layers.Add(MapTileLayerID.Entities, Entities = NewGrid());
        Layers.Add(MapTileLayerID.Death, Death = NewGrid());
        Layers.Add(MapTileLayerID.Ground, Ground = NewGrid());
        Layers.Add(MapTileLayerID.Keys, Keyholes = NewGrid());
        m_arraysInitialized = true;

        TiledTile?[][] NewGrid() => [.. Enumerable.Range(0, width).Select(_ => new TiledTile?[height])];
    }

    private void LoadTile(MapTileLayerID layer, int x, int y, int gid)
    {
        var tile = TilesetManager.Instance.GetTile(gid);
        if (tile is null)
        {
            ErrorSink.Report($"Trying to access tile ID [{gid}] that doesn't exist. "
                + $"For map layer: {layer} at cell [{x}, {y}]{TiledTileset.MissingTileHint}");
            return;
        }

        // Filler counts as no tile and is dropped before the bounds check, so an oversized layer
        // may hold filler beyond the map. On a map 40 wide, filler at x = 40 passes, while another
        // tile there throws.
        if (tile.IsFiller)
            return;
        if (x >= m_widthInCells || y >= m_heightInCells)
            throw new InvalidDataException($"The layer {layer} has a tile at ({x}, {y}), outside of the map.");

        if (Layers[layer] is { } grid)
            grid[x][y] = tile;
        else
            ErrorSink.Report($"Trying to load a Map Layer in MapData that has no code to handle it: {layer}");
    }

    private void AdditiveMergeFrom(MapData additive, string name)
    {
        if (additive.m_widthInCells != m_widthInCells || additive.m_heightInCells != m_heightInCells)
            ErrorSink.Report(
                $"Error loading additive map file {name}. Dimensions of + ({additive.m_widthInCells}, {additive.m_heightInCells}) "
                + $"do not match base map file dimensions of + ({m_widthInCells}, {m_heightInCells})");

        // Only the overlap is merged: a base of 40 by 30 and an addition of 38 by 32 share 38 by
        // 30 cells. Both maps have had VerifySize register the same five layers, so the lookup in
        // the base finds a grid.
        foreach (var (layer, added) in additive.Layers)
            for (var x = 0; x < Math.Min(m_widthInCells, additive.m_widthInCells); x++)
                for (var y = 0; y < Math.Min(m_heightInCells, additive.m_heightInCells); y++)
                    if (added[x][y] is { } tile)
                        Merge(Layers[layer]!, layer, x, y, tile, name);
    }

    private static void Merge(TiledTile?[][] grid, MapTileLayerID layer, int x, int y, TiledTile tile, string name)
    {
        // The tile already there stays, so the base map wins over additions, and an earlier
        // addition over a later one.
        if (grid[x][y] is null)
            grid[x][y] = tile;
        else
            ErrorSink.Report($"Additive map {name} has a tile that conflicts with a tile in the destination on the {layer} layer at "
                + $"location ({x}, {y})");
    }
}
