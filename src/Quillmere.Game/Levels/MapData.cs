using Quillmere.Core;
using Quillmere.Engine;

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

    [Pending]
    public MapData(XmlDataItem xmlData, IReadOnlyList<string>? additiveMapResourceNames = null) => _ = (xmlData, additiveMapResourceNames);

    public UberDictionary<MapTileLayerID, TiledTile?[][]> Layers { get; } = new("Layers", nameof(MapData));
}
