/*
 * Checks the world map as a player meets it: which places are in sight, how camera, pawn and panel
 * follow a choice, what entering costs, where the back key leads and what a win reveals. A test
 * builds its own stage, brings progress to a level with Reach, then taps, strikes keys or calls a
 * handler and lets game time run before it reads the result. ReturnFromWinning takes over where
 * the arrival after a win matters and not just the progress. The rating test needs no map and
 * works on the preferences alone, and KnowingStorage replaces the sync service in the test about
 * known saves.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;
using static Quillmere.Tests.Levels.MapPlay;

namespace Quillmere.Tests.Levels;

public class WorldMapTests
{
    private static int Energy => Currencies.GetCurrencyAmount(CurrencyID.Energy);

    /// <summary>
    /// Keeps the order of the map's own list, which the tests rely on when they skip the places
    /// already seen.
    /// </summary>
    private static IEnumerable<string> Seen =>
        Map.worldMapLocations.Where(static place => place.SceneObject.Active).Select(static place => place.m_levelID);

    private static (bool Name, bool Number) LabelsOf(int place) =>
        (PlaceOf(place).TextToggler_LevelName!.SceneObject.IsActiveInScene,
        PlaceOf(place).TextToggler_LevelNumber!.SceneObject.IsActiveInScene);

    /// <summary>
    /// Runs from 0 at one side of the screen to 1 at the other. It is measured from the place's
    /// original position, so an animation that moves the place doesn't disturb it.
    /// </summary>
    private static float ShareOfScreen(WorldMapLocation place) =>
        CameraManager.Camera!.WorldToShare(Globals.Vec2(place.m_originalPosition)).X;

    [Test]
    public void EveryLevelHasItsPlaceAndANewPlayerSeesOnlyTheFirst()
    {
        using var stage = new ScreenStage();
        // Event and test levels need no place; any other level without one is listed by its ID
        // when the test fails.
        var homeless = LevelDataManager.LevelData.Values.Where(static level => level is { IsEventLevel: false, IsTest: false })
            .Where(static level => Map.GetLocationForLevelID(level.LevelID) is null);

        Assert.That(homeless.Select(static level => level.LevelID), Is.Empty);
        Assert.That(Seen, Is.EqualTo((string[])["Level_Start_1"]));
        Assert.That((Map.markerPawn.Active, Hud.EzrasLevelArrow!.Active), Is.EqualTo((false, true)));

        // While the camp is locked its button answers with a ribbon and leaves the panel closed.
        stage.Tap("CampButton");
        Assert.That((stage.Read("Ribbon/Title"), Panel.Transitioner.IsShowing), Is.EqualTo(("Not home yet", false)));
    }

    /// <summary>
    /// The two shares mirror each other, 1 - 0.32 = 0.68, because in Persian, read from right to
    /// left, the panel lies on the other side.
    /// </summary>
    [TestCase("en", 0.32f)]
    [TestCase("fa", 0.68f)]
    public void AChosenLevelComesToLieBesideThePanelAndThePawnIsRemembered(string language, float shareOfScreen)
    {
        using var stage = new ScreenStage(language: language);
        stage.Reach(8);
        stage.Choose(PlaceOf(5));
        stage.Run(seconds: 2);

        Assert.That(Panel.GetCurrentLevelID(), Is.EqualTo("Level_Grasslands_1"));
        Assert.That(ShareOfScreen(PlaceOf(5)), Is.EqualTo(shareOfScreen).Within(0.02f));

        // Taken after the glide has ended, so that the map entered anew must put the camera at
        // exactly the same spot.
        var camera = CameraManager.Position2D;
        stage.Revisit();
        Assert.That((Map.IsPawnAtLocation(PlaceOf(5)), CameraManager.Position2D), Is.EqualTo((true, camera)));
    }

    [Test]
    public void AChangeOfLanguageDoesNotPutThePanelOverTheChosenLevel()
    {
        using var stage = new ScreenStage();
        stage.Reach(8);
        stage.Choose(PlaceOf(5));
        // The switch takes a language's localized name, so that is looked up by its code, which in
        // this table is "frs" and not the "fa" that the stage takes.
        var persian = LanguageManager.LocalizedLanguageNameToCode.First(static language => language.Value == "frs").Key;
        LanguageManager.PlayerSelectedNewLanguage(persian);
        stage.Run(seconds: 2);

        // The camera has to move over by itself, as the level is not chosen a second time.
        Assert.That(ShareOfScreen(PlaceOf(5)), Is.EqualTo(0.68f).Within(0.02f));
    }

    /// <summary>
    /// Choosing the place is the first tap; a second one enters after 0.3 s but no longer after 0.8
    /// s.
    /// </summary>
    [TestCase(0.3f, true)]
    [TestCase(0.8f, false)]
    public void OnlyAQuickSecondTapEnters(float pause, bool enters)
    {
        using var stage = new ScreenStage();
        stage.Choose(PlaceOf(1));
        stage.Run(pause);
        // The point is worked out after the pause, because the camera has moved towards the place
        // since it was chosen.
        stage.Tap(CameraManager.Camera!.WorldToScreen(Globals.Vec2(PlaceOf(1).m_originalPosition)));
        stage.Run(seconds: 0.2f);

        Assert.That(Game.InAwayLevel, Is.EqualTo(enters));
    }

    [Test]
    public void ALevelIsPaidForOnceAndNotEnteredWithoutEnergy()
    {
        using var stage = new ScreenStage();
        stage.Reach(11);
        // Leaves exactly 5. The level costs 3, so one payment leaves 2, and a second click that
        // paid again would show in the sum.
        Currencies.Charge(CurrencyID.Energy, Energy - 5);
        stage.Choose(PlaceOf(12));
        Panel.PlayLevelButtonClicked();
        Panel.PlayLevelButtonClicked(); // while the curtain closes
        stage.WaitUntil(static () => Game.InAwayLevel);
        Assert.That((Energy, AndroidBackPathItem.IsLastItemWorldMap()), Is.EqualTo((2, true)));

        stage.Go(Place.Map);
        stage.Choose(PlaceOf(12));
        stage.Settle();
        stage.Tap("LevelInfo/Play");
        // With 2 left the price can't be paid: the player stays on the map, keeps the 2 and gets a
        // dialog.
        Assert.That((Game.InWorld, Energy, Component_View_IsModal.AreAnyPopupsShowing()), Is.EqualTo((true, 2, true)));
    }

    /// <summary>
    /// With 0 the save fits the level's map version; with 1 the level has moved on since it was
    /// saved.
    /// </summary>
    [TestCase(0, true)]
    [TestCase(1, false)]
    public void WhereSavesAreKnownComingBackCostsMoreAndAnOutdatedOneGoes(int versionsSince, bool enters)
    {
        // Starting in the level and leaving it for the map makes the save that is continued or
        // dropped below.
        using var stage = new ScreenStage(Place.Level);
        stage.Go(Place.Map);
        var level = LevelDataManager.LevelData[ScreenStage.SomeLevel]!;
        var storage = new KnowingStorage();
        HWSyncManager.CreateInstance(storage, Game.Instance!);
        // From here on the game takes the level to have a save, which gives the panel its
        // "Continue" and the place its mark of progress.
        storage.Learn(level.LevelID);
        (level.MapVersion, level.TimesExitedWithoutEnd) = (level.MapVersion + versionsSince, 2);
        stage.Reach(4);
        stage.Choose(PlaceOf(5));
        stage.Settle();
        Assert.That((stage.Read("Play/Text"), Panel.GetCost(), PlaceOf(5).TextToggler_InProgressIndicator!.IsLive),
            Is.EqualTo(("Continue", 3, true)));

        // A fitting save is entered for 3 and kept. An outdated one is deleted, and the player
        // stays on the map without paying.
        var before = Energy;
        stage.Tap("LevelInfo/Play");
        Assert.That((Game.InAwayLevel, before - Energy), Is.EqualTo((enters, enters ? 3 : 0)));
        Assert.That(HWSaveLoad.LoadLevelData(level.LevelID), enters ? Is.Not.Null : Is.Null);
    }

    [Test]
    public void TheBackKeyClosesThePanelBeforeItAsksToLeave()
    {
        using var stage = new ScreenStage();
        // Opens the panel for the next level, so the first strike has something to close; the
        // second finds nothing open and asks.
        stage.Tap("OnwardButton");
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((Panel.Transitioner.IsShowing, Component_View_IsModal.AreAnyPopupsShowing()), Is.EqualTo((false, false)));

        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That(Component_View_IsModal.AreAnyPopupsShowing());
    }

    [Test]
    public void TheBackKeyAsksBeforeItCostsEnergy()
    {
        // Coming from the camp puts a real visit there on the way before the level is entered.
        using var stage = new ScreenStage(Place.Camp);
        stage.Go(Place.Map);
        stage.Reach(9);
        stage.Tap("OnwardButton");
        stage.Tap("LevelInfo/Play");
        stage.Settle();
        // Read after the level has been paid for, so the same amount at the end proves that going
        // back cost nothing more.
        var (level, energy) = (Game.Instance!.CurrentLevel!.ID, Energy);

        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((Game.InAwayLevel, stage.Shows("Modal_LevelOptions")), Is.EqualTo((true, true)));

        stage.Tap("Modal_LevelOptions/Camp/Go");
        stage.WaitUntil(static () => Game.InHomeCampArea && !Game.IsChangingScenes);
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That(Game.InWorld);

        // The step before the map was the level. The key offers it in the panel instead of
        // entering it, since entering would cost energy.
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((Game.InWorld, Panel.IsShowingFor(level), Energy), Is.EqualTo((true, true, energy)));
    }

    [Test]
    public void AFirstWinRevealsWhatItOpensAfterAMoment()
    {
        using var stage = new ScreenStage();
        stage.Reach(5);
        Assert.That(stage.Read("CampHint/Note"), Is.EqualTo("Levels to the camp: 1"));

        stage.ReturnFromWinning(6);
        // Right after the return the six levels won are in sight, and what the win opens is still
        // hidden.
        Assert.That(Seen.Count(), Is.EqualTo(6));

        stage.WaitUntil(static () => PlaceOf(7).SceneObject.Active);
        Assert.That(LabelsOf(7), Is.EqualTo((false, false)), "they would be read over those of the place that was won");

        stage.Run(seconds: 3.5f);
        Assert.That(LabelsOf(7), Is.EqualTo((true, true)));
        // The win of level 6 opens two places at once, the camp and level 7.
        Assert.That(Seen.Skip(6), Is.EqualTo((string[])["Level_Home", "Level_Grasslands_3"]));
        // The place moves as it appears and must come to rest where it belongs, apart from
        // rounding.
        Assert.That(Vector3.Distance(PlaceOf(7).SceneObject.Position, PlaceOf(7).m_originalPosition), Is.LessThan(0.001f));
        Assert.That((Map.IsPawnAtLocation(PlaceOf(7)), Map.mostRecentLevelId), Is.EqualTo((true, "Level_Grasslands_3")));
        Assert.That((Panel.IsShowingFor("Level_Grasslands_3"), Hud.CampLevelArrow!.Active, stage.Shows("CampHint/Note")),
            Is.EqualTo((true, true, false)));
    }

    [Test]
    public void WhoComesFromTheCampFindsTheNextLevelChosen()
    {
        using var stage = new ScreenStage();
        stage.Reach(8);
        stage.Tap("CampButton");
        stage.Tap("LevelInfo/Play");
        stage.WaitUntil(static () => Game.InHomeCampArea);
        // Eight levels are won, so the ninth is next: place 5 is Level_Grasslands_1, and place 9
        // therefore Level_Grasslands_5.
        stage.Go(Place.Map);

        Assert.That(Panel.IsShowingFor("Level_Grasslands_5"));
    }

    /// <summary>
    /// The challenge shows one filled star for each win until the third; then the regular level
    /// takes its place, with the complete trophy and no stars filled yet.
    /// </summary>
    [TestCase(0, "Level_Outskirts_7_Challenge1", "ChallengeTrophy_0", 0)]
    [TestCase(2, "Level_Outskirts_7_Challenge1", "ChallengeTrophy_2", 2)]
    [TestCase(3, "Level_Outskirts_7", "ChallengeTrophy_Complete", 0)]
    public void AChallengeStandsInForItsLevelUntilItIsWonThreeTimes(int wins, string entered, string trophy, int stars)
    {
        using var stage = new ScreenStage();
        PlaceOf(17).m_challengeLevelData!.TimesWon = wins;
        stage.Reach(16);
        stage.Choose(PlaceOf(17));
        stage.Settle();

        var filled = PlaceOf(17).SceneObject.GetAllBelow<Component_MapStarPair>().Count(static star => star.Star_Filled.Active);
        Assert.That((Panel.GetCurrentLevelID(), filled), Is.EqualTo((entered, stars)));
        // Single also fails when a second trophy hangs there, and the start of the name is enough
        // to tell which one it is.
        Assert.That(PlaceOf(17).m_challengeIconLocator!.Children.Single().Name, Does.StartWith(trophy));
        Assert.That(stage.Shows("LevelInfo/Rewards"), Is.EqualTo(wins == 3));
    }

    [Test]
    public void ThePanelShowsRewardsOnceTheyAreOpenAndExplainsThem()
    {
        using var stage = new ScreenStage();
        stage.Reach(6);
        stage.Choose(PlaceOf(7));
        stage.Settle();
        // Level 7 is open but not won, so its rewards are locked and the second slot is hidden.
        Assert.That((stage.Shows("RewardsLockIconObj"), stage.Shows("Slot2"), stage.Read("Play/Price")), Is.EqualTo((true, false, "1")));

        stage.Reach(7);
        stage.Choose(PlaceOf(7));
        stage.Settle();
        Assert.That((stage.Shows("RewardsLockIconObj"), stage.Read("Play/Text")), Is.EqualTo((false, "Play again")));
        // Index 1 is the second slot, the one hovered over and tapped below; its icon, tooltip and
        // ribbon must all tell of the same egg.
        Assert.That(Panel.EggDrawnObjectIcons[1].PrefabNameOfDrawnObject, Is.EqualTo(LevelOf(7).FreeRewardEgg!.PrefabName));

        // The mouse rests on the slot without a click, which brings the tooltip; the tap further
        // down brings the ribbon.
        stage.Input.FeedMouse(stage.PixelOf(stage.Widget("LevelInfo/Slot2")));
        stage.Run(seconds: 0.1f);
        Assert.That(stage.Read("Slot2/Tooltip/Name"), Is.EqualTo(LevelOf(7).FreeRewardEgg!.Name));

        stage.Tap("LevelInfo/Slot2");
        Assert.That(stage.Read("Ribbon/Title"), Is.EqualTo(LevelOf(7).FreeRewardEgg!.Name));
    }

    [Test]
    public void APresentForManyWinsIsAnnouncedOnce()
    {
        using var stage = new ScreenStage();
        stage.Reach(7);
        (Game.Instance!.m_levelJustWon, LevelOf(7).RewardPrefabNameEarned) = (LevelOf(7).LevelID, "Treasure_Chest");
        // The win and its present are set by hand, and entering the map anew announces them.
        stage.Revisit();
        stage.Settle();
        Assert.That(stage.Read("Ribbon/Title"), Is.EqualTo("For a regular"));

        // The first visit must have used the news up, or it would come again each time the map is
        // entered.
        stage.Revisit();
        stage.Settle();
        Assert.That(Component_View_IsModal.AreAnyPopupsShowing(), Is.False);
    }

    [TestCase(12, 13)]
    [TestCase(20, 21)]
    public void TheGuideTellsOfANewLandAndTheCameraGlidesThere(int won, int next)
    {
        using var stage = new ScreenStage();
        stage.Reach(won - 1);
        Game.TutorialOn = true;
        stage.ReturnFromWinning(won);
        stage.Run(seconds: 2);
        // The tip comes first, and the panel is held back so that the two don't lie over each
        // other.
        Assert.That((Hud.TomeTipWindowComponent.IsShowing, Panel.Transitioner.IsShowing), Is.EqualTo((true, false)));

        Hud.TomeTipWindowComponent.Tapped();
        stage.Settle();
        Assert.That((Hud.HWCinematicController.IsInCinematic(), stage.Shows("CampButton")), Is.EqualTo((true, false)));

        stage.WaitUntil(static () => !Hud.HWCinematicController.IsInCinematic());
        // One more frame lets the buttons come back after the cinematic has ended.
        stage.Step();
        Assert.That((CameraManager.X, stage.Shows("CampButton")), Is.EqualTo((PlaceOf(next).m_originalPosition.X, true)));
    }

    [Test]
    public void TheMoonHangsOnTheMapOnceItHasRisen()
    {
        using var stage = new ScreenStage();
        stage.Reach(24);
        Game.TutorialOn = true;
        stage.ReturnFromWinning(26);
        var moon = stage.Find<ShownAfterLevel>()!.sight;
        stage.Run(seconds: 2);
        // The moon stays hidden until the tips have been read and the scene that follows has
        // played.
        Assert.That(moon.Active, Is.False);

        Hud.TomeTipWindowComponent.Tapped();
        stage.Settle();
        Hud.TomeTipWindowComponent.Tapped();
        stage.Run(seconds: 9);
        stage.Tap("Takeover");
        // The scene has to give back what it took: the buttons are there again and zooming is not
        // left disabled.
        Assert.That((moon.Active, stage.Shows("CampButton"), InputManager.IsZoomDisabled), Is.EqualTo((true, true, false)));
    }

    [Test]
    public void TheDevelopersSwitchOpensEverything()
    {
        using var stage = new ScreenStage();
        Hud.UnlockAllLevelsButtonClicked();
        // The camp's place counts here too, as the whole list of places is compared.
        Assert.That((DEBUG.UnlockAllLevels, Seen.Count()), Is.EqualTo((true, Map.worldMapLocations.Count)));
    }

    /// <summary>
    /// If never put off, it is due at level 12 and at neither 11 nor 13. Put off twice, it is due
    /// after 2 but not after 1, and at level 14 as well. Put off 11 times, it no longer comes even
    /// after 11.
    /// </summary>
    [TestCase(11, 0, 5, false)]
    [TestCase(12, 0, 5, true)]
    [TestCase(13, 0, 5, false)]
    [TestCase(14, 2, 1, false)]
    [TestCase(14, 2, 2, true)]
    [TestCase(14, 11, 11, false)]
    public void ARatingIsDueAfterAsManyLevelsAsItWasPutOff(int level, int postponed, int levelsSince, bool isDue)
    {
        using var stage = new GameStage();
        Preferences.Current.SetInt("RateLaterCount", postponed);
        Preferences.Current.SetInt("CurrentSessionCount", levelsSince);
        WorldMap_UIEventHandler.LevelEnd_CheckRateUs(level);

        Assert.That(WorldMap_UIEventHandler.CanShowRateUsPanel, Is.EqualTo(isDue));
    }

    /// <summary>The game's own never says that a level has a save.</summary>
    private sealed class KnowingStorage : HWSyncManager
    {
        /// <summary>
        /// The queued action goes through ExecuteSyncCommand, whose success makes the file count as
        /// known; the content is just a small piece of valid JSON.
        /// </summary>
        public void Learn(string file) =>
            Enqueue(new HWSyncAction(SyncType.Asynchronous, new SyncAction_ReplaceFile(file, new HWSyncObject("""{"0":1}"""))));

        public override void LoadGameState(Action<bool> callback) => callback(true);

        public override void QueryAllData() { }

        protected override void DoStart() { }

        protected override void DoReconnect() { }

        /// <summary>
        /// Reports success at once without storing anything, so a queued action is done without any
        /// service behind it.
        /// </summary>
        protected override void ExecuteSyncCommand(ISyncCommand serverAction, Action<ResponseStatus, ErrorStatus> callback) =>
            callback(new ResponseStatus(ReturnCode.Success, null), new ErrorStatus(null, null));
    }
}
