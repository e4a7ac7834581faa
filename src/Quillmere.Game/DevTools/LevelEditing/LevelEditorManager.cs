using System.IO;
using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.DevTools;

/// <summary>Turns a level's maps into cells that can be changed, and saves those as the next version beside a copy of the last.</summary>
public sealed class LevelEditorManager : Component
{
    public Template CellPrefab = null!;

    /// <summary>The cells lie below it.</summary>
    public SceneObject LevelScene = null!;

    /// <summary>None before the first level is loaded.</summary>
    public FMapData? Map { get; private set; }

    /// <summary>Where maps are written.</summary>
    public string Folder { get; set; } = Path.Combine(ContentFolder.Locate() ?? "", "levels");

    public static string[] GetAdditiveMapResourceNames(string levelName) =>
        levelName == Globals.k_homeLevelID ? ["Level_Home - Add PL2", "Level_Home - Add PL3"] : [];

    /// <summary>Puts cells on whole numbers, and shifts them all so that none lies below 0.</summary>
    public static void FixCellsPosition(List<FCell> cells)
    {
        cells.ForEach(static cell => cell.FixPos());
        var shift =
            new Vector3(Math.Min(0, cells.Min(static cell => cell.Place.X)), Math.Min(0, cells.Min(static cell => cell.Place.Y)), 0);
        cells.ForEach(cell => cell.SceneObject.Position -= shift);
    }

    /// <exception cref="InvalidDataException">There is no such map, or it is broken.</exception>
    public void LoadLevel(string levelName)
    {
        Map = new FMapData(levelName, GetAdditiveMapResourceNames(levelName));
        DeleteCells();
        LoadCells();
        LoadCellsImage();
    }

    /// <exception cref="InvalidDataException">There is no such map, or no cell, or a copy would overwrite an older map.</exception>
    public void SaveLevel(string levelName)
    {
        var cells = GetAllCellObjects();
        if (cells.Count == 0)
            throw new InvalidDataException("A map without cells is not saved.");

        Map = new FMapData(levelName, GetAdditiveMapResourceNames(levelName));
        var copy = $"_v{MapFile.VersionText(Map.Version)}";
        if (File.Exists(Path.Combine(Folder, $"{levelName}{copy}.tmx")))
            throw new InvalidDataException($"Not saved: there is a {levelName}{copy} already. Give this map another version.");

        Map.SaveMapsToXML(Folder, copy);
        FixCellsPosition(cells);
        Map.InitNewMap(cells);
        Map.SaveMapsToXML(Folder, suffix: "");
        Stage.Content.Reload();
    }

    public List<FCell> GetAllCellObjects() => LevelScene.GetAllBelow<FCell>();

    public void DeleteCells() => LevelScene.Children.ToList().ForEach(static cell => cell.DestroyNow());

    /// <summary>A place with neither ground nor fog gets no cell.</summary>
    public void LoadCells()
    {
        for (var x = 0; x < Map?.Width; x++)
        {
            for (var y = 0; y < Map.Height; y++)
            {
                if (Map[x, y] is not { } place
                    || !(place.Gids.ContainsKey(MapTileLayerID.Ground) || place.Gids.ContainsKey(MapTileLayerID.Fog)))
                    continue;

                var cell = AddCell(x, y, place.Document);
                foreach (var (layer, gid) in place.Gids)
                    cell.SetGid(layer, gid);
            }
        }
    }

    public void LoadCellsImage() => GetAllCellObjects().ForEach(static cell => cell.LoadImage());

    public FCell AddCell(int x, int y, string document)
    {
        var cell = CellPrefab.Create(LevelScene).Get<FCell>()!;
        (cell.SceneObject.Position, cell.LevelName) = (new Vector3(x, y, 0), document);
        return cell;
    }
}
