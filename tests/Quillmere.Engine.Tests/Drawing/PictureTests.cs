/*
 * Writes small SVG drawings into a temporary content folder and checks how they are read, painted
 * on the atlas and shown. Show and ShowClosely put a sprite on the stage; Watch then lets frames
 * pass, and ScaleOf tells from a picture's region how large it was painted. Other tests compare
 * the pixels of a snapshot. The shared atlas outlives each test, so the tear-down reloads the
 * content before it disposes of the stage, and tests that need a crowded atlas fill its first
 * pages with FullPages.
 */
using System.IO;
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using SkiaSharp;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>Drawings from a folder of their own, shown one unit of the drawing to a pixel.</summary>
public class PictureTests
{
    private string _folder = null!;
    private TestStage _stage = null!;
    private CameraView _camera = null!;

    [SetUp]
    public void MakeAStage()
    {
        _folder = Directory.CreateTempSubdirectory("quillmere-").FullName;
        Directory.CreateDirectory(Path.Combine(_folder, "pictures"));
        Write("flag", """<rect width="60" height="40" fill="{cloth}"/>""",
            "<!-- a flag | anchor 0 40 | brush 0 --><desc>{cloth:#0000ff}</desc>");
        Write("frame", "", "<!-- a frame | slice 1 2 3 4 | pad 5 6 7 8 -->");
        // Cut off inside an attribute, so it is not well-formed XML. The next one is well-formed
        // but uses {cloth} without a desc that gives it a value.
        Write("torn", """<rect width="60" height=""");
        Write("bare", """<rect width="60" height="40" fill="{cloth}"/>""");
        _stage = new TestStage(content: new ContentFolder(_folder));
        // A view 200 units high on a snapshot 200 pixels high makes one unit one pixel; with a
        // width of 400, world x 0 lies at pixel 200.
        _camera = _stage.AddObject("camera").Add<CameraView>(c => c.HalfHeight = 100);
    }

    [TearDown]
    public void RemoveIt()
    {
        _stage.Content.Reload(); // all tests share the atlas
        _stage.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Test]
    public void AFileSaysHowItsPictureIsUsed()
    {
        var (flag, frame) = (_stage.Content.Pictures.Get("flag"), _stage.Content.Pictures.Get("frame"));
        // The file counts y downwards and Anchor counts it upwards, so "0 40" in a drawing 40 high
        // is the lower left corner. The frame names no anchor and gets the middle, 30 and 20.
        Assert.That((flag.Size, flag.Anchor, flag.Slice), Is.EqualTo((new Vector2(60, 40), Vector2.Zero, default(Margins))));
        Assert.That((frame.Anchor, frame.Slice, frame.Pad),
            Is.EqualTo((new Vector2(30, 20), new Margins(1, 2, 3, 4), new Margins(5, 6, 7, 8))));
    }

    [Test]
    public void ASpriteIsAsLargeAsTheThingInItsDrawing()
    {
        // The room is what stays empty at the left, top, right and bottom. Around the anchor at
        // the middle of the lower edge, x runs from -30 + 10 = -20 to 30 - 5 = 25 and y from 1 to
        // 40 - 20 = 20; flipping mirrors x at the anchor.
        Write("flag", "", "<!-- a seed | anchor 30 40 | room 10 20 5 1 -->");
        Show("flag", 0);
        var seed = _stage.Find<SpriteRenderer>()!;
        Assert.That((seed.Bounds.Min, seed.Bounds.Max), Is.EqualTo((new Vector3(-20, 1, 0), new Vector3(25, 20, 0))));

        seed.FlipX = true;
        Assert.That((seed.Bounds.Min.X, seed.Bounds.Max.X), Is.EqualTo((-25, 20)));
    }

    [Test]
    public void ANameMayCarryColours()
    {
        Show("flag", 0);
        Show("flag?cloth=#ff0000", 70);

        using var picture = Snapshot.Of(_stage, 400, 200);
        // Pixel row 80 is 20 units above the middle of the view, so halfway up a flag. Column 210
        // is 10 units into the first flag, and 280 is 10 units into the second, which starts at
        // 70.
        Assert.That(picture.Pixels.GetPixel(210, 80), Is.EqualTo(new SKColor(0, 0, 255)));
        Assert.That(picture.Pixels.GetPixel(280, 80), Is.EqualTo(new SKColor(255, 0, 0)));
        Assert.That(picture.Pixels.GetPixel(190, 80), Is.EqualTo(SKColors.Black), "left of the anchor");
    }

    [Test]
    public void ALongDrawingIsShownInStrips()
    {
        Write("flag", """<rect width="40" height="40" fill="#0000ff"/><rect x="40" width="20" height="40" fill="#ff0000"/>""",
            "<!-- strip 20 | anchor 0 40 | brush 0 --><desc>{from:0}</desc>");
        // A strip shows 20 units of the drawing, starting at {from}. The second covers 30 to 50:
        // ten units of blue at pixels 270 to 280, then ten of red up to 290, then nothing.
        Show("flag", 0);
        Show("flag?from=30", 70);

        using var picture = Snapshot.Of(_stage, 400, 200);
        Assert.That(Array.ConvertAll([210, 230, 275, 285, 295], x => picture.Pixels.GetPixel(x, 80)),
            Is.EqualTo([SKColors.Blue, SKColors.Black, SKColors.Blue, SKColors.Red, SKColors.Black]));
    }

    [Test]
    public void APatchIsHalvedWithItsOddEdge()
    {
        // The first four pixels average to (0 + 4 + 8 + 12) / 4 = 6. The odd column has only
        // pairs, (20 + 40) / 2 = 30, the odd row likewise, and the corner stands alone as 7. The
        // pixels with a full top byte show that no sum may overflow.
        using var patch = new Patch(16, 8, 3, 3);
        ((ReadOnlySpan<uint>)[0, 4, 20, 8, 12, 40, 0xff000000, 0xff000002, 7]).CopyTo(patch.Pixels);

        var half = patch.Half;
        Assert.That((half.X, half.Y, half.Width, half.Height), Is.EqualTo((8, 4, 2, 2)));
        Assert.That(half.Pixels.ToArray(), Is.EqualTo((uint[])[6, 30, 0xff000001, 7]));
    }

    [Test]
    public void ANameMayCarryALook()
    {
        Write("flag", """<rect width="{width}" height="40" fill="{cloth}"/>""",
            "<!-- anchor 0 40 | brush 0 --><desc>{cloth:#0000ff} {width:60} {pirate:cloth=#00ff00 width=20}</desc>");
        // The look sets the cloth to green and the width to 20, so the flag ends at pixel 220. The
        // second name overrides the colour only and keeps that width.
        Show("flag?pirate", 0);
        Show("flag?pirate&cloth=#ff0000", 70);

        using var picture = Snapshot.Of(_stage, 400, 200);
        Assert.That(picture.Pixels.GetPixel(210, 80), Is.EqualTo(new SKColor(0, 255, 0)));
        Assert.That(picture.Pixels.GetPixel(230, 80), Is.EqualTo(SKColors.Black), "the look is narrow");
        Assert.That(picture.Pixels.GetPixel(280, 80), Is.EqualTo(new SKColor(255, 0, 0)), "what the name says itself goes first");
        Assert.That(_stage.Content.Pictures.Find("flag?royal"), Is.Null);
    }

    [TestCase("torn")]
    [TestCase("bare")]
    public void ABrokenPictureIsReportedByNameAndStandsOut(string name)
    {
        Show(name, 0);

        using var picture = Snapshot.Of(_stage, 400, 200);
        // One error for the whole snapshot, with the name in quotes; something reddish must still
        // be drawn just right of the middle.
        Assert.That(_stage.Errors, Has.Count.EqualTo(1).And.Some.Contains($"\"{name}\""));
        Assert.That(picture.Pixels.GetPixel(205, 100).Red, Is.GreaterThan(50));
    }

    [Test]
    public void APictureIsPaintedLargerWhenTheCameraComesNear()
    {
        var flag = Show("flag", 0).Picture!;
        // At 720 pixels this gives 0.72 pixels a unit. A half height of 2000 needs only 0.18, so
        // the region is kept; 300 needs 1.2, which is more than it holds.
        _camera.HalfHeight = 500;
        Snapshot.Of(_stage, 400, 720).Dispose();
        var before = flag.Region;

        _camera.HalfHeight = 2000;
        Snapshot.Of(_stage, 400, 720).Dispose();
        Assert.That(flag.Region, Is.EqualTo(before), "it is large enough");

        _camera.HalfHeight = 300;
        Snapshot.Of(_stage, 400, 720).Dispose();
        Assert.That(flag.Region.Right - flag.Region.Left, Is.GreaterThan((before.Right - before.Left) * 1.1f));
    }

    [TestCase(0, 2)]
    [TestCase(4.6f, 2)] // beyond the edge, but soon in the view when the player drags it
    [TestCase(9, 1)]
    public void OnlyWhatIsNearACloseViewIsPaintedLarger(float x, int scale)
    {
        // The view reaches about 4.27 units to each side and the flag's anchor is its left edge,
        // so at 4.6 it is just outside and at 9 far off.
        var flag = ShowClosely("flag", x).Picture!;
        Watch(seconds: 0.5f);
        // ScaleOf divides the width of the region in pixels by that of the drawing, and allows for
        // the height of the screen: 120 pixels for the 60 units of the flag are a scale of 2 at a
        // height of 1440.
        Assert.That(ScaleOf(flag), Is.EqualTo(scale));
    }

    [Test]
    public void ACloseUpLeavesTheUsualPictureItsPlace()
    {
        var flag = ShowClosely("flag", 0).Picture!;
        Watch(seconds: 0.1f);
        var usual = flag.Region;
        Watch(seconds: 1);
        var (near, version) = (ScaleOf(flag), flag.Version);
        Watch(seconds: 10);
        Assert.That((near, flag.Version), Is.EqualTo((2, version)), "while the view rests");

        // Twice the close half height, so the usual size is enough again. The region must be the
        // very one from before, which means it kept its place while the larger one was shown;
        // Watch also checks that the flag is painted at each moment.
        _camera.HalfHeight = 4.8f;
        Watch(seconds: 0.1f, flag);
        Assert.That(flag.Region, Is.EqualTo(usual), "as soon as nobody looks closely");
    }

    [TestCase(20)]
    [TestCase(8)] // they have room enough until the others come
    public void WhereACloseViewShowsTooMuchAllIsCoarserAlike(int atFirst)
    {
        const int Posters = 20;
        WritePoster();
        var posters = new List<Picture>();
        for (var i = 0; i < Posters; i++)
        {
            // With 20 this is never reached and all posters come before the first long Watch; with
            // 8, the first eight have two seconds by themselves. Both must end at the same common
            // scale.
            if (i == atFirst)
                Watch(seconds: 2);
            posters.Add(ShowClosely($"poster?of={i}", 0).Picture!);
        }

        Watch(seconds: 5);
        var versions = posters.ConvertAll(static poster => poster.Version);
        var scales = posters.ConvertAll(ScaleOf);
        Assert.That(scales, Has.All.InRange(1.2, 1.6).And.All.EqualTo(scales[0]).Within(0.02));

        Watch(seconds: 10);
        Assert.That(posters.ConvertAll(static poster => poster.Version), Is.EqualTo(versions), "while the view rests");

        var flag = Show("flag", 100).Picture!;
        Watch(seconds: 0.1f);
        Assert.That(ScaleOf(flag), Is.GreaterThanOrEqualTo(1), "what comes now has room");
    }

    [Test]
    public void WhatComesIntoACrowdedCloseViewTakesThePlaceOfWhatHasGone()
    {
        WritePoster();
        var renderers = new List<SpriteRenderer>();
        for (var i = 0; i < 20; i++)
            renderers.Add(ShowClosely($"poster?of={i}", 0));
        Watch(seconds: 5);
        renderers[..10].ForEach(static renderer => renderer.SceneObject.Active = false);
        // Leaves the ten hidden posters time to count as gone before the next one comes.
        Watch(seconds: 1.1f);
        var next = ShowClosely("poster?of=20", 0);
        for (var size = 0.05f; size <= 1; size += 0.05f)
        {
            // More pixels per unit draw it smaller, so it grows from a twentieth to about its full
            // size, one frame at a time, and asks for a larger painting as it does.
            next.PixelsPerUnit = SpriteRenderer.UsualPixelsPerUnit / size;
            Watch(seconds: 0.01f);
        }

        Assert.That(ScaleOf(next.Picture!), Is.GreaterThan(1.2));
    }

    [Test]
    public void WhatFoundNoRoomInACloseViewIsTriedAgainWhenItComesBack()
    {
        WritePoster("| room 0 400 0 0"); // it claims to need half as much as it does
        var renderers = new List<SpriteRenderer>();
        for (var i = 0; i < 13; i++)
            renderers.Add(ShowClosely($"poster?of={i}", 0));
        Watch(seconds: 2);
        // Single throws unless exactly one poster was left at the usual scale, so it also checks
        // that thirteen are one too many.
        var last = renderers.Single(renderer => ScaleOf(renderer.Picture!) == 1);
        var gone = renderers.First(renderer => renderer != last);
        (last.SceneObject.Active, gone.SceneObject.Active) = (false, false);
        // Both are hidden, so a place becomes free; the poster that had none must not be held to
        // its earlier failure when it returns.
        Watch(seconds: 11);
        last.SceneObject.Active = true;
        Watch(seconds: 0.5f);
        Assert.That(ScaleOf(last.Picture!), Is.EqualTo(2));
    }

    [Test]
    public void ACloseUpWithoutItsEmptyEdgesLiesWhereAllOfItWould()
    {
        // The shapes fill x 20 to 52 and y 10 to 32 of a drawing of 60 by 40, which leaves exactly
        // the room 20 10 8 8. The red dot lies off the middle, so a wrong flip or turn changes the
        // pixels.
        const string Seed = """<rect x="20" y="10" width="32" height="22" fill="#00ff00"/><circle cx="25" cy="15" r="4" fill="#ff0000"/>""";
        Write("seed", Seed, "<!-- anchor 30 40 | room 20 10 8 8 | brush 0 -->");
        Write("whole", Seed, "<!-- anchor 30 40 | brush 0 -->");
        _stage.Content.Reload();
        var plain = ShowClosely("seed", -1);
        var flipped = ShowClosely("seed", 0);
        var turned = ShowClosely("seed", 1);
        (flipped.FlipX, flipped.FlipY) = (true, true);
        (turned.FlipX, turned.Pivot, turned.SceneObject.Angles) = (true, new Vector2(0.2f, 0.7f), new Vector3(0, 0, 90));
        using var cut = Snapshot.Of(_stage, 1280, 720);
        var others = ScaleOf(plain.Picture!);

        // The same three renderers now show the drawing that names no room; since nothing else
        // changes, both snapshots must agree byte for byte.
        plain.Picture = flipped.Picture = turned.Picture = _stage.Content.Pictures.Get("whole");
        using var whole = Snapshot.Of(_stage, 1280, 720);
        Assert.That((others, ScaleOf(plain.Picture)), Is.EqualTo((1, 2)), "whoever needs all of it is shown the usual one");
        Assert.That(cut.Pixels.Bytes, Is.EqualTo(whole.Pixels.Bytes));
    }

    [TestCase(0)]
    [TestCase(0.4f)] // as when it follows something afloat
    public void WhatACloseViewGoesOnShowingStaysWhereOthersLackRoom(float sway)
    {
        WritePoster();
        var posters = new List<Picture>();
        // One poster stands at 0, eight at -14 and five at 14. The camera rests at -7 and later at
        // 7, so the first poster is near the view both times while its company changes.
        for (var i = 0; i < 14; i++)
            posters.Add(ShowClosely($"poster?of={i}", i == 0 ? 0 : i < 9 ? -14 : 14).Picture!);
        _camera.SceneObject.Position = -7 * Vector3.UnitX;
        Watch(seconds: 2);
        var before = (ScaleOf(posters[0]), posters[0].Version);

        Shake(by: 0.8f);
        var moving = posters[9..].ConvertAll(ScaleOf);
        Shake(sway);
        // The version must be the same too: it is not enough that the poster is large again in the
        // end, it must not have been painted anew.
        Assert.That((ScaleOf(posters[0]), posters[0].Version), Is.EqualTo(before).And.EqualTo((2, before.Version)));
        Assert.That(moving, Has.Some.EqualTo(1), "no room");
        Assert.That(posters[9..].ConvertAll(ScaleOf), Has.All.GreaterThan(1.7));

        void Shake(float by)
        {
            for (var frame = 0; frame < 100; frame++)
            {
                // Odd frames add the offset and even ones do not, so the view jumps to and fro; an
                // offset of 0 lets it rest.
                _camera.SceneObject.Position = (7 + frame % 2 * by) * Vector3.UnitX;
                Watch(seconds: 0.01f);
            }
        }
    }

    [Test]
    public void WhatACloseViewShowsNowAndThenStaysLarge()
    {
        using var full = new FullPages();
        var wings = ShowClosely("flag", 0);
        var (up, down) = (wings.Picture!, _stage.Content.Pictures.Get("flag?cloth=#ff0000"));
        _stage.Content.Pictures.PaintAhead(_stage, up.Name, down.Name);
        // Each beat shows one picture for a tenth of a second and the other for four seconds. The
        // first beats, before and after the camera moves, let the sizes settle; from then on
        // neither version may change.
        Beat(times: 3);
        _camera.SceneObject.Position += Vector3.UnitX;
        Beat(times: 3);
        var before = (up.Version, down.Version);
        Beat(times: 3);
        var after = (up.Version, down.Version, ScaleOf(up), ScaleOf(down));
        Assert.That(after, Is.EqualTo((before.Item1, before.Item2, 2, 2)));

        void Beat(int times)
        {
            for (var i = 0; i < times * 2; i++)
            {
                wings.Picture = i % 2 == 0 ? down : up;
                Watch(seconds: i % 2 == 0 ? 0.1f : 4);
            }
        }
    }

    [Test]
    public void WhatIsDrawnLargeFarFromACloseViewIsPaintedOnce()
    {
        using var full = new FullPages();
        var gate = ShowClosely("flag", 15);
        // Half the pixels per unit draw it twice as large, so the usual view already asks for a
        // scale of 2. At x 15 it is far outside the close view, which must not make it any larger,
        // nor cause another painting when the camera moves off.
        gate.PixelsPerUnit = SpriteRenderer.UsualPixelsPerUnit / 2;
        Watch(seconds: 10);
        var version = gate.Picture!.Version;
        _camera.SceneObject.Position -= Vector3.UnitX;
        Watch(seconds: 10);
        Assert.That((ScaleOf(gate.Picture), gate.Picture.Version), Is.EqualTo((2, version)));
    }

    [Test]
    public void AThirdPageGoesWithWhatWasOnItAlsoBehindAStretchedShade()
    {
        using var full = new FullPages();
        // The shade is stretched eightfold and stays in view throughout, while the guest in front
        // of it is hidden later.
        ShowClosely("flag?cloth=#000000", 0).PixelsPerUnit = SpriteRenderer.UsualPixelsPerUnit / 8;
        _camera.HalfHeight = 4.8f;
        var guest = Show("flag", 0);
        guest.PixelsPerUnit = SpriteRenderer.UsualPixelsPerUnit;
        Watch(seconds: 1);
        var page = guest.Picture!.Region.Page;
        guest.SceneObject.Active = false;
        Watch(seconds: 1);
        // FullPages takes pages 0 and 1, so the guest has to land on page 2, the third one.
        Assert.That((page, guest.Picture.IsPainted), Is.EqualTo((2, false)));
    }

    [Test]
    public void WhatIsPaintedAheadHasItsSizeAlsoWhileAPageIsGivenBack()
    {
        using var full = new FullPages();
        var pictures = _stage.Content.Pictures;
        ShowClosely("flag", 0);
        Watch(seconds: 1);
        _camera.HalfHeight = 4.8f;
        Watch(seconds: 6);
        for (var frame = 0; frame < 100; frame++)
        {
            // Each frame asks for another shade of blue, 00 to 63 in hexadecimal, so every picture
            // is new to the atlas while the page of the close-up is being given back.
            var next = pictures.Get($"flag?cloth=#0000{frame:x2}");
            pictures.PaintAhead(_stage, next.Name);
            _stage.Step();
            pictures.Paint(_stage);
            // Does not wait for later frames: the picture must have its usual scale as soon as
            // this returns.
            pictures.PaintNow(_stage);
            Assert.That(ScaleOf(next), Is.EqualTo(1));
        }
    }

    [Test]
    public void WhatATemplateWillShowIsPaintedBeforeItIsMade()
    {
        _stage.Content.Add(ContentKind.Templates, "Seal", """<object><SpriteRenderer Picture="flag"/></object>""");
        // No Seal is ever made here; only the template's markup names the flag, so the painting
        // must come from reading it.
        _stage.AddObject("letter").Add<PaintedAhead>(ahead => ahead.Templates = ["Seal"]);
        _stage.Step();
        Snapshot.Of(_stage, 400, 200).Dispose();
        Assert.That(_stage.Content.Pictures.Get("flag").IsPainted);
    }

    [Test]
    public void WhatIsPaintedAheadStaysReadyOnAFullAtlas()
    {
        using var full = new FullPages();
        _stage.Screen.Resize(6400, 7200);
        var (pictures, flag) = (_stage.Content.Pictures, _stage.Content.Pictures.Get("flag"));
        pictures.PaintAhead(_stage, "flag");
        pictures.PaintNow(_stage);
        var page = flag.Region.Page;
        // No renderer shows the flag, so these rounds would drop it if being painted ahead did not
        // count as a use.
        for (var i = 0; i < 30; i++)
            pictures.Paint(_stage);

        Assert.That((page, flag.IsPainted), Is.EqualTo((2, true)));
    }

    [Test, Expects("The atlas is full.")]
    public void WhereAnAtlasIsNearlyFullAPictureIsCoarseRatherThanMissing()
    {
        WritePoster();
        using var gap = new SKBitmap(140, 110, SKColorType.Rgba8888, SKAlphaType.Premul);
        // Takes a place before the pages are filled and frees it afterwards, so a gap of about 140
        // by 110 pixels is left. On a screen three times as high as 1440 the poster would need far
        // more and must be painted coarser to fit.
        var place = Atlas.Shared.Add(gap);
        using var full = new FullPages(Atlas.MostPages);
        Atlas.Shared.Free(place);
        _stage.Screen.Resize(7680, 4320);
        var pictures = _stage.Content.Pictures;
        pictures.PaintAhead(_stage, "poster");
        pictures.PaintNow(_stage);
        Assert.That(pictures.Get("poster").IsPainted);
    }

    [Test]
    public void WhatWasStillBeingPaintedWhenItsSceneEndedGoesWithTheNext()
    {
        using var full = new FullPages();
        var (pictures, flag) = (_stage.Content.Pictures, _stage.Content.Pictures.Get("flag"));
        _stage.Scenes.Define("meadow", static _ => { });
        pictures.PaintAhead(_stage, "flag");
        pictures.Paint(_stage);
        for (var i = 0; i < 2; i++)
        {
            // The first load comes while the flag may still be in the painter's hands. PaintNow
            // then completes the work, and the second load has to remove what came of it.
            _stage.Scenes.Load("meadow");
            _stage.Step();
            Assert.That(flag.IsPainted, Is.False);
            pictures.PaintNow(_stage);
        }
    }

    [TestCase("bell-pressed")]
    [TestCase("bell?face=#c2b59c&shine=0")]
    public void AButtonHasItsOtherFacesReady(string other)
    {
        foreach (var name in new[] { "bell", "bell-pressed" })
            Write(name, """<rect width="60" height="40" fill="{face}"/>""", "<desc>{face:#0000ff}</desc>");
        _stage.Content.Reload();
        var bell = new SceneObject("bell", _stage.AddObject("root").Add<UiRoot>().SceneObject) { Layer = UiRoot.UiLayer };
        // Only the plain bell is put on the screen; the face that the test case names must be
        // painted because a Button is there.
        bell.Add<Image>(image => image.Picture = _stage.Content.Pictures.Get("bell"));
        bell.Add<Button>();
        _stage.Step();
        Snapshot.Of(_stage, 400, 200).Dispose();
        Assert.That(_stage.Content.Pictures.Get(other).IsPainted);
    }

    [Test]
    public void ASceneThatNeedsSeveralPagesAppearsWhole()
    {
        WritePoster();
        // One pixel a unit, so each poster takes 1000 by 800 pixels. Forty are twice what a page
        // has room for, and a single snapshot must paint them all.
        _camera.HalfHeight = 720;
        var posters = new List<Picture>();
        for (var i = 0; i < 40; i++)
            posters.Add(Show($"poster?of={i}", 0).Picture!);
        Snapshot.Of(_stage, 2560, 1440).Dispose();
        Assert.That(posters, Has.All.Property(nameof(Picture.IsPainted)).True);
    }

    [Test]
    public void WhatIsHiddenInACloseViewIsThereWhenItIsShownAgainAndTheViewWidens()
    {
        using var full = new FullPages();
        var seed = ShowClosely("flag", 0);
        Watch(seconds: 1);
        seed.SceneObject.Active = false;
        Watch(seconds: 2);
        seed.SceneObject.Active = true;
        Watch(seconds: 1);
        _camera.HalfHeight = 4.8f;
        // One step and one call of Paint instead of Watch: already in the first frame after the
        // view widens, the region must lie on a page that exists.
        _stage.Step();
        _stage.Content.Pictures.Paint(_stage);
        Assert.That(Atlas.Shared.HasPage(seed.Picture!.Region.Page));
    }

    [Test]
    public void AReloadShowsTheNewDrawing()
    {
        Show("flag", 0);
        // Paints the blue flag first, so that the reload has an old painting to replace.
        Snapshot.Of(_stage, 400, 200).Dispose();

        Write("flag", """<rect width="60" height="40" fill="#00ff00"/>""", "<!-- anchor 0 40 | brush 0 -->");
        _stage.Content.Reload();

        using var picture = Snapshot.Of(_stage, 400, 200);
        Assert.That(picture.Pixels.GetPixel(210, 80), Is.EqualTo(new SKColor(0, 255, 0)));
    }

    [Test]
    public void PicturesOnTheAtlasNeverTouch()
    {
        // An atlas of its own, so the shared one stays as it is.
        var atlas = new Atlas();
        var random = new Random(3);
        var placed = new List<(Region Region, uint Colour)>();
        for (var i = 0; i < 400; i++)
        {
            // Every third round frees a random picture once there are any, so later ones go into
            // places that were used before.
            if (placed.Count > 0 && i % 3 == 0)
            {
                var gone = random.Next(placed.Count);
                atlas.Free(placed[gone].Region);
                placed.RemoveAt(gone);
            }

            using var pixels = new SKBitmap(random.Next(1, 200), random.Next(1, 200), SKColorType.Rgba8888, SKAlphaType.Premul);
            // The sum is taken first, so each picture has an opaque colour of its own, with i + 1
            // in the two lower bytes.
            var colour = 0xff00_0000 | (uint)i + 1;
            pixels.Erase(new SKColor((byte)colour, (byte)(colour >> 8), (byte)(colour >> 16)));
            placed.Add((atlas.Add(pixels), colour));
        }

        foreach (var (region, colour) in placed)
        {
            var page = atlas.Pages[region.Page]!.Pixels;
            // The check takes in the border on all sides: it must have the picture's own colour,
            // so a neighbour that reached into it would be found.
            for (var y = Row(region.Top) - Atlas.Border; y < Row(region.Bottom) + Atlas.Border; y++)
                Assert.That(page.Slice(y * Atlas.PageSize + Row(region.Left) - Atlas.Border,
                    Row(region.Right) - Row(region.Left) + 2 * Atlas.Border).IndexOfAnyExcept(colour), Is.EqualTo(-1));
        }

        static int Row(float share) => (int)MathF.Round(share * Atlas.PageSize);
    }

    [Test]
    public void PlacesThatSmallPicturesLeaveServeALargeOne()
    {
        var atlas = new Atlas();
        using var small = new SKBitmap(200, 200, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var large = new SKBitmap(4000, 3500, SKColorType.Rgba8888, SKAlphaType.Premul);
        var regions = new List<Region>();
        for (var i = 0; i < 300; i++)
            regions.Add(atlas.Add(small));
        foreach (var region in regions)
            atlas.Free(region);

        // The freed places must join into one large enough for 4000 by 3500; otherwise the picture
        // would go to another page.
        Assert.That(atlas.Add(large).Page, Is.Zero);
    }

    /// <summary>So large that a page has room for twenty.</summary>
    private void WritePoster(string notes = "")
    {
        // Nothing is drawn with {of}; it only makes each name a picture of its own. The two small
        // squares mark opposite corners of the drawing.
        File.WriteAllText(Path.Combine(_folder, "pictures", "poster.svg"), $$"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 800"><!-- brush 0 {{notes}} --><desc>{of:0}</desc>
            <rect width="9" height="9"/><rect x="991" y="791" width="9" height="9"/></svg>
            """);
        _stage.Content.Reload();
    }

    /// <summary>Twice as large as usual.</summary>
    private SpriteRenderer ShowClosely(string name, float x)
    {
        _stage.Screen.Resize(2560, 1440);
        (_camera.HalfHeight, _camera.ComesNear) = (2.4f, true);
        var renderer = Show(name, x);
        renderer.PixelsPerUnit = SpriteRenderer.UsualPixelsPerUnit;
        _stage.Step();
        return renderer;
    }

    /// <summary>Lets frames pass as the window does, but waits for the painter.</summary>
    private void Watch(float seconds, Picture? neverGone = null)
    {
        var pictures = _stage.Content.Pictures;
        // The count need not be whole: 0.01 seconds give 0.6, which is above zero once, so exactly
        // one frame passes.
        for (var frames = seconds * 60; frames > 0; frames--)
        {
            _stage.Step();
            do
            {
                // The painter may need several calls for its work, so the loop goes on until it is
                // idle and the result does not depend on the speed of the machine. The draw list
                // is built again whenever Paint reports a change, as regions may have moved.
                if (pictures.Paint(_stage))
                    _stage.Drawing.Build();
                // Without a picture the value is null, which is not false, so the check passes.
                Assert.That(neverGone?.IsPainted, Is.Not.False);
            }
            while (pictures.IsPainting);
        }
    }

    /// <summary>1 is the usual one.</summary>
    private float ScaleOf(Picture picture) =>
        MathF.Round((picture.Region.Right - picture.Region.Left) * Atlas.PageSize / picture.Size.X / _stage.Screen.Height * 1440, 2);

    private SpriteRenderer Show(string name, float x)
    {
        var holder = _stage.AddObject(name);
        holder.Position = new Vector3(x, 0, 0);
        // At one pixel per unit, a drawing of 60 by 40 covers 60 by 40 units of the world;
        // ShowClosely replaces this value afterwards.
        var renderer = holder.Add<SpriteRenderer>(r => (r.PixelsPerUnit, r.Picture) = (1, _stage.Content.Pictures.Get(name)));
        _stage.Step();
        return renderer;
    }

    /// <summary>
    /// The notes stand before the shapes, and the view box is fixed, so each drawing written here
    /// measures 60 by 40 whatever its shapes cover.
    /// </summary>
    private void Write(string name, string shapes, string notes = "") => File.WriteAllText(
        Path.Combine(_folder, "pictures", name + ".svg"),
        $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 40">{notes}{shapes}</svg>""");
}
