/*
 * Brings the world map into chosen moments, one for each method marked as a sample, and leaves the
 * stage standing there. The usual path is Reach, which marks the road as won and reloads the map,
 * then a tap, a knock or a look at some place, then a short run so that movement can play out.
 * State that the map shows when it loads is set before that load. Show bundles the common case of
 * opening a level's panel.
 */
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;
using static Quillmere.Tests.Levels.MapPlay;

namespace Quillmere.Tests.Levels;

internal static class MapSamples
{
    [Sample]
    public static void FirstSight(ScreenStage stage) => stage.Run(seconds: 1);

    [Sample]
    public static void NextLevel(ScreenStage stage) => Show(stage, lastWon: 3, chosen: 4);

    [Sample]
    public static void Rewards(ScreenStage stage)
    {
        // Set before the map is reached and the panel opens, so that both find the count in place.
        Component_View_LevelLootWorldButton.CurrentLevelRewardCount = 4;
        Show(stage, lastWon: 12, chosen: 12);
    }

    [Sample]
    public static void Margins(ScreenStage stage) => Show(stage, lastWon: 15, chosen: 15);

    [Sample]
    public static void Challenge(ScreenStage stage) => Show(stage, lastWon: 20, chosen: 17);

    [Sample]
    public static void Wood(ScreenStage stage)
    {
        // The pawn stands at level 26 while the camera looks at level 25, so the pawn is off the
        // middle of the picture.
        stage.Reach(26);
        Map.TeleportPawnTo(LevelOf(26).LevelID);
        stage.LookAt(PlaceOf(25).m_originalPosition.X);
        stage.Run(seconds: 3);
    }

    [Sample]
    public static void Camp(ScreenStage stage)
    {
        // The figures must be there before Reach reloads the map and the camp's button is tapped.
        LevelDataManager.LevelData[Globals.k_homeLevelID]!.HomeStats = new SaveData_HomeStats
        {
            m_dragonPower = 17,
            m_healedLand = 96,
            m_unhealedLand = 140,
            m_runningScore = 12480,
            m_starsEarned = 7,
            m_bestDragon1 = "Dragon_Crimson_2_Root",
            m_bestDragon2 = "Dragon_Grass_1_Root",
            m_bestDragon3 = "Dragon_Butterfly_1_Root",
        };
        stage.Reach(8);
        stage.Tap("CampButton");
        stage.Run(seconds: 2);
    }

    [Sample]
    public static void Explanation(ScreenStage stage)
    {
        Show(stage, lastWon: 8, chosen: 8);
        stage.Tap("LevelInfo/Progress/Touch");
    }

    [Sample]
    public static void Towers(ScreenStage stage)
    {
        stage.Reach(4, withTowers: true);
        stage.ReturnFromWinning(5);
        stage.Run(seconds: 3);
        // Level 5 has the tower at index 3. One knock is less than the three that the journey
        // gives a tower.
        stage.Knock(Map.campRivedirTowers[3], times: 1);
    }

    [Sample]
    public static void RivuAdrift(ScreenStage stage)
    {
        stage.Reach(10, withTowers: true);
        // Looks one unit to the left of the ship, which puts it right of the middle.
        stage.LookAt(Map.kalasShip!.Position.X - 1);
    }

    [Sample]
    public static void MoonRise(ScreenStage stage)
    {
        Hud.HWCinematicController.TryStartCinematic(CinematicsData.CinematicsDefinitions["MoonRise"]!, onCinematicComplete: null);
        stage.Run(seconds: 4.6f);
    }

    [Sample]
    public static void Curtain(ScreenStage stage)
    {
        // An instant curtain would leave nothing of the transition to see.
        SceneCurtain.IsInstant = false;
        Hud.ShowLoadTransition(ScriptLocalization.Get("Script/Load_EnteringLevel"));
        Game.Instance!.curtain!.ShowProgress(0.42f);
    }

    [Sample]
    public static void ChestIsFreed(ScreenStage stage)
    {
        stage.Reach(6, withTowers: true);
        stage.ReturnFromWinning(7);
        stage.Run(seconds: 3);
        // Waits for the return from level 7 to play out, then knocks three times and allows six
        // seconds for what follows.
        stage.Knock(Map.chestRivedirTowers[0], times: 3);
        stage.Run(seconds: 6);
    }

    [Sample]
    public static void Cinematic(ScreenStage stage)
    {
        stage.Reach(8, withTowers: true);
        // Switched on after Reach, which loads the map once itself, so that it first counts for
        // the return from level 9.
        Game.TutorialOn = true;
        stage.ReturnFromWinning(9);
        stage.Run(seconds: 2.1f);
    }

    [Sample]
    public static void GuideTellsOfTowers(ScreenStage stage)
    {
        stage.Reach(1, withTowers: true);
        stage.Tap("Guide/Touch");
    }

    /// <summary>
    /// The chosen place may be one past the last won, as in NextLevel, which shows a level not yet
    /// won. The closing run gives the panel time to come in.
    /// </summary>
    private static void Show(ScreenStage stage, int lastWon, int chosen)
    {
        stage.Reach(lastWon);
        stage.Choose(PlaceOf(chosen));
        stage.Run(seconds: 2);
    }
}
