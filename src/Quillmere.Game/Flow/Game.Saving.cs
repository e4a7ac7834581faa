using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Flow;

// Whenever the player leaves, be it a scene or the game, the scene is saved.
public sealed partial class Game
{
    /// <summary>The level in which the last run was saved; the player record tells.</summary>
    public string GamePreviouslyExitedOnLevelID = "";

    /// <summary>The save of the current level goes at the next occasion to save.</summary>
    public bool DeleteCurrentLevel;

    private bool _hasToldOfFailedSave;

    /// <param name="syncRemote">Makes no difference.</param>
    /// <param name="issaveToServer">Makes no difference.</param>
    public void SaveCurrentSceneAndPlayerData(bool syncRemote = false, bool issaveToServer = false)
    {
        _ = (syncRemote, issaveToServer);
        if (SaveLoad.SAVE_DISABLED)
            return;

        switch (m_currentScene)
        {
            case SceneID.APP_LOADER or SceneID.GAME_LOADER:
                break;
            case SceneID.Scene_WorldMap:
                HWSaveLoad.SaveTogether(SaveWorldMap);
                break;
            case SceneID.Scene_Level when GameState == GameStateID.InLevel:
                HWSaveLoad.SaveTogether(TrySaveLevel_OrResetCompletedLevel);
                break;
            case SceneID.Scene_Level:
                break; // the objects of the level are gone already, and it was saved before they went
            default:
                HWSaveLoad.SaveEssentials();
                break;
        }
    }

    public void TrySaveLevel_OrResetCompletedLevel()
    {
        if (CurrentLevel is not { } level)
            return;

        if (level.m_state == LevelStateID.Complete)
            level.LockInWin();
        if (!level.Data.Saves)
        {
            if (DeleteCurrentLevel)
                DeleteCurrentLevelNow();
            return;
        }

        OwnedMonsterManager.UpdateAllOwnedMonsterDataFromCurrentLevel();
        if (DeleteCurrentLevel)
        {
            DeleteCurrentLevelNow();
            HWSaveLoad.SaveEssentials();
        }
        else
        {
            level.Data.TimesExitedWithoutEnd++;
            if (level.Data.IsAHomeArea)
                HWSaveLoad.SaveCamp(level);
            else
                HWSaveLoad.SaveLevel(level);
        }

        if (HWSyncManager.Instance?.IsConnected() == true)
            LevelDataManager.ReTallyNumStarsEarned();
    }

    public void DeleteCurrentLevelNow()
    {
        if (CurrentLevel is not { } level)
            return;

        if (!DeleteCurrentLevel)
        {
            GuiManager.ErrorMessage(
                $"Trying to delete the current level's save data ({level.Data.LevelID}) but the variable DeleteCurrentLevel is false");
            return;
        }

        DeleteCurrentLevel = false;
        if (level.Data.IsAHomeArea)
        {
            GuiManager.ErrorMessage("Trying to call DeleteCurrentLevelNow() on a Camp area. "
                + "This is currently prevented right here so we don't ever delete a camp. "
                + "If this is what you really intend, please update this code.");
            return;
        }

        level.Data.TimesExitedWithoutEnd = 0;
        HWSaveLoad.ClearLevelData(level.ID);
        GoalManager.ResetCurrentGoals();
    }

    /// <summary>Asks whether the player wants to leave the game.</summary>
    public void Quit() => PopupManager.Show(
        ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            ScriptLocalization.Get("Script/Android_BackExitConfirm_Header"),
            ScriptLocalization.Get("Script/Android_BackExitConfirm_Body"),
            ScriptLocalization.Get("Script/Button_Exit"),
            ScriptLocalization.Get("Script/Button_Cancel"),
            greenButtonCallback: AndroidQuitConfirmed,
            redButtonCallback: null,
            closedCallback: null,
            closeWithExternalTap: true,
            obscureScreen: true),
        PopupAdditionMode.STACK);

    /// <summary>Ends the program; the game is saved on the way.</summary>
    public void AndroidQuitConfirmed() => Stage.End();

    protected override void OnPause(bool paused)
    {
        if (Edition.IsInEditor && DEBUG.SkipApplicationPauseEventInEditor)
            return;

        if (paused)
        {
            SaveCurrentSceneAndPlayerData();
            Notifications?.ScheduleNotifications();
            return;
        }

        Notifications?.ClearAllNotifications();
        Component_MonsterHome.Application_UnSuspended();
        EngineCustomEventSender.Application_UnSuspended();
        AndroidBackPathItem.ResetAndInitStack();
    }

    protected override void OnQuit()
    {
        if (GameState == GameStateID.InLevel && Component_View_BringHomeMenu.IsOpen)
            InLevel_UIEventHandler.Instance.DoneWithBringHomeMenuClicked(); // what is picked has been paid for
        EventRewardPopupDefinition.SettleOpenOffers();
        IsShuttingDown = true;
        SaveCurrentSceneAndPlayerData();
    }

    /// <summary>Energy is spent on the map, and tips are read there.</summary>
    private static void SaveWorldMap()
    {
        HWSaveLoad.SaveEssentials();
        HWSaveLoad.SaveWorldMap(WorldMapManager.GetSaveDataObject());
    }

    /// <summary>Once in a run, and in a scene that stays: the next would take the dialog with it.</summary>
    private void TellOfFailedSave()
    {
        if (_hasToldOfFailedSave || !HWSaveLoad.HasUnsavedProgress || IsChangingScenes)
            return;

        _hasToldOfFailedSave = true;
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Dialog_SaveFailed_Title"), ScriptLocalization.Get("Script/Dialog_SaveFailed_Body")),
            PopupAdditionMode.STACK);
    }
}
