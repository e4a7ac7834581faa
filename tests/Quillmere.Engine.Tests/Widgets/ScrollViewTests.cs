/*
 * Scrolls a clipped column of buttons by finger, wheel, bar and code, and checks both where the
 * rows lie and which buttons were tapped. FillAList runs before each test, after the base class
 * has made the stage and root, and ends with a step so that the rows are placed and the view knows
 * its range. An offset of 0 shows the top and grows towards the end of the list; fingers are given
 * in screen pixels, with y growing upwards and the window's middle at 1280, 720.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Tests.Widgets;

/// <summary>A window of 400 by 300 around the middle of the screen, with ten buttons of 100 below each other.</summary>
public class ScrollViewTests : WidgetTestBase
{
    private readonly List<int> _taps = [];
    private readonly List<Button> _rows = [];
    private ScrollView _view = null!;
    private ScrollBar _bar = null!;

    [SetUp]
    public void FillAList()
    {
        // NUnit by default runs the tests of a class on one object, so rows and taps of the test
        // before would still be in the lists.
        _taps.Clear();
        _rows.Clear();
        var window = Add<Panel>("window", fill: p => (p.Size, p.Clips) = (new Vector2(400, 300), true));
        var content = Add<Strip>("content", window.SceneObject, s => (s.IsColumn, s.Gap) = (true, 0));
        for (var i = 0; i < 10; i++)
        {
            // The handler needs its own copy: the loop variable is shared by the closures and
            // would read 10 in each of them.
            var row = i;
            var box = Add<Widget>($"row {i}", content.SceneObject, w => w.Size = new Vector2(400, 100));
            _rows.Add(box.SceneObject.Add<Button>(b => b.Tapped = () => _taps.Add(row)));
        }

        var track = Add<Widget>("track", fill: w => (w.Size, w.SceneObject.LocalPosition) = (new Vector2(28, 300), new Vector3(300, 0, 0)));
        var thumb = Add<Widget>("thumb", track.SceneObject, w => w.Width = 28);
        _bar = track.SceneObject.Add<ScrollBar>(b => b.thumb = thumb);
        _view = window.SceneObject.Add<ScrollView>(v => (v.content, v.bar) = (content.SceneObject, _bar));
        Stage.Step();
    }

    [Test]
    public void TheListBeginsAtItsTopAndEndsAtItsBottom()
    {
        // Ten rows of 100 less the 300 of the window leave 700 to scroll.
        Assert.That(_view.Range, Is.EqualTo(new Vector2(0, 700)));
        Assert.That(YOf(0), Is.EqualTo(100), "in the window's space, where the top is at 150");

        _view.SetDragAmount(0, 1);
        Assert.That((YOf(9), _bar.Value), Is.EqualTo((-100f, 1f)));
        _view.ResetPosition();
        Assert.That((YOf(0), _bar.Value), Is.EqualTo((100f, 0f)));
        _view.CentreOn(_rows[5].SceneObject, atOnce: true);
        Assert.That(YOf(5), Is.EqualTo(0));
        // Centring the last row would take an offset of 800, so the view stops at 700 and the row
        // stays 100 below the middle.
        _view.CentreOn(_rows[9].SceneObject);
        Stage.Run(1);
        Assert.That(YOf(9), Is.EqualTo(-100).Within(0.1), "as far as the end allows");
    }

    /// <summary>
    /// One step after the entrance began, row 1 is still a full 100 below row 0, so the column
    /// counts a row's size whatever its entrance does to it.
    /// </summary>
    [Test]
    public void WhatPopsInHasItsRoomFromTheBeginning()
    {
        _rows[0].SceneObject.Add<Entrance>(static e => e.Style = EntranceStyle.Pop);
        Stage.Step();
        Assert.That((_view.Range.Y, YOf(1)), Is.EqualTo((700f, 0f)));
    }

    [Test]
    public void AFingerThatMovesDragsTheListInsteadOfPressingTheButton()
    {
        Stage.Press(new Vector2(1280, 720));
        Assert.That(_rows[1].IsPressed, Is.True);
        Stage.MoveFinger(new Vector2(1280, 725));
        Assert.That(_rows[1].IsPressed, Is.True, "a trembling finger still taps");
        // This move turns the touch into a drag without scrolling yet; the next one scrolls by 840
        // - 740 = 100.
        Stage.MoveFinger(new Vector2(1280, 740));
        Stage.MoveFinger(new Vector2(1280, 840));
        Assert.That((_rows[1].IsPressed, _view.Offset.Y), Is.EqualTo((false, 100f)));

        // Holding still for 30 moves lets the finger's speed die away, so that the release throws
        // nothing.
        for (var i = 0; i < 30; i++)
            Stage.MoveFinger(new Vector2(1280, 840));
        Stage.Release(new Vector2(1280, 840));
        Stage.Run(0.5f);
        Assert.That(_view.Offset.Y, Is.EqualTo(100).Within(1), "it rested when it was let go");
        Assert.That(_taps, Is.Empty);

        Stage.Tap(_rows[2]);
        Assert.That(_taps, Is.EqualTo(new[] { 2 }));
    }

    [Test]
    public void AThrownListGlidesOnAndATouchStopsItWithoutPressingAnything()
    {
        Stage.Drag(new Vector2(1280, 600), new Vector2(1280, 800), seconds: 0.15f);
        var thrown = _view.Offset.Y;
        Stage.Run(0.1f);
        Assert.That(_view.Offset.Y, Is.GreaterThan(thrown + 50));

        // The finger comes down on a row while the list glides; it stops the list and must not
        // count as a tap on that row.
        Stage.Tap(new Vector2(1280, 720));
        var stopped = _view.Offset.Y;
        Stage.Run(0.2f);
        Assert.That(_view.Offset.Y, Is.EqualTo(stopped).Within(1));
        Assert.That(_taps, Is.Empty);
    }

    [Test]
    public void ItSpringsBackFromBeyondItsEnds()
    {
        Stage.Press(new Vector2(1280, 800));
        Stage.MoveFinger(new Vector2(1280, 700));
        Stage.MoveFinger(new Vector2(1280, 600));
        // A negative offset means the list was pulled down past its top.
        Assert.That(_view.Offset.Y, Is.InRange(-100, -20), "it gives way less than the finger moves");
        Stage.Release(new Vector2(1280, 600));
        Stage.Run(1);
        Assert.That(_view.Offset.Y, Is.Zero);
    }

    [Test]
    public void WheelAndBarMoveItToo()
    {
        // The wheel acts on what lies under the mouse, so the mouse has to be over the window
        // first.
        Stage.Input.FeedMouse(new Vector2(1280, 720));
        Stage.Input.FeedWheel(-1);
        Stage.Run(1);
        Assert.That(_view.Offset.Y, Is.EqualTo(160).Within(0.1));

        // The bar is at 1280 + 300 = 1580. The drag ends 50 pixels below the track, and the offset
        // still stops at 700.
        Stage.Drag(new Vector2(1580, 720 + 150 - 10), new Vector2(1580, 720 - 200));
        Assert.That(_view.Offset.Y, Is.EqualTo(700));
        // The thumb takes the share of the list that can be seen: 300 * 300 / 1000 = 90.
        Assert.That(_bar.thumb.Height, Is.EqualTo(90).Within(0.1));
    }

    [Test]
    public void AListThatFitsStaysAndHasNoBar()
    {
        // Three rows of 100 just fill the window, so an offset set by hand goes back to 0 and a
        // drag moves nothing.
        for (var i = 3; i < 10; i++)
            _rows[i].SceneObject.Active = false;
        _view.Offset = new Vector2(0, 300);
        Stage.Step();
        Assert.That((_view.IsNeeded, _view.Offset.Y, _bar.thumb.SceneObject.Active), Is.EqualTo((false, 0f, false)));

        Stage.Drag(new Vector2(1280, 600), new Vector2(1280, 800));
        Assert.That(YOf(0), Is.EqualTo(100));
    }

    /// <summary>
    /// The middle of a row in the window's own space, where 0 is the window's middle and up is
    /// positive; rounding hides float noise from exact comparisons.
    /// </summary>
    private float YOf(int row) => MathF.Round(_view.SceneObject.ToLocal(_rows[row].SceneObject.Position).Y, 1);
}
