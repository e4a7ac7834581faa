/*
 * Puts the HUD into particular states for the sample methods, each marked with the place its stage
 * begins in. A method changes goals, level data or flags, enters a level if it needs one, and then
 * taps or runs the stage until the wanted panel is up. Order matters throughout: what a level or
 * the HUD reads on entering has to be set before stage.Enter or stage.Go. There are no checks
 * here.
 */
using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Tests.Interface;

internal static class HudSamples
{
    /// <summary>
    /// Fetched on each use and not kept, so that after a change of place the current HUD is
    /// addressed.
    /// </summary>
    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    [Sample(Place.Level)]
    public static void Goals(ScreenStage stage)
    {
        LevelDataManager.LevelData["Level_Start_1"]!.TimesWon = 1;
        stage.Enter("Level_Grasslands_3");
        GoalManager.StarGoals![2].Skip();
        Game.Instance!.CurrentLevel!.UpdatePointsCount(579);
        stage.Run(seconds: 4);
        stage.Tap("Goal1/Empty");
    }

    [Sample(Place.Level)]
    public static void WhatWins(ScreenStage stage)
    {
        // One success out of three leaves the goal half done, so the panel has a count to show.
        GoalManager.StarGoals![0].TimesToComplete = 3;
        GoalManager.StarGoals[0].SatisfyOnce();
        Hud.ShowBanner(ScriptLocalization.Get("Script/Banner_AllLandHealed"));
        stage.Tap("ToWinGoalStar");
        stage.Run(seconds: 0.4f);
    }

    [Sample(Place.Level)]
    public static void BlackInk(ScreenStage stage)
    {
        stage.Enter("Level_Grove_1");
        // Only dead land that is immune can show this meter, and the leftmost such cell is
        // touched. The level must contain one, or the call fails on null.
        var ink = Board.Instance.DeadCells.Select(static cell => cell.Get<Component_FilledWithDeath>()!).Where(static land => land.IsImmune);
        ink.MinBy(static land => land.SceneObject.Position.X)!.TryShowMeterFromPlayerTouch();
    }

    [Sample(Place.Camp)]
    public static void CampGoal(ScreenStage stage) => stage.Tap("Goal3/Empty");

    [Sample(Place.Camp)]
    public static void CampGoalReached(ScreenStage stage)
    {
        GoalManager.StarGoals![1].Skip();
        // The skipped goal needs these seconds before its full plate can be tapped.
        stage.Run(seconds: 5);
        stage.Tap("Goal2/Full");
    }

    /// <summary>Every place for a button is taken.</summary>
    [Sample(Place.Level)]
    public static void LateCamp(ScreenStage stage)
    {
        LevelDataManager.LevelData["Level_Start_1"]!.TimesWon = 1;
        LevelDataManager.LevelData["Level_Start_1"]!.MaxStarsAchieved = 3;
        // The stars were written straight into the level's data, so the total has to be counted
        // again before the camp's HUD is built from it.
        LevelDataManager.ReTallyNumStarsEarned();
        stage.Go(Place.Camp);
        Hud.Obj_DragonBookButton.Active = true;
        Hud.UberShopButton.SetPipStatus(3);
        Hud.UberShopButton.SetNewItemStatus(true);
        Hud.ObjectInfoBar.ShowFor(DrawnObject.GetAllDrawnObjects().Find(static thing => thing.Definition.HasChain)!);
        Hud.Obj_EggButtonSpendBannerTransitioner!.Show();
        Fill("FeatureButtons", 7, "icon-friends");
        Fill("OfferButtons", 3, "icon-gem");
        Fill("ButtonSpot", 1, "icon-info");

        // Adds copies of one button template to a group of the HUD. All share the star tally's
        // handler; only the icon differs between groups.
        void Fill(string group, int count, string icon)
        {
            for (var i = 0; i < count; i++)
            {
                var button = stage.Templates.Create("HudButton", Hud.SceneObject.Find(group))!;
                button.Find("Icon")!.Get<Image>()!.PictureName = icon;
                button.Get<Button>()!.Tapped = Hud.StarTallyTapped;
            }
        }
    }

    /// <summary>
    /// Picks the first goal of the home level that asks for dragon power; it must exist and have a
    /// fog area.
    /// </summary>
    [Sample(Place.Camp)]
    public static void Fog(ScreenStage stage) => Hud.TryShowFogGoalInfoPanel(
        GoalManager.AllGoals.Find(static goal =>
            goal is { LevelID: Globals.k_homeLevelID, GoalType: GameActionTypeID.DragonPower })!.FogArea!);

    [Sample(Place.Level)]
    public static void Tip(ScreenStage stage)
    {
        // The flag is set before the tip is requested, and the tip must have settled before its
        // window is tapped.
        Game.TutorialOn = true;
        TomeTip.ShowDialog("Tip_Level_Start_2");
        stage.Settle();
        Hud.TomeTipWindowComponent.Tapped();
    }

    [Sample(Place.Level)]
    public static void FirstTip(ScreenStage stage)
    {
        // Nothing asks for a tip here: entering the level with the tutorial on brings it up, so
        // the flag has to come first.
        Game.TutorialOn = true;
        stage.Enter("Level_Start_1");
    }

    /// <summary>The second layout, in which the guide stands where the first has its disc.</summary>
    [Sample(Place.Level)]
    public static void Guide(ScreenStage stage)
    {
        // The switch has to be on before the level is entered, since the layout is chosen then.
        Game.Instance!.player.isTarnwellEnabled = true;
        stage.Enter("Level_Start_2");
        stage.Tap("ZezaHud/Touch");
    }

    [Sample(Place.Level)]
    public static void WaysOut(ScreenStage stage) => stage.Tap("Obj_NormalLevel_ExitButton");

    [Sample(Place.Camp)]
    public static void Celebration(ScreenStage stage) => Hud.ShowVictoryAnimation("Script/MadeWonder");
}
