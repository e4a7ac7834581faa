/*
 * Draws one small SVG frame through two kinds of picture widget and reads the result back as runs
 * of colour. Each test gives Show a callback that sets the picture and its fill or offset; Show
 * builds the stage and takes a snapshot, and Tell turns the snapshot into text. The expected
 * strings are therefore widths in pixels, counted from the left edge of the screen.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Tests.Widgets;

/// <summary>
/// Each picture is shown in a box 100 high and in the middle of a black screen, and told by the colours from left to right.
/// </summary>
public class ImageTests
{
    /// <summary>From the left: a green shadow, a red edge, the blue middle, a white edge.</summary>
    private const string Frame = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 40"><!-- frame | slice 30 0 20 0 | pad 10 0 0 0 | brush 0 -->
        <rect width="10" height="40" fill="#0f0"/><rect x="10" width="20" height="40" fill="#f00"/>
        <rect x="30" width="50" height="40" fill="#00f"/><rect x="80" width="20" height="40" fill="#fff"/></svg>
        """;

    /// <summary>
    /// The height of 100 over 40 scales the edges by 2.5: shadow 25, red 50, white 50. The box
    /// starts at (1920 - 400) / 2 = 760 and the shadow lies outside it, so black ends at 735. Only
    /// blue gives way: 400 - 100 = 300, at half fill 200 - 100 = 100, and at 0.01 nothing. From
    /// right to left the filled half starts at 960 and its shadow at 935.
    /// </summary>
    [TestCase(1, false, "black 735, green 25, red 50, blue 300, white 50")]
    [TestCase(0.5f, false, "black 735, green 25, red 50, blue 100, white 50")]
    [TestCase(0.5f, true, "black 935, green 25, red 50, blue 100, white 50")]
    [TestCase(0.01f, false, "black 735, green 25, red 50, white 50")]
    public void AStretchedPictureKeepsItsEdges(float fill, bool isRightToLeft, string expected) =>
        Assert.That(Show<Image>(400, isRightToLeft, (image, picture) => (image.Picture, image.Fill) = (picture, fill)),
            Does.StartWith(expected));

    /// <summary>
    /// The offset counts whole pictures, so 5.5 begins in the middle of one, at 50 of 100. Its 200
    /// pixels show each unit twice as wide: blue 50 to 80 gives 60, white 40, then the picture
    /// starts again.
    /// </summary>
    [Test]
    public void AMovingWindowGoesOnPastTheEndOfThePicture() =>
        Assert.That(
            Show<TiledImage>(200, isRightToLeft: false,
                (image, picture) => (image.Picture, image.Offset) = (picture, new Vector2(5.5f, 0))),
            Does.StartWith("black 860, blue 60, white 40, green 20, red 40, blue 40"));

    private static string Show<T>(int width, bool isRightToLeft, Action<T, Picture> fill) where T : Widget, new()
    {
        using var stage = new TestStage();
        stage.Content.Add(ContentKind.Pictures, "frame", Frame);
        stage.Screen.Resize(1920, 1440);
        stage.Widgets.IsRightToLeft = isRightToLeft;
        var root = stage.AddObject().Add<UiRoot>();
        root.Camera.Background = Colour.Black;
        stage.AddObject("image", root.SceneObject).Add<T>(image =>
        {
            image.Size = new Vector2(width, 100);
            fill(image, stage.Content.Pictures.Get("frame"));
        });

        using var shot = Snapshot.Of(stage, 1920, 1440);
        return Tell(shot);
    }

    private static string Tell(Snapshot shot)
    {
        // A run is written down when the next colour begins, so the last one, which reaches the
        // right edge, is left out.
        var runs = new List<string>();
        var (name, start) = ("", 0);
        for (var x = 0; x < shot.Pixels.Width; x++)
        {
            var pixel = shot.Pixels.GetPixel(x, 720);
            var now = (pixel.Red > 127, pixel.Green > 127, pixel.Blue > 127) switch
            {
                (true, true, true) => "white",
                (true, _, _) => "red",
                (_, true, _) => "green",
                (_, _, true) => "blue",
                _ => "black",
            };
            if (now == name)
                continue;

            // At the first pixel the name is still empty and there is no run to write down.
            if (x > 0)
                runs.Add($"{name} {x - start}");
            (name, start) = (now, x);
        }

        return string.Join(", ", runs);
    }
}
