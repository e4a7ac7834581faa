using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmere.Engine.Inputs;

/// <summary>What the player's fingers, mouse and keys did this frame. The window feeds it, from any thread; tests feed the same.</summary>
public sealed partial class InputState
{
    private readonly List<Touch> _touches = [];
    private readonly List<char> _text = [];

    /// <summary>The frames of presses that have done their work.</summary>
    private readonly Dictionary<Key, long> _usedUp = [];

    /// <summary>Fingers on the screen in the order in which they came; one that was lifted this frame is still listed.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(_touches);

    /// <summary>In pixels, y upwards.</summary>
    public Vector2 MousePosition { get; private set; }

    /// <summary>Notches that the wheel turned this frame; positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>The characters typed this frame.</summary>
    public ReadOnlySpan<char> Text => CollectionsMarshal.AsSpan(_text);

    /// <summary>The pull on the device; a desktop has no such sensor and leaves it at zero.</summary>
    public Vector3 Tilt { get; set; }

    /// <summary>Gives the text that another program has copied; the window sets it.</summary>
    public Func<string> ReadClipboard { get; set; } = static () => "";

    public Action<string> WriteClipboard { get; set; } = static _ => { };

    public bool IsHeld(Key key) => _keys.TryGetValue(key, out var state) && state.Held;

    public bool WasPressed(Key key) => _keys.TryGetValue(key, out var state) && state.PressedIn == _frame && !IsUsedUp(key);

    public bool WasReleased(Key key) => _keys.TryGetValue(key, out var state) && state.ReleasedIn == _frame && !IsUsedUp(key);

    /// <summary>Pressed, or repeated by the keyboard because it is held.</summary>
    public bool WasTyped(Key key) => _keys.TryGetValue(key, out var state) && state.TypedIn == _frame;

    /// <summary>Nobody else hears of the present press of a key, nor of its release.</summary>
    public void UseUp(Key key)
    {
        if (_keys.TryGetValue(key, out var state))
            _usedUp[key] = state.PressedIn;
    }

    private bool IsUsedUp(Key key) => _usedUp.TryGetValue(key, out var pressedIn) && pressedIn == _keys[key].PressedIn;
}
