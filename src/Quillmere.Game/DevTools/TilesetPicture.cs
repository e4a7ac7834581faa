/*
 * Lays out a tile set as one picture, with each tile at the cell that its ID gives. OnStart
 * measures the screen, fills it with the background colour and calls Draw for each tile. Draw
 * chooses a symbol by the tile's properties and builds it through Show for pictures, Write for
 * texts and Add for the widgets themselves. All sizes derive from _size, so it must be set before
 * the first tile is drawn.
 */
using System.Globalization;
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Levels;

namespace Quillmere.DevTools;

/// <summary>
/// Draws all tiles of a tile set in rows, as the Tiled editor wants to see them. The screen must be as large as the picture.
/// </summary>
public sealed class TilesetPicture : Component
{
    private const int Columns = 8;

    public string tileset = "";

    private static readonly Colour _grass = Colour.Parse("#a4d65a");
    private static readonly Colour _ash = Colour.Parse("#b7adbd");

    /// <summary>The tile sets name it as the colour that is not there. It is nearly that of grass, on which most things lie.</summary>
    private static readonly Colour _nothing = Colour.Parse("#a4d65b");

    /// <summary>
    /// Edge of one square cell. A screen 1024 wide gives 1024 / 8 = 128.
    /// </summary>
    private float _size;

    protected override void OnStart()
    {
        var screen = Stage.Widgets.Root!;
        _size = screen.Width / Columns;
        Add<ColourBox>(Vector3.Zero, screen.Size, box => box.Colour = _nothing);
        // The ID alone fixes the cell, so missing IDs leave gaps and the order of the values
        // doesn't matter. With cells of 128 on a width of 1024, ID 10 lies in column 2, row 1: x =
        // 2.5 * 128 - 512 = -192, and y is 1.5 * 128 = 192 below the top edge.
        foreach (var tile in TilesetManager.Instance.GetTileset(tileset)!.Tiles.Values)
            Draw(tile,
                new Vector3((tile.ID % Columns + 0.5f) * _size - screen.Width / 2, screen.High.Y - (tile.ID / Columns + 0.5f) * _size, 0));
    }

    private void Draw(TiledTile tile, Vector3 place)
    {
        // The first case that fits wins, so their order is a rule: a key also has a fog group and
        // must be caught before the fog. A tile that fits none leaves its cell empty.
        switch (tile)
        {
            case { IsFiller: true }:
                Write("+", place);
                break;
            case { IsStartingCameraLocation: true }:
                Show("icon-map", place);
                break;
            case { DeadLevelValue: > 0 }:
                Add<ColourBox>(place, new Vector2(_size), box => box.Colour = _ash);
                Write(tile.DeadLevelValue.ToString(CultureInfo.InvariantCulture), place);
                break;
            case { isKey: true }: // lies over the object that it asks for
                // With cells of 128 the key is 64 wide and sits 32 right of and 32 below the
                // middle; its letter goes to the lower left.
                Show("key", place + new Vector3(_size / 4, -_size / 4, 0), share: 0.5f);
                // The last character of the group's name, so Key_A gives "A".
                Write(tile.FogGroup.ToString()[^1..], place + new Vector3(-_size / 4, -_size / 4, 0));
                break;
            case { FogGroup: not FogGroupID.NONE }:
                // Relies on the order of the enum: groups from Key_A upwards get the plain fog,
                // those before it the purple one.
                Show(tile.FogGroup >= FogGroupID.Key_A ? "fog" : "fog?purple", place);
                Write(tile.FogGroup.ToString()[^1..], place);
                break;
            case { PrefabName: { } name } when Stage.Templates.Find(name)?.Model.Has<Cell>() == true:
                Add<ColourBox>(place, new Vector2(_size), box => box.Colour = _grass);
                // Two letters from the last part of the name: "cell_big_stone" gives "st". That
                // part needs at least two characters, or the range throws.
                Write(name.Split('_')[^1][..2], place);
                break;
            case { PrefabName: { } name } when Stage.Templates.Find(name)?.Model is { } model:
                // Inactive renderers count too, since this is a template's model and not a placed
                // object; the first one found stands for the whole.
                Show(model.GetAllBelow<SpriteRenderer>(includeInactive: true).FirstOrDefault()?.Picture?.Name ?? "", place);
                break;
        }
    }

    private void Show(string picture, Vector3 place, float share = 1) =>
        Add<Image>(place, new Vector2(_size * share), image => (image.PictureName, image.KeepsShape) = (picture, true));

    private void Write(string text, Vector3 place) => Add<Label>(place, new Vector2(_size),
        label => (label.Style, label.FontSize, label.Text) = (TextStyle.Get(Stage.Content, "number"), _size / 2, text));

    private void Add<T>(Vector3 place, Vector2 size, Action<T> fill) where T : Widget, new()
    {
        // The position is relative to this component's object, and the layer is taken over from
        // it.
        var widget = new SceneObject("Tile", SceneObject) { LocalPosition = place, Layer = SceneObject.Layer }.Add<T>();
        widget.Size = size;
        fill(widget);
    }
}
