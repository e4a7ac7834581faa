using System.IO;
using System.Linq;
using System.Text;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Levels;

namespace Quillmere.DevTools;

/// <summary>A level's map and those that are added to it, as the editor reads and writes them: each place belongs to one of them.</summary>
public sealed class FMapData
{
    private const float VersionStep = 0.1f;

    private readonly MapFile _base;

    /// <summary>In the order in which they are written: the level's own map last.</summary>
    private readonly List<string> _documents;

    private readonly Dictionary<(int X, int Y), Place> _places = [];

    /// <exception cref="InvalidDataException">One of the maps can't be read.</exception>
    public FMapData(string levelName, IReadOnlyList<string> additiveNames)
    {
        _base = Read(levelName);
        _documents = [.. additiveNames, levelName];
        _ = new MapData(_base); // makes its tile sets the current ones
        (Width, Height, Version) = (_base.Layers[0].Width, _base.Layers[0].Height, _base.Version);
        Take(levelName, _base);
        foreach (var name in additiveNames)
            Take(name, Read(name));
    }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public float Version { get; private set; }

    public IReadOnlyList<MapTileset> Tilesets => _base.Tilesets;

    public Place? this[int x, int y] => _places.GetValueOrDefault((x, y));

    /// <summary>Makes it the next version, with what the cells hold. They must lie on whole numbers from 0.</summary>
    public void InitNewMap(IReadOnlyList<FCell> cells)
    {
        _places.Clear();
        foreach (var cell in cells)
            _places[cell.Place] = new Place(cell.LevelName, cell.TileInfos.Keys.ToDictionary(static layer => layer, cell.GetGid));
        (Width, Height) = (cells.Max(static cell => cell.Place.X) + 1, cells.Max(static cell => cell.Place.Y) + 1);
        Version += VersionStep;
    }

    /// <summary>Writes each map of the family under its name and that suffix.</summary>
    public void SaveMapsToXML(string folder, string suffix)
    {
        foreach (var name in _documents)
        {
            Reports.Info($"Level is saving=>{name}");
            SafeFile.Write(Path.Combine(folder, $"{name}{suffix}.tmx"), Encoding.UTF8.GetBytes(Compose(name).Write()));
        }
    }

    private static MapFile Read(string name) => new LoadedXmlData($"Levels/{name}") is { HadLoadError: false } document
        ? new MapFile(document.Data)
        : throw new InvalidDataException($"The map {name} can't be read.");

    private void Take(string name, MapFile file)
    {
        foreach (var layer in file.Layers)
        {
            for (var x = 0; x < Math.Min(layer.Width, Width); x++)
            {
                for (var y = 0; y < Math.Min(layer.Height, Height); y++)
                {
                    var gids = this[x, y]?.Gids ?? [];
                    if (layer[x, y] != 0 && gids.TryAdd(layer.ID, layer[x, y]))
                        _places[(x, y)] = new Place(name, gids);
                }
            }
        }
    }

    private MapFile Compose(string name)
    {
        var file = new MapFile();
        foreach (var (attribute, value) in _base.Attributes)
            file.Attributes[attribute] = value;
        file.Version = Version;
        file.Tilesets.AddRange(_base.Tilesets);
        foreach (var id in _base.Layers.Select(static layer => layer.ID).Union(_places.Values.SelectMany(static place => place.Gids.Keys)))
        {
            // In Tiled its fog would lie over everything else.
            var layer = new MapLayer(id, Width, Height) { Visible = id != MapTileLayerID.Fog || name != "Level_Home - Add PL2" };
            foreach (var ((x, y), place) in _places.Where(entry => entry.Value.Document == name))
                layer[x, y] = place.Gids.GetValueOrDefault(id);
            file.Layers.Add(layer);
        }

        return file;
    }

    public sealed record Place(string Document, Dictionary<MapTileLayerID, int> Gids);
}
