using System.Globalization;
using System.IO;
using System.Linq;
using System.Xml.Linq;
using Quillmere.Core;

namespace Quillmere.Levels;

/// <summary>A map file of the Tiled editor: which tile sets it uses, and the number of each tile, layer by layer.
/// What is read and written again keeps everything that the game or the editor needs.</summary>
public sealed class MapFile
{
    private static readonly string[] _attributes =
    [
        "version", "tiledversion", "orientation", "renderorder", "width", "height", "tilewidth", "tileheight", "infinite", "nextlayerid",
        "nextobjectid",
    ];

    public MapFile() { }

    /// <param name="document">What <see cref="LoadedXmlData"/> has read.</param>
    /// <exception cref="InvalidDataException">The document is no map.</exception>
    public MapFile(XmlDataItem document)
    {
        var map = document.GetFirstElementWithName("map") ?? throw new InvalidDataException("There is no map element.");
        foreach (var name in _attributes)
            if (map.Attribute(name) is { } value)
                Attributes.Add(name, value);
        foreach (var tileset in map.DataItems["tileset"] ?? [])
            Tilesets.Add(new MapTileset(tileset.AttributeInt32("firstgid"),
                tileset.Attribute("source") ?? throw new InvalidDataException("A tile set has no source.")));
        foreach (var layer in map.DataItems["layer"] ?? [])
            Layers.Add(new MapLayer(layer));
    }

    /// <summary>
    /// The map's own attributes, as written. Size and version are read from the layers and through <see cref="Version"/>.
    /// </summary>
    public Dictionary<string, string> Attributes { get; } = [];

    public List<MapTileset> Tilesets { get; } = [];

    public List<MapLayer> Layers { get; } = [];

    /// <exception cref="InvalidDataException">The map has none, or one that is no number.</exception>
    public float Version
    {
        get => Attributes.TryGetValue("version", out var text)
            && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var version)
            ? version
            : throw new InvalidDataException("The map has no version.");
        set => Attributes["version"] = VersionText(value);
    }

    /// <summary>As map files and their names spell it: 1, 1.1.</summary>
    public static string VersionText(float version) => version.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>The whole document, one layer after the other in the order of <see cref="MapTileLayerID"/>.</summary>
    public string Write()
    {
        if (Layers.Count > 0)
            (Attributes["width"], Attributes["height"]) = (Text(Layers[0].Width), Text(Layers[0].Height));

        var map = new XElement("map", _attributes.Where(Attributes.ContainsKey).Select(name => new XAttribute(name, Attributes[name])));
        foreach (var (firstGid, source) in Tilesets)
            map.Add(new XElement("tileset", new XAttribute("firstgid", Text(firstGid)), new XAttribute("source", source)));
        foreach (var layer in Layers.OrderBy(static l => l.ID))
            map.Add(layer.ToXml());

        using var text = new Utf8Text();
        using (var writer = System.Xml.XmlWriter.Create(text,
            new System.Xml.XmlWriterSettings { Indent = true, IndentChars = "    ", NewLineChars = "\n" }))
            map.Save(writer);
        return text.ToString() + "\n";
    }

    internal static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Lets the document name the encoding in which it will be stored.</summary>
    private sealed class Utf8Text() : StringWriter(CultureInfo.InvariantCulture)
    {
        public override System.Text.Encoding Encoding => System.Text.Encoding.UTF8;
    }
}

/// <summary>A tile set that a map uses: its tile 0 has the number <paramref name="FirstGid"/> there.</summary>
public readonly record struct MapTileset(int FirstGid, string Source);
