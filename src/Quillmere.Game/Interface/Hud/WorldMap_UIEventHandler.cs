/*
 * Gives other code one place, through the singleton, to reach the map's tip window, cinematics and
 * debug labels. The calls for the loading transition go on to the running Game and do nothing
 * without one.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The interface over the world map.</summary>
public sealed partial class WorldMap_UIEventHandler : Singleton<WorldMap_UIEventHandler>
{
    /// <summary>
    /// While it is null, Attention asks the level's window instead.
    /// </summary>
    public View_TomeTipDialog? TomeTipWindowComponent;
    public HWCinematicController? HWCinematicController;
    public HWZezaHud? zezaHud;
    public SceneObject? ChaliceObj;

    // For developers.
    public Label? Label_Debug_CameraText;
    public Label? Label_Debug_CameraState;

    public void ShowLoadTransition(string text) => Game.Instance?.ShowScreenTransition(text);

    public void HideLoadTransition() => Game.Instance?.HideScreenTransition();

    [Pending]
    public void UpdateUI() { }

    [Pending]
    public void ShowRateAppModal() { }

    [Pending]
    public static void LevelEnd_CheckRateUs(int level) { }
}
