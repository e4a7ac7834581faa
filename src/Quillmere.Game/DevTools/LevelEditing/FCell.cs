/*
 * Holds what one square of the edited map carries, as a tile and its gid for a layer, and turns
 * that into colours and pictures. SetGid changes the data alone, so LoadImage has to follow before
 * the change is seen. When the map is saved, FMapData takes the position from Place, the layers
 * from TileInfos and the numbers from GetGid.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Levels;

namespace Quillmere.DevTools;

/// <summary>One place of a map in the level editor: a square of one unit that shows its layers as colours.</summary>
public sealed class FCell : Component
{
    public SpriteRenderer cellImage = null!;
    public SpriteRenderer fogImage = null!;
    public SpriteRenderer whiteImage = null!;
    public SpriteRenderer itemImage = null!;
    public Picture? backgroundSprite;

    /// <summary>The map that it is saved to; without one it isn't saved.</summary>
    public string LevelName = "";

    private static readonly Colour[] _fogColours =
    [
        new(1, 0, 0), new(0.5f, 1, 0), new(0, 1, 1), new(0.5f, 0, 1), new(1, 0.5f, 0), new(0, 1, 0),
        new(0, 0.5f, 1), new(1, 0, 1), new(1, 1, 0), new(0, 1, 0.5f), new(0, 0, 1), new(1, 0, 0.5f),
    ];

    /// <summary>
    /// A number stays here after its tile is taken away, so TileInfos decides which layers the cell
    /// has; ask for a gid just for layers found there.
    /// </summary>
    private readonly Dictionary<MapTileLayerID, int> _gids = [];

    public Dictionary<MapTileLayerID, TiledTile> TileInfos { get; } = [];

    /// <summary>
    /// The casts cut towards zero, so 2.9 gives 2; FixPos has to round a moved cell before this is
    /// relied on.
    /// </summary>
    public (int X, int Y) Place => ((int)SceneObject.Position.X, (int)SceneObject.Position.Y);

    /// <summary>
    /// Groups past the twelfth colour start over: 13 takes index 1. The negative check comes first
    /// because a negative remainder would be no valid index.
    /// </summary>
    public static Colour GetFogColor(FogGroupID group) => group < 0 ? Colour.White : _fogColours[(int)group % _fogColours.Length];

    /// <summary>The layer must carry a tile.</summary>
    public int GetGid(MapTileLayerID layer) => _gids[layer];

    /// <summary>0 takes the layer's tile away.</summary>
    public void SetGid(MapTileLayerID layer, int gid)
    {
        // A gid that the tile sets don't know is treated like 0 and clears the layer.
        if (gid != 0 && TilesetManager.Instance[gid] is { } tile)
            (TileInfos[layer], _gids[layer]) = (tile, gid);
        else
            TileInfos.Remove(layer);
    }

    public void SetGid(MapTileLayerID layer, TiledTile tile, int firstTileSetGid) =>
        (TileInfos[layer], _gids[layer]) = (tile, firstTileSetGid + tile.ID);

    /// <summary>Onto the nearest whole numbers, halves to the even one.</summary>
    public void FixPos()
    {
        // 2.5 becomes 2 and 3.5 becomes 4. Z is set to 0 just when X or Y was off the grid.
        var place = SceneObject.Position;
        if (!float.IsInteger(place.X) || !float.IsInteger(place.Y))
            SceneObject.Position = new Vector3(MathF.Round(place.X), MathF.Round(place.Y), 0);
    }

    public void LoadImage()
    {
        var thing = TileInfos.GetValueOrDefault(MapTileLayerID.Entities);
        var model = thing?.PrefabName is { } name ? Stage.Templates.Find(name)?.Model : null;
        var picture = model?.GetAllBelow<SpriteRenderer>(includeInactive: true).Select(static r => r.Picture)
            .FirstOrDefault(static p => p is not null);
        // The first picture in the template's model stands for the entity, inactive parts
        // included; without one the background shows.
        itemImage.Picture = picture ?? backgroundSprite;
        // The longer side fills one unit: a picture of 64 by 32 gets 64 pixels per unit and shows
        // as 1 by 0.5.
        itemImage.PixelsPerUnit = itemImage.Picture is { } shown ? MathF.Max(shown.Size.X, shown.Size.Y) : 1;
        itemImage.Colour = thing is { IsFiller: true } ? Colour.Black : Colour.White;
        itemImage.SceneObject.Name = thing?.PrefabName ?? "Item";

        (cellImage.Colour, fogImage.Colour) =
            TileInfos.TryGetValue(MapTileLayerID.Keys, out var key) ? (new Colour(1, 0.92156863f, 0.015686275f), GetFogColor(key.FogGroup))
            : TileInfos.TryGetValue(MapTileLayerID.Fog, out var fog) ? (new Colour(0, 0, 1), GetFogColor(fog.FogGroup))
            : TileInfos.GetValueOrDefault(MapTileLayerID.Death) is { IsStartingCameraLocation: false }
                ? (new Colour(0.5f, 0.5f, 0.5f), Colour.White)
            : TileInfos.ContainsKey(MapTileLayerID.Ground) ? (new Colour(0, 1, 0), Colour.White)
            : (Colour.White, Colour.White);
        // Fog without ground hides both images.
        whiteImage.Enabled = itemImage.Enabled = TileInfos.ContainsKey(MapTileLayerID.Ground) || !TileInfos.ContainsKey(MapTileLayerID.Fog);
    }
}
