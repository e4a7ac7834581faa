using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The player attends to one thing at a time, so whatever comes unasked waits here for its turn.</summary>
public static class Attention
{
    /// <summary>On the map, too.</summary>
    public static bool IsOnTip => (Map?.TomeTipWindowComponent ?? Level?.TomeTipWindowComponent) is { IsShowing: true };

    /// <summary>By a dialog, a tip, a shop, a cinematic, a banner or the change of scenes.</summary>
    public static bool IsTaken => Game.IsChangingScenes || IsOnTip
        || Component_View_IsModal.AreAnyPopupsShowing() || PopupManager.GetFirstDialogs() is not null
        || Level is { IsAnyShopShowing: true }
        || (Map?.HWCinematicController ?? Level?.HWCinematicController)?.IsInCinematic() == true
        || (Map?.victoryPopup ?? Level?.victoryPopup) is { SceneObject.Active: true };

    private static WorldMap_UIEventHandler? Map => Game.InWorld && WorldMap_UIEventHandler.Exists ? WorldMap_UIEventHandler.Instance : null;

    private static InLevel_UIEventHandler? Level => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    /// <summary>At once if nothing has the player's attention; never if the scene ends first.</summary>
    public static void WhenFree(Action show) => After(static () => IsTaken, show);

    /// <summary>In one visit to the camp only one seller opens an offer unasked; the others wait for a tap or the next visit.</summary>
    public static bool TryClaimForOffer(string seller) => Level is not { } hud || (hud.SellerOfThisVisit ??= seller) == seller;

    internal static void After(Func<bool> isInTheWay, Action show)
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
