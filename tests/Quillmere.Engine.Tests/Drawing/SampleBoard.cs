using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>A small island of the sample art: cells 256 by 128 units, x to the lower right, y to the lower left.</summary>
internal static class SampleBoard
{
    private const int Width = 8;
    private const int Height = 6;

    private const string Dead = "?earth=#b7adbd&soil=#9a8aa6&leaf=#b5a8c0&bark=#94889c&fruit=#c9bccf&stone=#aaa2ba&moss=#b5a8c0";

    private static readonly (int X, int Y, string Picture)[] _objects =
    [
        (0, 0, "hut"), (0, 1, "tree-1"), (0, 2, "chest-open"), (0, 4, "tree-2"), (0, 5, "coin"),
        (1, 4, "flower-3"), (1, 5, "coin-pile"), (2, 0, "tree-1"), (2, 1, "flower-1"), (2, 2, "stone"), (2, 3, "gem"),
        (2, 5, "dragon?body=#ff86b0&belly=#fff3dc&wing=#ffc24a&horn=#fff0d0&eye=#b0407a&size=.76&torso=.72&nod=22&wings=.96&horns=.4&line=6.4"),
        (3, 1, "egg"), (3, 4, "nest"), (4, 0, "flower-2"), (4, 3, "dragon?medal=1&torso=1.04&nod=-3&wings=.95"),
        (3, 5, "dragon?body=#4aa8f0&belly=#eef6ff&wing=#b48cff&horn=#fff4dc&eye=#2f6fd6&size=.88&torso=.88&nod=9&wings=.95&horns=.75&line=5.6"),
        (5, 2, "imp"), (5, 5, "chest-closed"), (6, 4, "flower-5"), (7, 4, "orb"), (7, 5, "flower-1"),
        (7, 3, "stone" + Dead), (7, 2, "tree-1" + Dead), (6, 0, "fog"), (6, 1, "fog"), (7, 0, "fog"), (7, 1, "fog"),
    ];

    /// <summary>Pixels of a 720 pixels high screen to one world unit.</summary>
    private static float UnitsToPixels => 150 * .59375f;

    public static SceneObject Build(Stage stage)
    {
        var board = new SceneObject("board");
        var camera = new SceneObject("camera", board);
        camera.Add<CameraView>(c => c.HalfHeight = 360 / UnitsToPixels);
        camera.Position = new Vector3(0, 0, -10);

        Show("backdrop", new Vector3(0, 0, 50), "Backdrop", 150f * .59375f);
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
            {
                var isDead = x >= 5 && y <= (x == 5 ? 2 : 3);
                if (x == Width - 1 || y == Height - 1)
                    Show("ground-cliff" + (isDead ? Dead : "?stone=#aab4d0") + "&stones=" + (x * 3 + y) % 2, Cell(x, y), "Ground", order: -1);
                Show(isDead ? "ground-dead" : (x + y) % 2 == 0 ? "ground-grass-1" : "ground-grass-2", Cell(x, y), "Ground");
            }

        foreach (var (x, y, picture) in _objects)
            Show(picture, Cell(x, y), SortingLayers.Default);

        var glow = Show("fx-glow", Cell(6, 4) + new Vector3(0, .5f, .01f), SortingLayers.Default);
        glow.Material.Additive = true;
        Show("tap-arrow", Cell(4, 4) + new Vector3(0, .53f, -5), "Effects", 330);
        return board;

        SpriteRenderer Show(string picture, Vector3 place, string layer, float pixelsPerUnit = 150, int order = 0)
        {
            var holder = new SceneObject(picture, board) { LocalPosition = place };
            return holder.Add<SpriteRenderer>(r =>
            {
                r.Picture = stage.Content.Pictures.Get(picture);
                (r.SortingLayer, r.SortingOrder, r.PixelsPerUnit) = (layer, order, pixelsPerUnit);
            });
        }
    }

    /// <summary>Cells further down are nearer.</summary>
    private static Vector3 Cell(int x, int y)
    {
        var (right, down) = ((x - y) * 76, 106 + (x + y + 1) * 38 - 360);
        return new Vector3(right, -down, -down) / UnitsToPixels;
    }
}
