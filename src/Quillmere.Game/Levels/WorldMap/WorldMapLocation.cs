/*
 * Ties a place on the map to its regular level and, if it has one, to the challenge that covers
 * it. Init must succeed before anything else is asked of the place: it finds the level data, notes
 * the position, sets up the look and decides whether the place is seen. From then on the Active
 * members pick the challenge or the regular level by the number of wins, and IsUnlocked works out
 * its answer afresh at each call. Taps on an unlocked place go to WorldMapManager.LevelClicked
 * with the active ID.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>
/// The place of one level on the world map. Where it has a challenge, that stands in for the level until it is won three times.
/// </summary>
public sealed partial class WorldMapLocation : Component, IGameObjectInputListener
{
    public const string LevelBehindStarTowers = "Level_Grasslands_8";

    private const int ChallengeStages = 3;

    // What the scene fills.
    public string m_levelID = "";
    public string m_challengeLevelID = "";

    private GameObjectTouchScale? _touchScaler;

    /// <summary>The places that a win here opens; the road comes first.</summary>
    public List<WorldMapLocation> m_unlockList { get; } = [];

    /// <summary>
    /// Filled by TryFindLevels. Most members here read it, so they must wait for Init.
    /// </summary>
    public LevelData m_regularLevelData { get; private set; } = null!;

    /// <summary>
    /// Stays null where the place has no challenge.
    /// </summary>
    public LevelData? m_challengeLevelData { get; private set; }

    /// <summary>Where it rests in the world.</summary>
    public Vector3 m_originalPosition { get; private set; }

    public bool HasRegularLevel => m_levelID.Length > 0;

    public bool HasChallengeLevel => m_challengeLevelID.Length > 0;

    /// <summary>
    /// In the test mode the ID stays that of the challenge even after the third win, while
    /// ActiveLevelData goes by the wins alone.
    /// </summary>
    public string ActiveLevelID =>
        IsChallengeOpen || (ConsoleCommands.TEST_CHALLENGES_MODE_ENABLED && HasChallengeLevel) ? m_challengeLevelID : m_levelID;

    public LevelData ActiveLevelData => IsChallengeOpen ? m_challengeLevelData! : m_regularLevelData;

    public bool IsSecret => ActiveLevelData.IsSecret;

    public bool IsCamp => ActiveLevelData is { IsAHomeArea: true };

    public bool Unlocked => IsUnlocked();

    /// <summary>The second layout shows what is still locked, too.</summary>
    public bool ShouldBeVisible => Unlocked || (Game.WorldMapV2 && !IsSecret);

    /// <summary>
    /// With 0, 1 or 2 wins the challenge is open; with 3 the regular level takes over. Null does
    /// not match the pattern, which is why ActiveLevelData may use the challenge data without a
    /// check.
    /// </summary>
    private bool IsChallengeOpen => m_challengeLevelData is { TimesWon: < ChallengeStages };

    /// <summary>
    /// Decides whether the place reacts to a press or a hover. The camp keeps still while its smoke
    /// is lifting.
    /// </summary>
    private bool AnswersTouch => Unlocked && !(IsCamp && WorldMapManager.Instance.IsCampHealing);

    /// <returns>False when there is no such level: then the map does without this place.</returns>
    public bool Init()
    {
        if (!TryFindLevels())
        {
            SceneObject.Active = false;
            return false;
        }

        m_originalPosition = SceneObject.Position;
        _touchScaler = SceneObject.FindBelow<GameObjectTouchScale>(includeInactive: true);
        InitLook();
        // Comes after TryFindLevels because visibility depends on the level data.
        SceneObject.Active = ShouldBeVisible;
        return true;
    }

    /// <summary>
    /// The order matters: a level that was won, itself or as a challenge, stays open whatever the
    /// later conditions say. In the second layout the camp then depends on the manager's flag
    /// alone, and the level behind the star towers is held back even if a parent is won.
    /// </summary>
    public bool IsUnlocked()
    {
        var level = m_regularLevelData;
        if (level.StartsVisible || DEBUG.UnlockAllLevels || level.EverCompleted || m_challengeLevelData is { EverCompleted: true })
            return true;
        if (Game.WorldMapV2 && level.IsAHomeArea)
            return WorldMapManager.Instance.isWorldMapV2CampUnlocked;
        if (Game.WorldMapV2 && m_levelID == LevelBehindStarTowers && !WorldMapManager.Instance.AreLevelQuestsUnlocked)
            return false;

        // One won parent is enough. A level without parents stays locked here.
        return level.Parents.Exists(static parent => parent.EverCompleted);
    }

    public void OnClick()
    {
        WorldMapManager.Instance.LevelClicked(ActiveLevelID, this);
        Tween.PunchScale(SceneObject, "LevelTapped", 1.5f, 0.3f);
    }

    public void On_GameObject_Tapped()
    {
        if (Unlocked)
            OnClick();
    }

    /// <summary>
    /// LevelClicked measures the time between clicks itself, so a double tap is passed on as a tap.
    /// </summary>
    public void On_GameObject_DoubleTapped() => On_GameObject_Tapped();

    public void On_GameObject_Held()
    {
        if (AnswersTouch)
            _touchScaler?.Pressed();
    }

    public void On_GameObject_Released() { }

    public void On_GameObject_Hovered()
    {
        if (AnswersTouch)
            _touchScaler?.Hovered();
    }

    /// <summary>
    /// Fills the level data, or returns false if the place cannot be used. An unknown regular ID is
    /// passed over without a report, unlike a missing ID or a bad challenge.
    /// </summary>
    private bool TryFindLevels()
    {
        if (!HasRegularLevel)
        {
            ErrorSink.Report(HasChallengeLevel
                ? "There is a level marker that has no regular level ID set for it, but does have a Challenge Level ID set. "
                    + "Currently, this is not supported. All challenges must have a regular level ID set that they will turn into "
                    + "once the challenge is completed."
                : "There is a level marker that has no level ID set on it. Currently, this is not supported.");
            return false;
        }

        if (!LevelDataManager.LevelData.TryGetValue(m_levelID, out var regular))
            return false;

        m_regularLevelData = regular;
        if (!HasChallengeLevel)
            return true;

        m_challengeLevelData = LevelDataManager.LevelData[m_challengeLevelID];
        if (m_challengeLevelData is not null)
            return true;

        // The place does not fall back to its regular level when the challenge has no data: it is
        // removed altogether.
        ErrorSink.Report("Level Marker has invalid challenge level ID: " + m_challengeLevelID);
        SceneObject.Destroy();
        return false;
    }
}
