/*
 * Starts the services, loads the game data and then moves the game on frame by frame according to
 * GameState. OnCreate publishes the instance and hooks the scene events, OnStart starts
 * LoadGameData, and OnStep first pushes on a scene change and does the rest only once the data is
 * loaded. OnLateStep follows with input, camera and a last input pass. The static members share
 * _state, which Reset replaces whole, whereas the current level belongs to the instance.
 */
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.DevTools;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Flow;

/// <summary>
/// The root of the running game. It is made with the loading screen, outlives every scene, and drives loading, the level,
/// the player's input and the camera in their order.
/// </summary>
[StepOrder(-100)]
public sealed partial class Game : Component
{
    // What the loading scene fills.
    public SceneObject? fatalFailurePopup;
    public CameraView? UIVFX_Camera;
    public SceneCurtain? curtain;

    // What the player record keeps.
    public bool ShowingObjectInfoBar = true;

    /// <summary>The player keeps the ground from being dragged.</summary>
    public bool ScrollLock_SavedState = true;

    public bool NotificationPermissionPromptShown_1;
    public bool NotificationPermissionPromptShown_2;

    public HWPlayer player = new();
    public DailyQuestManager? DailyQuestManager;
    public HWNotifications? Notifications;

    private static State _state = new();

    public delegate void Delegate_VoidNoParams();

    /// <summary>
    /// Null until OnCreate has run and again after Reset, so callers have to allow for it.
    /// </summary>
    public static Game? Instance => _state.Instance.OrNone();

    /// <summary>
    /// Starts as GameLoad, the enum's first member, for which OnStep has no case.
    /// </summary>
    public static GameStateID GameState { get => _state.GameState; set => _state.GameState = value; }

    public static CVLBuildManager? ShopConfigData => Stage.Current.Content.Asset<CVLBuildManager>(nameof(CVLBuildManager));

    /// <summary>
    /// True when the key is let go, not when it goes down; AndroidBackPathItem.StayHere counts on
    /// this to use up the release after a screen has closed on the press.
    /// </summary>
    public static bool AndroidBackButtonOrESCPressed => Stage.Current.Input.WasReleased(Key.Back);

    /// <summary>None outside of levels and camps.</summary>
    public Level? CurrentLevel { get; private set; }

    public void SetLevel(Level? level)
    {
        CurrentLevel = level;
        CrashReporter.SetCustomKey("level", level?.ID ?? "null");
    }

    public void LevelCompleted() => EndLevel(LevelStateID.Complete);

    public void Defeated() => EndLevel(LevelStateID.Defeat);

    /// <summary>Nothing goes on after it; the player can only leave.</summary>
    public void ShowFatalFailurePopup()
    {
        // Comes before the check, so that the game is disabled even when there is no popup to
        // show.
        Enabled = false;
        if (!fatalFailurePopup.IsAlive())
            return;

        fatalFailurePopup.SetParent(Stage.Widgets.Root?.SceneObject, keepPlace: false);
        fatalFailurePopup.Active = true;
    }

    public void Event_ContactUsTapped() => HWHelpshiftUtils.ShowHelpshift();

    public void OnUpdatePressed() => HWUtils.OpenEmberfoldStorePage();

    internal static void Reset() => _state = new State();

    protected override void OnCreate()
    {
        _state.Instance = this;
        Stage.Scenes.Arrived += OnSceneArrived;
        Stage.Settled += HWSaveLoad.SaveIfDue;
        HWSyncManager.SetEnabled(true);
        HWServices.Init(OnServicesReady);
        new SceneObject(nameof(VersionManager)).Add<VersionManager>();
        new SceneObject(nameof(NativeRefral)).Add<NativeRefral>();
        DeveloperTools.CreateIfAllowed();
    }

    protected override void OnStart()
    {
        SceneObject.SetParent(null);
        SceneObject.SurvivesScenes = true;
        m_gameDataStartedLoading = true;
        StartRatingPrompt();
        StartRoutine(LoadGameData());
    }

    protected override void OnStep()
    {
        // ContinueSceneChange has to stand on the left: it then runs in every step, also while the
        // data is still loading. With the operands swapped, a scene change would wait for the
        // data.
        if (!ContinueSceneChange() || !m_gameDataLoaded)
            return;

        switch (GameState)
        {
            case GameStateID.LoadingLevel: FinishLoadingLevel(); break;
            case GameStateID.LoadingWorldMap: FinishLoadingWorldMap(); break;
            case GameStateID.LoadingFriendCamp: FinishLoadingFriendCamp(); break;
            case GameStateID.InLevel: UpdateLevel(); break;
        }

        // The "or" joins the two patterns, so the key is needed in both states. GameState is read
        // anew here, after the switch may have changed it.
        if (AndroidBackButtonOrESCPressed && GameState is GameStateID.WorldMap or GameStateID.InLevel)
            AndroidBackPathItem.AndroidBackButtonPressed();
        OpenPremiumLand();
        TellOfFailedSave();
    }

    /// <summary>Comes before all other late steps: depths have to see what the player has just moved.</summary>
    protected override void OnLateStep()
    {
        // Compares by the order of the enum, so a new loading state must be declared before
        // WorldMap.
        if (GameState < GameStateID.WorldMap)
            return;

        if (GameState == GameStateID.WorldMap)
            InputManager.LateUpdate_WorldMap();
        else if (GameState is GameStateID.InLevel or GameStateID.InFriendCamp)
            InputManager.LateUpdate_PlayingState();
        // The camera follows the input of this same frame, and FinalUpdate needs the place where
        // the camera ends up.
        CameraManager.Instance?.LateUpdate_Custom();
        InputManager.FinalUpdate();
    }

    protected override void OnDestroy()
    {
        Stage.Scenes.Arrived -= OnSceneArrived;
        Stage.Settled -= HWSaveLoad.SaveIfDue;
    }

    private void EndLevel(LevelStateID state)
    {
        // The first result stands: Defeated after LevelCompleted changes nothing, nor does either
        // without a level.
        if (CurrentLevel is { m_state: not (LevelStateID.Complete or LevelStateID.Defeat) } level)
            level.SetState(state);
    }

    private void UpdateLevel()
    {
        if (CurrentLevel is { } level)
        {
            level.Update();
            return;
        }

        Reports.Error("Something has gone horribly wrong: GameState == InLevel but CurrentLevel == null!");
        Request_LoadWorldMap(saveState: false);
    }

    private bool OnServicesReady()
    {
        // A repeated call keeps the existing manager and does not subscribe to its errors twice.
        if (HWSyncManager.Instance is null)
            InstallSyncManager();
        return true;
    }

    private void InstallSyncManager()
    {
        var manager = new HWSyncManagerSQLite();
        // Subscribed before CreateInstance, so that an error raised during the creation is heard
        // too.
        manager.OnSyncErrorEvent += OnSyncError;
        HWSyncManager.CreateInstance(manager, this);
    }

    private void OnSyncError(string? errorCode, string? errorMessage)
    {
        GameState = GameStateID.Error;
        CurrentLevel = null;
        Stage.Scenes.Load(nameof(SceneID.Scene__Error));
        ShowFatalFailurePopup();
    }

    private sealed partial class State
    {
        public Game? Instance;
        public GameStateID GameState;
    }
}
