/*
 * Takes over once a scene has loaded: OnSceneArrived translates the scene's name into a SceneID,
 * and a finishing method for levels, the world map or a friend's camp then clears leftovers, sets
 * GameState and prepares what the scene needs. Each finishing method does nothing while
 * m_currentScene is still SCENE_SWITCH. A level that fails to load is sent back to the world map,
 * while one that loads goes through StartPlaying, and through EnterCamp if it is a home area.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Market.Advertising;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Flow;

// A scene has arrived: tidy up after the last one, and fill the new one.
public sealed partial class Game
{
    /// <summary>The level that arrived last.</summary>
    public string m_mostRecentLevelID = "";

    // Set by a won level, read and cleared by the world map.
    public string m_levelIDJustCompletedForFirstTime = "";
    public string m_levelJustWon = "";

    /// <summary>Forgets what belonged to the last scene.</summary>
    private void CleanUpAfterSceneChange()
    {
        // These menus are cleared only after leaving a level; the cleanup below runs whatever the
        // last scene was.
        if (m_previousScene == SceneID.Scene_Level)
        {
            Component_View_BuildMenu.SceneChangeCleanup();
            Component_View_ShopMenu.SceneChangeCleanup();
            Component_View_BringHomeMenu.SceneChangeCleanup();
            Component_View_TimedShopMenu.SceneChangeCleanup();
        }

        Component_View_PremiumCurrencyMenu.SceneChangeCleanup();
        Component_View_CRMOfferMenu.SceneChangeCleanup();
        DrawnObject.SceneChangeCleanup();
        Monster.Monster_SceneChangeCleanup();
        Enemy.Enemy_SceneChangeCleanup();
        Globals.GarbageCollect();
        ParticleManager.SceneChangeCleanup();
        MasterObjectMover.Instance.SceneChangeCleanup();
        CriticalMassRemoval.SceneChangeCleanup();
        ChainMatchInfo.ChainMatchInfos.Clear();
        NumModalsShowingOnWorldMap = 0;
        NativeRefral.openedOtherToptips = false; // a screen that went with its scene has not said that it closed
        LevelUtils.levelStats.Reset();
        // Comes after the cleanup, so the change counts as over only when the old scene's
        // leftovers are gone.
        IsChangingScenes = false;
        HideScreenTransition();
    }

    private void OnSceneArrived(string left, string arrived)
    {
        // The loader scene passes through APP_LOADER to GAME_LOADER and leaves the two event popup
        // flags untouched.
        if (arrived == GameLoader.SceneName)
        {
            m_currentScene = SceneID.APP_LOADER;
            SetScene(SceneID.GAME_LOADER);
            return;
        }

        // Both world map scenes share one SceneID, so code that compares scenes needn't tell them
        // apart.
        SetScene(arrived == SecondWorldMap ? SceneID.Scene_WorldMap : Globals.GetEnumValue<SceneID>(arrived));
        (TriggeredEventEligibilityPopup, TriggeredEventEntryPopup) = (false, false);
    }

    private void FinishLoadingLevel()
    {
        if (m_currentScene == SceneID.SCENE_SWITCH)
            return;

        // Must come before Level.Load: clearing ChainMatchInfos and resetting levelStats
        // afterwards would wipe whatever loading had put there.
        CleanUpAfterSceneChange();
        var level = Level.Load(m_nextLevelID); // it makes itself the current one
        m_mostRecentLevelID = m_nextLevelID;
        GameState = GameStateID.InLevel;
        InputManager.allowDrag = true;
        if (CameraManager.Instance is { } camera)
        {
            camera.LockedToHorizontal = false;
            camera.isLocked = ScrollLockActive;
            // Score puzzle areas get their own outer limit. ViewFitter later clamps its zoom to
            // the same two limits.
            SetZoom(camera, CameraManager.Nearest,
                InAnEventArea_Type2_ScorePuzzle ? CameraManager.FurthestInScorePuzzle : CameraManager.Furthest);
        }

        if (level is null)
            ReturnFromBrokenLevel();
        else
            StartPlaying(level);
    }

    /// <summary>
    /// m_currentScene must already be the new scene, since the drag time is looked up by it. The
    /// limits are set before CheckForZoom and StayInBounds, so that both work with the new range.
    /// Equal limits, as on the world map, leave a single zoom.
    /// </summary>
    private void SetZoom(CameraManager camera, float nearest, float furthest)
    {
        (camera.zoomMin, camera.zoomMax) = (nearest, furthest);
        camera.residualDragTime = CameraManager.s_residualDragTimesPerScene[m_currentScene];
        camera.CheckForZoom();
        camera.StayInBounds();
    }

    private void ReturnFromBrokenLevel()
    {
        // The level makes itself current while loading, so a failed one has to be taken out again
        // before the map is requested.
        SetLevel(null);
        Track.ErrorLoadingLevel(m_nextLevelID);
        Reports.Error(
            $"Error when loading level: {m_nextLevelID}. Returning to world map. If it isn't a camp level, its save will also be deleted.");
        GoalManager.EnableGoalProgression();
        // Nothing is saved on the way out, or the state of a half-loaded level could be written.
        Request_LoadWorldMap(saveState: false);
        // Home areas and event levels keep their saves, as does any level while Level.IsOutOfReach
        // holds. A missing LevelData entry fails the pattern, so nothing is deleted then either.
        if (LevelDataManager.LevelData[m_nextLevelID] is { IsAHomeArea: false, IsEventLevel: false } && !Level.IsOutOfReach)
            Level.DeleteSaveFileAndBackup(m_nextLevelID);
    }

    private void StartPlaying(Level level)
    {
        GoalManager.HomeLoaded_RefreshHaveObjectGoals();
        Track.LevelLoadSuccessful(m_nextLevelID);
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.CurrentLevelReady();
        level.LoadComplete_StartPlaying();
        // Goals start counting only after the level has begun to play. The failure path turns them
        // on as well, so neither way out leaves them off.
        GoalManager.EnableGoalProgression();
        if (level.Data.IsAHomeArea)
            EnterCamp(level);

        Monster.LevelLoadComplete();
        HWAds.PrepareRewardedVideo();
        if (InHomeCampArea && HWEventManager.ShouldTryFetchNewEvent)
            HWEventManager.LoadEvent();
    }

    private void EnterCamp(Level camp)
    {
        m_mostRecentHomeID = camp.ID;
        GoalManager.HomeLoaded_RefreshHaveObjectGoals();
        HWAlarmClockManager.OnEnterHome();
        // Without a DailyQuestManager the whole call is skipped, the search for the ship included.
        // Otherwise a spawn is forced when no key of DrawnObjectLists has the ship's prefab name.
        DailyQuestManager?.OnEnterCamp(forceSpawn: !HasQuestGiver());

        static bool HasQuestGiver()
        {
            foreach (var definition in DrawnObject.DrawnObjectLists.Keys)
                if (definition.PrefabName == PrefabDB.kPrefabName_DailyQuest_Ship)
                    return true;
            return false;
        }
    }

    private void FinishLoadingWorldMap()
    {
        if (m_currentScene == SceneID.SCENE_SWITCH)
            return;

        // Drops the last level before the cleanup, so the map runs without a current one.
        SetLevel(null);
        CleanUpAfterSceneChange();
        GameState = GameStateID.WorldMap;
        InputManager.allowDrag = true;
        if (CameraManager.Instance is { } camera)
        {
            (camera.LockedToHorizontal, camera.isLocked) = (true, false);
            SetZoom(camera, CameraManager.OnMap, CameraManager.OnMap);
        }

        // Without a saved record the manager stays as the World Map load step set it up;
        // OnWorldFinishedLoading follows in both cases.
        if (HWSaveLoad.LoadWorldMap() is { } record)
            WorldMapManager.InitFromSaveData(record);
        WorldMapManager.Instance.OnWorldFinishedLoading();
        // The order of the test matters: ChestRating.TryUse is not called unless the handler that
        // shows the dialog exists.
        if (WorldMap_UIEventHandler.Exists && ChestRating.TryUse())
            Attention.WhenFree(WorldMap_UIEventHandler.ShowRateAppModal);
    }

    private void FinishLoadingFriendCamp()
    {
        if (m_currentScene == SceneID.SCENE_SWITCH)
            return;

        SetLevel(null); // or the friend's board would be saved as the player's
        GameState = GameStateID.InFriendCamp;
        CleanUpAfterSceneChange();
    }
}
