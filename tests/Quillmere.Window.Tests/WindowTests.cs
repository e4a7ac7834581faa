/*
 * Opens the game's window inside the test process and lets a Player work the real mouse and
 * keyboard on it. The game advances only while frames run, so tests call WatchFor between an
 * action and the check of its effect. What is drawn is compared with a snapshot of the same stage;
 * what is heard is read from tap counters, small listening components and the stage's input and
 * clock. Tests that need a window manager call StartManager, which closes the first window, and
 * then OpenAgain. Pixels count from the lower left corner, the desktop's from the upper left.
 */
using System.Diagnostics;
using System.IO;
using System.Numerics;
using System.Threading;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Desktop;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using SkiaSharp;
using Raylib = Raylib_cs.Raylib;

namespace Quillmere.Window.Tests;

/// <summary>The program's own window on a display, clicked by a program that moves the real mouse.</summary>
public class WindowTests
{
    private TestStage _stage = null!;
    /// <summary>
    /// This and the player are replaced by OpenAgain, so no test should keep a copy across that
    /// call.
    /// </summary>
    private GameWindow _window = null!;
    private Player _player = null!;

    [SetUp]
    public void OpenTheWindow()
    {
        DataFolder.Path = Path.Combine(TestContext.CurrentContext.WorkDirectory, "data");
        _stage = new TestStage(content: GameContent.Open());
        _window = new GameWindow(_stage, 1280, 720);
        // Needs the open window, whose id it looks up at once.
        _player = new Player(_stage, _window);
    }

    [TearDown]
    public void CloseTheWindow()
    {
        _window.Dispose();
        _stage.Dispose();
    }

    [Test]
    public void UntilItsFirstPictureTheWindowIsPurple()
    {
        // No frame has run yet, so this is what the window shows by itself.
        var shown = Raylib.LoadImageFromScreen();
        var corner = Raylib.GetImageColor(shown, shown.Width - 1, shown.Height - 1);
        // The image lies in unmanaged memory; the colour has already been copied out of it.
        Raylib.UnloadImage(shown);
        Assert.That((corner.R, corner.G, corner.B), Is.EqualTo((0x6d, 0x4b, 0xb4)));
    }

    [Test]
    public void ThePictureOnTheScreenIsTheOneThatIsDrawnWithoutAWindow()
    {
        Launch.Begin(_stage, scene: null, language: "en");
        _player.WatchFor(0.5);
        ExpectTheSameAsASnapshot("loading.png");
    }

    [Test]
    public void TheGraphicsCardMixesColoursAsSnapshotsDo()
    {
        new SceneObject("Camera").Add<CameraView>(c => c.Background = Colour.Parse("#405080"));
        // One change of the material per column, the first being none, and three rows for size and
        // opacity: 7 x 3 = 21 trees.
        Action<Material>[] looks =
        [
            _ => { }, m => m.Hue = .3f, m => m.Saturation = .2f, m => m.Value = .4f, m => m.Value = 6, m => m.Flash = .5f,
            m => m.Additive = true,
        ];
        for (var i = 0; i < looks.Length; i++)
            for (var row = 0; row < 3; row++)
            {
                var holder = new SceneObject("Tree")
                {
                    Position = new Vector3(i * 2 - 6, row * 3 - 4, 0),
                    LocalScale = new Vector3(1 - row * .35f),
                };
                var renderer = holder.Add<SpriteRenderer>(r => r.Picture = _stage.Content.Pictures.Get("tree-1"));
                // 1, 0.7 and 0.4 from the lowest row up, so that each look is also mixed with the
                // background.
                renderer.Opacity = 1 - row * .3f;
                looks[i](renderer.Material);
            }

        _player.WatchFor(1);
        ExpectTheSameAsASnapshot("colours.png");
    }

    [Test]
    public void WhatHasShrunkIsReadFromASmallerCopy()
    {
        new SceneObject("Camera").Add<CameraView>();
        var wood = new SceneObject("Wood");
        for (var i = 0; i < 600; i++)
        {
            // 30 columns and 20 rows around the origin: number 0 stands at (-14.5, -9.5), number
            // 599 at (14.5, 9.5).
            var tree = new SceneObject("Tree", wood) { LocalPosition = new Vector3(i % 30 - 14.5f, i / 30 - 9.5f, 0) };
            tree.Add<SpriteRenderer>(r => r.Picture = _stage.Content.Pictures.Get("tree-1"));
        }

        _player.WatchFor(0.5);
        // About 0.354, or 2 to the power of -1.5, which lies midway between two halvings. All
        // trees shrink at once through their parent.
        wood.LocalScale = new Vector3(MathF.Sqrt(1 / 8f)); // here a snapshot reads one copy and mixes no two
        _player.WatchFor(0.2);
        ExpectTheSameAsASnapshot("small.png");
    }

    [Test]
    public void TheFrameInWhichASecondPageChangesStillShowsTheFirst()
    {
        Launch.Show(_stage, "KitSheet", language: "en");
        _player.WatchFor(0.5);
        // Leaves a strip of 16 pixels on a page, so it hardly finds room on one that is already in
        // use.
        using var pixels = new SKBitmap(Atlas.PageSize - 16, Atlas.PageSize - 16, SKColorType.Rgba8888, SKAlphaType.Premul);

        // Comes after the frames above, so the window first meets the changed atlas in the picture
        // taken next.
        var region = Atlas.Shared.Add(pixels);
        ExpectTheSameAsASnapshot("two-pages.png");
        // The atlas is shared beyond this test, so the room has to be given back.
        Atlas.Shared.Free(region);
    }

    [Test]
    public void ARealClickPressesTheButtonUnderTheMouse()
    {
        var taps = 0;
        var place = AddButton(() => taps++);

        _player.Click(place);
        Assert.That(taps, Is.EqualTo(1));

        // Y grows upwards here, so this is 150 pixels below the button.
        _player.Click(place - new Vector2(0, 150));
        Assert.That(taps, Is.EqualTo(1), "beside the button");

        // No frame runs between press and release, so by the next look the button is up again.
        _player.ClickAtOnce(place);
        Assert.That(taps, Is.EqualTo(2), "pressed and lifted within one look at the mouse");

        _player.ClickAndLeaveAtOnce(place);
        Assert.That(taps, Is.EqualTo(3), "the mouse was elsewhere again when the game looked");
    }

    /// <summary>The window manager makes the window smaller than was asked for as soon as it opens.</summary>
    [Test]
    public void AClickHitsWhatItPointsAtAfterEachChangeOfSize()
    {
        using var manager = StartManager();
        try
        {
            OpenAgain(1600, 1000, fullscreen: true);
            var taps = 0;
            var root = new SceneObject("Widgets").Add<UiRoot>();
            // The box below is just 24 units wide, so a click that is off by a little misses it
            // and the test notices.
            var spot = new SceneObject("Spot", root.SceneObject) { LocalPosition = new Vector3(900, -660, 0) };
            spot.Add<ColourBox>(static box => box.Size = new Vector2(24, 24));
            spot.Add<Button>(button => button.Tapped = () => taps++);

            ClickAfter("opening", static () => { });
            ClickAfter("leaving the full screen", () => _player.StrikeAtOnce("F11"));
            Assert.That((bool)Raylib.IsWindowMaximized(), "else its frame would be larger than the screen");
            ClickAfter("filling it again", () => _player.StrikeAtOnce("F11"));
            ClickAfter("growing narrow", () => _player.Resize(900, 700));
            ClickAfter("growing wide", () => _player.Resize(1300, 800));

            // Twice, so it ends in the state it started from. The player doesn't touch the mouse
            // meanwhile, so its place in the window can change only because the window does.
            for (var i = 0; i < 2; i++)
            {
                _player.StrikeAtOnce("F11");
                _player.WatchFor(0.7);
            }

            Assert.That(_stage.Input.MousePosition, Is.EqualTo(_player.FindMouse()), "the window has moved, the mouse hasn't");

            void ClickAfter(string change, Action make)
            {
                make();
                _player.WatchFor(0.7);
                // Taps add up over all the changes, so only the difference counts. The pixel is
                // worked out after the change has settled, as it depends on the new size.
                var before = taps;
                _player.Click(_stage.PixelOf(spot));
                Assert.That(taps, Is.EqualTo(before + 1), $"{change}: {_stage.Screen.Width} x {_stage.Screen.Height}");
            }
        }
        finally
        {
            manager.Kill();
            manager.WaitForExit();
        }
    }

    [Test]
    public void AClickThatClosesAnotherProgramsNotificationIsNoneInTheGameBelow()
    {
        using var other = new OtherProgram();
        var taps = 0;
        var place = AddButton(() => taps++);
        _player.Click(place);
        Assert.That(taps, Is.EqualTo(1));

        // Turns a pixel of the window into a place on the desktop: in a window 720 high, y 200
        // from below is 520 from above, plus the window's own corner.
        var close = other.Notify(Raylib.GetWindowPosition() + new Vector2(place.X, _stage.Screen.Height - place.Y));
        _player.WatchFor(0.3);
        // The press hits the notification, which is gone before the game runs another frame. The
        // game then finds the button down over its own button without having received the press,
        // and must not count it.
        _player.PressAtOnce();
        close();
        _player.WatchFor(0.3);
        _player.LetGo();
        Assert.That(taps, Is.EqualTo(1));

        _player.ClickAtOnce(place);
        Assert.That(taps, Is.EqualTo(2), "the next one counts");

        // Puts the mouse at the corner of the screen, so that the next click arrives, presses and
        // leaves within one frame.
        _player.LeaveTheWindow();
        _player.ClickAndLeaveAtOnce(place);
        Assert.That(taps, Is.EqualTo(3), "so does a finger's, which comes from elsewhere");

        // 150 pixels higher; the other window reaches 30 from its centre and leaves the button
        // uncovered.
        var beside = place + new Vector2(0, 150);
        close = other.Notify(Raylib.GetWindowPosition() + new Vector2(beside.X, _stage.Screen.Height - beside.Y));
        _player.Click(beside);
        _player.ClickAndLeaveAtOnce(place);
        Assert.That(taps, Is.EqualTo(4), "also where it has just touched another window");
        close();
    }

    [Test]
    public void WhoeverHasSwappedTheMouseButtonsClicksWithTheOther()
    {
        using var other = new OtherProgram();
        var taps = 0;
        var place = AddButton(() => taps++);
        // Holds for the whole display, so it has to be undone even if an assertion fails, or later
        // tests would click with the wrong button.
        other.SwapMouseButtons();
        try
        {
            // After the swap this button arrives as the third, the other one below as the first.
            _player.ClickAtOnce(place, button: 1);
            Assert.That(taps, Is.Zero);
            _player.ClickAtOnce(place, button: 3);
            Assert.That(taps, Is.EqualTo(1));
        }
        finally
        {
            other.SwapMouseButtons();
        }
    }

    [Test]
    public void AKeyCountsOnceAlsoWhenItIsLetGoBetweenTwoFrames()
    {
        var listener = new SceneObject("Listener").Add<BackKeyCounter>();
        _player.WatchFor(0.3);
        _player.Click(new Vector2(300, 300));

        _player.StrikeAtOnce("Escape");
        Assert.That(listener.Count, Is.EqualTo(1));
        // The key repeats while held, yet the count may rise by one only.
        _player.Hold("Escape");
        Assert.That(listener.Count, Is.EqualTo(2));
    }

    [TestCase("shift", Key.LeftShift)]
    [TestCase("ctrl", Key.LeftControl)]
    [TestCase("alt", Key.LeftAlt)]
    [TestCase("super", Key.LeftSuper)]
    public void AKeyThatIsLetGoWhileTheDesktopHasTheKeyboardIsNotHeldForEver(string name, Key key)
    {
        using var other = new OtherProgram();
        _player.WatchFor(0.3);
        _player.Click(new Vector2(300, 300));
        // The second round shows that the key can be pressed again after its release was missed.
        for (var i = 0; i < 2; i++)
        {
            _player.Press(name);
            Assert.That(_stage.Input.IsHeld(key), "the player holds it");
            // While the keyboard is taken the release goes to the other program. The order
            // matters: given back earlier, the game would receive the release itself.
            var giveBack = other.TakeKeyboard();
            _player.LetGo(name);
            giveBack();
            _player.WatchFor(0.1);
            Assert.That(_stage.Input.IsHeld(key), Is.False);
        }

        // If the game still took Alt for held, this would be Alt and Enter and change the size.
        _player.StrikeAtOnce("Return");
        Assert.That(_stage.Screen.Size, Is.EqualTo(new Vector2(1280, 720)), "only with Alt does Enter fill the screen");
    }

    /// <summary>Nobody tells when the lid is closed. A window that is minimised has more to say of its own.</summary>
    [Test]
    public void WhenTheComputerHasSleptTheGameHearsThatItGoesOnButOfNoPause()
    {
        using var manager = StartManager();
        try
        {
            OpenAgain(1280, 720, fullscreen: false);
            // Keeps the list itself, which grows as the game reports, so later lines see the new
            // entries.
            var heard = new SceneObject("Listener").Add<PauseListener>().Heard;
            _player.WatchFor(0.5);
            // Jumps the stage's clock between two frames. 55 seconds pass unremarked, 65 are taken
            // for sleep: the limit lies between.
            Sleep(seconds: 55);
            Assert.That(heard, Is.Empty);
            Sleep(seconds: 65);
            // One false, "it goes on", with no true before it.
            Assert.That(heard, Is.EqualTo([false]));

            _player.Minimise();
            _player.WatchUntil(() => heard.Count > 1, "it hears that the window is minimised");
            // The same jump adds nothing now, as the game already counts as paused.
            Sleep(seconds: 65);
            Assert.That(heard, Is.EqualTo([false, true]));
        }
        finally
        {
            manager.Kill();
            manager.WaitForExit();
        }

        void Sleep(int seconds)
        {
            _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddSeconds(seconds));
            _player.WatchFor(0.2);
        }
    }

    [Test]
    public void EachMinuteTheDisplayHearsThatSomebodyIsWatching()
    {
        using var display = new OtherProgram();
        _player.WatchFor(0.1);
        // By the stage's clock 50 seconds are too few, 50 + 15 = 65 pass the minute, and the next
        // 50 start a new one.
        foreach (var (seconds, isHeard) in ((int, bool)[])[(50, false), (15, true), (50, false)])
        {
            // Half a real second without frames brings the display's idle time to 500 or more. A
            // report during the 0.1 seconds of frames below sets it back to roughly 100 at most,
            // so 500 tells the two apart.
            Raylib.WaitTime(0.5);
            _stage.Clock.SetUtcNow(_stage.Clock.UtcNow.AddSeconds(seconds));
            _player.WatchFor(0.1);
            Assert.That(display.ReadIdleTime(), isHeard ? Is.LessThan(500) : Is.GreaterThanOrEqualTo(500));
        }
    }

    [Test]
    public void WhenThePlayerHasClosedTheWindowTheGameFinishesItsWorkAndPlaysNoFurther()
    {
        var worker = new SceneObject("Worker").Add<BackKeyCounter>();
        _player.WatchFor(0.3);
        var (time, stepsOfWork) = (_stage.Clock.Time, 0);
        // Each step waits for another frame, so the work can finish only if frames go on after the
        // end.
        _stage.Leaving = async () =>
        {
            for (; stepsOfWork < 5; stepsOfWork++)
                await worker.RunAsTask(Wait.NextFrame);
        };

        _stage.End();
        // Has to return by itself once that work is done.
        _window.Run();

        // The time is the one noted before the end: frames ran for the work, but the game's clock
        // stood still.
        Assert.That((stepsOfWork, _stage.Clock.Time), Is.EqualTo((5, time)));
    }

    /// <returns>Its pixel.</returns>
    private Vector2 AddButton(Action tapped)
    {
        var root = new SceneObject("Widgets").Add<UiRoot>();
        var button = _stage.Templates.Create("GreenButton", root.SceneObject)!;
        button.Get<Button>()!.Tapped += tapped;
        button.LocalPosition = new Vector3(300, 200, 0);
        // The button needs some frames before its pixel is asked for.
        _player.WatchFor(0.3);
        return _stage.PixelOf(button);
    }

    /// <summary>Only under a window manager can a window be maximised or minimised; it has to be there first.</summary>
    private Process StartManager()
    {
        // Until OpenAgain is called, the window and the player must not be used.
        _window.Dispose();
        var isReady = Path.Combine(TestContext.CurrentContext.WorkDirectory, "openbox-is-ready");
        // A file left by an earlier test would end the wait below at once. Deleting one that isn't
        // there does no harm.
        File.Delete(isReady);
        // Openbox runs this command once it has started, so the file appears when it is ready.
        var manager = Process.Start("openbox", ["--startup", $"touch '{isReady}'"]);
        Assert.That(SpinWait.SpinUntil(() => File.Exists(isReady), TimeSpan.FromSeconds(20)), "the window manager is there");
        return manager;
    }

    private void OpenAgain(int width, int height, bool fullscreen)
    {
        _window = new GameWindow(_stage, width, height, fullscreen);
        // The new window has another id, so the old player would act on one that is gone.
        _player = new Player(_stage, _window);
    }

    /// <summary>
    /// No frame runs between the picture and the snapshot, so both show the same state of the
    /// stage. The expected picture is kept beside the other, "small.expected.png" next to
    /// "small.png", for looking at after a failure.
    /// </summary>
    private void ExpectTheSameAsASnapshot(string name)
    {
        var file = _player.TakePicture(name);
        using var shown = SKBitmap.Decode(file);
        using var drawn = Snapshot.Of(_stage, _stage.Screen.Width, _stage.Screen.Height);
        drawn.Save(Path.ChangeExtension(file, ".expected.png"));
        // Comes before the comparison, which reads both pictures within the bounds of the first.
        Assert.That((shown.Width, shown.Height), Is.EqualTo((drawn.Pixels.Width, drawn.Pixels.Height)));
        Assert.That(Difference(shown, drawn.Pixels), Is.LessThan(1));
    }

    /// <summary>The mean difference of a colour channel, 0 to 255.</summary>
    private static double Difference(SKBitmap a, SKBitmap b)
    {
        double sum = 0;
        // Every third pixel of every third row is enough and saves time.
        for (var y = 0; y < a.Height; y += 3)
            for (var x = 0; x < a.Width; x += 3)
            {
                var (first, second) = (a.GetPixel(x, y), b.GetPixel(x, y));
                sum += Math.Abs(first.Red - second.Red) + Math.Abs(first.Green - second.Green) + Math.Abs(first.Blue - second.Blue);
            }

        // Divides by three channels and by the pixels read, rounded up as the loops do: 1280 x 720
        // gives 427 x 240 = 102,480.
        return sum / 3 / ((a.Width + 2) / 3 * ((a.Height + 2) / 3));
    }

    private sealed class PauseListener : Component
    {
        public List<bool> Heard { get; } = [];

        protected override void OnPause(bool paused) => Heard.Add(paused);
    }

    private sealed class BackKeyCounter : Component
    {
        public int Count { get; private set; }

        /// <summary>
        /// Adds one for each step in which the key is reported, so a press that lasted two steps
        /// would show as 2.
        /// </summary>
        protected override void OnStep() => Count += Game.AndroidBackButtonOrESCPressed ? 1 : 0;
    }
}
