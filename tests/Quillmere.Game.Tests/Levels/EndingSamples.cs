/*
 * Brings a ScreenStage to the pictures that surround the end of a level: the win and its tally,
 * taking things home, defeat, starting over, and the screens of a challenge. A method gets a
 * stage, in most cases one at the place its attribute names, and drives it by taps, forced states
 * or running time, then returns with the picture standing. Nothing is asserted here. Some pictures
 * are reached by playing through the steps before them, others by opening a menu or template
 * directly, which spares the way there but relies on the set-up done by hand.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

internal static class EndingSamples
{
    /// <summary>
    /// Looked up at each use, so it gives the level that is current then; without a running game or
    /// level it throws.
    /// </summary>
    private static Level Level => Game.Instance!.CurrentLevel!;

    [Sample(Place.Level)]
    public static void Win(ScreenStage stage)
    {
        Level.UpdatePointsCount(1240);
        stage.WinUpToTally(stars: 2);
    }

    [Sample(Place.Level)]
    public static void TakeHome(ScreenStage stage)
    {
        stage.EnterLevelWithHamper();
        stage.Win(stars: 3);
        stage.Run(seconds: 1.5f); // the hamper flies
        // Taps the first entry marked free; a menu without one makes Find return null, and the
        // sample fails here.
        stage.Tap(Component_View_BringHomeMenu.View_MenuItems.Find(static item => item.m_free)!.SceneObject);
    }

    [Sample(Place.Level)]
    public static void TakeHomeMany(ScreenStage stage)
    {
        stage.WinUpToTally(stars: 1);
        var hud = InLevel_UIEventHandler.Instance;
        // Takes the tally's score, stars and banner away, as the menu is shown by hand over a
        // tally that nobody has tapped away.
        hud.Win_AllScoreContainer.SceneObject.Active = hud.Win_Star_Container.Active = hud.Headline_LevelCompleteBanner.Active = false;
        string[] kinds = ["Dragon_Crimson_0", "Magic_Coin_2_Root", "Dragon_Crimson_3_Root", "Dreamflower_7", "Treasure_Chest_3",
            "Beacon_4", "LifeTree_5"];
        // The flag is true for the first two kinds, and the number is 3 for the second and 1 for
        // the others. Both are found by comparing names, so reordering the array moves them along.
        Component_View_BringHomeMenu.Show(
            [.. Array.ConvertAll(kinds, kind =>
                new TakeHomeOffer.Entry(MatchObjectDefinition.Definitions[kind]!, kind == kinds[0] || kind == kinds[1],
                    kind == kinds[1] ? 3 : 1))]);
    }

    [Sample(Place.Level)]
    public static void Defeat(ScreenStage stage)
    {
        Level.SetState(LevelStateID.Defeat);
        // Runs one second past the pause that the level itself keeps before its banner, so the
        // sample follows when that constant changes.
        stage.Run(Level.k_defeat_pauseBeforeDefeatBanner + 1);
    }

    [Sample(Place.Level)]
    public static void StartOver(ScreenStage stage)
    {
        stage.Tap("Obj_NormalLevel_ExitButton");
        // Stops at the question this tap raises; answering it would leave the picture.
        stage.Tap("Reset/Go");
    }

    [Sample(Place.Level)]
    public static void ChallengeIntro(ScreenStage stage) => stage.Enter(Winning.Challenge);

    [Sample(Place.Level)]
    public static void ChallengeCountdown(ScreenStage stage)
    {
        stage.Enter(Winning.Challenge);
        stage.Tap("Book/Go");
    }

    [Sample(Place.Level)]
    public static void ChallengeClock(ScreenStage stage)
    {
        stage.BeginChallenge();
        HWChallengeLevelController.Instance.SetSavedData(65, 0);
    }

    [Sample(Place.Level)]
    public static void ChallengeMoreTime(ScreenStage stage)
    {
        // Builds on the other sample, so a change to the saved data there changes this picture
        // too.
        ChallengeClock(stage);
        stage.Step();
        stage.Tap("LevelTimer");
    }

    [Sample(Place.Level)]
    public static void ChallengeWon(ScreenStage stage)
    {
        stage.BeginChallenge();
        stage.Run(seconds: 70);
        stage.Win();
    }

    [Sample]
    public static void ChallengeStages(ScreenStage stage)
    {
        var level = LevelDataManager.LevelData[Winning.Challenge]!;
        // Set before Init gets the level, so that the stages are drawn with one win behind them.
        level.TimesWon = 1;
        var book = stage.Templates.Create("Dialog", GuiManager.UIRoot)!;
        book.Find("Ribbon")!.Active = book.Find("Close")!.Active = false;
        stage.Templates.Create("ChallengeStages", book.Find("Book"))!.Get<Component_View_ChallengeUIHolder_v2>()!.Init(level);
    }

    [Sample(Place.Level)]
    public static void Odds(ScreenStage stage)
    {
        var button = stage.Templates.Create("LootInfoButton", GuiManager.UIRoot)!.Get<Component_View_LootInfoButton>()!;
        button.SetObject(MatchObjectDefinition.Definitions["Treasure_Chest_3"]);
        button.ShowLootInfo();
    }

    [Sample(Place.Camp)]
    public static void Unlocked(ScreenStage stage)
    {
        // Calls the popup itself with its two localised texts, so no level has to be won first.
        InLevel_UIEventHandler.Instance.victoryPopup.Show(ScriptLocalization.Get("Levels/Won"),
            ScriptLocalization.Get("Script/LevelInfo_Camp"));
        stage.Run(seconds: 1);
    }
}
