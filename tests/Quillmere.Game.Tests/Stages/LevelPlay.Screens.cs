using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Levels;

// The same finger on the interface, and on the ground to see more of it.
internal sealed partial class LevelPlay
{
    /// <summary>The buttons that lead on without costing anything, the player's favourite first.</summary>
    private static readonly string[] _waysOn =
    [
        "ClaimButton", "GiveNowButton", "CollectRewardButton", "Universal_Goals_NextGoalButton", "Accept", "Okay", "Ok", "OkayButton",
        "Book/Go", "NextArrow", "DoneCheckmark", "Done", "Lose", "Decline", "Close", "ModalChallengeLevelsShopTutorial/Shop",
    ];

    private int _guesses;

    /// <summary>The dialogs that the player has answered, each with the button.</summary>
    public SortedSet<string> Answered { get; } = new(StringComparer.Ordinal);

    private static HWCinematicController Cinematics =>
        Game.InWorld ? MapPlay.Hud.HWCinematicController : InLevel_UIEventHandler.Instance.HWCinematicController!;

    private static bool IsBannerShowing =>
        (Game.InWorld ? MapPlay.Hud.victoryPopup : InLevel_UIEventHandler.Instance.victoryPopup).SceneObject.Active;

    private static bool IsHeldUp => Component_View_IsModal.AreAnyPopupsShowing() || PopupManager.GetFirstDialogs() is not null
        || UIController.Current?.TopPopup is not null || Game.IsSimulationPaused
        || Game.InLevelOrHome && InLevel_UIEventHandler.Instance.IsAnyShopShowing;

    /// <summary>Watches, reads and answers whatever has come, by touch alone, until map or board are free again.</summary>
    /// <param name="stopsFor">What the caller wants to see to.</param>
    public void ClearTheWay(Func<bool>? stopsFor = null)
    {
        const float Patience = 120;
        for (var giveUpAt = Clock.UnscaledTime + Patience; stopsFor?.Invoke() != true; Run(seconds: 0.3f))
        {
            if (Clock.UnscaledTime > giveUpAt)
                throw new TimeoutException($"No touch leads on. In reach:\n{string.Join('\n', WithinReach().Select(WidgetCheck.PathOf))}");

            if (!HasArrived)
                continue;
            if (Attention.IsOnTip)
                TryTap("Tip/Anywhere");
            else if (Cinematics.ScreenTakeoverUI.IsActiveInScene)
                TryTap("Takeover");
            else if (IsHeldUp)
                Answer();
            else if (IsBannerShowing)
                this.Tap(Screen.Size / 2);
            else if (!Cinematics.IsInCinematic())
                return;
        }
    }

    /// <summary>Swipes until a point of the world is well within the picture, or as near as the camera goes.</summary>
    public void SwipeTo(Vector2 place, float within = 0.3f)
    {
        const int MostSwipes = 20;
        if (!IsNearTheMiddle(place, within))
            FreeView();
        for (var i = 0; i < MostSwipes && !IsNearTheMiddle(place, within); i++)
        {
            var before = CameraManager.Position2D;
            var way = Vector2.Clamp(Screen.Size / 2 - CameraManager.Camera!.WorldToScreen(place), Screen.Size * -0.4f, Screen.Size * 0.4f);
            if (FindGround(way) is not { } from)
                return;

            this.Press(from);
            for (var step = 1; step <= 20; step++) // the finger rests at the end, or the ground would glide on
                this.MoveFinger(from + way * Math.Min(1, step / 14f));
            this.Release(from + way);
            Run(seconds: 0.2f);
            if (Vector2.Distance(before, CameraManager.Position2D) < 0.2f)
                return;
        }
    }

    /// <summary>After the first win there is a button for it.</summary>
    private void FreeView()
    {
        if (CameraManager.Instance!.isLocked && TryTap("ScrollLockButton"))
            ClearTheWay(); // a tip tells what it was
    }

    /// <summary>A share of 0.5 is the whole screen.</summary>
    private bool IsNearTheMiddle(Vector2 place, float share) =>
        Vector2.Abs(CameraManager.Camera!.WorldToScreen(place) / Screen.Size - new Vector2(0.5f)) is var off
        && Math.Max(off.X, off.Y) < share;

    /// <summary>Where a finger takes hold of nothing, with the most room for its way.</summary>
    private Vector2? FindGround(Vector2 way) => Enumerable.Range(0, 15 * 15)
        .Select(i => Screen.Size * new Vector2(i % 15 + 1, i / 15 + 1) / 16)
        .OrderBy(pixel => Vector2.Distance(pixel + way / 2, Screen.Size / 2)).Cast<Vector2?>()
        .FirstOrDefault(pixel => Widgets.Pointer.Find(pixel!.Value) is null
            && (Game.InWorld || Globals.GetObjectUnderScreenPoint((int)pixel.Value.X, (int)pixel.Value.Y)?.IsInADraggableState() != true));

    private void Answer()
    {
        if ((_waysOn.Select(Reachable).FirstOrDefault(static way => way is not null) ?? Guess()) is not { } button)
            return;

        Answered.Add(WidgetCheck.PathOf(button));
        TryTap(button);
    }

    /// <summary>In a dialog that has none of the usual buttons the player tries one after the other.</summary>
    private SceneObject? Guess() => WithinReach()
        .Where(static control => control.FindAbove<Component_View_IsModal>() is not null || control.FindAbove<BasePopup>() is not null)
        .Where(static control => control.Get<Touchable>()!.Tapped is not null && !control.Name.Contains("Buy", StringComparison.Ordinal))
        .ToList() is { Count: > 0 } controls ? controls[_guesses++ % controls.Count] : null;

    private IEnumerable<SceneObject> WithinReach() =>
        WidgetCheck.Visible<Touchable>(this).Select(static control => control.SceneObject).Where(IsWithinReach);
}
