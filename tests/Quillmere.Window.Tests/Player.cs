using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Desktop;
using Quillmere.Engine;

namespace Quillmere.Window.Tests;

/// <summary>Somebody in front of the window, with the real mouse in the hand. The game goes on meanwhile.</summary>
internal sealed class Player(Stage stage, GameWindow window)
{
    private readonly string _windowId = WindowId();

    public void WatchFor(double seconds)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
            window.Frame();
    }

    /// <summary>Fails after half a minute.</summary>
    public void WatchUntil(Func<bool> condition, string what)
    {
        for (var watch = Stopwatch.StartNew(); !condition();)
        {
            Assert.That(watch.Elapsed.TotalSeconds, Is.LessThan(30), what);
            window.Frame();
        }
    }

    /// <summary>Keeps what the window shows as an attachment of the test.</summary>
    public string TakePicture(string name)
    {
        var file = Path.Combine(TestContext.CurrentContext.WorkDirectory, name);
        window.SavePicture(file);
        TestContext.AddTestAttachment(file);
        return file;
    }

    public void Click(Vector2 pixel)
    {
        MoveTo(pixel);
        Do("mousedown 1");
        Do("mouseup 1");
    }

    /// <summary>Presses and lets go while the game is looking elsewhere, as touchpads do.</summary>
    public void ClickAtOnce(Vector2 pixel, int button = 1)
    {
        MoveTo(pixel);
        DoAtOnce(string.Create(CultureInfo.InvariantCulture, $"click --delay 0 {button}"));
    }

    /// <summary>The same during a frame that takes long, with the mouse on its way to and from the place.</summary>
    public void ClickAndLeaveAtOnce(Vector2 pixel)
    {
        var (x, y) = ((int)pixel.X, stage.Screen.Height - (int)pixel.Y);
        DoAtOnce(string.Create(CultureInfo.InvariantCulture,
            $"mousemove --window {_windowId} {x} {y} mousedown 1 sleep 0.05 mouseup 1 mousemove --window {_windowId} 5 5"));
    }

    /// <summary>Where the mouse is, while the game is looking elsewhere.</summary>
    public void PressAtOnce() => Run("mousedown 1");

    public void LetGo() => Do("mouseup 1");

    public void LeaveTheWindow() => Do("mousemove 1 1");

    public void StrikeAtOnce(string key) => DoAtOnce($"key --delay 0 {key}");

    public void Press(string key) => Do($"keydown {key}");

    public void LetGo(string key) => Do($"keyup {key}");

    /// <summary>So long that the keyboard repeats it; lets go during a frame that takes long.</summary>
    public void Hold(string key)
    {
        Do($"keydown {key}");
        DoAtOnce($"sleep 1 keyup {key}");
    }

    /// <param name="from">In pixels, from the lower left corner.</param>
    /// <param name="to">Where the button is let go.</param>
    /// <param name="beforeLettingGo">While the thing is held there.</param>
    public void Drag(Vector2 from, Vector2 to, Action beforeLettingGo)
    {
        const int Steps = 6;
        MoveTo(from);
        Do("mousedown 1");
        for (var i = 1; i <= Steps; i++)
            MoveTo(Vector2.Lerp(from, to, (float)i / Steps));
        WatchFor(0.5);
        beforeLettingGo();
        Do("mouseup 1");
    }

    public void Resize(int width, int height) =>
        Do(string.Create(CultureInfo.InvariantCulture, $"windowsize {_windowId} {width} {height}"));

    public void Minimise() => Do($"windowminimize {_windowId}");

    /// <summary>In a window that fills the screen.</summary>
    public Vector2 FindMouse()
    {
        var words = Ask("getmouselocation").Split(' ', ':'); // "x:12 y:34 screen:0 ..."
        return new Vector2(Number(words[1]), stage.Screen.Height - Number(words[3]));

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }

    private static string WindowId() => Ask("search --name ^Quillmere$").Split('\n')[^1];

    private static string Ask(string question)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", question) { RedirectStandardOutput = true })!;
        return tool.StandardOutput.ReadToEnd().Trim();
    }

    private void MoveTo(Vector2 pixel) =>
        Do(string.Create(CultureInfo.InvariantCulture,
            $"mousemove --window {_windowId} {(int)pixel.X} {stage.Screen.Height - (int)pixel.Y}"));

    private void DoAtOnce(string action)
    {
        Run(action);
        WatchFor(0.3);
    }

    private static void Run(string action)
    {
        using var tool = Process.Start("xdotool", action);
        tool.WaitForExit();
    }

    private void Do(string action)
    {
        using var tool = Process.Start("xdotool", action);
        while (!tool.HasExited)
            window.Frame();
        WatchFor(0.1);
    }
}
