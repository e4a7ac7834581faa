using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Levels;

// A win is booked once, by the save that comes with it; what the celebration still brings counts at the next ones.
// Booking changes the level's record and starts its goals over, so what the celebration still has to show is noted before.
public sealed partial class Level
{
    private bool _isBooked;
    private bool _isFirstWin;
    private int _highScoreBefore;
    private int _starsBooked;
    private int _challengeRewardsGiven;

    /// <summary>The stage of a challenge that has just been won; none elsewhere, and once all stages are behind the player.</summary>
    public ChallengeLevelData? WonStage { get; private set; }

    public int StarsEarned => Math.Max(_starsBooked, Data.GetNumStarGoalsComplete());

    /// <summary>Counts the win with all that it gives.</summary>
    public void BookWin()
    {
        if (!_isBooked)
            CountWin();
        Data.MaxStarsAchieved = Math.Max(Data.MaxStarsAchieved, _starsBooked = StarsEarned);
        Data.HighScore = Math.Max(Data.HighScore, Points);
        Data.TimesExitedWithoutEnd = 0;
        TellMapOfWin();
        SendPresents();
    }

    /// <summary>Sends the reward of a won challenge home, so that it is that many in all.</summary>
    public void GiveChallengeReward(int copies)
    {
        if (WonStage?.Reward is not { } reward)
            return;

        for (; _challengeRewardsGiven < copies; _challengeRewardsGiven++)
            SaveLoad.AddItemToSavedBringHomeRewards(reward.PrefabName);
    }

    private void NoteWhatWasWon() =>
        (_isFirstWin, _highScoreBefore, WonStage) =
            (!Data.EverCompleted, Data.HighScore, Data.IsChallenge ? Data.GetChallengeV2Data() : null);

    private void TellMapOfWin()
    {
        var game = Game.Instance!;
        if (_isFirstWin)
            game.m_levelIDJustCompletedForFirstTime = ID;
        game.m_levelJustWon = ID;
        game.DeleteCurrentLevel = true;
    }

    private void CountWin()
    {
        _isBooked = true;
        GiveChallengeReward(copies: 1);
        if (Data.HasProgressRewards)
            CountTowardsProgressReward();
        Data.TimesWon++;
        if (Data.BestTime <= 0 || PlayTime < Data.BestTime)
            Data.BestTime = PlayTime;
    }

    private void CountTowardsProgressReward()
    {
        if (Data.GetWinsNeededForNextReward() != 1)
        {
            Data.TimesWonSinceLastReward++;
            return;
        }

        Data.RewardPrefabNameEarned = Data.GetProgressRewardPrefabName();
        SaveLoad.AddItemToSavedBringHomeRewards(Data.RewardPrefabNameEarned);
        Data.TimesWonSinceLastReward = 0;
        Data.NumProgressRewardsCollected++;
    }

    private void LeaveAsWinner()
    {
        BookWin();
        AndroidBackPathItem.LevelJustWonOrLost(ID);
        WorldMapManager.RefreshTowerActiveState();
        Game.Instance!.Request_LoadWorldMap();
    }
}
