using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Privacy;

namespace Quillmere.Interface;

/// <summary>Whatever comes unasked waits here until no other window or film is open and the player's hand is empty.</summary>
public static class Attention
{
    /// <summary>On the map, too.</summary>
    public static bool IsOnTip => (Map?.TomeTipWindowComponent ?? Level?.TomeTipWindowComponent) is { IsShowing: true };

    /// <summary>By a dialog, a tip, a shop, a cinematic, a banner, the menu after a win or the change of scenes.</summary>
    public static bool IsTaken => Game.IsChangingScenes || IsLevelOver || IsOnTip || IsOnDialog || PopupManager.GetFirstDialogs() is not null
        || Level is { IsAnyShopShowing: true } || IsOnShow;

    /// <summary>What comes unasked may come now.</summary>
    public static bool IsFree => !IsTaken && !IsHandBusy;

    /// <summary>A tip also comes over a shop.</summary>
    public static bool IsFreeForTip =>
        !(IsLevelOver || IsOnDialog || IsOnCinematic || IsOnBanner || IsOnTip || IsHandBusy);

    /// <summary>By a film, a banner or the greeting of the first dragon, none of which comes again.</summary>
    internal static bool IsOnShow => Level is { firstDragonAnim.SceneObject.Active: true } || IsOnCinematic || IsOnBanner;

    /// <summary>Also one that has taken over the screen and waits for a tap.</summary>
    internal static HWCinematicController? Film =>
        (Map?.HWCinematicController ?? Level?.HWCinematicController) is { SceneObject.Active: true } film ? film : null;

    internal static Component_VictoryPopup? Banner =>
        (Map?.victoryPopup ?? Level?.victoryPopup) is { SceneObject.Active: true } banner ? banner : null;

    /// <summary>A window that opened under the finger would take a tap that was meant for the island, and might sell something.</summary>
    private static bool IsHandBusy => InputManager.MainActionDown || MasterObjectMover.IsDraggingObject();

    /// <summary>The back key that closes whatever lies over the menu after a win would also take nothing home.</summary>
    private static bool IsLevelOver => Game.Instance is { CurrentLevel.IsOver: true };

    /// <summary>The game goes on behind those about privacy, so they don't count among the others.</summary>
    private static bool IsOnDialog =>
        Component_View_IsModal.AreAnyPopupsShowing() || Stage.Current.Find<GDPRDialogController>() is not null;

    private static bool IsOnCinematic => Film is not null;

    private static bool IsOnBanner => Banner is not null;

    /// <summary>It begins before the map has arrived, and with it some of what waits here.</summary>
    private static WorldMap_UIEventHandler? Map =>
        Game.GameState is GameStateID.WorldMap or GameStateID.LoadingWorldMap && WorldMap_UIEventHandler.Exists
            ? WorldMap_UIEventHandler.Instance
            : null;

    private static InLevel_UIEventHandler? Level => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    /// <summary>Never if the scene ends first.</summary>
    public static void WhenFree(Action show) => When(static () => IsFree, show);

    internal static void WhenFreeForTip(Action show) => When(static () => IsFreeForTip, show);

    private static void When(Func<bool> isFree, Action show)
    {
        ((Component?)Map ?? Level)?.StartRoutine(WaitAndShow());

        IEnumerator<Wait> WaitAndShow()
        {
            while (!isFree())
                yield return Wait.NextFrame;
            show();
        }
    }
}
