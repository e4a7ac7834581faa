/*
 * Prepares the interface when a level or camp has been built, and keeps it right when the language
 * changes or the game is paused. OnCreate sets what does not depend on a level. CurrentLevelReady
 * then fills in points, buttons and labels, lets Begin choose between a challenge and an ordinary
 * start, and starts the loops. OnLocalize writes the standing texts again and closes the panels.
 * The current level is looked up afresh through CurrentLevel, and the methods that need one return
 * early without it.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>The interface over a level or a camp: it knows all its pieces, and shows those that belong to the place.</summary>
public sealed partial class InLevel_UIEventHandler : Singleton<InLevel_UIEventHandler>, ILocalized
{
    public static readonly Colour Color_MenuItemBG_Blue = new(0.293f, 0.5f, 1);
    public static readonly Colour Color_MenuItemBG_Green = new(0.074f, 1, 0.195f);

    /// <summary>The word over the points.</summary>
    public Label ScoreLabel = null!;

    public Label ScoreLabel_PointsAmount = null!;
    public SceneObject ScorePointsFlyTarget = null!;
    public SceneObject Obj_PointsArea = null!;

    public SceneObject ObjectInforBar_Container = null!;
    public Component_ObjectInfoBar ObjectInfoBar = null!;
    public SceneObject ObjectInfoBar_ShowHideButton = null!;
    public Component_View_Button_ScrollLock ScrollLockButton = null!;

    public View_TomeTipDialog TomeTipWindowComponent = null!;
    public SceneObject TomeTipContainer = null!;

    // One of the two stands in the corner and tells what wins the level.
    public SceneObject? objectiveDisc;
    public HWZezaHud? zezaHud;

    // For developers.
    public Label Label_Debug_CameraText = null!;
    public Label Label_Debug_CameraState = null!;

    private const string LevelWithoutGuide = "Level_Start_1"; // she still sleeps on its board

    /// <summary>The bars that show how much of a cell is healed.</summary>
    public ObjectPool? progressBarPool { get => field ??= MakeProgressBarPool(); private set; }

    /// <summary>The guide has told at the start what wins the level.</summary>
    public bool didShowZezaHudQuestDialog { get; private set; }

    /// <summary>
    /// Null while there is no game or no level, so callers match it against a pattern before use.
    /// </summary>
    private static Level? CurrentLevel => Game.Instance?.CurrentLevel;

    /// <summary>Covers the screen while another scene is loaded.</summary>
    public void ShowLoadTransition(string text) => Game.Instance?.ShowScreenTransition(text);

    public void HideLoadTransition() => Game.Instance?.HideScreenTransition();

    /// <summary>The level has been built and is about to be played. Once only: it starts loops.</summary>
    public void CurrentLevelReady()
    {
        if (CurrentLevel is not { } level)
            return;

        ShowPoints(level);
        ShowButtonsOfArea(level.Data.IsAHomeArea);
        StartEvents();
        ShowDragonBookButton();
        ObjectInfoBar.ClearInfo();
        ObjectInfoBar.UpdateVisibilityOfInfoBarBasedOnCurrentState(playSound: false);
        Label_Debug_CameraText.SceneObject.Active = DEBUG.CameraDebugCoordsEnabled;
        Label_Debug_CameraState.SceneObject.Active = DEBUG.CameraDebugStateEnabled;
        // The stars are only being shown, not added to, so there is no sound and no punch.
        TryUpdateHomeStarTally(playFeedback: false);
        UpdateMissionProgress();
        // Comes after ShowButtonsOfArea and the update of the info bar, so that neither can switch
        // these on again for a player who has not won a level yet.
        if (LevelDataManager.GetNumLevelsWon() == 0)
            ObjectInforBar_Container.Active = ObjectInfoBar_ShowHideButton.Active = ScrollLockButton.SceneObject.Active = false;

        Begin(level);
        // Only reported: the level goes on as usual.
        if (level.Data.IsEventLevel_Type2_ScorePuzzle)
            Reports.Error("Competition events are deprecated!");
        // Decides again what OnCreate set, now that the level is known: on Level_Start_1 the guide
        // stays hidden even if TARNWELL_ENABLED is true.
        zezaHud?.SceneObject.Active = EmberfoldAppConfig.TARNWELL_ENABLED && level.ID != LevelWithoutGuide;
        StartLand2OfferCheck();
        SceneObject.FindBelow<HUD_HelpshiftMailPip>(includeInactive: true)?.PollForMessages();
        Egg_Bank?.Get<Component_View_EggBankButton>()?.OnLevelReady();
        // Replaces a pool that an earlier read may have made, because root and size depend on the
        // place: 32 in a camp, 16 elsewhere.
        progressBarPool = MakeProgressBarPool();
        if (level.IsHomeLevel())
            OfferHype();
    }

    public void OnLocalize(bool Force)
    {
        // Until loading is complete there is nothing to rewrite; CurrentLevelReady writes points
        // and tally itself.
        if (CurrentLevel is not { LoadComplete: true } level)
            return;

        // The goals hold their count as finished text, so it has to be made again in the new
        // language.
        foreach (var goal in level.FogGoals.Values)
            goal.UpdateCountText();
        ShowPoints(level);
        TryUpdateHomeStarTally(playFeedback: false);
        // The panels got their words when they were opened. Closing them means that the next
        // opening fills them in the new language.
        HideGoalInfoPanel();
        HideToWinInfoPanel();
        FogGoalInfoPanelClicked();
    }

    protected override void OnCreate()
    {
        InitGoalProgressPopups();
        // The two lines use opposite values of one setting, so the disc and the guide are not both
        // switched on here.
        objectiveDisc?.Active = !EmberfoldAppConfig.TARNWELL_ENABLED;
        zezaHud?.SceneObject.Active = EmberfoldAppConfig.TARNWELL_ENABLED;
    }

    protected override void OnPause(bool paused)
    {
        if (!Game.IsLoaded)
            return;

        var timers = HWServices.GetTimerService();
        // Done both on pausing and on coming back, while the time and the events are fetched only
        // on the way back.
        timers.MarkRemoteTimeDirty();
        if (paused)
            return;

        timers.UpdateRemoteTime();
        StartRoutine(HWEventManager.WaitAndFetchEventData());
    }

    /// <summary>
    /// Gives null as long as there is no board or no root. The getter stores only what is not null,
    /// so the next read tries again.
    /// </summary>
    private static ObjectPool? MakeProgressBarPool() => Board.Exists && Board.InWorldUIRoot is { } root
        ? new ObjectPool(root, PrefabDB.kPrefabName_ProgressBar_InWorld_HealLand, Game.InAHomeArea ? 32 : 16)
        : null;

    private void ShowPoints(Level level) =>
        ScoreLabel_PointsAmount.Text = Digits.Grouped(level.Points);

    private void Begin(Level level)
    {
        // Set before anything else, and read again after the win, when SetUpBringHomeMenuState
        // picks the way out.
        _isChallengeLevel = level.Data.IsChallenge;
        if (_isChallengeLevel)
        {
            StartChallenge(level.Data);
            return;
        }

        // An ordinary level switches off the timer and the controller, so that nothing of a
        // challenge runs in it.
        LevelTimer.SceneObject.Active = false;
        HWChallengeLevelController.Instance.SetAsDisabled();
        // The call stands on the left so that it runs for event levels too; with the operands
        // swapped, those would skip it. If it returns true, the guide does not tell what wins.
        if (level.ShowLevelStartTipAndStartMusic() || level.Data.IsEventLevel)
            return;

        ShowWhatWins();
        // Reached only by ordinary levels without a start tip; the other ways through this method
        // leave the value as it was.
        didShowZezaHudQuestDialog = true;
    }

    private void ShowWhatWins()
    {
        if (CurrentLevel?.Data is { } level)
            zezaHud?.ShowGoalBubble(level.LevelCompletion_PrefabName, level.LevelCompletion_PrefabAmount);
    }
}
