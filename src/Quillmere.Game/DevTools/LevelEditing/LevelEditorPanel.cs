/*
 * Loads a level into cells, paints on them by touch and saves them, with the status line for
 * answers. Load and Save run through Try, which reports the outcome and fits the camera to the
 * map. Load also fills the tile list, whose rows set the brush that Paint uses on each step with a
 * touch outside the widgets. Painting marks the level as unsaved, and Load and Play then ask
 * through MayDiscard before they go on.
 */
using System.IO;
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.DevTools;

/// <summary>The controls of the level editor: a level's name, a list of tiles, and the mouse that paints with the chosen one.</summary>
public sealed class LevelEditorPanel : Component
{
    private const string Question = "What you painted is not saved. ";

    public LevelEditorManager editor = null!;
    public CameraView view = null!;
    public TextField levelName = null!;
    public Label status = null!;
    public SceneObject tiles = null!;

    /// <summary>
    /// The level whose cells are on screen, which may differ from the text in the field; Save, Play
    /// and new cells go by this one.
    /// </summary>
    private string _loaded = "";
    private bool _isUnsaved;
    /// <summary>
    /// A gid of 0 makes the brush an eraser for its layer.
    /// </summary>
    private (MapTileLayerID Layer, int Gid) _brush;

    protected override void OnStart()
    {
        levelName.Text = Launch.FirstLevel ?? "Level_Start_1";
        Load();
    }

    protected override void OnStep()
    {
        // The first touch counts, and it paints for as long as it is held, so dragging draws a
        // line.
        if (editor.Map is null || Stage.Input.Touches is not [var touch, ..] || Stage.Widgets.Pointer.HitsWidget)
            return;

        var point = view.ScreenToWorld(touch.Position);
        // Cells have their centres on whole numbers, so rounding finds the square under the touch:
        // 2.4 and 1.6 both belong to 2.
        Paint(((int)MathF.Round(point.X), (int)MathF.Round(point.Y)));
    }

    public void Load()
    {
        if (MayDiscard(nameof(Load)))
            Try(() =>
            {
                Stage.Content.Reload(); // the map may have come only now
                editor.LoadLevel(levelName.Text);
                // Comes after LoadLevel, which throws for a bad map before it deletes cells; the
                // old name and the old cells then stay together.
                _loaded = levelName.Text;
                FillTiles(editor.Map!);
                return "Loaded";
            });
    }

    public void Save() => Try(() =>
    {
        if (!Edition.IsInEditor)
            throw new InvalidDataException("Only a development build saves.");
        // Stops a changed name from writing these cells over another level's map.
        if (levelName.Text != _loaded)
            throw new InvalidDataException($"Not saved: this is {_loaded}. For a new level, copy its map and load the copy.");
        editor.SaveLevel(_loaded);
        return "Saved";
    });

    /// <summary>As it was last saved.</summary>
    public void Play()
    {
        if (!MayDiscard(nameof(Play)))
            return;

        Preferences.Current.SetText(PlaySceneInEditor.LevelKey, _loaded);
        Stage.Scenes.Load("PlayEditedLevel");
    }

    /// <summary>
    /// The first match wins, so a key that also has a fog group goes to Keys. Ground is known by
    /// the Cell in the model of the tile's template, not by the tile itself.
    /// </summary>
    private static MapTileLayerID LayerOf(TiledTile tile) => tile switch
    {
        { isKey: true } => MapTileLayerID.Keys,
        { FogGroup: not FogGroupID.NONE } => MapTileLayerID.Fog,
        { DeadLevelValue: > 0 } or { IsStartingCameraLocation: true } => MapTileLayerID.Death,
        { PrefabName: { } name } when Stage.Current.Templates.Find(name)?.Model.Has<Cell>() == true => MapTileLayerID.Ground,
        _ => MapTileLayerID.Entities,
    };

    private static string NameOf(TiledTile tile) => tile switch
    {
        { IsFiller: true } => "filler",
        { IsStartingCameraLocation: true } => "camera",
        { DeadLevelValue: > 0 } => $"level {tile.DeadLevelValue}",
        { FogGroup: not FogGroupID.NONE } => $"{tile.FogGroup}",
        _ => tile.PrefabName ?? "",
    };

    /// <summary>What was painted and not saved goes only when the button is pressed again under the question.</summary>
    private bool MayDiscard(string button)
    {
        // The status text is the memory that the question was asked. It names the button, so a
        // question from Load can't be answered with Play, and any other message withdraws it.
        var question = $"{Question}Press {button} again to lose it.";
        if (!_isUnsaved || status.Text == question)
            return true;

        status.Text = question;
        return false;
    }

    private void Try(Func<string> operation)
    {
        // A failure leaves _isUnsaved as it was, so unsaved work is still asked about. Exceptions
        // of other kinds pass through.
        try
        {
            status.Text = $"{operation()} version {MapFile.VersionText(editor.Map!.Version)}.";
            _isUnsaved = false;
            var size = new Vector2(editor.Map.Width, editor.Map.Height);
            // A map of 20 by 10 at an aspect of 2 gives max(10, 15) / 2 + 1.5 = 9. The factor 1.5
            // leaves width for the list, and moving the camera left by 0.42 of that height puts
            // the map to the right of it.
            view.HalfHeight = MathF.Max(size.Y, size.X * 1.5f / Stage.Screen.Aspect) / 2 + 1.5f;
            view.SceneObject.Position =
                new Vector3((size - Vector2.One) / 2 - new Vector2(view.HalfHeight * 0.42f, 0), -10); // beside the list
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            status.Text = exception.Message;
        }
    }

    private void FillTiles(FMapData map)
    {
        // Copied first, because destroying a row changes the children being walked.
        tiles.Children.ToList().ForEach(static row => row.DestroyNow());
        // A gid is the set's first number plus the tile's ID: 101 and 4 give 105. The lookup
        // yields an empty group for a layer without tiles, so the loop below needs no check.
        var all = map.Tilesets
            .SelectMany(static set => TilesetManager.Instance.GetTileset(Globals.StripPathAndFileExtension(set.Source))!.Tiles.Values
                .Select(tile => (Tile: tile, Gid: set.FirstGid + tile.ID)))
            .ToLookup(static entry => LayerOf(entry.Tile));
        foreach (var layer in Enum.GetValues<MapTileLayerID>())
        {
            AddRow($"{layer}: none", layer, gid: 0);
            foreach (var (tile, gid) in all[layer])
                AddRow($"{layer}: {NameOf(tile)}", layer, gid);
        }

        // The tile sets must hold at least one ground tile, since First throws on an empty group.
        _brush = (MapTileLayerID.Ground, all[MapTileLayerID.Ground].First().Gid);
    }

    private void AddRow(string text, MapTileLayerID layer, int gid)
    {
        var row = Stage.Templates.Create("DevRow", tiles)!;
        row.Name = row.Get<Label>()!.Text = text;
        row.Get<Touchable>()!.Tapped = () => (_brush, status.Text) = ((layer, gid), $"Painting {text}");
    }

    /// <summary>Ground and fog make a cell where none is; one that has neither goes.</summary>
    private void Paint((int X, int Y) place)
    {
        // A cell that exists keeps the map it came from; a new one is saved to the loaded level's
        // own map.
        var cell = editor.GetAllCellObjects().Find(candidate => candidate.Place == place) ?? editor.AddCell(place.X, place.Y, _loaded);
        cell.SetGid(_brush.Layer, _brush.Gid);
        cell.LoadImage();
        _isUnsaved = true;
        if (status.Text.StartsWith(Question, StringComparison.Ordinal))
            status.Text = ""; // whoever paints on has not said yes
        // An entity painted on an empty place therefore makes a cell that goes again at once.
        if (!cell.TileInfos.ContainsKey(MapTileLayerID.Ground) && !cell.TileInfos.ContainsKey(MapTileLayerID.Fog))
            cell.SceneObject.DestroyNow();
    }
}
