/*
 * Turns a level name into a playable level. Load picks the map that fits the save, and the private
 * constructor builds the board, restores the save or starts fresh goals, and sets LoadComplete;
 * Load then adds the camp's extras and the scenery. A failure up to there gives none, while a
 * failure in the offers that follow is only reported. In a home area the constructor also drops
 * the rewards brought from elsewhere, packed into one orb.
 */
using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Linq;
using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Backend.Offers;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Features;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Levels;

// From a level's map and its save to a board on which it goes on.
public sealed partial class Level
{
    private const string Folder = "Levels/";

    /// <summary>A level without a board.</summary>
    public Level() { }

    /// <exception cref="InvalidDataException">There is no such level, or its map is broken.</exception>
    private Level(XmlDataItem xmlData, string levelName)
    {
        DrawnObjectCalculator.Initialize();
        ID = levelName;
        Data = LevelDataManager.LevelData[levelName]
            ?? throw new InvalidDataException($"There is no level {levelName} in the sheet of levels.");
        // The game knows the level before it has a board, so whoever reaches it from there must
        // look at LoadComplete first.
        Game.Instance?.SetLevel(this);

        // The save lies in a static place while the board is built, and the finally below clears
        // it even when the map is broken.
        SaveData_Level.CurrentLoadedData = LoadSaveFileWithID(levelName);
        try
        {
            var map = new MapData(xmlData, GetAdditiveMapResourceNames(levelName));
            mapVersion = map.version;
            // An older camp save is adjusted to the map before the board is built from the two.
            if (IsHomeLevel() && SaveData_Level.CurrentLoadedData is { } oldCamp)
                CampMigration.MakeRoomForPremiumLand(oldCamp, map);
            Board.Instance.LoadNewBoard(this, map);
            if (SaveData_Level.CurrentLoadedData is { } saved)
                InitWithSaveFileData(saved);
            else
                Data.TryUpdateActiveGoalSetIfChainsExist();
            // Comes after both branches, as either may change which goals are active.
            GoalManager.SetLevelGoalsTextAndState(Data.ActiveStarGoals, ID);
        }
        finally
        {
            SaveData_Level.DisposeLoadedData();
        }

        // Needs the finished board, since the orb looks for a cell to land on.
        if (Data.IsAHomeArea)
            BringHomeItems_CheckForAndDrop();
        AudioBundle.ResetSequentialPlayIndicesForAllBundles();
        LoadComplete = true;
        if (Data.IsAHomeArea)
            UnlockedAnyCamps = true;
    }

    /// <summary>The last level that failed to load may be whole: its save could not be opened.</summary>
    internal static bool IsOutOfReach => _state.IsOutOfReach;

    /// <summary>The version of the map from which the board was built.</summary>
    public float mapVersion { get; }

    /// <summary>Builds a level and its board. Answers none, after a report, when that fails.</summary>
    [SuppressMessage("Design", "CA1031", Justification = "Whatever is wrong with one level, the player must get back to the others.")]
    public static Level? Load(string levelName)
    {
        if (Game.Instance is { } game)
            game.DeleteCurrentLevel = false;

        Level level;
        try
        {
            level = new Level(new LoadedXmlData(GetLevelResourceName(levelName)).Data, levelName);
            // Laid on top of the camp's own board, so it can only follow the constructor.
            if (level.IsHomeLevel() && EmberfoldAppConfig.RETENTION_CHESTS_ENABLED)
                AdditivelyLoadLand(Folder + "Level_Home_PlinthOnly");
            if (level.IsHomeLevel())
                CampArrival.PlaceSights();
            Scenery.Surround(Board.Instance, level.Data.SceneryName);
        }
        catch (Exception exception)
        {
            Reports.Error($"The level {levelName} can't be loaded.", exception);
            // A file that cannot be opened is out of reach. One that ends too early, or an
            // InvalidDataException, which is no IOException, counts as damage.
            _state.IsOutOfReach = exception is IOException and not EndOfStreamException; // that is damage
            return null;
        }

        // Kept apart from the first try: the level is whole by now, and a failed offer must not
        // cost the player the level.
        try
        {
            level.OfferSomething();
        }
        catch (Exception exception)
        {
            Reports.Error($"{exception}Level.Load({levelName}) failed: {exception.Message}");
        }

        return level;
    }

    /// <summary>A save goes on with the map on which it was made, as long as that is still there.</summary>
    public static string GetLevelResourceName(string levelName)
    {
        // If the version text is 2, Level_Start_1 is sought as Level_Start_1_v2. When the content
        // has no such map, the plain name is used.
        var versioned = $"{levelName}_v{MapFile.VersionText(GetSaveFileMapVersion_IfSaveExists(levelName))}";
        return Folder + (Stage.Current.Content.Has(ContentKind.Levels, versioned) ? versioned : levelName);
    }

    /// <summary>The maps that a camp gains with its further land.</summary>
    public static List<string> GetAdditiveMapResourceNames(string levelName)
    {
        var names = new List<string>();
        if (!IsHomeLevel(levelName))
            return names;

        // Each further map goes through the same choice of version as the camp itself.
        if (EmberfoldAppConfig.PREMIUM_LAND_2_STATE != 0)
            names.Add(GetLevelResourceName("Level_Home - Add PL2"));
        if (Islet.IsThirdOnMap)
            names.Add(GetLevelResourceName("Level_Home - Add PL3"));
        return names;
    }

    /// <summary>Lays the ground and the objects of another map over the board.</summary>
    private static void AdditivelyLoadLand(string resourceName)
    {
        var land = new MapData(new LoadedXmlData(resourceName).Data);
        var board = Board.Instance;
        board.AdditivelyAddBoardLayerFromData(MapTileLayerID.Ground, land);
        board.AdditivelyAddBoardLayerFromData(MapTileLayerID.Entities, land);
        // The links are set once both layers are in, so that they take in the added cells.
        board.SetAllCellDirectionalLinks();
    }

    private void InitWithSaveFileData(SaveData_Level saved)
    {
        // Runs on a level that is already built. Camera, play time and enemy director keep their
        // fresh state when the save has no data for them.
        HWChallengeLevelController.Instance.SetSavedData(saved.m_timeRemaining, saved.m_numTimePurchases);
        Points = saved.m_currentPoints;
        if (saved.m_cameraData is { } camera)
            CameraManager.Instance?.InitFromSaveData(camera);
        GoalManager.RestoreGoals(Data, saved.m_goals);
        if (saved.m_playTimeData is { } playTime)
            _playTime.InitFromSaveData(playTime);
        // The director is restored only when the flag is set and its data is there too.
        if (saved is { m_enemyDirector_exists: true, m_enemyDirector: { } director })
            EnemyDirector.Instance.InitFromSaveData(director);
        (RewardsSavedToFile, LevelComplete) = (saved.m_rewardsSavedToFile, saved.m_levelComplete);
    }

    private void OfferSomething()
    {
        // Starts the level even when the services are not ready; only the offers depend on them.
        LevelUtils.StartLevel(this);
        if (!HWServices.isReady)
            return;

        var offers = HWServices.GetCRMOfferService();
        offers.LoadOffers();
        offers.ShowOffer(null);
        if (!IsHomeLevel())
            return;

        HWCRMOfferHelper.RequestDragonPowerOffer();
        HWCRMOfferHelper.RequestCampEntryOffer();
    }

    // What the player won elsewhere and took home waits in an orb.

    private static void BringHomeItems_CheckForAndDrop()
    {
        // Cleared before the rewards are asked for, so the count is gone also when there are none.
        Component_View_LevelLootWorldButton.ClearLevelLootCount();
        if (HWSaveLoad.HandRewardsToCamp() is not { Count: > 0 } objects)
            return;

        CameraManager.Instance?.FinishJump(); // on a first visit it has not reached the camp yet
        BringHomeItems_Drop([.. objects.OrderBy(CellsFor)]); // the first that finds no room holds up the rest

        // Things that need no cell come first, then the smallest, and unknown kinds last. Areas of
        // 4 and 1, one unknown and one without a cell are laid out as none, 1, 4, unknown.
        static int CellsFor(SaveData_DrawnObject thing) => thing.Definition switch
        {
            null => int.MaxValue,
            { RequiresCellPlacement: false } => 0,
            var kind => kind.AreaInTiles,
        };
    }

    public static void BringHomeItems_Drop(List<SaveData_DrawnObject> objects)
    {
        // When no orb could be made, nothing is labelled or dropped.
        if (CreateLevelLootOrb(objects) is not { } orb)
            return;

        orb.SetLabel("Script/Level_OrbRewardsLable");
        orb.CustomLootBundle.IsLevelReward = true;
        DropLevelLootOrb(orb);
    }

    public static DrawnObject? CreateLevelLootOrb(List<SaveData_DrawnObject> objects)
    {
        const float LargerThanUsual = 1.5f;
        var orb = LootOrb.Create(objects);
        orb?.ScaleRestingScale(LargerThanUsual);
        orb?.RestoreLocalScale();
        return orb;
    }

    public static void DropLevelLootOrb(DrawnObject orb)
    {
        if (Globals.CreateFromPrefab(PrefabDB.kPrefabName_Particles_LevelLootOrb) is { } particles)
        {
            // Hung on the orb, so the particles travel with it; the position after it is relative
            // to the orb.
            particles.SetParent(orb.SceneObject);
            particles.LocalPosition = new(0, 0.3f, 0.2f);
        }

        // The orb lands near the middle of the screen, beside other orbs. Without a cell there it
        // goes to a free one elsewhere.
        if (Board.Instance.GetClosestMetaCellToScreenCenter() is { } cell)
        {
            var place = orb.Get<LootOrb>()!.FindRoomBesideOthers(new Vector2(cell.X, cell.Y));
            orb.SwoopOffGridTo(place.X, place.Y, showGreenArrow: false, userDirected: false);
        }
        else
        {
            Globals.SwoopDropToFreeMetaCell(orb);
        }
    }
}
