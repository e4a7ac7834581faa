using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Online;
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
    private bool _hasPaused;

    /// <summary>The level whose board stands. While scenes change there is none: it was saved before that.</summary>
    internal Level? LevelToSave => m_currentScene == SceneID.Scene_Level && GameState == GameStateID.InLevel ? CurrentLevel : null;

    /// <param name="syncRemote">Makes no difference.</param>
    /// <param name="issaveToServer">Makes no difference.</param>
    public void SaveCurrentSceneAndPlayerData(bool syncRemote = false, bool issaveToServer = false)
    {
        _ = (syncRemote, issaveToServer);
        if (SaveLoad.SAVE_DISABLED || m_currentScene is SceneID.APP_LOADER or SceneID.GAME_LOADER)
            return;

        TrySaveLevel_OrResetCompletedLevel();
        HWSaveLoad.SaveNow();
    }

    /// <summary>Each time that the player leaves a level that goes on counts as an exit.</summary>
    public void TrySaveLevel_OrResetCompletedLevel()
    {
        if (LevelToSave is not { } level)
            return;

        level.GetReadyToBeSaved();
        if (DeleteCurrentLevel)
            DeleteCurrentLevelNow();
        else if (level.Data.Saves)
            level.Data.TimesExitedWithoutEnd++;
        HWSaveLoad.SaveSoon();
        if (HWSyncManager.Instance?.IsConnected() == true)
            LevelDataManager.ReTallyNumStarsEarned();
    }

    public void DeleteCurrentLevelNow()
    {
        if (CurrentLevel is not { } level)
            return;

        if (!DeleteCurrentLevel)
        {
            ErrorSink.Report(
                $"Trying to delete the current level's save data ({level.Data.LevelID}) but the variable DeleteCurrentLevel is false");
            return;
        }

        DeleteCurrentLevel = false;
        if (level.Data.IsAHomeArea)
        {
            ErrorSink.Report("Trying to call DeleteCurrentLevelNow() on a Camp area. "
                + "This is currently prevented right here so we don't ever delete a camp. "
                + "If this is what you really intend, please update this code.");
            return;
        }

        level.Data.TimesExitedWithoutEnd = 0;
        level.ForgetBoard();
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
            _hasPaused = true;
            SaveCurrentSceneAndPlayerData();
            Notifications?.ScheduleNotifications();
            return;
        }

        Notifications?.ClearAllNotifications();
        Component_MonsterHome.Application_UnSuspended();
        EngineCustomEventSender.Application_UnSuspended();
        if (_hasPaused) // else the computer has slept, and the player is still on their way
            AndroidBackPathItem.ResetAndInitStack();
        _hasPaused = false;
    }

    protected override void OnQuit()
    {
        IsShuttingDown = true;
        LoginManager.FinishLogOut();
        SaveCurrentSceneAndPlayerData();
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
