using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The button that collects the day's gems of a pass.</summary>
public sealed class Component_View_DailyPassHudButton : Component
{
    /// <summary>That of the map or of the level, wherever the player is.</summary>
    public static SceneObject? DailyPassButtonObj =>
        Game.InWorld ? WorldMap_UIEventHandler.Instance.DailyPassHudButton
        : Game.InLevelOrHome && InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.DailyPassHudButton
        : null;

    public void Pressed()
    {
        DailyPass.ShowDailyGemsCollectedDialogAndTryGiveGems();
        HUDButtonSpotManager.Instance.UpdateButtonVisibility();
    }
}
