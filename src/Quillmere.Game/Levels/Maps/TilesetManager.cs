using Quillmere.Core;

namespace Quillmere.Levels;

/// <summary>Keeps each tile set that was ever asked for, and finds the tiles of the map that is being read by their numbers.</summary>
public sealed class TilesetManager
{
    private static TilesetManager? _instance;

    public static TilesetManager Instance => _instance ??= new TilesetManager();

    public UberDictionary<string, TiledTileset> Tilesets { get; } = new("Tilesets", nameof(TilesetManager));

    /// <summary>The number in the map of each tile set's tile 0.</summary>
    public UberDictionary<TiledTileset, int> m_tilesetToFirstGIDMap { get; private set; } = new("tilesetToFirstGIDMap",
        nameof(TilesetManager));

    public TiledTile? this[int gid] => GetTile(gid);

    /// <summary>None when it can't be read.</summary>
    public TiledTileset? GetTileset(string resourceName)
    {
        if (Tilesets.TryGetValue(resourceName, out var tileset))
            return tileset;

        tileset = TiledTileset.Load(resourceName);
        if (tileset is not null)
            Tilesets.Add(resourceName, tileset);
        return tileset;
    }

    public void CalibrateGIDsForCurrentLevel(UberDictionary<TiledTileset, int> tilesetToFirstGIDMap) =>
        m_tilesetToFirstGIDMap = tilesetToFirstGIDMap;

    public TiledTile? GetTile(int gid)
    {
        foreach (var tileset in Tilesets.Values)
            if (m_tilesetToFirstGIDMap.TryGetValue(tileset, out var first) && first <= gid && gid <= first + tileset.NumTileSlots
                && tileset.Tiles.TryGetValue(gid - first, out var tile))
                return tile;

        ErrorSink.Report($"TilesetManager.GetTile() could not find a tile with the global ID: {gid} for the requested level.");
        return null;
    }

    internal static void Reset() => _instance = null;
}
