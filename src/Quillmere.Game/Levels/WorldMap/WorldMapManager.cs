/*
 * Builds the map from the places in the scene and the level records, and answers questions about
 * them. OnCreate has to run before OnStart: it collects the places and links each to those that
 * its level unlocks, and OnStart then sets pawn, arrows and camera bounds and starts the routine
 * that plays a win. InitFromSaveData puts back the camera and the pawn's level, and
 * OnWorldFinishedLoading moves the pawn on if it stands at the camp.
 */
using System.Linq;
using Quillmere.Backend.Offers;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

/// <summary>The map on which the levels lie. It is built anew at each visit, from what the level records say.</summary>
public sealed partial class WorldMapManager : Singleton<WorldMapManager>
{
    private const string FirstLevelID = "Level_Start_1";

    // What the scene fills.
    public CameraManager cameraManager = null!;

    /// <summary>Where the middle of the picture may rest.</summary>
    public BoxArea boundsCollider = null!;

    public SceneObject markerPawn = null!;
    public SceneObject levelContainer = null!;

    /// <summary>In the order of the scene.</summary>
    public List<WorldMapLocation> worldMapLocations { get; } = [];

    /// <summary>By the id of the regular level.</summary>
    public Dictionary<string, WorldMapLocation> worldMapLocationById { get; } = [];

    /// <summary>The level that the pawn belongs to.</summary>
    public string mostRecentLevelId { get; private set; } = "";

    public static Bounds bounds => Exists ? Instance.boundsCollider.Bounds : default;

    private static WorldMap_UIEventHandler Hud => WorldMap_UIEventHandler.Instance;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// In the second layout the towers decide, so the answer holds only once SetUpSecondLayout has
    /// grouped them; before that the camp would seem unlocked.
    /// </summary>
    private bool IsCampReachable => Game.WorldMapV2 ? isWorldMapV2CampUnlocked : Hud.IsCampMarkerShowing;

    protected override void OnCreate()
    {
        if (Game.WorldMapV2)
            SetUpSecondLayout();

        foreach (var location in levelContainer.GetAllBelow<WorldMapLocation>())
        {
            // A place whose Init answers false enters neither collection, so searches do not find
            // it and no place links to it.
            if (!location.Init())
                continue;

            worldMapLocations.Add(location);
            worldMapLocationById[location.m_levelID] = location;
        }

        // This takes a second pass, because a child may come later in the scene than the place
        // that unlocks it. Children without a place are left out.
        foreach (var location in worldMapLocations)
            foreach (var child in location.m_regularLevelData.Children)
                if (worldMapLocationById.TryGetValue(child.LevelID, out var next))
                    location.m_unlockList.Add(next);
    }

    protected override void OnStart()
    {
        if (Game.Instance is not { } game)
            return; // the scene is only looked at

        // Without a level for the guide, the first level of the map decides. The pawn and the
        // arrow to the guide's level exclude each other.
        var hasMetGuide = IsLevelCompleted(Hud.EzrasLevel?.m_levelID ?? FirstLevelID);
        markerPawn.Active = hasMetGuide;
        Hud.EzrasLevelArrow?.Active = !hasMetGuide;
        cameraManager.bounds = bounds;
        Hud.ToggleCampLevelButtonArrow(IsCampReachable && Hud.Location_Home is { m_regularLevelData.HomeStats: null });

        // The id is read before the routine starts, because OnLevelComplete empties that field on
        // its way.
        var firstWon = game.m_levelIDJustCompletedForFirstTime;
        StartRoutine(OnLevelComplete(game));
        if (firstWon.Length > 0)
            HWCRMOfferHelper.RequestLevelCompletedOffer(firstWon);
    }

    /// <summary>
    /// This runs in the first layout too, where it still passes taps on to friend nodes.
    /// </summary>
    protected override void OnStep() => CheckForRivedirTowerTap();

    /// <summary>
    /// An id for which the records give null counts as not completed.
    /// </summary>
    public static bool IsLevelCompleted(string levelID) => LevelDataManager.LevelData[levelID] is { EverCompleted: true };

    public static SaveData_Map_World GetSaveDataObject() => new()
    {
        m_cameraData = Instance.cameraManager.GetSaveDataObject(),
        m_mostRecentLevelID = Instance.mostRecentLevelId,
    };

    public static void InitFromSaveData(SaveData_Map_World record)
    {
        var map = Instance;
        if (record.m_cameraData is { } camera)
            map.cameraManager.InitFromSaveData(camera);
        // The id has to be set before the pawn is placed, since the pawn goes to the most recent
        // level. A record without an id leaves it empty.
        map.mostRecentLevelId = record.m_mostRecentLevelID ?? "";
        map.PositionMarkerPawnAtMostRecentLevel();
    }

    public void OnWorldFinishedLoading()
    {
        MusicManager.Instance.StartTrack();
        HUDButtonSpotManager.Instance.UpdateButtonVisibility();
        Component_View_VictoryChestsEntryButton.ShowChestHUD(false);

        // Who comes from the camp finds the pawn on the next level to play.
        if (!HasCompletedLevelPath() && worldMapLocations.Exists(location => location.IsCamp && IsPawnAtLocation(location)))
            JumpToHighestUnlockedLevel();
        HWSaveLoad.ClearOldEventData();
    }

    /// <param name="levelID">Of a regular level or of a challenge.</param>
    public WorldMapLocation? GetLocationForLevelID(string levelID) =>
        levelID.Length == 0 ? null : worldMapLocations.Find(place => place.m_levelID == levelID || place.m_challengeLevelID == levelID);

    public WorldMapLocation? GetHighestUnlockedLevel() => Furthest(worldMapLocations.Where(static location => location.Unlocked));

    /// <summary>
    /// The furthest place alone decides, whether or not those before it are won. A map without a
    /// fitting place answers false.
    /// </summary>
    public bool HasCompletedLevelPath() => Furthest(worldMapLocations) is { ActiveLevelData.EverCompleted: true };

    public void DEBUG_SHOW_ALL_LOCATIONS()
    {
        foreach (var location in worldMapLocations)
        {
            location.SceneObject.Active = true;
            location.UpdateElementVisibility();
        }
    }

    /// <summary>
    /// Furthest means the greatest X at the place's original position, which a slide under way does
    /// not change. With places at 3, 8 and a secret one at 12, the one at 8 is chosen; with none
    /// left after the filter the answer is null.
    /// </summary>
    private static WorldMapLocation? Furthest(IEnumerable<WorldMapLocation> locations) => locations
        .Where(static location => location.ActiveLevelData is { IsTest: false, IsSecret: false })
        .MaxBy(static location => location.m_originalPosition.X);
}
