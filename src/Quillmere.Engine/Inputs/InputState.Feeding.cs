using System.Numerics;
using System.Threading;

namespace Quillmere.Engine.Inputs;

// What the window or a test feeds, and how a frame takes it over.
public sealed partial class InputState
{
    private readonly Lock _gate = new();
    private readonly Dictionary<Key, KeyState> _keys = [];
    private readonly List<RawEvent> _waiting = [];
    private List<RawEvent> _fed = [];
    private List<RawEvent> _taken = [];
    private long _frame = 1;

    private enum RawKind { Touch, MouseMove, MouseButton, Wheel, Key, Character }

    /// <summary>A finger came, moved or went; positions are in pixels, y upwards.</summary>
    public void FeedTouch(int id, TouchPhase phase, Vector2 position) => Feed(new RawEvent(RawKind.Touch, id, position, Phase: phase));

    public void FeedMouse(Vector2 position) => Feed(new RawEvent(RawKind.MouseMove, Touch.Mouse, position));

    /// <summary>The main mouse button went down or up where the mouse is.</summary>
    public void FeedMouseButton(bool down) => Feed(new RawEvent(RawKind.MouseButton, Touch.Mouse, default, down));

    public void FeedWheel(float notches) => Feed(new RawEvent(RawKind.Wheel, 0, new Vector2(0, notches)));

    /// <summary>A key went down or up. Down again while it is held is the keyboard's own repetition.</summary>
    public void FeedKey(Key key, bool down) => Feed(new RawEvent(RawKind.Key, (int)key, default, down));

    public void FeedText(ReadOnlySpan<char> text)
    {
        foreach (var character in text)
            Feed(new RawEvent(RawKind.Character, character, default));
    }

    /// <summary>Takes over what was fed since the last frame. A touch or key changes its state once a frame, so that
    /// whoever asks frame by frame misses no press; what comes too fast waits for the next frame.</summary>
    internal void Step()
    {
        _frame++;
        Wheel = 0;
        _text.Clear();
        _touches.RemoveAll(static touch => !touch.IsDown);
        for (var i = 0; i < _touches.Count; i++)
            _touches[i] = _touches[i] with { Phase = TouchPhase.Stationary };

        lock (_gate)
            (_fed, _taken) = (_taken, _fed);
        _waiting.AddRange(_taken);
        _taken.Clear();

        var left = 0;
        for (var i = 0; i < _waiting.Count; i++)
            if (ComesAfterOneOf(left, _waiting[i]) || !Apply(_waiting[i]))
                _waiting[left++] = _waiting[i];
        _waiting.RemoveRange(left, _waiting.Count - left);
    }

    /// <summary>What one finger or key did stays in order, so it waits behind its own earlier events.</summary>
    private bool ComesAfterOneOf(int firstOnes, in RawEvent raw)
    {
        for (var i = 0; i < firstOnes; i++)
            if (_waiting[i].Id == raw.Id && _waiting[i].Kind == RawKind.Key == (raw.Kind == RawKind.Key))
                return true;
        return false;
    }

    private void Feed(in RawEvent raw)
    {
        lock (_gate)
            _fed.Add(raw);
    }

    /// <summary>False when the event has to wait for the next frame.</summary>
    private bool Apply(in RawEvent raw)
    {
        switch (raw.Kind)
        {
            case RawKind.Touch:
                return Apply(raw.Id, raw.Phase, raw.Position);

            case RawKind.MouseMove:
                if (!Apply(Touch.Mouse, TouchPhase.Moved, raw.Position))
                    return false;
                MousePosition = raw.Position;
                return true;

            case RawKind.MouseButton:
                return Apply(Touch.Mouse, raw.Down ? TouchPhase.Began : TouchPhase.Ended, MousePosition);

            case RawKind.Wheel:
                Wheel += raw.Position.Y;
                return true;

            case RawKind.Key:
                return Apply((Key)raw.Id, raw.Down);

            default:
                _text.Add((char)raw.Id);
                return true;
        }
    }

    private bool Apply(int id, TouchPhase phase, Vector2 position)
    {
        var place = _touches.Count - 1;
        while (place >= 0 && _touches[place].Id != id)
            place--;
        if (place < 0)
        {
            if (phase == TouchPhase.Began)
                _touches.Add(new Touch(id, position, phase));
            return true;
        }

        var touch = _touches[place];
        if (touch.Phase == TouchPhase.Began || !touch.IsDown)
            return false;
        if (touch.Phase == TouchPhase.Moved && phase != TouchPhase.Moved)
            return false; // whoever drags with the finger has yet to follow it there
        if (phase == TouchPhase.Began || (phase == TouchPhase.Moved && touch.Position == position))
            return true;

        _touches[place] = new Touch(id, position, phase);
        return true;
    }

    private bool Apply(Key key, bool down)
    {
        var state = _keys.GetValueOrDefault(key);
        if (state.Held != down && (state.PressedIn == _frame || state.ReleasedIn == _frame))
            return false;

        if (down)
            _keys[key] = state with { Held = true, PressedIn = state.Held ? state.PressedIn : _frame, TypedIn = _frame };
        else if (state.Held)
            _keys[key] = state with { Held = false, ReleasedIn = _frame };
        return true;
    }

    private readonly record struct RawEvent(RawKind Kind, int Id, Vector2 Position, bool Down = false, TouchPhase Phase = default);

    private readonly record struct KeyState(bool Held, long PressedIn, long ReleasedIn, long TypedIn);
}
