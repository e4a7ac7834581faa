using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Market.Advertising;
using Quillmere.Progress;

namespace Quillmere.Levels;

/// <summary>The level, or the camp, that is being played. There is one at a time; a scene change ends it.</summary>
public sealed partial class Level
{
    public LevelStateID m_state;
    public string ID = "";
    public LevelData Data = new();

    /// <summary>Never below 0.</summary>
    public int Points;

    /// <summary>Whoever is in here holds the level still.</summary>
    public List<object> ActivePausers = [];

    /// <summary>The level stands, and its board with it.</summary>
    public bool LoadComplete;

    /// <summary>The player has won, and what was to be taken home is safe.</summary>
    public bool RewardsSavedToFile;

    /// <summary>The player has won.</summary>
    public bool LevelComplete;

    private static State _state = new();

    private readonly Timer _playTime = new(0); // counts up
    private bool _startedMusic;

    /// <summary>The player had a camp at least once. Saved with the player.</summary>
    public static bool UnlockedAnyCamps { get => _state.UnlockedAnyCamps; set => _state.UnlockedAnyCamps = value; }

    /// <summary>Spaces out the sound of discoveries; whoever plays it sets the timer.</summary>
    public static Timer? TimeUntilCanReplayDiscoverySound
    {
        get => _state.TimeUntilCanReplayDiscoverySound;
        set => _state.TimeUntilCanReplayDiscoverySound = value;
    }

    /// <summary>The goals that lift fog.</summary>
    public UberDictionary<FogGroupID, Goal> FogGoals => Data.FogGoals;

    /// <summary>Seconds of play, over all visits since the level was begun.</summary>
    public float PlayTime => _playTime.TimeLeft;

    public static bool IsHomeLevel(string name) => name == Globals.k_homeLevelID;

    public static bool Exists(string levelID) => LevelDataManager.LevelData.ContainsKey(levelID);

    public bool IsHomeLevel() => IsHomeLevel(ID);

    /// <summary>The player chooses what to take home, or is about to leave with it.</summary>
    internal bool IsOver => m_state == LevelStateID.Complete
        && m_completedState is LevelCompleteStateID.BringHomeMenu or LevelCompleteStateID.ReturnToWorldMap;

    /// <summary>Called once the level stands and the interface is ready for it.</summary>
    public void LoadComplete_StartPlaying()
    {
        m_state = LevelStateID.Playing;
        if (Data.HasEnemyScenario)
            _ = EnemyDirector.Instance; // asking makes it
        _ = (SeasonManager.Instance, PortalManager.Instance); // they read their files now, not in the frame of the first merge
        Data.WindLootData?.InitForNewLevel();
        Data.merchantManager?.InitForNewLevel();
        Data.setOf3Manager?.InitForNewLevel();
        Data.spinDoubleRewardManager?.InitForNewLevel();
        if (Data.IsAHomeArea)
            ShopsManager.instance?.FetchCompensations();

        if (RewardsSavedToFile || LevelComplete)
        {
            NoteWhatWasWon(); // it was saved while it celebrated
            (m_state, m_completedState) = (LevelStateID.Complete, LevelCompleteStateID.ReturnToWorldMap);
        }
        else if (IsLost(Board.Instance))
        {
            SetState(LevelStateID.Defeat);
        }

        Currencies.UpdateShopPips();
        Currencies.UpdateShopBanners();
        GoalManager.RefreshActiveGoals();
        ThingsToCome.PaintAhead();
        if (!InLevel_UIEventHandler.Exists)
            return;

        InLevel_UIEventHandler.Instance.ScrollLockButton.Init_LevelLoaded();
        HUDButtonSpotManager.Instance.UpdateButtonVisibility(); // discoveries wait until the level is played
    }

    /// <summary>True while a tip is shown; the music then waits for it.</summary>
    public bool ShowLevelStartTipAndStartMusic()
    {
        var shows = Data.LevelStartTipID.Length > 0
            ? TomeTip.ShowDialog(Data.LevelStartTipID)
            : Data.IsChallenge && Data.GetChallengeV2Data() is { } stage
                && TomeTip.ShowGameTip(GameTipTypeID.Tip_Challenge_Stage1 + (int)stage.Difficulty);
        if (!shows)
            StartMusic();
        return shows;
    }

    public void TomeTipFinishedShowing()
    {
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.OnTomeTipFinish();
        StartMusic();
    }

    /// <summary>Runs once a frame while the game is in the level.</summary>
    public void Update()
    {
        AutoSave();
        switch (m_state)
        {
            case LevelStateID.NONE:
                ErrorSink.Report("Somehow we have GameState == InLevel, but LevelState == NONE");
                break;
            case LevelStateID.Playing:
                UpdatePlaying();
                break;
            case LevelStateID.Complete:
                Update_Complete();
                break;
            case LevelStateID.Defeat:
                Update_Defeat();
                break;
            case LevelStateID.Resetting:
                Update_Resetting();
                break;
            default:
                ErrorSink.Report($"Unhandled LevelState in Game: {m_state}");
                break;
        }

        TimeUntilCanReplayDiscoverySound?.Update(Clock.Current.Delta);
    }

    /// <summary>False while something is shown for which the board waits.</summary>
    public bool ShouldSimulateLevel()
    {
        if (IsOver || AdManager.AdIsPlaying || ActivePausers.Count > 0 || Game.IsChangingScenes)
            return false;
        if (!InLevel_UIEventHandler.Exists)
            return true;

        var hud = InLevel_UIEventHandler.Instance;
        return !(EmberfoldAppConfig.CHALLENGE_LEVELS_ENABLED
            && (HWChallengeLevelController.Instance.IsShowingShopTutorial || hud.IsAnyShopShowing))
            && !hud.TomeTipWindowComponent.IsShowing;
    }

    public void SetState(LevelStateID newState)
    {
        if (newState == m_state || (newState == LevelStateID.Complete && m_state != LevelStateID.Playing))
            return;

        m_state = newState;
        if (newState == LevelStateID.Complete)
            StartCompletion();
        else if (newState == LevelStateID.Defeat)
            StartDefeat();
        else if (newState == LevelStateID.Resetting)
            StartReset();
    }

    public void UpdatePointsCount(int delta) => UpdatePointsCount(delta, isBonusPoints: false);

    public void UpdatePointsCount(int delta, bool isBonusPoints)
    {
        Points = Math.Max(0, Points + delta);
        if (isBonusPoints)
            GuiManager.Instance.SwapToBonusPointSoundAndVFX();
        GoalManager.ScoreUpdated();
    }

    /// <summary>What the level does by itself after a win counts for no goal; the points for the winning object still do.</summary>
    public bool AllowGoalProgress() => m_state == LevelStateID.Playing || _timeOfWin == Clock.Current.Time
        || (m_state == LevelStateID.Complete && m_completedState is LevelCompleteStateID.NONE
            or LevelCompleteStateID.PauseBeforeHealDeadLand);

    internal static void Reset() => _state = new State();

    private void UpdatePlaying()
    {
        var simulates = ShouldSimulateLevel();
        HWChallengeLevelController.Instance.SetPaused(!simulates);
        if (!simulates)
            return;

        _playTime.AddTime(Clock.Current.Delta);
        Data.WindLootData?.Update();
        Data.merchantManager?.Update();
        Data.setOf3Manager?.Update();
    }

    private void StartMusic()
    {
        if (_startedMusic)
            return;

        _startedMusic = true;
        MusicManager.Instance.StartTrack();
    }

    private sealed class State
    {
        public bool UnlockedAnyCamps;
        public bool HasRehearsedSave;
        public bool IsOutOfReach;
        public Timer? TimeUntilCanReplayDiscoverySound;
    }
}
