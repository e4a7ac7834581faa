using Quillmere.Engine.Storage;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Market.Purchasing;
using Quillmere.Online;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Tells the analytics how a visit to a level or a camp has ended.</summary>
public static class VisitReports
{
    /// <summary>Also counts the win towards the question whether the player likes the game.</summary>
    /// <param name="level">The level that was won.</param>
    /// <param name="selectedRewards">What the player has paid for to take it home; none where there was no choice.</param>
    public static void FinishLevel(Level level, List<string>? selectedRewards)
    {
        var (visit, stats) = (Close(level.ID, selectedRewards), LevelUtils.levelStats);
        AnalyticsManager.Instance.LevelEndEvent(AnalyticeInitializing.GetCurrencyParameters(), new LevelEndParameters
        {
            LevelNumber = ServerCvlManager.indexLevel,
            PlayCount = visit._counter,
            GameType = PurchaseManager.GameType(level.ID),
            Duration = visit.Duration,
            Score = level.Points - AnalyticeInitializing.Score,
            MergesCount = stats.mergeCount,
            MovesCount = stats.movesCount,
            CoinsEarned = AnalyticeInitializing.CoinsEarned,
            GemsEarned = AnalyticeInitializing.GemsEarned,
            StonesEarned = AnalyticeInitializing.StonesEarned,
            CoinsSpend = AnalyticeInitializing.CoinsSpend,
            GemsSpend = AnalyticeInitializing.GemsSpend,
            StonesSpend = AnalyticeInitializing.StonesSpend,
            Result = ResultType.Leave,
            SelectedRewards = selectedRewards,
        });

        const string LevelsFinished = "CurrentSessionCount";
        Preferences.Current.SetInt(LevelsFinished, Preferences.Current.GetInt(LevelsFinished) + 1);
        WorldMap_UIEventHandler.LevelEnd_CheckRateUs(ServerCvlManager.indexLevel);
    }

    public static void SendCampExit(Level camp)
    {
        var (visit, stats) = (Close(camp.ID, CalculateAttribLevel.SelectedRewards), LevelUtils.levelStats);
        AnalyticsManager.Instance.CampExitEvent(AnalyticeInitializing.GetCurrencyParameters(), new CampExitParameters
        {
            Duration = visit.Duration,
            Score = camp.Points - AnalyticeInitializing.Score,
            MergesCount = stats.mergeCount,
            MovesCount = stats.movesCount,
            CoinsEarned = AnalyticeInitializing.CoinsEarned,
            GemsEarned = AnalyticeInitializing.GemsEarned,
            StonesEarned = AnalyticeInitializing.StonesEarned,
            CoinsSpend = AnalyticeInitializing.CoinsSpend,
            GemsSpend = AnalyticeInitializing.GemsSpend,
            StonesSpend = AnalyticeInitializing.StonesSpend,
        });
    }

    /// <summary>The player goes home from a level that is not over.</summary>
    public static void SendCampEnter(Level left)
    {
        Close(left.ID, selectedRewards: null);
        AnalyticsManager.Instance.CampEnterEvent(AnalyticeInitializing.GetCurrencyParameters());
    }

    public static void NoteRestart(Level level) => AnalyticeInitializing.ChangeStartTypeAttribLevel(level.ID, StartType.Restart);

    private static AnalyticeInitializing.AttribLevels Close(string levelID, List<string>? selectedRewards)
    {
        var visit = AnalyticeInitializing.GetAttribPlayLevel(levelID);
        (visit.Duration, visit.SelectedRewards) = (CalculateAttribLevel.Seconds, selectedRewards);
        return visit;
    }
}
