using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests;

/// <summary>Short cuts to the end of a level, for tests of what follows it.</summary>
public static class Winning
{
    public const string LevelWithRewards = LevelDataManager.LevelIDThatRewardsUnlockOn;
    public const string Challenge = "Level_Outskirts_7_Challenge1";

    private static Level Level => Game.Instance!.CurrentLevel!;

    /// <summary>Wins with so many stars, and lets the level celebrate until it waits for the player.</summary>
    public static void WinUpToTally(this ScreenStage stage, int stars = 0)
    {
        Level.SetState(LevelStateID.Complete);
        for (var i = 0; i < Level.Data.ActiveStarGoals.Count; i++)
            Level.Data.ActiveStarGoals[i].m_completed = i < stars;
        stage.WaitUntil(static () => Level.m_pointsTallyState == PointsTallyStateID.WaitForContinueTap, seconds: 120);
    }

    /// <summary>Goes on to what the level gives: its menu, the prize of a challenge, or the map.</summary>
    public static void Win(this ScreenStage stage, int stars = 0)
    {
        stage.WinUpToTally(stars);
        stage.Tap("Win_AllScoreContainer/Okay");
    }

    /// <summary>Through the dialogs before a challenge, until its clock runs.</summary>
    public static void BeginChallenge(this ScreenStage stage)
    {
        stage.Enter(Challenge);
        stage.Tap("Book/Go");
        stage.WaitUntil(static () => HWChallengeLevelController.Instance.levelState == HWChallengeLevelController.LevelState.Running
            && !Game.IsModalShowingInLevel);
    }

    public static void EnterLevelWithHamper(this ScreenStage stage)
    {
        LevelDataManager.LevelData[LevelWithRewards]!.TimesWon = 1;
        stage.Enter("Level_Outskirts_3");
    }

    public static void WaitUntilLeft(this ScreenStage stage, Level level) =>
        stage.WaitUntil(() => Game.Instance!.CurrentLevel != level && !Game.IsChangingScenes);

    public static DrawnObject Add(string prefabName) =>
        DrawnObject.CreateInFreeCell(prefabName, null, shakeCameraVerticalImpact: false, allowLootOrb: false)!;
}
