/*
 * Plays out a won level from the last move to the loading of the next one. SetState calls
 * StartCompletion once, and Update_Complete then takes one step whenever _stateDelay has run out.
 * Proceed sets the next step together with the wait before it. LockInAndLeave finally books the
 * results and saves them before Leave marks this level for deletion and loads another.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Levels;

// After the win the light of the shore wakes what is still grey; then comes the banner, and after it the next level.
public sealed partial class Level
{
    private const float PauseBeforeHealing = 2;
    private const float PauseBetweenHeals = 0.2f;
    private const float PauseBeforeBanner = 1;
    private const float TimeForBanner = 4;
    private const float TimeForDefeat = 4;

    public LevelCompleteStateID m_completedState;

    /// <summary>
    /// Shared by winning, defeat and reset, which works because m_state lets only one of them run
    /// at a time.
    /// </summary>
    private readonly Timer _stateDelay = new(1);
    private List<Cell> _deadCells = [];

    private void StartCompletion()
    {
        LevelComplete = true;
        MusicManager.AudioPlayer.FadeOut(5);
        HWChallengeLevelController.Instance.Deactivate();
        Proceed(LevelCompleteStateID.PauseBeforeHealDeadLand, PauseBeforeHealing);
    }

    private void Update_Complete()
    {
        _stateDelay.Update(Clock.Current.Delta);
        if (_stateDelay.Going)
            return;

        switch (m_completedState)
        {
            case LevelCompleteStateID.PauseBeforeHealDeadLand:
                _deadCells = Globals.RandomizedListCopy(Board.Instance.DeadCells);
                // Leaving PauseBeforeHealDeadLand closes AllowGoalProgress, so the healing that
                // follows brings points but no progress for goals.
                Proceed(LevelCompleteStateID.HealDeadLand, PauseBetweenHeals);
                break;
            // Heals one cell per wait, taken from the end of the shuffled copy, so ten cells need
            // about 2 seconds. Once the list is empty, the unguarded case below moves on to the
            // banner.
            case LevelCompleteStateID.HealDeadLand when _deadCells.Count > 0:
                var cell = _deadCells[^1];
                _deadCells.RemoveAt(_deadCells.Count - 1);
                cell.DeathComponent?.InstantHeal(s_winDeadTileRestorePointsMult);
                _stateDelay.Reset();
                break;
            case LevelCompleteStateID.HealDeadLand:
                Proceed(LevelCompleteStateID.LevelWinBanner, PauseBeforeBanner);
                break;
            case LevelCompleteStateID.LevelWinBanner:
                ShowBanner();
                Proceed(LevelCompleteStateID.PauseBeforeLevelStatsScreen, TimeForBanner);
                break;
            case LevelCompleteStateID.PauseBeforeLevelStatsScreen:
                Proceed(LevelCompleteStateID.ReturnToWorldMap, 0);
                break;
            case LevelCompleteStateID.ReturnToWorldMap:
                LockInAndLeave();
                break;
            default:
                GuiManager.ErrorMessage($"Unhandled Level Complete State: {m_completedState}");
                break;
        }
    }

    private void Proceed(LevelCompleteStateID next, float delay)
    {
        m_completedState = next;
        _stateDelay.Set(delay);
    }

    private void ShowBanner()
    {
        Data.PlayLevelCompleteSound();
    }

    private void LockInAndLeave()
    {
        Data.MaxStarsAchieved = Math.Max(Data.MaxStarsAchieved, Data.GetNumStarGoalsComplete());
        Data.TimesWon++;
        Data.HighScore = Math.Max(Data.HighScore, Points);
        // A best time of 0 means there is none yet, so a plain minimum would keep it at 0 forever.
        // A first win in 90 seconds stores 90, and a later one in 120 leaves it. The celebration
        // does not count, as only UpdatePlaying adds to PlayTime.
        Data.BestTime = Data.BestTime > 0 ? MathF.Min(Data.BestTime, PlayTime) : PlayTime;
        Data.TimesExitedWithoutEnd = 0;
        HWSaveLoad.SaveLevelStats(Data.GetSaveDataObject(), ID);
        // Goes to the first child that is a level, or to the home level if there is none.
        Leave(Data.Children.Find(static level => level.IsALevel)?.LevelID ?? Globals.k_homeLevelID);
    }

    private void UpdateBeforeStartingOver()
    {
        _stateDelay.Update(Clock.Current.Delta);
        if (_stateDelay.Done)
            Leave(ID);
    }

    private void Leave(string nextLevel)
    {
        if (Game.Instance is not { } game)
            return;

        game.DeleteCurrentLevel = true;
        AndroidBackPathItem.LevelJustWonOrLost(ID);
        game.LoadLevel(nextLevel);
    }
}
