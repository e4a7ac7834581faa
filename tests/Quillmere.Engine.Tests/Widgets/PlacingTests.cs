/*
 * Checks where widgets end up after the stage has arranged them: held to a side of the root,
 * anchored to edges of other boxes, or laid out by a grid or strip, and also in which order they
 * are drawn. Most checks go through BoxOf, which takes a step of the stage before it measures, so
 * a change made just above it has already been arranged. Where positions or queues are read
 * directly, the test has to call Stage.Step itself.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Tests.Widgets;

public class PlacingTests : WidgetTestBase
{
    /// <summary>
    /// The distance counts inwards from the held side: at the end 2560 - 200 - 48 = 2312, at the
    /// bottom 1440 - 100 - 36 = 1304. In the middle it is added to (2560 - 200) / 2 = 1180, giving
    /// 1228, and mirrored it is taken away, giving 1132.
    /// </summary>
    [TestCase(Hold.TopStart, 48, 36, 2312)]
    [TestCase(Hold.TopEnd, 2312, 36, 48)]
    [TestCase(Hold.Centre, 1228, 706, 1132)]
    [TestCase(Hold.End, 2312, 706, 48)]
    [TestCase(Hold.BottomEnd, 2312, 1304, 48)]
    [TestCase(Hold.Bottom, 1228, 1304, 1132)]
    public void AHeldWidgetKeepsItsDistanceAndIsMirroredWithTheLanguage(Hold hold, float x, float y, float mirroredX)
    {
        var box = Add<Widget>(fill: w => (w.Hold, w.At, w.Size) = (hold, new Vector2(48, 36), new Vector2(200, 100)));
        Assert.That(BoxOf(box), Is.EqualTo((x, y, 200f, 100f)));

        Stage.Widgets.IsRightToLeft = true;
        Assert.That(BoxOf(box).X, Is.EqualTo(mirroredX));
    }

    [Test]
    public void ANarrowOrWideWindowKeepsTheHeightAndMovesWhatIsHeld()
    {
        var box = Add<Widget>(fill: w => (w.Hold, w.Size) = (Hold.TopEnd, new Vector2(100)));

        Stage.Screen.Resize(800, 600);
        Assert.That((BoxOf(box).X, Root.Size, Root.Camera.HalfHeight), Is.EqualTo((1820f, new Vector2(1920, 1440), 1f)));
        // 2100 / 900 * 1440 = 3360 units of width, and the box of 100 ends there.
        Stage.Screen.Resize(2100, 900);
        Assert.That((BoxOf(box).X, Root.Size), Is.EqualTo((3260f, new Vector2(3360, 1440))));
        // A square window would leave just 1440 units of width, so the root keeps 1920 and grows
        // in height instead.
        Stage.Screen.Resize(1000, 1000);
        Assert.That((BoxOf(box).X, Root.Size), Is.EqualTo((1820f, new Vector2(1920, 1920))), "nothing is cut off at the sides");
        // The middle of the box is at 1870 of 1920 units, and 1870 * 1000 / 1920 is about 974
        // pixels.
        Assert.That(PixelOf(box.SceneObject).X, Is.EqualTo(974).Within(0.1));
    }

    [Test]
    public void EdgesAreAnchoredToSharesOfOtherBoxes()
    {
        // The panel covers 780 to 1780 across and 420 to 1020 down.
        var panel = Add<Widget>(fill: w => w.Size = new Vector2(1000, 600));
        var other = Add<Widget>(fill: w => (w.Size, w.SceneObject.LocalPosition) = (new Vector2(100), new Vector3(0, 500, 0)));
        // The start is 780 + 48 = 828 and the end 780 + 500 - 24 = 1256, so the width is 428.
        // Shares of the height count from below: 600 - 200 = 400 above the panel's bottom is 620
        // from the top. The upper edge sits on the lower edge of the other box, 450 above the
        // middle or 270 from the top, which leaves a height of 350.
        var fill = Add<Widget>(parent: panel.SceneObject, fill: w =>
        {
            w.StartEdge = Edge.Parse("48");
            w.EndEdge = Edge.Parse("50% - 24");
            w.BottomEdge = Edge.Parse("100%-200");
            w.TopEdge = new Edge(0, 0, other.SceneObject);
        });

        Assert.That(BoxOf(fill), Is.EqualTo((828f, 270f, 428f, 350f)));
        Stage.Widgets.IsRightToLeft = true;
        Assert.That(BoxOf(fill).X, Is.EqualTo(1304f));

        // The panel now starts at 680, so the box runs from 728 to 1256.
        panel.Width = 1200;
        Assert.That(BoxOf(fill).Width, Is.EqualTo(528f));

        // Without its anchors the box keeps the size it had last and no longer follows the panel.
        fill.ResetAnchors();
        panel.Width = 100;
        Assert.That(BoxOf(fill).Width, Is.EqualTo(528f));
    }

    [Test]
    public void AMotionIsNotUndoneWhenTheWidgetsAreArrangedAgain()
    {
        var group = new SceneObject("group", Root.SceneObject);
        var held = Add<Widget>(parent: group, fill: w => (w.Hold, w.Size) = (Hold.Top, new Vector2(100)));
        var anchored = Add<Widget>(fill: w => (w.StartEdge, w.Size) = (new Edge(0), new Vector2(100)));
        Stage.Step();
        held.SceneObject.LocalPosition += new Vector3(0, 40, 0);
        anchored.SceneObject.LocalPosition += new Vector3(7, 40, 0);
        group.LocalPosition += new Vector3(0, 5, 0);
        // One more widget makes the next step arrange again; the offsets of 40 and 5 must survive
        // it and add up to 45 above the top.
        Add<Widget>();

        Assert.That(BoxOf(held).Y, Is.EqualTo(-45f));
        Assert.That((BoxOf(anchored).X, BoxOf(anchored).Y), Is.EqualTo((7f, 630f)));
    }

    /// <summary>
    /// Places are the middles of the cells, counted from the grid's upper start corner. The
    /// inactive cell stays at 0, 0 and its slot goes to the next one; once active again it takes
    /// the second column, which lies at -150 when mirrored.
    /// </summary>
    [Test]
    public void AGridLeavesOutWhatIsInactiveAndFillsFromTheStart()
    {
        var grid = Add<Grid>(fill: g => (g.CellWidth, g.CellHeight, g.Limit) = (100, 50, 2));
        var cells = new List<Widget>();
        for (var i = 0; i < 4; i++)
            cells.Add(Add<Widget>(parent: grid.SceneObject));
        cells[1].SceneObject.Active = false;
        Stage.Step();

        Assert.That(cells.ConvertAll(c => (c.SceneObject.LocalPosition.X, c.SceneObject.LocalPosition.Y)),
            Is.EqualTo(new[] { (50f, -25f), (0f, 0f), (150f, -25f), (50f, -75f) }));

        cells[1].SceneObject.Active = true;
        Stage.Widgets.IsRightToLeft = true;
        Stage.Step();
        Assert.That(cells[1].SceneObject.LocalPosition.X, Is.EqualTo(-150));
    }

    [Test]
    public void AStripPlacesWidgetsSideBySide()
    {
        // The row is 100 + 10 + 30 = 140 long and starts at -70, so the middles are at -20 and 55.
        var strip = Add<Strip>(fill: s => (s.Gap, s.IsCentred) = (10, true));
        var wide = Add<Widget>(parent: strip.SceneObject, fill: w => w.Size = new Vector2(100, 10));
        var small = Add<Widget>(parent: strip.SceneObject, fill: w => w.Size = new Vector2(30, 10));
        Stage.Step();

        Assert.That((wide.SceneObject.LocalPosition.X, small.SceneObject.LocalPosition.X), Is.EqualTo((-20f, 55f)));
    }

    [Test]
    public void PanelsStayTogetherInTheDrawingOrderAndBoardObjectsLieJustInFrontOfTheirWidget()
    {
        var low = Add<Panel>("low");
        var back = Add<Widget>("back", low.SceneObject);
        var raised = Add<Widget>("raised", low.SceneObject, w => w.Depth = 1);
        var front = Add<Widget>("front", back.SceneObject);
        var icon = Add<Quillmere.Engine.Drawing.SpriteRenderer>("icon", back.SceneObject);
        var high = Add<Panel>("high");
        Stage.Step();

        // Widgets take even queues, which leaves the odd one after each free for a board object
        // such as the icon.
        Assert.That(new[] { low.Queue, back.Queue, front.Queue, raised.Queue, high.Queue },
            Is.Ordered.And.All.Matches<int>(q => q % 2 == 0));
        Assert.That(icon.Queue, Is.EqualTo(back.Queue + 1));

        // An index beyond the last sibling puts the panel at the end, and its children have to
        // move along with it.
        low.SceneObject.SiblingIndex = 99;
        Stage.Step();
        Assert.That(back.Queue, Is.GreaterThan(high.Queue));
        Assert.That(icon.Queue, Is.EqualTo(back.Queue + 1));
    }

    [Test]
    public void AFrameWithoutChangesArrangesNothing()
    {
        for (var i = 0; i < 50; i++)
            Add<Widget>(fill: w => w.Hold = Hold.End);
        // Two steps come first so that the arranging of the new widgets, and what it allocates, is
        // over before the measured step.
        Stage.Step();
        Stage.Step();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Stage.Step();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
