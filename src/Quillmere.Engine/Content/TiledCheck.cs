/*
 * Parses the whole text, then gives at most one mistake for each XML element, in the order of the
 * file and with its line. Read parses at the call, so an XmlException comes at once, while
 * FindMistake runs as the result is walked through. The first arm of its switch that fits decides
 * the message.
 */
using System.Globalization;
using System.IO;
using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Quillmere.Engine.Content;

/// <summary>For the content check: what the game can't read in a map or a tile set of the Tiled editor.</summary>
internal static class TiledCheck
{
    /// <summary>Tiled adds this or more to the number of a tile that is turned.</summary>
    private const uint Turned = 1 << 29;

    /// <summary>
    /// Checked on tiles, tile sets and layers where present; a missing one is not reported.
    /// </summary>
    private static readonly string[] _numbers = ["firstgid", "gid", "id", "width", "height"];

    /// <exception cref="XmlException">It is no XML.</exception>
    public static IEnumerable<(int Line, string Mistake)> Read(string text, ContentFolder content) =>
        from element in XDocument.Parse(text, LoadOptions.SetLineInfo).Descendants()
        let mistake = FindMistake(element, content)
        where mistake is not null
        select (((IXmlLineInfo)element).LineNumber, mistake);

    /// <summary>
    /// The order of the arms matters: the turned tile is tested as uint before the check for
    /// numbers, because 2147483649 doesn't fit an int and would else be called no number. A tile
    /// set's source is looked up without folder and extension: "../sets/forest.tsx" as "forest".
    /// </summary>
    private static string? FindMistake(XElement element, ContentFolder content) => element.Name.LocalName switch
    {
        "map" when element.Descendants("data").Any(static data => data.Attribute("encoding") is not null) =>
            "Set the map's tile layer format to XML in Tiled.",
        "map" when element.Attribute("infinite")?.Value == "1" => "Set the map to be not infinite in Tiled.",
        "tileset" when element.Attribute("source") is { } source && Path.GetFileNameWithoutExtension(source.Value) is var name
            && !content.Has(ContentKind.Levels, name) => $"There is no tile set \"{name}\".",
        "tileset" when element.Parent is not null && element.Attribute("source") is null => "Export the tile set to a file of its own.",
        "tile" when uint.TryParse(element.Attribute("gid")?.Value, out var gid) && gid >= Turned =>
            "The tile is turned or mirrored, which the game can't show.",
        "tile" when element.Parent!.Name == "tileset" && element.Element("properties")?.Element("property") is null =>
            "The tile has no property that says what it is.",
        "wangsets" => "Remove the terrain sets in Tiled: behind them the game finds no tiles.",
        "tile" or "tileset" or "layer" when element.Attributes().FirstOrDefault(IsBrokenNumber) is { } number => $"{number} is no number.",
        _ => null,
    };

    /// <summary>
    /// The invariant culture gives the same answer on each machine. "12.5" and values beyond int
    /// count as broken.
    /// </summary>
    private static bool IsBrokenNumber(XAttribute attribute) => _numbers.Contains(attribute.Name.LocalName)
        && !int.TryParse(attribute.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out _);
}
