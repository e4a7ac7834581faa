/*
 * Checks how raw input, fed at any moment, is handed out frame by frame. The tests feed events
 * into the input of a fresh stage, step the stage and read the state that holds for that frame.
 * Press and Release of the stage run a frame themselves, whereas the Feed methods only queue, so
 * the order of feeds and steps decides what each assertion sees.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;

namespace Quillmere.Engine.Tests.Inputs;

public class InputStateTests
{
    private TestStage _stage = null!;

    /// <summary>
    /// Read through the stage each time, because every test gets a new one.
    /// </summary>
    private InputState Input => _stage.Input;

    [SetUp]
    public void Begin() => _stage = new TestStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AClickBetweenTwoFramesIsNotLost()
    {
        // Press, drag and release arrive before a single step, yet each gets a frame of its own:
        // began at 10, moved to 30, ended, then no touch at all. The key is likewise down for one
        // frame and released in the next. Escape is fed and Back is asked for, so the two must
        // count as the same key.
        Input.FeedMouse(new Vector2(10, 20));
        Input.FeedMouseButton(down: true);
        Input.FeedMouse(new Vector2(30, 20));
        Input.FeedMouseButton(down: false);
        Input.FeedKey(Key.Escape, down: true);
        Input.FeedKey(Key.Escape, down: false);

        _stage.Step();
        Assert.That(Input.Touches[0], Is.EqualTo(new Touch(Touch.Mouse, new Vector2(10, 20), TouchPhase.Began)));
        Assert.That(Input.WasPressed(Key.Back) && Input.IsHeld(Key.Back) && !Input.WasReleased(Key.Back), Is.True);

        _stage.Step();
        Assert.That(Input.Touches[0], Is.EqualTo(new Touch(Touch.Mouse, new Vector2(30, 20), TouchPhase.Moved)),
            "what is dragged can follow before it is let go");
        Assert.That(!Input.WasPressed(Key.Back) && !Input.IsHeld(Key.Back) && Input.WasReleased(Key.Back), Is.True);

        _stage.Step();
        Assert.That(Input.Touches[0].Phase, Is.EqualTo(TouchPhase.Ended));
        _stage.Step();
        Assert.That(Input.Touches.IsEmpty, Is.True);
        // The pointer keeps its last place after the touch has gone.
        Assert.That(Input.MousePosition.X, Is.EqualTo(30));
    }

    [Test]
    public void EachFingerHasItsOwnPhases()
    {
        _stage.Press(new Vector2(1, 1), finger: 4);
        _stage.Press(new Vector2(2, 2), finger: 9);
        // The second Press ran a frame in which finger 4 did nothing, hence Stationary.
        Assert.That(Input.Touches.ToArray(), Is.EqualTo(
            new[] { new Touch(4, new Vector2(1, 1), TouchPhase.Stationary), new Touch(9, new Vector2(2, 2), TouchPhase.Began) }));

        Input.FeedTouch(9, TouchPhase.Moved, new Vector2(3, 3));
        _stage.Release(new Vector2(1, 1), finger: 4);
        Assert.That(Input.Touches.ToArray(),
            Is.EqualTo(new[] { new Touch(4, new Vector2(1, 1), TouchPhase.Ended), new Touch(9, new Vector2(3, 3), TouchPhase.Moved) }));

        // An ended touch is listed for one frame only, and a finger without news falls back to
        // Stationary.
        _stage.Step();
        Assert.That(Input.Touches.ToArray(), Is.EqualTo(new[] { new Touch(9, new Vector2(3, 3), TouchPhase.Stationary) }));
    }

    [Test]
    public void WheelAndTextCountForOneFrame()
    {
        Input.FeedWheel(1);
        // Turns of the wheel within a frame add up: 1 + 0.5 = 1.5.
        Input.FeedWheel(0.5f);
        Input.FeedText("سلا");
        _stage.Step();
        Assert.That((Input.Wheel, Input.Text.ToString()), Is.EqualTo((1.5f, "سلا")));

        _stage.Step();
        Assert.That((Input.Wheel, Input.Text.Length), Is.EqualTo((0f, 0)));
    }

    [Test]
    public void AHeldKeyRepeatsOnlyAsTyped()
    {
        Input.FeedKey(Key.Left, down: true);
        _stage.Step();
        // A second down without an up between them is the keyboard's repeat: typed again, but not
        // pressed again.
        Input.FeedKey(Key.Left, down: true);
        _stage.Step();
        Assert.That((Input.WasPressed(Key.Left), Input.WasTyped(Key.Left)), Is.EqualTo((false, true)));
    }
}
