/*
 * Connects the buttons and labels over the world map to the managers behind them. OnStart fills
 * the interface through UpdateUI, then starts the rating listener and the event routine; after
 * that OnStep refreshes the video button about once a second. A language change arrives through
 * OnLocalize and rewrites the star count. Clicks are passed on to managers, dialogs or notices,
 * and the camp button first checks the marker on the map.
 */
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>The interface over the world map.</summary>
public sealed partial class WorldMap_UIEventHandler : Singleton<WorldMap_UIEventHandler>, ILocalized
{
    public Component_View_LevelInfoPanel LevelInfoPanelScript = null!;
    public Component_VictoryPopup victoryPopup = null!;
    public View_TomeTipDialog TomeTipWindowComponent = null!;
    public HWCinematicController HWCinematicController = null!;

    /// <summary>Only the second layout has her.</summary>
    public HWZezaHud? zezaHud;

    public SceneObject OldStarCountContainer = null!;
    public Label Label_StarCount = null!;
    public SceneObject ChaliceObj = null!;
    public SceneObject levelLootChest = null!;
    public SceneObject CampUIButtonArrow = null!;

    // For developers.
    public Label? Label_Debug_CameraText;
    public Label? Label_Debug_CameraState;

    // On the map itself; the scene names them.
    public WorldMapLocation? Location_Home;
    public SceneObject? CampLevelArrow;

    /// <summary>Is seen exactly while the camp can be entered.</summary>
    public SceneObject? CampLevelMarker;

    /// <summary>The level in which the guide is met.</summary>
    public WorldMapLocation? EzrasLevel;

    public SceneObject? EzrasLevelArrow;

    private float _secondsSinceRefresh;

    /// <summary>
    /// Also false when the scene has no marker at all, so the camp button then answers with the
    /// failure notice.
    /// </summary>
    public bool IsCampMarkerShowing => CampLevelMarker is { IsActiveInScene: true };

    protected override void OnStart()
    {
        // The debug switches are read once here, and a label that the scene lacks is skipped.
        Label_Debug_CameraText?.SceneObject.Active = DEBUG.CameraDebugCoordsEnabled;
        Label_Debug_CameraState?.SceneObject.Active = DEBUG.CameraDebugStateEnabled;
        if (Game.Instance is null)
            return; // the scene is only looked at

        // Has to follow the null check, since UpdateRewardedVideoButton, which it calls, uses
        // Game.Instance without testing it.
        UpdateUI();
        ListenToRatingPrompt();
        StartRoutine(AnnounceEvent());
    }

    protected override void OnStep()
    {
        _secondsSinceRefresh += Stage.Clock.Delta;
        // With steps of 0.3 seconds the sum runs 0.3, 0.6, 0.9, 1.2, so the fourth step refreshes.
        // Without a game the sum keeps growing, and the first step that finds one refreshes at
        // once if it is over 1.
        if (_secondsSinceRefresh <= 1 || Game.Instance is null)
            return;

        _secondsSinceRefresh = 0;
        UpdateRewardedVideoButton();
    }

    /// <summary>
    /// The star count is written in the digits of the current language, so it must be written again
    /// after a switch.
    /// </summary>
    public void OnLocalize(bool Force) => UpdateStarCount();

    public void UpdateUI()
    {
        UpdateStarCount();
        UpdateRateButtonState();
        UpdateRewardedVideoButton();
        UpdateOnlineButtons();
    }

    public void UpdateStarCount()
    {
        Label_StarCount.Text = Digits.Of(LevelDataManager.TotalStarsEarned);
        OldStarCountContainer.Active = true;
    }

    public void ShowLoadTransition(string text) => Game.Instance?.ShowScreenTransition(text);

    public void HideLoadTransition() => Game.Instance?.HideScreenTransition();

    public void ToggleCampLevelButtonArrow(bool on) => CampUIButtonArrow.Active = on;

    public void Event_StarCountPressed() => Notices.ShowStarsEarned();

    public void CampButtonClicked()
    {
        if (IsCampMarkerShowing && Location_Home is { } camp)
            WorldMapManager.Instance.LevelClicked(camp);
        else
            Notices.Tell("Script/Dialog_CampButtonFail_Title", "Script/Dialog_CampButtonFail_Body");
        // Runs after a refused click too, so the arrow goes away in both cases.
        ToggleCampLevelButtonArrow(false);
    }

    public void SettingsButtonClicked() => Modal_Settings.Open();

    public void SkipToLastLevelButtonClicked() => WorldMapManager.Instance.JumpToHighestUnlockedLevel();

    public void GuideTapped() => WorldMapManager.Instance.OnZezaHudTap();

    public void UnlockAllLevelsButtonClicked()
    {
        // Flipped before the call, so that the map is updated with the new value in place; a
        // second click turns it off again.
        DEBUG.UnlockAllLevels = !DEBUG.UnlockAllLevels;
        WorldMapManager.Instance.DEBUG_SHOW_ALL_LOCATIONS();
    }

    public void TestPurchaseButtonClicked() => ConsoleCommands.TestPurchase();

    /// <summary>A dialog that a tap outside does not close.</summary>
    private static void Open(string template) =>
        PopupManager.Show(ModalDialogDefinition.Create(template).SetExternalTapClose(false), PopupAdditionMode.STACK);
}
