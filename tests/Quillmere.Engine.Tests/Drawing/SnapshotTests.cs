/*
 * Paints stages into bitmaps and checks single pixels, once for a plain shape under different
 * material settings, once for the whole sample board and once for a picture that doesn't exist.
 * Each test builds its own stage and steps it before Snapshot.Of reads it. The red region of the
 * shape is made once and shared by the colour cases.
 */
using System.IO;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using SkiaSharp;

namespace Quillmere.Engine.Tests.Drawing;

public class SnapshotTests
{
    private static readonly Region _red = RedRegion();

    /// <summary>
    /// Expected colours of red over blue. Half a turn of hue fits a turn about the grey axis: twice
    /// the mean of 85 less each channel gives -85, cut to 0, and 170 twice. Without saturation red
    /// leaves its luma, .299 * 255 = 76. A value of 10 ends in white, which multiplying alone could
    /// not do, as green and blue are 0.
    /// </summary>
    private static readonly TestCaseData[] _colours =
    [
        Shown(_ => { }, 255, 0, 0),
        Shown(r => r.Opacity = .5f, 128, 0, 128),
        Shown(r => r.Colour = new Colour(.5f, 1, 1), 128, 0, 0),
        Shown(r => r.Material.Hue = .5f, 0, 170, 170),
        Shown(r => r.Material.Saturation = 0, 76, 76, 76),
        Shown(r => r.Material.Value = .5f, 128, 0, 0),
        Shown(r => r.Material.Value = 10, 255, 255, 255),
        Shown(r => r.Material.Flash = .5f, 255, 128, 128),
        Shown(r => r.Material.Additive = true, 255, 0, 255),
    ];

    [TestCaseSource(nameof(_colours))]
    public void ARedShapeOnBlueIsShownAsItsMaterialSays(Action<Renderer> fill, int red, int green, int blue)
    {
        using var stage = new TestStage();
        stage.AddObject("camera").Add<CameraView>(c => c.Background = new Colour(0, 0, 1));
        stage.AddObject("shape").Add<Shape>(fill);
        stage.Step();

        using var picture = Snapshot.Of(stage, 40, 20);
        Assert.That(picture.Pixels.GetPixel(0, 0), Is.EqualTo(new SKColor(0, 0, 255)), "beside it");
        var middle = picture.Pixels.GetPixel(20, 10);
        // One step of tolerance, since halves such as 127.5 may be rounded either way.
        Assert.That(new[] { middle.Red, middle.Green, middle.Blue }, Is.EqualTo(new[] { red, green, blue }).Within(1));
    }

    [Test]
    public void ABoardOfTheSampleArtIsPainted()
    {
        using var stage = new TestStage(content: new ContentFolder(ContentFolder.Locate()!));
        SampleBoard.Build(stage);
        stage.Step();

        using var picture = Snapshot.Of(stage, 1280, 720);
        // Saved ahead of the assertions, so that the picture can be looked at when one of them
        // fails.
        picture.Save(Path.Combine(TestContext.CurrentContext.WorkDirectory, "pictures", "board.png"));

        Assert.That(stage.Errors, Is.Empty);
        // Cell(0, 0) lies at pixel (640, 144), so this point is on the upper part of what stands
        // there.
        Assert.That(picture.Pixels.GetPixel(650, 80).Hue, Is.InRange(150, 200), "the hen is glazed turquoise");
        // Close to Cell(1, 3) at (488, 296), which has no object, so the ground shows.
        Assert.That(picture.Pixels.GetPixel(500, 320).Hue, Is.InRange(75, 110), "the meadow is green");
    }

    [Test]
    public void AMissingPictureStandsOutAndIsReportedOnce()
    {
        using var stage = new TestStage();
        stage.AddObject("camera").Add<CameraView>();
        for (var i = 0; i < 3; i++)
            stage.AddObject("sprite").Add<SpriteRenderer>(r => r.Picture = stage.Content.Pictures.Get("unheard-of"));
        stage.Step();

        using var picture = Snapshot.Of(stage, 400, 400);
        Assert.That(picture.Pixels.GetPixel(200, 190).Red, Is.GreaterThan(200));
        Assert.That(stage.Errors, Has.Count.EqualTo(1).And.Some.Contains("unheard-of"));
    }

    private static TestCaseData Shown(Action<Renderer> fill, int red, int green, int blue) => new(fill, red, green, blue);

    private static Region RedRegion()
    {
        using var pixels = new SKBitmap(8, 8, SKColorType.Rgba8888, SKAlphaType.Premul);
        pixels.Erase(SKColors.Red);
        // The bitmap is disposed on return; only the region may be used from then on.
        return Atlas.Shared.Add(pixels);
    }

    private sealed class Shape : Renderer
    {
        protected override void Draw(Quads quads) => quads.Add(_red, -1, -1, 1, 1, Colour.White);
    }
}
