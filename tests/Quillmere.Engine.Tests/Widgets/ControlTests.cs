/*
 * Works the controls as a player would, with taps, drags, typing and key strokes on the Stage, and
 * checks their state, their layout and the calls they make. Stage and Add come from
 * WidgetTestBase; AddOnBox and AddField build the usual controls on top of them. Handlers write
 * into _log, which is emptied before each test, so one comparison covers both the order and the
 * number of calls. What moves by itself is carried on with Stage.Run or Stage.Step. Two tests hold
 * FullPages to see when page 2 of the atlas is given up or its room used again.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Tests.Drawing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Tests.Widgets;

public class ControlTests : WidgetTestBase
{
    private readonly List<string> _log = [];

    [SetUp]
    public void ForgetTheLog() => _log.Clear();

    [Test]
    public void AToggleFlipsBeforeItsHandlersRunAndTellsWhoeverSetsIt()
    {
        var toggle = AddOnBox<Toggle>(new Vector2(200, 100));
        toggle.Changed = isOn => _log.Add($"changed {isOn}");
        toggle.Tapped = () => _log.Add($"tapped {toggle.IsOn}");

        Stage.Tap(toggle);
        toggle.IsOn = false;
        // The value is off already, so this second setting must add nothing to the log.
        toggle.IsOn = false;
        Assert.That(_log, Is.EqualTo(new[] { "changed True", "tapped True", "changed False" }));
    }

    [Test]
    public void OfAGroupOneIsOn()
    {
        var tabs = Add<Widget>().SceneObject;
        // Moved 300 to the left, so that a tap on the second toggle doesn't hit this one.
        var first = Add<Widget>("1", tabs, w => w.SceneObject.LocalPosition = new Vector3(-300, 0, 0)).SceneObject.Add<Toggle>(t =>
            (t.Group, t.IsOn) = (7, true));
        var second = Add<Widget>("2", tabs).SceneObject.Add<Toggle>(t => t.Group = 7);

        Stage.Tap(second);
        Assert.That((first.IsOn, second.IsOn), Is.EqualTo((false, true)));
        Stage.Tap(second);
        Assert.That(second.IsOn, Is.True, "a tap can't leave all of them off");
    }

    /// <summary>
    /// The finger ends 200 right of the middle: (420 + 200) / 840 is about 0.74, and the nearest of
    /// five stops is 0.75. From right to left it is 0.26 and so 0.25. The knob stands at 210, a
    /// quarter of the width from the middle, both times.
    /// </summary>
    [TestCase(false, 0.75f, 210)]
    [TestCase(true, 0.25f, 210)]
    public void ASliderFollowsTheFingerInTheDirectionOfTheLanguage(bool isRightToLeft, float value, float knobX)
    {
        Stage.Widgets.IsRightToLeft = isRightToLeft;
        var slider = AddOnBox<Slider>(new Vector2(840, 48), s => s.knob = new SceneObject("knob", s.SceneObject));
        slider.Changed = v => _log.Add($"{v:0.00}");
        slider.Steps = 5;

        // The drag ends 280 below the slider, which is only 48 high; once it is held, it follows
        // the finger outside its box as well.
        Stage.Drag(new Vector2(1280, 720), new Vector2(1280 + 200, 1000));
        Assert.That((slider.Value, slider.knob!.LocalPosition.X), Is.EqualTo((value, knobX)));
        Assert.That(_log, Has.Count.EqualTo(2), "once in the middle, once at the end");
    }

    [Test]
    public void AProgressBarGlidesAndLetsTouchesThrough()
    {
        var behind = AddOnBox<Button>(new Vector2(400, 100), b => b.Tapped = () => _log.Add("behind"));
        // Added later and of the same size, the bar covers the button, yet the tap below must
        // reach the button.
        var bar = AddOnBox<Slider>(new Vector2(400, 100));
        bar.GlideTo(1);
        Stage.Run(0.1f);
        Assert.That(bar.Value, Is.InRange(0.1f, 0.9f));
        Stage.Run(0.3f);
        Assert.That(bar.Value, Is.EqualTo(1));
        Stage.Tap(behind);
        Assert.That(_log, Is.EqualTo(new[] { "behind" }));
    }

    [Test]
    public void ATextFieldTakesWhatIsTypedWhileItHasTheKeyboard()
    {
        var field = AddField();
        field.Changed = text => _log.Add(text);
        field.Limit = 4;
        // Nothing has the keyboard yet, so this letter is lost.
        Stage.Type("x");
        Stage.Tap(field);
        Stage.Type("ab");
        // With a limit of 4 there is room for c and d, and e is dropped. Each letter taken calls
        // Changed by itself.
        Stage.Type("cde");
        // The caret moves before the d, so Backspace takes the c.
        Stage.Strike(Key.Left);
        Stage.Strike(Key.Backspace);
        // The emoji is two chars long and only one is free, so it is refused whole.
        Stage.Type("😀");
        Assert.That(field.Text, Is.EqualTo("abd"), "half a character is none");

        field.Submitted = text => _log.Add($"done {text}");
        Stage.Strike(Key.Enter);
        // Enter has ended the typing, so z goes nowhere, while setting Text from code still calls
        // Changed.
        Stage.Type("z");
        field.Text = "code";
        Assert.That(_log, Is.EqualTo(new[] { "a", "ab", "abc", "abcd", "abd", "done abd", "code" }));
        Assert.That(field.label.Text, Is.EqualTo("code"));
    }

    [Test]
    public void WhatIsTypedAfterCtrlATakesThePlaceOfAll()
    {
        var field = AddField();
        field.Limit = 4;
        field.Text = "abcd";
        field.TakeFocus();
        StrikeWith(Key.LeftControl, Key.A);
        // The field is full, so these letters find room only because they replace what is
        // selected.
        Stage.Type("xy");
        Assert.That(field.Text, Is.EqualTo("xy"));
        StrikeWith(Key.LeftControl, Key.A);
        // Left drops the selection and goes one letter back from the end, so nothing is replaced
        // this time.
        Stage.Strike(Key.Left);
        Stage.Type("_");
        Assert.That(field.Text, Is.EqualTo("x_y"));
    }

    [TestCase(false, "one two three")]
    [TestCase(true, "one\n\ntwo\nthree\n")]
    public void PastedLinesAreJoinedByBlanksWhereThereIsRoomForOne(bool isMultiline, string text)
    {
        var field = AddField();
        field.IsMultiline = isMultiline;
        field.TakeFocus();
        // Both kinds of line end, an empty line and a last line end. A single line turns each run
        // of them into one blank and drops the last; several lines keep them all as \n.
        Stage.Input.ReadClipboard = static () => "one\r\n\r\ntwo\nthree\r\n";
        StrikeWith(Key.LeftControl, Key.V);
        Assert.That(field.Text, Is.EqualTo(text));
    }

    [Test]
    public void EnterThatFillsTheScreenWithAltDoesNotEndTheLine([Values] bool isMultiline, [Values(Key.LeftAlt, Key.RightAlt)] Key alt)
    {
        var field = AddField();
        (field.IsMultiline, field.Text, field.Submitted) = (isMultiline, "ab", _ => _log.Add("done"));
        field.TakeFocus();
        StrikeWith(alt, Key.Enter);
        // Enter with Alt must not add a line, submit the text or take the keyboard away.
        Assert.That((field.Text, field.IsFocused, _log.Count), Is.EqualTo(("ab", true, 0)));
    }

    [Test]
    public void OfALongTextThePartAroundTheCaretIsShown()
    {
        var field = AddField();
        // The label has room for exactly six letters, fewer than the ten typed below.
        field.label.Width = field.label.Measure("abcdef");
        field.TakeFocus();
        Stage.Type("abcdefghij");
        Assert.That(field.label.Text, Does.EndWith("hij").And.Length.LessThan(8));
        Stage.Strike(Key.Home);
        Assert.That(field.label.Text, Is.EqualTo("abcdef"));

        // The middle of the six letters shown lies between c and d, and there the caret has to go.
        Stage.Tap(Stage.PixelOf(field.SceneObject));
        Stage.Type("_");
        Assert.That(field.Text, Does.StartWith("abc_d"));
    }

    [Test]
    public void ATouchElsewhereTakesTheKeyboardAway()
    {
        var field = AddField();
        Stage.Tap(field);
        Assert.That(field.IsFocused, Is.True);
        // This point is far outside the field, which is 600 by 100 around the middle of the
        // screen.
        Stage.Tap(new Vector2(20, 20));
        Assert.That(field.IsFocused, Is.False);
    }

    [Test]
    public void ALinkInALabelCanBeTapped()
    {
        var label = Add<Label>(fill: l => (l.Text, l.FontSize) = ("""read <link="terms">the terms</link> first""", 100));
        label.SceneObject.Add<TextLinks>(t => (t.label, t.LinkTapped) = (label, link => _log.Add(link)));
        // The label is centred at 1280, so this is its left edge. 60 further on stands "read",
        // which is no link; the middle falls on "the terms".
        var left = 1280 - label.Width / 2;

        Stage.Tap(new Vector2(left + 60, 720));
        Stage.Tap(new Vector2(1280, 720));
        Assert.That(_log, Is.EqualTo(new[] { "terms" }));
    }

    [Test]
    public void ALabelGrowsWithItsTextUnlessItsBoxIsGiven()
    {
        var label = Add<Label>(fill: l => l.Text = "ab");
        var narrow = label.Width;
        label.Text = "ab cd ef";
        Assert.That(label.Width, Is.GreaterThan(2 * narrow));

        // Giving a width ends the growing. Only "ab" fits into it, so each word takes a line of
        // 1.4 times the font size.
        label.Width = narrow;
        Assert.That((label.Lines.Length, label.Height), Is.EqualTo((3, 3 * 1.4f * label.FontSize)), "it breaks into lines");
    }

    [Test]
    public void AnEntranceEndsWhereItsObjectWasAndPlaysAgainWhenShownAgain()
    {
        // Scale and opacity differ from 1, to show that the entrance returns to the object's own
        // values and not to fixed ones.
        var box = Add<Widget>(fill: w => (w.SceneObject.LocalScale, w.Opacity) = (new Vector3(2), 0.5f));
        box.SceneObject.Add<Entrance>(e => e.Style = EntranceStyle.Pop);
        Assert.That((box.SceneObject.LocalScale.X < 0.1f, box.Opacity), Is.EqualTo((true, 0f)));
        Stage.Run(0.25f);
        // Hidden halfway through, the object must be put back at once, or the next showing would
        // take the half-grown state for its goal.
        box.SceneObject.Active = false;
        Assert.That((box.SceneObject.LocalScale.X, box.Opacity), Is.EqualTo((2f, 0.5f)));

        box.SceneObject.Active = true;
        Assert.That(box.Opacity, Is.Zero);
        Stage.Run(0.5f);
        Assert.That((box.SceneObject.LocalScale.X, box.Opacity), Is.EqualTo((2f, 0.5f)));
    }

    [Test]
    public void ARibbonDropsToWhereItIsHeldAlsoTheFirstTime()
    {
        var book = Add<Widget>(fill: static w => w.Size = new Vector2(800, 600));
        var ribbon = Add<Widget>("ribbon", book.SceneObject,
            static w => (w.Hold, w.At, w.Size) = (Hold.Top, new Vector2(0, -88), new Vector2(400, 150)));
        ribbon.SceneObject.Add<Entrance>(static e => e.Style = EntranceStyle.Drop);
        Stage.Run(0.5f);
        // The book's top edge is at 300. The ribbon is held 88 above it, and its centre lies half
        // its height, 75, below its own top: 313.
        Assert.That(ribbon.SceneObject.LocalPosition.Y, Is.EqualTo(300 + 88 - 75).Within(0.01f));
    }

    [Test]
    public void TheScreenStaysDarkWhileOneDialogFollowsAnother()
    {
        var first = Add<Widget>();
        var second = Add<Widget>(fill: static w => w.SceneObject.Active = false);
        foreach (var dark in new[] { first, second })
            dark.SceneObject.Add<Entrance>(static e => e.Style = EntranceStyle.Fade);
        Stage.Run(0.2f);
        (first.SceneObject.Active, second.SceneObject.Active) = (false, true);
        // One dialog goes and the other comes within the same frame, so the dark must not start
        // again from zero, which would show as a flash.
        Assert.That(second.Opacity, Is.EqualTo(1));

        first.SceneObject.Active = true;
        // Here both are shown for a step before the second goes. The first must then be fully
        // dark, though it had no time to fade in.
        Stage.Step();
        second.SceneObject.Active = false;
        Assert.That(first.Opacity, Is.EqualTo(1), "though it came before the other went");

        first.SceneObject.Active = false;
        // A step with neither of them shown breaks the chain, so the next showing fades in from
        // zero.
        Stage.Step();
        first.SceneObject.Active = true;
        Assert.That(first.Opacity, Is.Zero);
    }

    [Test]
    public void AFieldOfSeveralLinesBreaksAtBlanksAndScrollsWithTheCaret()
    {
        var field = AddField();
        (field.IsMultiline, field.label.FontSize, field.label.Size) = (true, 40, new Vector2(220, 120));
        Stage.Tap(field);
        Stage.Type("wakebell dragon");
        // 220 is too narrow for both words. The label shows a line break where the blank was,
        // while the field's Text keeps the blank.
        Assert.That(field.label.Text, Is.EqualTo("wakebell\ndragon"));

        Stage.Strike(Key.Enter);
        Stage.Type("egg");
        // A line is 1.4 * 40 = 56 high, so 120 holds two of them. The third, with the caret,
        // pushes the first out of sight.
        Assert.That(field.label.Text, Is.EqualTo("dragon\negg"));

        Stage.Strike(Key.Left);
        Stage.Strike(Key.Left);
        Stage.Strike(Key.Left);
        // The caret stands before "egg". Two lines up it is at the start of the text, and the view
        // has to scroll back with it.
        Stage.Strike(Key.Up);
        Stage.Strike(Key.Up);
        Stage.Type("a");
        Assert.That((field.Text, field.label.Text), Is.EqualTo(("awakebell dragon\negg", "awakebell\ndragon")));
    }

    [Test]
    public void AFieldThatWaitsForTheNextLetterAllocatesNothing([Values] bool isMultiline)
    {
        var field = AddField();
        (field.IsMultiline, field.Text) = (isMultiline, "dragon egg");
        field.TakeFocus();
        // The first second lets what is made only once be made, so that only the waiting itself is
        // measured.
        Stage.Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Stage.Run(1);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void TheCaretGoesAlongWhenCodeWritesOrTheFieldGrows()
    {
        var field = AddField();
        // Aligned left, the text begins at the label's edge, so the caret's distance from there
        // can be compared with the printed width.
        field.label.Align = Align.Left;
        field.TakeFocus();
        Stage.Type("egg");

        field.Text = "dragon egg";
        field.TakeFocus();
        Stage.Step();
        Assert.That(WayToCaret(), Is.EqualTo(field.label.PrintedWidth).Within(0.1f), "the next letter goes to the end");

        // Positions count from the label's centre, so the caret must move when the label grows,
        // though the text stays the same.
        field.label.Size = new Vector2(900, 100);
        Stage.Step();
        Assert.That(WayToCaret(), Is.EqualTo(field.label.PrintedWidth).Within(0.1f));

        float WayToCaret() =>
            field.label.SceneObject.Children.Single(static child => child.Name == "Caret").LocalPosition.X + field.label.Width / 2;
    }

    /// <summary>
    /// The held key must go down before the stroke and up after it, or later strokes would count as
    /// combinations as well.
    /// </summary>
    private void StrikeWith(Key held, Key key)
    {
        Stage.Input.FeedKey(held, down: true);
        Stage.Strike(key);
        Stage.Input.FeedKey(held, down: false);
    }

    private TextField AddField()
    {
        var label = Add<Label>(fill: l => l.Size = new Vector2(600, 100));
        return label.SceneObject.Add<TextField>(f => f.label = label);
    }

    /// <summary>
    /// The widget gets its size first, and the control is then added to the same object, so the box
    /// is already there when fill runs.
    /// </summary>
    private T AddOnBox<T>(Vector2 size, Action<T>? fill = null) where T : Component, new() =>
        Add<Widget>(typeof(T).Name, fill: w => w.Size = size).SceneObject.Add(fill);

    [Test]
    public void LettersAloneKeepNoPageOfTheAtlas()
    {
        var full = new FullPages();
        Add<Label>(fill: l => (l.Text, l.FontSize) = ("Q", 200));
        using var before = Snapshot.Of(Stage, Stage.Screen.Width, Stage.Screen.Height);

        // The other pages must be free again before the painting below, so that the letter alone
        // is left on page 2.
        full.Dispose();
        Assert.That(Atlas.Shared.Pages[2], Is.Not.Null);
        // No step is taken in between: repeated painting alone has to let go of the page.
        for (var i = 0; i < 30; i++)
            Stage.Content.Pictures.Paint(Stage);

        using var after = Snapshot.Of(Stage, Stage.Screen.Width, Stage.Screen.Height);
        Assert.That(Atlas.Shared.Pages[2], Is.Null);
        // Every pixel must be equal: giving up the page may not leave the label pointing at a
        // place that no longer holds its letter.
        Assert.That(after.Pixels.GetPixelSpan().SequenceEqual(before.Pixels.GetPixelSpan()), "the letter is still there");
    }

    [Test]
    public void LettersOfSizesThatAreGoneMakeRoom()
    {
        using var full = new FullPages();
        var label = Add<Label>(fill: l => (l.Text, l.Size) = ("QWER", new Vector2(2000, 500)));
        // 120 sizes of four letters make 480 pictures, of which the label needs only the latest
        // four.
        for (var size = 100; size < 220; size++)
        {
            label.FontSize = size;
            Stage.Step();
            // When Paint returns true the drawing is built again before the next size, so that it
            // uses the pictures just painted.
            if (Stage.Content.Pictures.Paint(Stage))
                Stage.Drawing.Build();
        }

        // At least 1 shows that the letters do lie on this page; at most 1500 shows that former
        // sizes gave their room back.
        Assert.That(Atlas.Shared.Pages[2]!.UsedHeight, Is.InRange(1, 1500));
    }
}
