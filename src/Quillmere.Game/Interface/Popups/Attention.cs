using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The player attends to one thing at a time, so whatever comes unasked waits here for its turn.</summary>
public static class Attention
{
    private static string? _lastGuest;

    /// <summary>On the map, too.</summary>
    public static bool IsOnTip => (Map?.TomeTipWindowComponent ?? Level?.TomeTipWindowComponent) is { IsShowing: true };

    /// <summary>By a dialog, a tip, a shop, a show or the change of scenes.</summary>
    public static bool IsTaken => Game.IsChangingScenes || IsOnTip
        || Component_View_IsModal.AreAnyPopupsShowing() || PopupManager.GetFirstDialogs() is not null
        || Level is { IsAnyShopShowing: true } || IsOnShow;

    /// <summary>A cinematic or a banner, which ends by itself or with a tap.</summary>
    internal static bool IsOnShow => Level is { firstDragonAnim.SceneObject.Active: true } || IsOnCinematic || IsOnBanner;

    /// <summary>The view is not the player's just now.</summary>
    internal static bool IsOnFilm => Level?.HWCinematicController?.IsInCinematic() == true;

    /// <summary>A dialog, a cinematic or a banner is open, so a tip has to wait. It comes before the dialogs that wait in the queue.</summary>
    internal static bool HoldsUpTips => Component_View_IsModal.AreAnyPopupsShowing() || IsOnCinematic || IsOnBanner;

    /// <summary>
    /// Something is in the player's hand, or what was let go has not yet come to rest. A tip would take it away, or hold two new dragons in
    /// one place. What dragons carry about never rests, so it doesn't count.
    /// </summary>
    internal static bool IsPlaying => InputManager.MainActionDown || MasterObjectMover.IsDraggingObject()
        || Level is not null && DrawnObjectCalculator.LevelDrawnObjects.Exists(
            static thing => thing is { State: MatchStateID.Matching }
                or { State: MatchStateID.SwoopingToCell, m_userDirectedOnGridSwoop: true }
                or { State: MatchStateID.SwoopingToOffGridLocation, IsAMonster: true });

    /// <summary>Something else has the player's attention, or the hand, which reaches for the next thing when it has let one go.</summary>
    internal static bool IsInTheWayOfTips => HoldsUpTips || IsPlaying || MasterObjectMover.WasJustUsed || Level is { IsGoalOpen: true };

    /// <summary>Presents hang there wrapped, somebody is arriving, or new land comes out of the fog.</summary>
    internal static bool IsExpecting => Level is { } hud
        && (hud.ArePresentsWaiting || InLevel_UIEventHandler.IsSomebodyArriving
            || Board.Exists && Board.Instance.m_fogMap is { IsAnyLifting: true });

    /// <summary>For whoever sells something: what the player does or has brought home comes first, and so does Rivu.</summary>
    internal static bool IsTakenForOffer => IsTaken || IsPlaying || IsExpecting;

    /// <summary>Also on one that has taken over the screen and waits for a tap.</summary>
    private static bool IsOnCinematic => (Map?.HWCinematicController ?? Level?.HWCinematicController) is { SceneObject.Active: true };

    private static bool IsOnBanner => (Map?.victoryPopup ?? Level?.victoryPopup) is { SceneObject.Active: true };

    /// <summary>It begins before the map has arrived, and with it some of what waits here.</summary>
    private static WorldMap_UIEventHandler? Map =>
        Game.GameState is GameStateID.WorldMap or GameStateID.LoadingWorldMap && WorldMap_UIEventHandler.Exists
            ? WorldMap_UIEventHandler.Instance
            : null;

    private static InLevel_UIEventHandler? Level => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    /// <summary>At once if nothing has the player's attention; never if the scene ends first.</summary>
    public static void WhenFree(Action show) => After(static () => IsTaken || IsPlaying, show);

    public static void WhenFreeForOffer(Action show) => After(static () => IsTakenForOffer, show);

    /// <summary>In one visit only one guest comes unasked, a seller too; the others wait for a tap or the next visit.</summary>
    public static bool TryClaimForOffer(string seller)
    {
        if (Level is { GuestOfThisVisit: null } hud)
            hud.GuestOfThisVisit = _lastGuest = seller;
        return MayCome(seller);
    }

    /// <summary>
    /// The same for a film or a feature's welcome, which also leaves the player in peace while something arrives or presents are unwrapped.
    /// Ask in every frame until it is true.
    /// </summary>
    public static bool TryClaimVisit(string guest, double secondsOfCalm = 5)
    {
        const double Politeness = 5;
        if (!Game.InHomeCampArea || Level is not { } hud)
            return false;
        if (hud.GuestOfThisVisit is { } other)
            return other == guest && !IsTaken && !IsPlaying;

        if (guest == _lastGuest)
            secondsOfCalm += Politeness; // whoever else is waiting comes first
        return hud.HasBeenCalmFor(secondsOfCalm) && !IsPlaying && TryClaimForOffer(guest);
    }

    /// <summary>Nobody else has come in this visit. For whoever only then finds out whether there is something to show.</summary>
    internal static bool MayCome(string guest) => Level is not { GuestOfThisVisit: { } other } || other == guest;

    internal static void Reset() => _lastGuest = null;

    /// <param name="show">Opens the tip.</param>
    /// <param name="waitsForShops">It has nothing to do with the shop that the player may have opened meanwhile.</param>
    internal static void WhenFreeForTip(Action show, bool waitsForShops) =>
        After(() => IsInTheWayOfTips || (waitsForShops ? IsTaken : IsOnTip), show);

    private static void After(Func<bool> isInTheWay, Action show)
    {
        ((Component?)Map ?? Level)?.StartRoutine(WaitAndShow());

        IEnumerator<Wait> WaitAndShow()
        {
            while (isInTheWay())
                yield return Wait.NextFrame;
            show();
        }
    }
}
