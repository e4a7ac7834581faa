/*
 * Feeds fingers and mouse to the stage and checks which object the Pointer gives them to. Buttons
 * made by AddButton write their name to the shared log when tapped, so the log shows who was
 * reached and in which order, while the Pointer's own state tells whether a touch belongs to the
 * widgets or to the world. Several tests are about time: a tap soon after another at the same
 * place must not reach something that has just appeared there. The base class fails a test that
 * leaves errors on the stage, so a test that causes some on purpose clears them.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Tests.Widgets;

public class TouchTests : WidgetTestBase
{
    private readonly List<string> _log = [];

    private Pointer Pointer => Stage.Widgets.Pointer;

    [SetUp]
    public void ForgetTheLog() => _log.Clear();

    [Test]
    public void HandlersRunInOrderWhenTheFingerIsLiftedInsideTheBox()
    {
        var button = AddButton("a", 0);
        button.Tapped += () => _log.Add("second");

        Stage.Press(new Vector2(1280, 720));
        Assert.That(_log, Is.Empty);
        // The button reaches 50 pixels from 1280, 720, so this is well outside it, and lifting the
        // finger there is no tap.
        Stage.MoveFinger(new Vector2(1280, 300));
        Assert.That(button.IsPressed, Is.False, "the finger has left it");
        Stage.Release(new Vector2(1280, 300));
        Assert.That(_log, Is.Empty);

        Stage.Tap(new Vector2(1290, 725));
        Assert.That(_log, Is.EqualTo(new[] { "a", "second" }));

        // Setting the delegate to null drops both handlers at once, so the log stays at two
        // entries.
        button.Tapped = null;
        Stage.Tap(new Vector2(1280, 720));
        Assert.That(_log, Has.Count.EqualTo(2));
    }

    [Test]
    public void AFailingHandlerKeepsNobodyFromHearingTheTap()
    {
        // A plain call of a combined delegate ends at the first exception. Here the second handler
        // still has to run, and the exception has to arrive in Stage.Errors.
        var button = AddButton("a", 0);
        button.Tapped = () => throw new InvalidOperationException("on purpose");
        button.Tapped += () => _log.Add("b");
        Stage.Tap(button);

        Assert.That(_log, Is.EqualTo(new[] { "b" }));
        Assert.That(Stage.Errors, Has.Count.EqualTo(1));
        Stage.Errors.Clear();
    }

    [Test]
    public void TheFrontmostWidgetGetsTheTouchAndSmallOnesAreAsBigAsAFingertip()
    {
        AddButton("back", 0, 400);
        Add<Widget>("cover",
            fill: w => (w.Size, w.SceneObject.LocalPosition) = (new Vector2(300), new Vector3(150, 0, 0))).SceneObject.Add<Touchable>();
        var small = AddButton("small", 150, 20);

        // The small box reaches just 10 pixels from its middle, yet a tap 45 away still counts as
        // its own; at 60 the tap goes to the cover.
        Stage.Tap(new Vector2(1280 + 150 + 45, 720));
        Assert.That(_log, Is.EqualTo(new[] { "small" }));
        Stage.Tap(new Vector2(1280 + 150 + 60, 720));
        Assert.That(_log, Has.Count.EqualTo(1), "the cover keeps the touch from the button behind it");
        Stage.Tap(new Vector2(1280 - 100, 720));
        Assert.That(_log, Is.EqualTo(new[] { "small", "back" }));

        small.SceneObject.Active = false;
        // With the small button gone, the tap lands where the cover lies over the back button. The
        // cover has no handler but takes the touch all the same.
        Stage.Tap(new Vector2(1280 + 150, 720));
        Assert.That(_log, Has.Count.EqualTo(2));
    }

    [Test]
    public void ATouchBelongsToTheWorldOrToTheWidgetsUntilItEnds()
    {
        var button = AddButton("a", 0);
        Stage.Press(new Vector2(100, 100));
        Assert.That((Pointer.HitsWidget, Pointer.TouchCount), Is.EqualTo((false, 1)));
        // The press decides the owner: a touch begun beside the button stays with the world even
        // above it, and one begun on the button stays with the widgets after leaving it.
        Stage.MoveFinger(new Vector2(1280, 720));
        Assert.That(Pointer.HitsWidget, Is.False, "a board object is dragged over the button");
        Stage.Release(new Vector2(1280, 720));

        Stage.Press(new Vector2(1280, 720));
        Assert.That((Pointer.HitsWidget, Pointer.LastHit, Pointer.Scheme), Is.EqualTo((true, button.SceneObject, ControlScheme.Touch)));
        Stage.MoveFinger(new Vector2(100, 100));
        Assert.That(Pointer.HitsWidget, Is.True);
        Stage.Release(new Vector2(100, 100));
        Stage.Step();
        Assert.That(Pointer.HitsWidget, Is.False);
        Assert.That(_log, Is.Empty);
    }

    /// <summary>
    /// The button appears under the mouse after a first click. A click 0.4 seconds later at the
    /// same place is held back as a second tap; 40 pixels aside, or after 0.8 seconds, it goes
    /// through.
    /// </summary>
    [TestCase(0.4f, 0, false)]
    [TestCase(0.4f, 40, true)]
    [TestCase(0.8f, 0, true)]
    public void ASecondTapOnTheWorldDoesNotMeetWhatHasSlidInOverIt(float secondsLater, float pixelsAside, bool hits)
    {
        var place = new Vector2(1280, 720);
        Click(place);
        AddButton("a", 0);
        Stage.Run(secondsLater);
        // Hovering waits like tapping does: the resting mouse meets the new button in the case of
        // 0.8 seconds but not in those of 0.4.
        Assert.That(Pointer.HitsWidget, Is.EqualTo(secondsLater > 0.6f), "the mouse still rests there");
        Click(place + new Vector2(pixelsAside, 0));

        Assert.That((_log.Count > 0, Pointer.IsSecondTap), Is.EqualTo((hits, !hits)));

        void Click(Vector2 at)
        {
            Stage.Input.FeedMouse(at);
            Stage.Input.FeedMouseButton(down: true);
            // Down and up each get a step of their own, so that the stage sees a press and then a
            // release.
            Stage.Step();
            Stage.Input.FeedMouseButton(down: false);
            Stage.Step();
        }
    }

    [Test]
    public void HastyTapsAnswerOnlyOneOfTwoQuestions()
    {
        var first = AddButton("first", 0);
        // The second button appears exactly over the first, so each later tap at this place is
        // meant for it.
        first.Tapped += () => AddButton("second", 0);
        Stage.Tap(first);
        // Each hasty tap starts the wait again: the third comes more than a second after the real
        // one and is still held back.
        for (var hastyTap = 0; hastyTap < 3; hastyTap++)
        {
            Stage.Run(0.4f);
            Stage.Tap(first);
            Assert.That((_log.Count, Pointer.IsSecondTap), Is.EqualTo((1, true)));
        }

        Stage.Run(0.6f);
        Stage.Tap(first);
        Assert.That(_log, Is.EqualTo(new[] { "first", "second" }));
    }

    /// <summary>
    /// Taps come about 0.4 seconds apart, so the short wait starts again each time and would never
    /// end. A longer limit counts from the last tap before the button appeared: three taps, at 1.2
    /// seconds, are held back and the fourth, at 1.6, gets through, however many came before.
    /// </summary>
    [TestCase(1)]
    [TestCase(5)]
    public void WhoTapsOnAndOnMeetsWhatHasOpenedAfterASecondAndAHalf(int tapsBefore)
    {
        var place = new Vector2(1280, 720);
        for (var i = 0; i < tapsBefore; i++)
            TapOn();
        AddButton("a", 0);
        var taps = 0;
        // The bound of 9 ends the loop if the button is never reached.
        for (; _log.Count == 0 && taps < 9; taps++)
            TapOn();

        Assert.That(taps, Is.EqualTo(4), "1.6 seconds after the last one that came before it");

        void TapOn()
        {
            Stage.Run(0.35f);
            Stage.Tap(place);
        }
    }

    [Test]
    public void ASecondTapOnAButtonThatIsGoneDoesNotMeetTheWorldBehindIt()
    {
        var button = AddButton("a", 0);
        // The place is worked out while the button still exists, since it is needed after the
        // button is destroyed.
        var place = Stage.PixelOf(button.SceneObject);
        Stage.Tap(place);
        button.SceneObject.Destroy();
        foreach (var (secondsLater, isForWorld) in new[] { (0.3f, false), (0.7f, true) })
        {
            Stage.Run(secondsLater);
            Stage.Input.FeedMouse(place);
            Stage.Input.FeedMouseButton(down: true);
            Stage.Step();
            // At 0.3 seconds nothing is left to hit, yet HitsWidget is true, which keeps the click
            // from the world; 0.7 seconds later the world gets it.
            Assert.That(Pointer.HitsWidget, Is.EqualTo(!isForWorld));
            Stage.Input.FeedMouseButton(down: false);
            Stage.Step();
        }
    }

    [Test]
    public void TheStateIsKnownInTheFirstStepOfTheFrameInWhichTheTouchBegan()
    {
        AddButton("a", 0);
        // Asker writes a line in each of its steps, so a single "touch on a" proves that the
        // Pointer was up to date before the components had their step.
        Add<Asker>(fill: a => a.log = _log);
        Stage.Press(new Vector2(1280, 720));
        Assert.That(_log, Is.EqualTo(new[] { "touch on a" }));
    }

    [Test]
    public void OnlyAMouseHovers()
    {
        var button = AddButton("a", 0);
        (button.Entered, button.Left) = (() => _log.Add("in"), () => _log.Add("out"));
        // FallThrough is what counts as hovered when no widget is under the mouse; HitsWidget
        // stays false for it.
        var behind = Pointer.FallThrough = Stage.AddObject("behind");

        Stage.Input.FeedMouse(new Vector2(1280, 720));
        Stage.Step();
        Assert.That((Pointer.Hovered, Pointer.HitsWidget, Pointer.Scheme), Is.EqualTo((button.SceneObject, true, ControlScheme.Mouse)));
        Stage.Input.FeedMouse(new Vector2(10, 10));
        Stage.Step();
        Assert.That((Pointer.Hovered, Pointer.HitsWidget), Is.EqualTo((behind, false)));
        Assert.That(_log, Is.EqualTo(new[] { "in", "out" }));

        Stage.Input.FeedMouse(new Vector2(1280, 720));
        Stage.Step();
        // Place and button arrive in the same step, so Hovered must already follow the leap and
        // not name the button the mouse was on.
        Stage.Input.FeedMouse(new Vector2(10, 10));
        Stage.Input.FeedMouseButton(down: true);
        Stage.Step();
        Assert.That(Pointer.Hovered, Is.EqualTo(behind), "on a touch screen the mouse leaps to where it presses");
    }

    [Test]
    public void WhatAClippingPanelHidesCantBeTouched()
    {
        // The button reaches 300 to each side but the panel shows just 100, so a tap at 150 is
        // lost and one at 90 arrives.
        var panel = Add<Panel>("panel", fill: p => (p.Size, p.Clips) = (new Vector2(200), true));
        var button = AddButton("a", 0, 600);
        button.SceneObject.SetParent(panel.SceneObject, keepPlace: false);

        Stage.Tap(new Vector2(1280 + 150, 720));
        Assert.That(_log, Is.Empty);
        Stage.Tap(new Vector2(1280 + 90, 720));
        Assert.That(_log, Is.EqualTo(new[] { "a" }));
    }

    [Test]
    public void ThingsInTheWorldCanBeTappedByTheirArea()
    {
        Stage.AddObject("camera").Add<CameraView>(c => (c.HalfHeight, c.CullingMask) = (5, 1));
        var sign = Stage.AddObject("sign");
        sign.LocalPosition = new Vector3(2, 1, 0);
        sign.Add<CircleArea>(a => a.Radius = 0.5f);
        sign.Add<Touchable>(t => t.Tapped = () => _log.Add("sign"));

        // Ten units of height fill 1440 pixels, so a unit is 144 pixels and the sign at 2, 1 lies
        // 288 to the right of the middle and 144 above it.
        Stage.Tap(new Vector2(1280 + 2 * 144, 720 + 144));
        // Without its area the sign has nothing to be hit by, so the second tap adds no entry.
        sign.Get<CircleArea>()!.Enabled = false;
        Stage.Tap(new Vector2(1280 + 2 * 144, 720 + 144));
        Assert.That(_log, Is.EqualTo(new[] { "sign" }));
    }

    [Test]
    public void AButtonThatCantBeUsedTakesTheTouchAndDoesNothing()
    {
        // This button lies right behind the unusable one; the empty log shows that the touch
        // doesn't fall through to it.
        AddButton("back", 0);
        var button = AddButton("a", 0);
        button.IsUsable = false;
        button.Reason = "Too early";
        Stage.Tap(button);

        Assert.That(_log, Is.Empty);
        Assert.That(Stage.Widgets.Tooltip.IsShown, Is.True);
        Stage.Run(1);
        Assert.That(button.SceneObject.LocalPosition.X, Is.Zero.Within(1e-3), "it has stopped shaking");
        button.SceneObject.Active = false;
        Stage.Step();
        Assert.That(Stage.Widgets.Tooltip.IsShown, Is.False, "it goes with what it explains");
        Stage.Errors.Clear(); // the tooltip's pictures are in no folder here
    }

    [Test]
    public void AReleasedButtonSpringsBackToItsSize()
    {
        var button = AddButton("a", 0);
        // Starting from 2 shows that the press works on the button's own scale: 2 * 0.92 = 1.84.
        // After the release it swings past 2 before it comes to rest there.
        button.SceneObject.LocalScale = new Vector3(2);
        Stage.Press(new Vector2(1280, 720));
        Stage.Run(0.1f);
        Assert.That(button.SceneObject.LocalScale.X, Is.EqualTo(1.84f).Within(1e-4));
        Stage.Release(new Vector2(1280, 720));
        Stage.Run(0.1f);
        Assert.That(button.SceneObject.LocalScale.X, Is.GreaterThan(2.05f));
        Stage.Run(0.1f);
        Assert.That(button.SceneObject.LocalScale.X, Is.EqualTo(2).Within(1e-4));
    }

    private Button AddButton(string name, float x, float size = 100)
    {
        var box = Add<Widget>(name, fill: w => (w.Size, w.SceneObject.LocalPosition) = (new Vector2(size), new Vector3(x, 0, 0)));
        // The logging handler is set first, so handlers a test adds with += run after it.
        return box.SceneObject.Add<Button>(b => b.Tapped = () => _log.Add(name));
    }

    private sealed class Asker : Component
    {
        /// <summary>
        /// The test puts its own log here, so that the entries can be read from outside.
        /// </summary>
        public List<string> log = [];

        protected override void OnStep() =>
            log.Add(Stage.Widgets.Pointer.HitsWidget ? $"touch on {Stage.Widgets.Pointer.LastHit}" : "no touch");
    }
}
