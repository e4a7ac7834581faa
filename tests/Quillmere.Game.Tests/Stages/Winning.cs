using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests;

/// <summary>Short cuts to the end of a level, for tests of what follows it.</summary>
public static class Winning
{
    public const string LevelWithRewards = LevelDataManager.LevelIDThatRewardsUnlockOn;
    public const string Challenge = "Level_Outskirts_7_Challenge1";

    /// <summary>The next level of the road, or one of the last again.</summary>
    public static LevelData NextOnTheRoad => LevelDataManager.LevelData.Values
        .Where(static level => level.IsALevel && !level.LevelID.EndsWith("Challenge1", StringComparison.Ordinal))
        .MinBy(static level => level.TimesWon + (level.FreeRewardEgg is null && level.EverCompleted ? 99 : 0))!;

    private static Level Level => Game.Instance!.CurrentLevel!;

    /// <summary>Wins with so many stars, and lets the level celebrate until it waits for the player.</summary>
    public static void WinUpToTally(this ScreenStage stage, int stars = 0)
    {
        if (!Level.LevelComplete)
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

    /// <summary>Goes on tapping where "Onward!" was, each 0.4 seconds.</summary>
    /// <param name="stage">In a level.</param>
    /// <param name="aside">From the middle of the button, as a share of its width.</param>
    /// <param name="above">The same, of its height.</param>
    public static void WinAndTapOn(this ScreenStage stage, float aside, float above)
    {
        stage.WinUpToTally();
        var onward = stage.Widget("Win_AllScoreContainer/Okay");
        var place = stage.PixelOf(onward) + new Vector2(aside, above) * onward.Get<Widget>()!.Size * stage.Screen.Height / 1440;
        for (var taps = 0; taps < 20; taps++)
        {
            stage.Tap(place);
            stage.Run(seconds: 0.35f);
        }
    }

    /// <summary>With two stars, and takes home all that is free.</summary>
    public static void WinAndTakeGifts(this ScreenStage stage)
    {
        var level = Level;
        stage.Win(stars: 2);
        stage.WaitUntil(() => Component_View_BringHomeMenu.IsOpen || Game.Instance!.CurrentLevel != level);
        if (!Component_View_BringHomeMenu.IsOpen)
            return;

        stage.Settle();
        foreach (var gift in Component_View_BringHomeMenu.View_MenuItems.FindAll(static item =>
            item is { m_free: true, m_selected: false }))
            gift.Event_Pressed();
        stage.Strike(Engine.Inputs.Key.Back);
        stage.WaitUntilLeft(level);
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
