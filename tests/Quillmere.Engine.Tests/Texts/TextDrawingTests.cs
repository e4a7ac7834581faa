/*
 * Checks the quads and pixels that text turns into. Tests of TextBlock alone collect its quads
 * through the Draw helper or a Quads of their own, and compare order, colours and atlas regions.
 * Tests of TextRenderer open a TestStage with a camera and read its drawing or a snapshot. A stage
 * also gathers reported errors, which is why the test of a missing character opens one though it
 * draws without it.
 */
using System.IO;
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Texts;
using SkiaSharp;

namespace Quillmere.Engine.Tests.Texts;

public class TextDrawingTests
{
    private static readonly Colour _red = Colour.Parse("#ff0000");
    private static readonly Colour _blue = Colour.Parse("#0000ff");

    [Test]
    public void ShadowsLieBelowOutlinesAndOutlinesBelowLetters()
    {
        var style = new TextStyle { Outline = 4, OutlineColour = _blue, ShadowColour = Colour.Black, ShadowOffset = new Vector2(0, -5) };
        var quads = Draw(new TextBlock { Text = "a [ff0000]b", Style = style });
        // The blank makes no quad, so two letters in three layers give six. Each layer is complete
        // before the next begins, or one letter's shadow could cover its neighbour.
        Assert.That(quads.Select(q => q.Top), Is.EqualTo(new[] { Colour.Black, Colour.Black, _blue, _blue, Colour.White, _red }));
        Assert.That(quads[0].TopLeft.Y, Is.EqualTo(quads[2].TopLeft.Y - 5));
    }

    [Test]
    public void ALetterIsPaintedOnceForEachSizeOnTheScreen()
    {
        var text = new TextBlock { Text = "ooo", FontSize = 64 };
        var small = Draw(text, pixels: 0.5f);
        var large = Draw(text, pixels: 2);

        // Size 64 at half a pixel per unit is 32 pixels, the same as size 32 at one, so both share
        // one picture in the atlas.
        Assert.That(Draw(new TextBlock { Text = "o", FontSize = 32 })[0].Region, Is.EqualTo(small[0].Region));
        Assert.That(Middle(large[2]), Is.EqualTo(Middle(small[2])).Within(2), "the size on the screen does not change the layout");
        // 128 pixels against 32 is four times the height; the 12 leave play for what doesn't grow
        // in proportion.
        Assert.That(Height(large[0].Region), Is.EqualTo(4 * Height(small[0].Region)).Within(12));

        static float Middle(Quad quad) => (quad.TopLeft.X + quad.TopRight.X) / 2;
        static float Height(Region region) => (region.Bottom - region.Top) * Atlas.PageSize;
    }

    [Test]
    public void ACountingNumberCostsNoMemory()
    {
        var texts = Enumerable.Range(12_300, 100).Select(n => $"{n}").ToArray();
        var block = new TextBlock { Style = new TextStyle { Outline = 4 } };
        var quads = new Quads();
        // The first round lets the letters be painted and the lists grow, so the second measures
        // only the counting. The strings were made beforehand for the same reason.
        Count();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Count();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Count()
        {
            foreach (var text in texts)
            {
                quads.Clear();
                block.Text = text;
                block.Draw(quads, block.Size / -2);
            }
        }
    }

    [Test]
    public void AMissingCharacterShowsABoxAndIsReportedOnce()
    {
        using var stage = new TestStage();
        Assert.That(Draw(new TextBlock { Text = "\U0010FFFE\U0010FFFE" }), Has.Length.EqualTo(2));
        // Each missing character gets its box, but the second one adds no report.
        Assert.That(stage.Errors, Has.Count.EqualTo(1).And.One.Contains("U+10FFFE"));
    }

    [Test]
    public void ATextInTheWorldLiesAroundItsObject()
    {
        using var stage = new TestStage();
        stage.AddObject().Add<CameraView>();
        var text = stage.AddObject().Add<TextRenderer>(t => (t.Text, t.FontSize) = ("+25", 75));
        text.SceneObject.Position = new Vector3(3, 1, 0);
        text.SceneObject.Active = false;

        // Bounds must be right while the object is inactive and nothing has been drawn yet.
        Assert.That(text.Bounds.Centre, Is.EqualTo(text.SceneObject.Position));
        // A line is 1.4 times the font size and 150 units of text make one of the world: 75 * 1.4
        // / 150 = 0.7.
        Assert.That(text.Bounds.Size.Y, Is.EqualTo(75 * 1.4f / 150).Within(0.001f));

        text.SceneObject.Active = true;
        stage.Step();
        Assert.That(stage.Drawing.QuadCount, Is.EqualTo(3));
        // Pictures reach a little beyond the letters, so each corner is moved a tenth of the way
        // to the centre before it is compared.
        foreach (var vertex in stage.Drawing.Vertices)
            Assert.That(text.Bounds.Contains(Vector2.Lerp(vertex.Position, new Vector2(3, 1), 0.1f)), Is.True,
                "but for the pictures' margins");
    }

    [Test]
    public void LettersStayRightWhenTheWindowChangesItsSize()
    {
        using var stage = new TestStage();
        stage.AddObject().Add<CameraView>(c => (c.HalfHeight, c.Background) = (1, _blue));
        stage.AddObject().Add<TextRenderer>(t => t.Text = "\u2588"); // a full block

        // Going to 400 asks for a larger picture of the letter, and going back to 200 for the
        // former one; the middle must stay white each time.
        foreach (var height in new[] { 200, 400, 200 })
        {
            using var picture = Snapshot.Of(stage, height, height);
            Assert.That(picture.Pixels.GetPixel(height / 2, height / 2), Is.EqualTo(SKColors.White));
        }
    }

    [Test]
    public void EveryStyleIsPainted()
    {
        using var stage = new TestStage(content: new ContentFolder(ContentFolder.Locate()!));
        stage.AddObject().Add<CameraView>(c => (c.HalfHeight, c.Background) = (3, Colour.Parse("#c9a06a")));
        // Eight rows, 0.75 apart, run from 2.6 down to -2.65 and so stay within the camera's half
        // height of 3.
        var y = 2.6f;
        foreach (var name in new[] { "title", "button green", "button red", "number", "label", "heading", "body", "hint" })
        {
            Add(-2.4f, name);
            // Shaped, the first word at the right end.
            Add(2.4f, "\uFE8E\uFBFF\uFEE7\uFEA9 \uFEE1\uFE8E\uFEE0\uFEB3 \u0661\u0662\u066C\u0664\u0668\u0660");
            y -= 0.75f;

            void Add(float x, string text) => stage.AddObject().Add<TextRenderer>(t =>
            {
                (t.Text, t.Style) = (text, TextStyle.Get(stage.Content, name));
                t.SceneObject.Position = new Vector3(x, y, 0);
            });
        }

        using var picture = Snapshot.Of(stage, 1440, 900);
        // The picture is for looking at; the test itself only demands that no error was reported.
        picture.Save(Path.Combine(TestContext.CurrentContext.WorkDirectory, "pictures", "texts.png"));
        Assert.That(stage.Errors, Is.Empty);
    }

    /// <summary>
    /// The pixels argument is the number of screen pixels to one unit of text; it chooses the
    /// picture and leaves the layout alone.
    /// </summary>
    private static Quad[] Draw(TextBlock text, float pixels = 1)
    {
        var quads = new Quads();
        text.Draw(quads, Vector2.Zero, pixels);
        return quads.Items.ToArray();
    }
}
