using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Levels;
using Quillmere.Market;
using Quillmere.Progress;

namespace Quillmere.Flow;

/// <summary>The root of the running game. It is made with the loading screen, outlives every scene, and knows where the player is.</summary>
public sealed partial class Game : Component
{
    // What the loading scene fills.
    public SceneObject? fatalFailurePopup;
    public CameraView? UIVFX_Camera;

    /// <summary>Shown when loading has ended.</summary>
    public List<SceneObject> _enableAfterLoading = [];

    // What the player record keeps.
    public string m_mostRecentHomeID = "";
    public bool ShowingObjectInfoBar = true;
    public bool ScrollLock_SavedState = true;
    public bool NotificationPermissionPromptShown_1;
    public bool NotificationPermissionPromptShown_2;

    /// <summary>The level in which the last run was saved.</summary>
    public string GamePreviouslyExitedOnLevelID = "";

    public HWPlayer player = new();
    public DailyQuestManager? DailyQuestManager;
    public HWNotifications? Notifications;

    public SceneID m_currentScene = SceneID.GAME_LOADER;

    /// <summary>The last one that was a scene.</summary>
    public SceneID m_previousScene;

    public bool m_gameDataLoaded;
    public bool m_gameDataStartedLoading;

    /// <summary>The level that is being loaded or was loaded last.</summary>
    public string m_nextLevelID = "";

    /// <summary>The level that arrived last.</summary>
    public string m_mostRecentLevelID = "";

    // Set by a won level, read and cleared by the world map.
    public string m_levelIDJustCompletedForFirstTime = "";
    public string m_levelJustWon = "";

    /// <summary>The save of the current level goes at the next occasion to save.</summary>
    public bool DeleteCurrentLevel;

    private static State _state = new();

    public delegate void Delegate_VoidNoParams();

    public static Game? Instance => _state.Instance.OrNone();

    public static GameStateID GameState { get => _state.GameState; set => _state.GameState = value; }

    /// <summary>None outside of levels and camps.</summary>
    public Level? CurrentLevel { get; private set; }

    /// <summary>Stores the level that has been loaded, or none.</summary>
    [Pending]
    public void SetLevel(Level? level) => CurrentLevel = level;

    [Pending]
    public void LevelCompleted() { }

    [Pending]
    public void Defeated() { }

    [Pending]
    public void ShowFatalFailurePopup() { }

    protected override void OnCreate() => _state.Instance = this;

    internal static void Reset() => _state = new State();

    private sealed partial class State
    {
        public Game? Instance;
        public GameStateID GameState;
    }
}
