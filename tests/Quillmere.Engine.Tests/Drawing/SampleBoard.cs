/*
 * Lays out a fixed board for a stage to draw: a camera, a backdrop, the ground, one sprite for
 * each entry of the object table, a glow and an arrow. Build makes a root and hangs everything
 * below it through its local function Show, while Cell turns cell numbers into a place whose depth
 * follows from its height on the screen. The stage needs content that knows these pictures before
 * Build is called.
 */
using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>A small island of the sample art: cells 256 by 128 units, x to the lower right, y to the lower left.</summary>
internal static class SampleBoard
{
    private const string Dead = "?leaf=#b5a8c0&bark=#94889c&fruit=#c9bccf&stone=#aaa2ba&moss=#b5a8c0";

    private static readonly (int X, int Y, string Picture)[] _objects =
    [
        (0, 0, "goldstorage-2"), (0, 1, "tree-1"), (0, 2, "treasure-chest-2"), (0, 4, "tree-2"), (0, 5, "magic-coin-1"),
        (1, 4, "dreamflower-3"), (1, 5, "magic-coin-2"), (2, 0, "tree-1"), (2, 1, "dreamflower-1"), (2, 2, "livingstone-1"),
        (2, 3, "premium-1"), (2, 5, "dragon?blossom&tier1"),
        (3, 1, "egg?cherry"), (3, 4, "nest"), (4, 0, "dreamflower-2"), (4, 3, "dragon?mint&tier3"),
        (3, 5, "dragon?cherry&tier2&body=#4aa8f0"),
        (5, 2, "rivedir?level1"), (5, 5, "treasure-chest"), (6, 4, "dreamflower-5"), (7, 4, "beacon-2"), (7, 5, "dreamflower-1"),
        (7, 3, "livingstone-1" + Dead), (7, 2, "tree-1" + Dead), (6, 0, "fog"), (6, 1, "fog"), (7, 0, "fog"), (7, 1, "fog"),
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
        Show("islet", Cell(3, 2), "Ground", pixelsPerUnit: 42);
        foreach (var (x, y, picture) in _objects)
            Show(picture, Cell(x, y), SortingLayers.Default);

        // The .01 puts the glow just behind the flower of the same cell, which would otherwise
        // have the same depth.
        var glow = Show("fx-glow", Cell(6, 4) + new Vector3(0, .5f, .01f), SortingLayers.Default);
        glow.Material.Additive = true;
        Show("tap-arrow", Cell(4, 4) + new Vector3(0, .53f, -5), "Effects", 330);
        return board;

        SpriteRenderer Show(string picture, Vector3 place, string layer, float pixelsPerUnit = 150)
        {
            var holder = new SceneObject(picture, board) { LocalPosition = place };
            return holder.Add<SpriteRenderer>(r =>
            {
                r.Picture = stage.Content.Pictures.Get(picture);
                (r.SortingLayer, r.PixelsPerUnit) = (layer, pixelsPerUnit);
            });
        }
    }

    /// <summary>Cells further down are nearer.</summary>
    private static Vector3 Cell(int x, int y)
    {
        // Cell(0, 0) gives right 0 and down -216, so 216 pixels above the middle of the screen, or
        // y = z = 2.43 units.
        var (right, down) = ((x - y) * 76, 106 + (x + y + 1) * 38 - 360);
        return new Vector3(right, -down, -down) / UnitsToPixels;
    }
}
