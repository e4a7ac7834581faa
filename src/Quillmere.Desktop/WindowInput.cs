using System.Diagnostics;
using System.Linq;
using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>Tells the game what the window heard, its size and the scale of its monitor. A touch screen arrives as the mouse.</summary>
internal sealed class WindowInput(InputState input, Screen screen)
{
    /// <summary>Each once, also one that has two names.</summary>
    private static readonly Key[] _keys = [.. Enum.GetValues<Key>().Distinct()];

    private static readonly Key[] _modifiers =
    [
        Key.LeftShift, Key.RightShift, Key.LeftControl, Key.RightControl, Key.LeftAlt, Key.RightAlt, Key.LeftSuper, Key.RightSuper,
    ];

    private readonly HashSet<Key> _letGo = []; // but the library still takes them for held
    private readonly LinuxClicks? _clicks = LinuxClicks.Listen();
    private readonly List<LinuxClicks.Click> _heard = [];
    private readonly LostClicks _lostClicks = new();
    private readonly List<Vector2> _presses = [];
    private readonly List<Vector2> _lost = [];
    private Vector2 _mouse = new(-1, -1);
    private Vector2 _staleMouse;
    private Vector2? _doubtedMouse;
    private int _looksSinceDoubt;
    private Vector2? _coveredPlace; // of the mouse at the last look, if another program's window lay there
    private long _lastQuestion;

    /// <summary>F11, or Alt and Enter: the window is to fill the screen, or to leave it.</summary>
    public bool IsScreenKeyPressed { get; private set; }

    private bool IsAltDown => IsHeld(Key.LeftAlt) || IsHeld(Key.RightAlt);

    public void Poll()
    {
        PollEvents();
        Raylib.SetMouseScale(1, 1); // the library's own fits the size that was asked for, which few window managers grant

        var scale = Raylib.GetWindowScaleDPI();
        if ((screen.Width, screen.Height) != (Raylib.GetRenderWidth(), Raylib.GetRenderHeight()))
            DoubtTheMouse();
        screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        screen.DotsPerInch = 96 * scale.X;

        FeedPresses();
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            FeedButton(false, InWindow(_heard.Find(static click => !click.IsPress).Place));
        FeedMouse(FindMouse());
        if (Raylib.GetMouseWheelMove() is var wheel && wheel != 0)
            input.FeedWheel(wheel);

        foreach (var key in _keys)
        {
            var code = (KeyboardKey)(int)key;
            if (key == Key.None)
                continue;
            if (Raylib.IsKeyPressed(code) || Raylib.IsKeyPressedRepeat(code))
                input.FeedKey(key, true);
            if (Raylib.IsKeyReleased(code))
                input.FeedKey(key, false);
        }

        // Pressed and let go between two polls: only the library's queue has seen them.
        IsScreenKeyPressed = false;
        while (Raylib.GetKeyPressed() is var pressed && pressed > 0)
        {
            IsScreenKeyPressed |= (KeyboardKey)pressed is KeyboardKey.F11 || ((KeyboardKey)pressed is KeyboardKey.Enter && IsAltDown);
            if (Raylib.IsKeyDown((KeyboardKey)pressed) || !Enum.IsDefined((Key)pressed))
                continue;

            input.FeedKey((Key)pressed, true);
            input.FeedKey((Key)pressed, false);
        }

        while (Raylib.GetCharPressed() is var character && character > 0)
            input.FeedText(char.ConvertFromUtf32(character));
    }

    /// <summary>The library learns of the mouse only when it moves. Here the window may have moved beneath it.</summary>
    public void DoubtTheMouse()
    {
        _staleMouse = Raylib.GetMousePosition();
        (_doubtedMouse, _looksSinceDoubt) = (_staleMouse, 0);
    }

    private static bool IsDown(Key key) => Raylib.IsKeyDown((KeyboardKey)(int)key);

    private bool IsHeld(Key key) => IsDown(key) && !_letGo.Contains(key);

    private bool IsAnyModifierHeld()
    {
        foreach (var key in _modifiers)
            if (IsHeld(key))
                return true;
        return false;
    }

    /// <summary>
    /// Lets go of a modifier whose end the desktop has kept to itself: it was up already before the events came, and none of them says so.
    /// </summary>
    private void PollEvents()
    {
        var wereUp = IsAnyModifierHeld() && _clicks?.AreModifiersUp() == true;
        Raylib.PollInputEvents();
        _letGo.RemoveWhere(static key => !IsDown(key) || Raylib.IsKeyPressedRepeat((KeyboardKey)(int)key)); // so it calls a new press
        if (!wereUp || !_clicks!.AreModifiersUp())
            return;

        foreach (var key in _modifiers)
            if (IsDown(key) && _letGo.Add(key))
                input.FeedKey(key, false);
    }

    private Vector2 InWindow(Vector2? onScreen) => onScreen is { } place ? place - Raylib.GetWindowPosition() : FindMouse();

    private Vector2 FindMouse()
    {
        const int LooksUntilTheWindowRests = 60;
        var mouse = Raylib.GetMousePosition();
        if (mouse != _staleMouse)
            _doubtedMouse = null;
        if (_doubtedMouse is null)
            return mouse;

        if (_looksSinceDoubt++ < LooksUntilTheWindowRests && _clicks?.FindMouse() is { } place)
            _doubtedMouse = place - Raylib.GetWindowPosition();
        return _doubtedMouse.Value;
    }

    /// <summary>Where the mouse is, if another program's window covers the game there. A press may close it, but isn't the game's.</summary>
    private Vector2? FindCoveredPlace()
    {
        const double BetweenQuestions = 0.02; // seconds; the display takes its time to answer, but the mouse must not get far
        if (Raylib.IsCursorOnScreen())
            return null;
        if (Stopwatch.GetElapsedTime(_lastQuestion).TotalSeconds < BetweenQuestions)
            return _coveredPlace;

        _lastQuestion = Stopwatch.GetTimestamp();
        var place = _clicks?.FindMouse() - Raylib.GetWindowPosition();
        return place is { X: >= 0, Y: >= 0 } inside && inside.X < screen.Width && inside.Y < screen.Height ? place : null;
    }

    /// <summary>A finger comes down elsewhere without having moved there.</summary>
    private bool WasCovered(Vector2 place)
    {
        const float Reach = 20; // pixels
        return _coveredPlace is { } covered && Vector2.Distance(place, covered) <= Reach;
    }

    private void FeedPresses()
    {
        _heard.Clear();
        _presses.Clear();
        _lost.Clear();
        _clicks?.Collect(_heard);
        foreach (var click in _heard)
            if (click.IsPress && Raylib.IsCursorOnScreen() && InWindow(click.Place) is var at && !WasCovered(at))
                _presses.Add(at);
        _coveredPlace = FindCoveredPlace();

        var isPressed = Raylib.IsMouseButtonPressed(MouseButton.Left);
        var place = _lostClicks.Look(_presses, isPressed, _lostClicks.IsWaiting && _clicks!.IsButtonDown(), _lost);
        foreach (var click in _lost)
        {
            FeedButton(true, click);
            FeedButton(false, click);
        }

        if (isPressed)
            FeedButton(true, place ?? FindMouse());
    }

    /// <param name="isDown">Otherwise it was let go.</param>
    /// <param name="place">The mouse may have moved on since.</param>
    private void FeedButton(bool isDown, Vector2 place)
    {
        FeedMouse(place);
        input.FeedMouseButton(isDown);
    }

    /// <param name="point">From the window's upper left, in its own units; the game counts pixels from the bottom.</param>
    private void FeedMouse(Vector2 point)
    {
        var mouse = OperatingSystem.IsMacOS() ? point * Raylib.GetWindowScaleDPI() : point; // elsewhere a unit is a pixel
        mouse.Y = screen.Height - mouse.Y;
        if (mouse != _mouse)
            input.FeedMouse(_mouse = mouse);
    }
}
