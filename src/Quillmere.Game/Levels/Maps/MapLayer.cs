using System.IO;
using System.Xml.Linq;
using Quillmere.Core;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>One layer of a map file: the number of the tile on each cell, 0 for none.</summary>
public sealed class MapLayer
{
    private readonly int[] _gids; // as the file lists them: from the upper left corner, row by row

    public MapLayer(MapTileLayerID id, int width, int height)
    {
        (ID, Width, Height) = (id, width, height);
        _gids = new int[width * height];
    }

    /// <summary>Tiles that are written in another way than as elements are left out.</summary>
    internal MapLayer(XmlDataItem layer)
        : this(Globals.GetEnumValue<MapTileLayerID>(layer.Attribute("name") ?? ""), layer.AttributeInt32("width"),
            layer.AttributeInt32("height"))
    {
        var tiles = layer.GetFirstElementWithName("data")?.DataItems["tile"] ?? [];
        if (tiles.Count > _gids.Length)
            throw new InvalidDataException($"The layer {ID} of {Width} by {Height} cells has {tiles.Count} tiles.");

        for (var i = 0; i < tiles.Count; i++)
            _gids[i] = tiles[i].AttributeInt32("gid");
    }

    public MapTileLayerID ID { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The Tiled editor shows the layer.</summary>
    public bool Visible { get; set; } = true;

    /// <param name="x">From the left.</param>
    /// <param name="y">From the bottom.</param>
    public int this[int x, int y]
    {
        get => _gids[IndexOf(x, y)];
        set => _gids[IndexOf(x, y)] = value;
    }

    internal XElement ToXml()
    {
        var data = new XElement("data");
        foreach (var gid in _gids)
            data.Add(new XElement("tile", new XAttribute("gid", MapFile.Text(gid))));
        return new XElement("layer",
            new XAttribute("name", ID),
            new XAttribute("width", MapFile.Text(Width)),
            new XAttribute("height", MapFile.Text(Height)),
            Visible ? null : new XAttribute("visible", "0"),
            data);
    }

    private int IndexOf(int x, int y) => (Height - 1 - y) * Width + x;
}
