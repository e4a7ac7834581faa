using System.IO;
using System.Linq;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Threading;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests;

public enum Place { Map, Level, Camp }

/// <summary>The whole game, started as a player starts it but without tips, and a finger that finds widgets by their names.</summary>
public class ScreenStage : GameStage
{
    /// <summary>An early level with three goals.</summary>
    public const string SomeLevel = "Level_Grasslands_1";

    /// <summary>Enough for any dialog to come in or go.</summary>
    private const float Transition = 0.7f;

    private readonly string _language;

    /// <param name="place">Where the player is; none leaves it to <see cref="Begin"/>, for tests that prepare something first.</param>
    /// <param name="language">"en" or "fa".</param>
    /// <param name="seed">Of the dice.</param>
    public ScreenStage(Place? place = Place.Map, string language = "en", int seed = 1)
        : base(seed)
    {
        _language = language;
        Screen.Resize(1280, 720);
        if (place is null)
            return;

        Begin();
        Game.TutorialOn = false;
        Go(place.Value);
    }

    public static bool HasArrived => Game.GameState is GameStateID.WorldMap or GameStateID.InLevel && !Game.IsChangingScenes;

    /// <summary>Starts the game, also after a <see cref="GameStage.Restart"/>, and lets it open the scene that it wants.</summary>
    public void Begin()
    {
        Launch.Begin(this, scene: null, _language);
        WaitUntil(static () => Game.IsLoaded && HasArrived);
    }

    public void Go(Place place)
    {
        if (place != Place.Map)
        {
            Enter(place == Place.Camp ? Globals.k_homeLevelID : SomeLevel);
            return;
        }

        if (!Game.InWorld)
            Game.Instance!.Request_LoadWorldMap();
        WaitUntil(static () => HasArrived);
        Settle();
    }

    public void Enter(string levelID)
    {
        if (Game.Instance!.CurrentLevel?.ID != levelID)
            Game.Instance.LoadLevel(levelID);
        WaitUntil(() => HasArrived && Game.Instance.CurrentLevel?.ID == levelID);
        Settle();
    }

    /// <summary>Lets what has begun to open or close come to rest.</summary>
    public void Settle() => Run(Transition);

    /// <summary>Shows a dialog of the queue and waits until it stands.</summary>
    public void Open(ModalDialogDefinition dialog)
    {
        PopupManager.Show(dialog, PopupAdditionMode.STACK);
        Settle();
    }

    public void Open(string template) => Open(ModalDialogDefinition.Create(template));

    /// <summary>Whether a widget can be seen. A path is its name, with some of the names above it if need be: "Shop/Close".</summary>
    public bool Shows(string path) => Matching<Widget>(path).Any();

    /// <summary>The frontmost of the widgets at that path that can be seen.</summary>
    public SceneObject Widget(string path) => Matching<Widget>(path).FirstOrDefault()?.SceneObject
        ?? throw new InvalidOperationException($"No widget \"{path}\" can be seen. There are:\n{string.Join('\n', PathsOf<Touchable>())}");

    /// <summary>Taps a widget where the player sees it; fails if something else would get the touch.</summary>
    public void Tap(string path)
    {
        var target = Widget(path);
        var hit = Widgets.Pointer.Find(this.PixelOf(target))?.SceneObject;
        if (hit is null || !(IsWithin(hit, target) || IsWithin(target, hit)))
            throw new InvalidOperationException($"A tap on \"{path}\" meets {(hit is null ? "nothing" : WidgetCheck.PathOf(hit))}.");

        this.Tap(target);
        Settle();
    }

    /// <summary>Taps a widget if the finger can get at it just now.</summary>
    public bool TryTap(string path) => Reachable(path) is { } target && TryTap(target);

    public bool TryTap(SceneObject target)
    {
        if (!IsWithinReach(target))
            return false;

        this.Tap(target);
        Settle();
        return true;
    }

    /// <summary>Taps a widget of a dark screen, and fails if that brightens for a moment before it shows what the tap leads to.</summary>
    /// <param name="path">Of the widget.</param>
    /// <param name="hidden">Another, which must not appear meanwhile.</param>
    /// <param name="next">What the tap leads to; the tapped one must not lie over it.</param>
    public void TapInTheDark(string path, string hidden = "nothing", string next = "nothing")
    {
        const int Frames = 18;
        Screen.Resize(320, 180); // each frame is painted
        Settle();
        var brightness = new List<float>();
        var flashes = 0;
        Game.Instance!.StartRoutine(Watch());
        this.Tap(Widget(path));
        Settle();
        Assert.That(brightness, Has.Count.EqualTo(Frames).And.All.EqualTo(brightness[0]).Within(0.02f));
        Assert.That(flashes, Is.Zero, $"pictures with {hidden}, or with {path} over {next}");

        IEnumerator<Wait> Watch()
        {
            while (brightness.Count < Frames)
            {
                yield return Wait.EndOfFrame; // what is destroyed in a frame is still in its picture
                using var picture = Snapshot.Of(this, Screen.Width, Screen.Height);
                picture.Pixels.GetPixel(Screen.Width - 3, 2).ToHsv(out _, out _, out var value); // nothing else lies in the corner
                brightness.Add(value / 100);
                flashes += Shows(hidden) || (Shows(path) && Shows(next)) ? 1 : 0;
            }
        }
    }

    /// <summary>Whether its middle is on the screen, and a touch there would be its own.</summary>
    public bool IsWithinReach(SceneObject target) =>
        this.PixelOf(target) is var pixel && pixel == Vector2.Clamp(pixel, Vector2.Zero, Screen.Size)
        && Widgets.Pointer.Find(pixel) is { } hit and not Button { IsUsable: false } && IsWithin(hit.SceneObject, target);

    /// <summary>The text of a label, or of the first one below a widget.</summary>
    public string Read(string path) =>
        Widget(path).FindBelow<Label>()?.Text ?? throw new InvalidOperationException($"\"{path}\" has no label.");

    public void WaitUntil(Func<bool> condition, float seconds = 30, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var giveUpAt = Clock.UnscaledTime + seconds; !condition(); Step())
        {
            if (Clock.UnscaledTime > giveUpAt)
                throw new TimeoutException($"This never came true: {what}");
            SpinWait.SpinUntil(() => Http.OnTheirWay == 0, TimeSpan.FromMilliseconds(50)); // a real server takes real time
        }
    }

    /// <summary>Leaves what the player sees in <c>artifacts/screens/</c>.</summary>
    public void Picture(string name)
    {
        var file = Path.GetFullPath(Path.Combine(ContentFolder.Locate()!, "..", "artifacts", "screens", $"{name}.png"));
        using var picture = Snapshot.Of(this, Screen.Width, Screen.Height);
        var own = $"{file}.{Environment.ProcessId}"; // the cases of one test run in several processes, and may all draw it now
        picture.Save(own);
        File.Move(own, file, overwrite: true);
        TestContext.AddTestAttachment(file);
    }

    protected SceneObject? Reachable(string path) =>
        Matching<Widget>(path).Select(static widget => widget.SceneObject).FirstOrDefault(IsWithinReach);

    private static bool IsWithin(SceneObject node, SceneObject above) =>
        node == above || (node.Parent is { } parent && IsWithin(parent, above));

    private static bool Matches(SceneObject? node, ReadOnlySpan<string> names)
    {
        if (node?.Name != names[^1])
            return false;

        for (names = names[..^1], node = node.Parent; names.Length > 0 && node is not null; node = node.Parent)
            if (node.Name == names[^1])
                names = names[..^1];
        return names.Length == 0;
    }

    private IEnumerable<T> Matching<T>(string path) where T : Widget =>
        WidgetCheck.Visible<T>(this).Where(widget => Matches(widget.SceneObject, path.Split('/')))
            .OrderByDescending(static widget => widget.Queue);

    private IEnumerable<string> PathsOf<T>() where T : Component =>
        WidgetCheck.Visible<T>(this).Select(static part => WidgetCheck.PathOf(part.SceneObject));
}
