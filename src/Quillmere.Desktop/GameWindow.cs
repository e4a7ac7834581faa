using System.Diagnostics;
using System.Numerics;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>The window on the desktop, or full screen (F11): gives a stage its time, input, picture and sound.</summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>However long a frame took, the world never catches up on more than this.</summary>
    private const double LongestFrame = 0.1;

    /// <summary>Seconds between the pictures of a window that the player isn't working in.</summary>
    private const double BetweenIdlePictures = 1 / 15.0;

    /// <summary>Seconds that the game gets for what it still has to do when the player leaves.</summary>
    private const double Patience = 5;

    private const string Icon = "app-icon";

    /// <summary>When more than this passes between two frames, by the clock on the wall, the computer has slept.</summary>
    private static readonly TimeSpan _longestFreeze = TimeSpan.FromMinutes(1);

    /// <summary>So often the display hears that somebody is watching, or it would go dark.</summary>
    private static readonly TimeSpan _betweenSignsOfLife = TimeSpan.FromMinutes(1);

    private readonly Stage _stage;
    private readonly WindowInput _input;
    private readonly GpuBatch _batch;
    private readonly Speakers _speakers;
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private double _lastTime;
    private double _lastPicture;
    private double _due;
    private Task _farewell = Task.CompletedTask;
    private double _endOfPatience;
    private DateTime _lastLook = Clock.Current.UtcNow;
    private DateTime _lastSignOfLife;
    private bool _minimised;
    private bool _focused = true;
    private bool _sceneIsNew = true;
    private int _refusals;
    private (int Width, int Height) _size; // while it is neither maximised nor fills the screen
    private bool _isMaximised;

    /// <param name="stage">What it shows.</param>
    /// <param name="width">In points.</param>
    /// <param name="height">In points.</param>
    /// <param name="fullscreen">Fills the screen instead.</param>
    /// <param name="isOnlyOne">The program opens no other window and takes no snapshots, so it needs less memory.</param>
    /// <exception cref="NotSupportedException">There is no display, or the graphics driver is too old.</exception>
    public GameWindow(Stage stage, int width, int height, bool fullscreen = false, bool isOnlyOne = false)
    {
        _stage = stage;
        Heap.KeepLittle();

        // Without the last flag the library stops the whole program while the window is minimised.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        if (LinuxDisplay.IsThere())
            DriverCheck.OpenWindow(width, height, "Quillmere");
        if (!Raylib.IsWindowReady())
            throw new NotSupportedException("Quillmere found no display to open its window on.");

        Raylib.SetExitKey(KeyboardKey.Null); // Escape is the game's back key
        Raylib.SetWindowMinSize(640, 360);
        FitIntoScreen(width, height);
        if (fullscreen)
            Raylib.ToggleBorderlessWindowed();
        else if (_isMaximised)
            Raylib.MaximizeWindow();
        ShowIcon();
        Atlas.Shared.MoveToCard(forGood: isOnlyOne);
        _batch = new GpuBatch();
        _speakers = new Speakers(stage.Sounds);
        _input = new WindowInput(stage.Input, stage.Screen);
        stage.Input.ReadClipboard = Raylib.GetClipboardText_;
        stage.Input.WriteClipboard = Raylib.SetClipboardText;
        _input.Poll();
        ShowDusk();
        stage.Scenes.Arrived += (_, _) => _sceneIsNew = true;
    }

    /// <summary>Several times a second while the window is minimised: the game itself stands still then.</summary>
    public event Action? Waits;

    /// <summary>Whether the player has seen the first scene.</summary>
    public bool HasShownScene { get; private set; }

    public int PicturesShown { get; private set; }

    public bool IsOpen => !_stage.WantsToEnd && !IsGone && !Raylib.WindowShouldClose();

    /// <summary>Another program has destroyed it.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Seconds. Below the full rate it is half a step short, so that a picture is never put off for a whole one.</summary>
    private double BetweenPictures =>
        !_focused ? BetweenIdlePictures : _stage.Screen.FrameRate < 60 ? 1.0 / _stage.Screen.FrameRate - Clock.StepSeconds / 2 : 0;

    private bool IsStillLeaving => !_farewell.IsCompleted && _watch.Elapsed.TotalSeconds < _endOfPatience;

    /// <summary>Plays until the player closes the window; then the game hears that it ends.</summary>
    public void Run()
    {
        while (IsOpen)
            Frame();
        for (BeginToLeave(); IsStillLeaving && !IsGone;)
        {
            Raylib.PollInputEvents(); // or the system would take the window for dead; what it hears no longer counts
            LookForTheWindow();
            _stage.Step(0);
            Raylib.WaitTime(Clock.StepSeconds);
        }

        _stage.Quit();
    }

    /// <summary>Takes the world as many steps forward as time has passed, and shows it.</summary>
    public void Frame()
    {
        var now = _watch.Elapsed.TotalSeconds;
        _due += Math.Min(now - _lastTime, LongestFrame);
        _lastTime = now;

        _input.Poll();
        LookForTheWindow();
        Notify();
        if (_minimised)
        {
            Waits?.Invoke();
            if (IsStillLeaving)
                _stage.Step(0);
            Raylib.WaitTime(0.05);
            _due = 0;
            return;
        }

        // A screen of 60 pictures a second hardly ever takes exactly one step's time: half a millisecond of
        // tolerance keeps it at one step a picture.
        const double Tolerance = 0.0005;
        if (_due + Tolerance < Clock.StepSeconds)
        {
            Raylib.WaitTime(Math.Min(Clock.StepSeconds - _due, 0.002));
            return;
        }

        for (; _due + Tolerance >= Clock.StepSeconds; _due -= Clock.StepSeconds)
            _stage.Step();
        if (HasShownScene && now - _lastPicture < BetweenPictures)
            return;

        _stage.Clock.RealDelta = (float)(now - _lastPicture);
        _lastPicture = now;
        Show();
    }

    /// <summary>What stands on the screen now, as a PNG file.</summary>
    public void SavePicture(string file)
    {
        Draw(); // the old picture may be gone once it has been shown
        var image = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
    }

    public void Dispose()
    {
        _speakers.Dispose();
        _batch.Dispose();
        Atlas.Shared.LeaveCard();
        Raylib.CloseWindow();
    }

    private void BeginToLeave() =>
        (_farewell, _endOfPatience) = (_stage.Leaving?.Invoke() ?? Task.CompletedTask, _watch.Elapsed.TotalSeconds + Patience);

    /// <summary>The colour of the first picture's sky. Before that, the window would show black, or what lies behind it.</summary>
    private static void ShowDusk()
    {
        for (var i = 0; i < 2; i++) // after a change of size the driver may draw once more in the old one
        {
            Raylib.ClearBackground(new Color(0x6d, 0x4b, 0xb4));
            Raylib.SwapScreenBuffer();
        }
    }

    private unsafe void ShowIcon()
    {
        if (_stage.Content.Pictures.Find(Icon) is null)
            return;

        using var icon = _stage.Content.Pictures.PaintAlone(Icon, width: 128);
        fixed (SkiaSharp.SKColor* colours = icon.Pixels) // no longer premultiplied, but blue comes first
        {
            for (var pixel = (byte*)colours; pixel < (byte*)(colours + icon.Width * icon.Height); pixel += 4)
                (pixel[0], pixel[2]) = (pixel[2], pixel[0]);
            Raylib.SetWindowIcon(new Raylib_cs.Image
            {
                Data = colours,
                Width = icon.Width,
                Height = icon.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
        }
    }

    private void Show()
    {
        Draw();
        Raylib.SwapScreenBuffer();
        PicturesShown++;
        HasShownScene |= _stage.Drawing.QuadCount > 0;
    }

    private void Draw()
    {
        // The driver needs long for its first picture, so it draws one that nobody sees while the real one is painted.
        if (!HasShownScene)
        {
            _stage.Content.Pictures.Paint(_stage);
            _batch.Draw(_stage.Drawing, _stage.Screen.Width, _stage.Screen.Height);
        }

        // A new scene appears whole; what comes into view later is painted while the game goes on.
        if (_sceneIsNew)
        {
            _stage.Content.Pictures.PaintNow(_stage);
            _stage.Drawing.Build();
        }

        if (_stage.Content.Pictures.Paint(_stage))
            _stage.Drawing.Build();
        _batch.Draw(_stage.Drawing, _stage.Screen.Width, _stage.Screen.Height);
        if (_sceneIsNew)
            Heap.GiveBack(); // now that the card has the pictures
        _sceneIsNew = false;
    }

    /// <summary>A display refuses requests for many reasons, but that for the window's place only when the window is gone.</summary>
    private void LookForTheWindow()
    {
        if (LinuxDisplay.Refusals == _refusals)
            return;

        Raylib.GetWindowPosition();
        _refusals = LinuxDisplay.Refusals;
        IsGone = LinuxDisplay.MissesAWindow;
    }

    /// <summary>
    /// The window's frame and the desktop's own bars need room, too. Where there is too little, the window opens maximised, and is smaller
    /// than was asked for once it no longer is.
    /// </summary>
    private void FitIntoScreen(int width, int height)
    {
        const int Bars = 140; // points, half of them above the window, which stands in the middle
        const float Smallest = 0.25f;
        var (point, monitor) = (OperatingSystem.IsMacOS() ? 1 : Raylib.GetWindowScaleDPI().Y, Raylib.GetCurrentMonitor());
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var share = Math.Clamp(Math.Min(screen.X / (width * point), (screen.Y - Bars * point) / (height * point)), Smallest, 1);
        _isMaximised = share < 1;
        var size = new Vector2(width, height) * point * share;
        _size = ((int)size.X, (int)size.Y);
        if (!_isMaximised)
            return;

        var place = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize(_size.Width, _size.Height);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    private void FillOrLeaveScreen()
    {
        if (Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
        {
            Raylib.ToggleBorderlessWindowed();
            if (!OperatingSystem.IsMacOS()) // elsewhere the library takes each point of the former size for a pixel
                Raylib.SetWindowSize(_size.Width, _size.Height);
            if (_isMaximised)
                Raylib.MaximizeWindow();
            return;
        }

        _isMaximised = Raylib.IsWindowMaximized();
        if (_isMaximised)
            Raylib.RestoreWindow(); // or the desktop would keep its bars
        else
            _size = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Raylib.ToggleBorderlessWindowed();
    }

    private void Notify()
    {
        var now = _stage.Clock.UtcNow;
        var hasSlept = now - _lastLook > _longestFreeze;
        _lastLook = now;
        if (Raylib.IsWindowMinimized() != _minimised)
        {
            _minimised = !_minimised;
            _stage.Pause(_minimised);
            if (_minimised)
            {
                _stage.Step(0); // the game hears of the pause now, not when it is over
                BeginToLeave();
            }
        }
        else if (hasSlept && !_minimised)
        {
            _stage.Pause(false); // nobody tells when the computer falls asleep, and a pause now would count as leaving a level
        }

        if (Raylib.IsWindowFocused() != _focused)
        {
            _focused = !_focused;
            _stage.Focus(_focused);
        }

        if (_focused && !_minimised && (now - _lastSignOfLife).Duration() >= _betweenSignsOfLife) // the clock may be set back
        {
            _lastSignOfLife = now;
            LinuxDisplay.StayAwake();
            WindowsDesktop.StayAwake();
        }

        if (_input.IsScreenKeyPressed)
        {
            FillOrLeaveScreen();
            _input.DoubtTheMouse();
        }
    }
}
