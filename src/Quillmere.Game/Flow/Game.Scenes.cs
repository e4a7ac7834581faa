using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.AssetBundles;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Social;

namespace Quillmere.Flow;

// The way from scene to scene: save what is left, show the transition, let the saves settle, load by name.
public sealed partial class Game
{
    private const string SecondWorldMap = "Scene_WorldMap_v2";

    /// <summary>Seconds after which a scene is loaded although the saves have not settled.</summary>
    private const float LongestFlush = 5;

    public SceneID m_currentScene = SceneID.GAME_LOADER;

    /// <summary>The last one that was a scene.</summary>
    public SceneID m_previousScene;

    /// <summary>The level that is being loaded or was loaded last.</summary>
    public string m_nextLevelID = "";

    /// <summary>While scenes change: where the player will be, and has perhaps paid to be. None for the map.</summary>
    internal string? Destination { get; private set; }

    /// <summary>The camp that was played last; the player record keeps it.</summary>
    public string m_mostRecentHomeID = "";

    private SceneID? _sceneAfterFlush;
    private bool _hasFlushed;
    private bool _waitsForBundles;
    private double _flushingSince;

    // Each of these does nothing once the player is on the way to another scene: buttons still work while the curtain closes.

    /// <summary>Opens a level or a camp of the player's.</summary>
    public void LoadLevel(string levelID)
    {
        if (IsChangingScenes || RefusesToLoad("level"))
            return;

        if (LevelDataManager.LevelData[levelID] is not { } data)
        {
            ErrorSink.Report($"There is no level \"{levelID}\".");
            Request_LoadWorldMap();
            return;
        }

        Destination = levelID;
        PreSceneChange();
        GoalManager.DisableGoalProgression(); // released on arrival
        GameState = GameStateID.LoadingLevel;
        Reports.Info($"Load Level from XML Started: {levelID}");
        (m_nextLevelID, _waitsForBundles) = (levelID, true);
        LevelBundles.Load(levelID, (share, _, _) => curtain?.ShowProgress(share), () => _waitsForBundles = false);
        FlushAndLoadScene(SceneID.Scene_Level, data.IsAHomeArea ? "Script/Load_EnteringCamp" : "Script/Load_EnteringLevel");
    }

    /// <summary>Leaves the current level for the world map.</summary>
    public void Request_LoadWorldMap()
    {
        if (IsChangingScenes)
            return;

        if (CurrentLevel is { } level)
        {
            if (InAHomeArea)
                LevelUtils.EndLevel(level, EnumLevelEndStatus.CAMP);
            else if (level.m_state == LevelStateID.Playing)
                LevelUtils.EndLevel(level, EnumLevelEndStatus.LEAVE);
        }

        Request_LoadWorldMap(saveState: true);
    }

    /// <summary>Also instead of a scene to which the player is on the way.</summary>
    public void Request_LoadWorldMap(bool saveState)
    {
        if (GameState == GameStateID.LoadingLevel)
            GoalManager.EnableGoalProgression(); // that level will never arrive
        if (saveState)
            LoginManager.VirsualUpdatePlayerByLoadScene();
        Destination = null;
        PreSceneChange(saveState);
        GameState = GameStateID.LoadingWorldMap;
        FlushAndLoadScene(SceneID.Scene_WorldMap, "Script/Load_FlyingToWorldMap");
    }

    /// <summary>Opens the camp that was played last.</summary>
    public void Request_LoadHome(bool fallbackToWorld)
    {
        if (RefusesToLoad("home"))
            return;

        if (IsCampUnlocked)
        {
            LoadLevel(m_mostRecentHomeID);
        }
        else if (fallbackToWorld)
        {
            Reports.Info("Cannot load camp, defaulting to world map");
            Request_LoadWorldMap();
        }
        else
        {
            ErrorSink.Report("Requested to load recent Home level, but m_mostRecentHomeID is an empty string.");
        }
    }

    public void LoadFriendCamp(HWUserModel user, HWFriendCamp campData)
    {
        if (IsChangingScenes)
            return;

        Destination = null;
        PreSceneChange();
        GameState = GameStateID.LoadingFriendCamp;
        ShowScreenTransition(ScriptLocalization.Get("Script/Load_EnteringCamp"));
        LeaveScene();
        StartRoutine(ShowFriendCamp(user, campData));
    }

    /// <summary>Covers the screen until the next scene stands.</summary>
    public void ShowScreenTransition(string text) => curtain?.Close(text);

    /// <summary>A change of scene keeps its clouds until the next one stands.</summary>
    public void HideScreenTransition()
    {
        if (!IsChangingScenes)
            curtain?.Part();
    }

    private bool RefusesToLoad(string what)
    {
        if (!HWSyncManager.IsEnabled || HWSyncManager.Instance?.IsConnected() != false)
            return false;

        ErrorSink.Report($"Refusing to load {what}: HWSyncManager is disconnected!");
        Request_LoadWorldMap();
        return true;
    }

    private void PreSceneChange(bool saveState = true)
    {
        IsChangingScenes = true;
        if (saveState)
            SaveCurrentSceneAndPlayerData();
        HWSaveLoad.TakeOverParcels();
    }

    private void FlushAndLoadScene(SceneID scene, string loadTextTerm)
    {
        (_sceneAfterFlush, _hasFlushed, _flushingSince) = (scene, false, Clock.Current.UnscaledTime);
        ShowScreenTransition(ScriptLocalization.Get(loadTextTerm));
        if (HWSyncManager.Instance is null)
            InstallSyncManager();
        HWSyncManager.Instance!.Flush(_ => _hasFlushed = true); // however it went
    }

    /// <summary>False while a scene change waits for the saves to settle and the curtain to close: the game stands still then.</summary>
    private bool ContinueSceneChange()
    {
        if (_sceneAfterFlush is not { } scene)
            return true;
        if ((!_hasFlushed && Clock.Current.UnscaledTime - _flushingSince < LongestFlush) || curtain is { IsClosed: false })
            return false;
        if (scene == SceneID.Scene_Level && _waitsForBundles)
            return false;

        _sceneAfterFlush = null;
        LeaveScene();
        Stage.Scenes.Load(scene == SceneID.Scene_WorldMap && WorldMapV2 ? SecondWorldMap : scene.ToString());
        return true;
    }

    private IEnumerator<Wait> ShowFriendCamp(HWUserModel user, HWFriendCamp campData)
    {
        while (curtain is { IsClosed: false })
            yield return Wait.NextFrame;
        Stage.Scenes.Load(nameof(SceneID.Scene_Camp));
        yield return Wait.NextFrame;
        Stage.Find<HWCamp>()?.LoadCamp(user, campData);
    }

    private void LeaveScene()
    {
        SetScene(SceneID.SCENE_SWITCH);
        PopupManager.SceneExitCleanup();
        BouncingArrow.SceneExitCleanup();
    }

    private void SetScene(SceneID scene)
    {
        if (m_currentScene != SceneID.SCENE_SWITCH)
            m_previousScene = m_currentScene;
        m_currentScene = scene;
        CrashReporter.SetCustomKey("scene_current", m_currentScene.ToString());
        CrashReporter.SetCustomKey("scene_prev", m_previousScene.ToString());
    }
}
