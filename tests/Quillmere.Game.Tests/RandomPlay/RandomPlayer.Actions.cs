/*
 * Draws one weighted action after another from the seeded _dice and plays it on the stage as
 * touches, keys, text, resizing or absences. ActOnAWhim is the entry: it picks an action, which
 * finds its target through _sight, notes itself with Write and then feeds input. The input reaches
 * the game in Step, where the auditor also checks and where a fault or the end of the run is
 * thrown out through these methods. The order of the draws matters, since one seed repeats a run
 * only while the same questions are put to _dice in turn.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;

namespace Quillmere.Tests.RandomPlay;

// What the player does. An action that finds nothing to act on answers false, and another is drawn.
internal sealed partial class RandomPlayer
{
    private static readonly (int Width, int Height)[] _sizes =
        [(1280, 720), (1024, 768), (1680, 720), (640, 360), (1920, 1080), (900, 900), (700, 1000)];

    /// <summary>
    /// Any picks by the count of entries, so adding or removing one changes what a given seed does
    /// from then on.
    /// </summary>
    private static readonly string[] _texts =
    [
        "Marigold", "teacups", "inkblot", "ada@example.org", "09123456789", "-1", " ", "سلام دنیا ۱۲۳", "[b]{0}</b>\"'\\%s", "😀",
        new('w', 300),
    ];

    /// <summary>
    /// Keyed by the path of the control and kept when the game is started anew, so a control tapped
    /// before a restart stays less tempting after it.
    /// </summary>
    private readonly Dictionary<string, int> _timesTapped = [];

    private Vector2 Anywhere => _stage.Screen.Size * new Vector2(_dice.NextSingle(), _dice.NextSingle());

    /// <summary>From ten seconds to four days, the short ones more often.</summary>
    private TimeSpan AnyAbsence => TimeSpan.FromSeconds((int)(10 * Math.Pow(35_000, _dice.NextDouble())));

    /// <summary>
    /// The weights are relative and are fixed before the draw. With a screen open, controls and the
    /// back key weigh more, so that the player tends to find the way out.
    /// </summary>
    private void ActOnAWhim()
    {
        var isFree = _sight.IsFree;
        (int Weight, Func<bool> Try)[] actions =
        [
            (isFree ? 110 : 600, TapControl),
            (isFree ? 15 : 50, TapTwoControls),
            (200, TapThing),
            (250, DragThing),
            (50, TapAnywhere),
            (70, Swipe),
            (15, Pinch),
            (15, TurnWheel),
            (isFree ? 4 : 40, PressBack),
            (1500, Type),
            (15, Minimise),
            (15, Resize),
            (15, Idle),
            (4, HaveLuck),
            (2, CloseTheGame),
        ];
        // Ends because some actions, such as TapAnywhere, can't answer false. The 1500 of Type
        // counts only while a text field has the focus; otherwise it declines and the draw is
        // repeated.
        while (!Draw(actions, static action => action.Weight).Try())
            continue;

        // Mostly at a player's pace, but also into the midst of what opens or closes.
        _ = _dice.Next(100) switch { 0 => Minimise(), 1 => PressBack(), 2 => Resize(), _ => false };
        Pass(_dice.Next(4) == 0 ? _dice.NextSingle() * 0.1f : _dice.NextSingle() * 0.6f);
    }

    private bool TapControl()
    {
        if (ChooseControl() is not var (path, at))
            return false;

        // The second tap goes to the same pixel without looking again, even if the first has
        // closed or moved the control.
        var isTwice = _dice.Next(8) == 0;
        Write($"tap {path}{(isTwice ? " twice" : "")}");
        Tap(at);
        if (isTwice)
            Tap(at);
        return true;
    }

    private bool TapTwoControls()
    {
        // Both draws may choose the same control, though the first has already lowered its weight,
        // from 1 to 1/4 if it was new.
        if (ChooseControl() is not var (path, at) || ChooseControl() is not var (otherPath, otherAt))
            return false;

        Write($"tap {path} and {otherPath} at once");
        Move((at, at), (otherAt, otherAt));
        return true;
    }

    private bool TapThing()
    {
        if (ChooseThing(_sight.Things) is not var (name, at))
            return false;

        var times = _dice.Next(1, 4);
        Write($"tap {name} at {at:0}, {times} times");
        for (var i = 0; i < times; i++, Pass(0.1f))
            Tap(at);
        return true;
    }

    /// <summary>Mostly onto its like, or nothing would ever merge.</summary>
    private bool DragThing()
    {
        var things = _sight.Things;
        if (!Game.InLevelOrHome || ChooseThing(things) is not var (name, from))
            return false;

        var likes = things.FindAll(thing => thing.Name == name && thing.At != from);
        // With likes on the board, 4 of 16 drags end anywhere, 9 on a like and 3 on some thing,
        // which may be the dragged one itself; then the drag becomes a tap.
        var to = _dice.Next(4) == 0 ? Anywhere : Any(likes.Count > 0 && _dice.Next(4) > 0 ? likes : things).At;
        Write($"drag {name} from {from:0} to {to:0}");
        Move((from, to));
        return true;
    }

    private bool TapAnywhere()
    {
        var at = Anywhere;
        Write($"tap at {at:0}");
        Tap(at);
        return true;
    }

    private bool Swipe()
    {
        var (from, to) = (Anywhere, Anywhere);
        Write($"swipe from {from:0} to {to:0}");
        Move((from, to));
        return true;
    }

    private bool Pinch()
    {
        Write("move two fingers");
        Move((Anywhere, Anywhere), (Anywhere, Anywhere));
        return true;
    }

    private bool TurnWheel()
    {
        var (at, notches) = (Anywhere, _dice.Next(-6, 5));
        Write($"turn the wheel by {notches} at {at:0}");
        _stage.Input.FeedMouse(at);
        _stage.Input.FeedWheel(notches);
        Step();
        return true;
    }

    private bool PressBack()
    {
        Write("press back");
        Strike(Key.Back);
        return true;
    }

    private bool Type()
    {
        if (_stage.Widgets.Pointer.Focus is null)
            return false;

        // Enter stands twice among six keys and so comes a third of the time. Only the diary
        // shortens the text to 20 characters; the field gets it whole.
        var (text, key) = (Any(_texts), Any([Key.Enter, Key.Enter, Key.Backspace, Key.Home, Key.Left, Key.Up]));
        Write($"type \"{text[..Math.Min(text.Length, 20)]}\" and {key}");
        _stage.Input.FeedText(text);
        Step();
        Strike(key);
        return true;
    }

    /// <summary>As the window does it: one frame of no length, and then none until it is back.</summary>
    private bool Minimise()
    {
        var away = AnyAbsence;
        Write($"minimise for {away}");
        _stage.Focus(false);
        _stage.Pause(true);
        Step(seconds: 0);
        // The clock jumps after the empty frame and before the return, so the whole absence lies
        // between two frames.
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow + away);
        _stage.Pause(false);
        _stage.Focus(true);
        Step();
        return true;
    }

    private bool Resize()
    {
        var (width, height) = Any(_sizes);
        Write($"resize to {width} by {height}");
        _stage.Screen.Resize(width, height);
        Step();
        return true;
    }

    private bool Idle()
    {
        var seconds = _dice.Next(1, 7);
        Write($"wait {seconds} s");
        Pass(seconds);
        return true;
    }

    /// <summary>The one thing that no finger does: without it, chance would hardly ever lead past the end of a level.</summary>
    private bool HaveLuck()
    {
        if (!_sight.IsFree || !Game.InAwayLevel || Game.InAnEventArea)
            return false;

        Write("win the level");
        // Takes no step of its own: what follows the win plays out in the frames that pass after
        // the action.
        Game.Instance!.LevelCompleted();
        return true;
    }

    private bool CloseTheGame()
    {
        // Noted before StartAnew, while place and balances are still those of the game being
        // closed.
        var away = AnyAbsence;
        Write($"close the game for {away}");
        StartAnew(away);
        return true;
    }

    /// <summary>The less often a control has been tapped, the more it tempts.</summary>
    private (string Path, Vector2 At)? ChooseControl()
    {
        var controls = _sight.Controls.ConvertAll(static control => (Control: control, Path: WidgetCheck.PathOf(control.SceneObject)));
        while (controls.Count > 0)
        {
            // Weighs 1 for a control never tapped, 1/4 after one tap, 1/9 after two, and never
            // quite nothing.
            var chosen = Draw(controls, control => Math.Pow(1 + _timesTapped.GetValueOrDefault(control.Path), -2));
            if (_sight.PixelOf(chosen.Control) is { } at)
            {
                _timesTapped[chosen.Path] = _timesTapped.GetValueOrDefault(chosen.Path) + 1;
                return (chosen.Path, at);
            }

            // Out of reach of a finger, so it leaves the list and the loop ends at the latest when
            // none is left.
            controls.Remove(chosen);
        }

        return null;
    }

    /// <summary>Every kind is as likely as any other, however much grass there is.</summary>
    private (string Name, Vector2 At)? ChooseThing(List<(string Name, Vector2 At)> things) =>
        things.Count > 0 && Any(Any(things.GroupBy(static thing => thing.Name).ToList()).ToList()) is var chosen
        && _sight.IsInTheOpen(chosen.At) ? chosen : null;

    private void Tap(Vector2 at) => Move((at, at));

    /// <summary>Puts fingers down, moves them and lifts them. Now and then something comes in between.</summary>
    private void Move(params (Vector2 From, Vector2 To)[] fingers)
    {
        Feed(TouchPhase.Began, way: 0);
        // The first finger alone decides: if it stays put, one frame of movement must do for all,
        // else 3 to 15. Four frames put the fingers at 0.25, 0.5, 0.75 and 1 of their way.
        var frames = fingers[0].From == fingers[0].To ? 1 : _dice.Next(3, 16);
        for (var i = 1; i <= frames; i++)
            Feed(TouchPhase.Moved, (float)i / frames);
        if (frames > 1)
            Pass(_dice.NextSingle() * 0.2f);

        // Comes while the fingers are still down, in 4 of 150 moves, so the game also meets a back
        // key, an absence or a new size in mid-drag.
        _ = _dice.Next(150) switch { 0 => PressBack(), 1 => Minimise(), 2 => Resize(), 3 => Idle(), _ => false };
        Feed(TouchPhase.Ended, way: 1);

        void Feed(TouchPhase phase, float way)
        {
            for (var id = 0; id < fingers.Length; id++)
                _stage.Input.FeedTouch(id, phase, Vector2.Lerp(fingers[id].From, fingers[id].To, way));
            // One step for all fingers together, which makes their touches fall into the same
            // frame.
            Step();
        }
    }

    /// <summary>
    /// Press and release each get a frame, so the key is seen held down before it is let go.
    /// </summary>
    private void Strike(Key key)
    {
        _stage.Input.FeedKey(key, down: true);
        Step();
        _stage.Input.FeedKey(key, down: false);
        Step();
    }

    private T Any<T>(IReadOnlyList<T> all) => all[_dice.Next(all.Count)];

    /// <summary>
    /// Walks along the weights until the roll is used up: with weights 1 and 0.25, a roll of 1.1
    /// leaves 0.1 after the first and picks the second. Should rounding leave a rest, the last one
    /// is taken. The list must not be empty.
    /// </summary>
    private T Draw<T>(IReadOnlyList<T> all, Func<T, double> weight)
    {
        var left = _dice.NextDouble() * all.Sum(weight);
        return all.FirstOrDefault(one => (left -= weight(one)) < 0, all[^1]);
    }
}
