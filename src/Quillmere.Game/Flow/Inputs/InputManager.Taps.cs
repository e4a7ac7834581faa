/*
 * Turns the pointer's state into calls on the listener of the object under it.
 * UpdateGameObjectTaps runs in each late update, after UpdateTouches has counted the fingers;
 * FollowTap chooses the call, and when it returns false the press is forgotten. One timer has two
 * uses: reset at the press it limits how long a tap may last, reset at the release it limits the
 * wait for a second one.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;

namespace Quillmere.Flow;

/// <summary>Tells things in the world that they were tapped, held or only passed over.</summary>
public static partial class InputManager
{
    /// <summary>The pointer is too far from where it was pressed for a tap.</summary>
    public static bool MouseFingerMovementIsDrag() =>
        (MainActionDown || _state.WasMainActionDown) && Gesture.IsDrag(_state.PressedAt, MouseFingerPosition);

    private static void UpdateGameObjectTaps()
    {
        _state.TapTimer.Update(Clock.Current.Delta);
        if (MainActionDown && !_state.WasMainActionDown)
            _state.PressedAt = MouseFingerPosition;
        if (!FollowTap())
            ForgetTap();
        // Must come last: the press test above and the drag test inside FollowTap both need the
        // value of the frame before.
        _state.WasMainActionDown = MainActionDown;
    }

    /// <summary>False when nothing is pressed any more, or the finger has slipped off.</summary>
    private static bool FollowTap()
    {
        if (View_HasPriority)
            return false;

        if (IsDown(KeyInputID.MainAction) && GameObjectUnderCursor is { } under)
        {
            if (InputJustPressed(KeyInputID.MainAction))
            {
                _state.TapTimer.Reset();
                _state.Pressed = under;
                return true;
            }

            // Slipping off clears Pressed, so the object hears of no release, and sliding back
            // under the same finger doesn't resume the hold.
            if (under != _state.Pressed)
                return false;

            ListenerOn(under)?.On_GameObject_Held();
            return true;
        }

        // A finger that is down over nothing also ends up here, and then nobody is called.
        if (!InputJustReleased(KeyInputID.MainAction) || _state.Pressed is not { } pressed)
        {
            ListenerOn(GameObjectUnderCursor)?.On_GameObject_Hovered();
            return false;
        }

        var listener = ListenerOn(pressed);
        listener?.On_GameObject_Released();
        // A long press or a drag still gets its release, but doesn't count as a tap.
        if (_state.TapTimer.Done || MouseFingerMovementIsDrag())
            return true;

        // Tapping A and then B gives each a single tap, as B replaces A in TappedBefore; A twice
        // in time gives a tap, then a double tap.
        var isSecond = _state.TappedBefore == pressed;
        if (isSecond)
        {
            listener?.On_GameObject_DoubleTapped();
            ForgetTap();
        }
        else
        {
            listener?.On_GameObject_Tapped();
            _state.TappedBefore = pressed;
        }

        _state.TapTimer.Reset();
        return true;
    }

    /// <summary>
    /// Pressed goes at once, but TappedBefore outlives the frames between two taps until the timer
    /// has run out.
    /// </summary>
    private static void ForgetTap()
    {
        _state.Pressed = null;
        if (_state.TapTimer.Done)
            _state.TappedBefore = null;
    }

    private static IGameObjectInputListener? ListenerOn(SceneObject? sceneObject) => sceneObject.OrNone()?.Get<IGameObjectInputListener>();

    private sealed partial class State
    {
        public readonly Timer TapTimer = new(Gesture.TapSeconds);
        public Vector2 PressedAt;
        public bool WasMainActionDown;
        public SceneObject? Pressed;
        public SceneObject? TappedBefore;
    }
}
