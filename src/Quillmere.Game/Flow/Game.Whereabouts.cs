using Quillmere.Backend;
using Quillmere.Engine;

namespace Quillmere.Flow;

// Where the player is, which nearly every rule asks. Without a level all answers about levels are false.
public sealed partial class Game
{
    public static bool IsLoaded => Instance?.m_gameDataLoaded == true;

    public static bool InWorld => GameState == GameStateID.WorldMap;

    /// <summary>In a camp of the player's own.</summary>
    [Pending]
    public static bool InAHomeArea => false;

    /// <summary>In the one camp that every player has.</summary>
    [Pending]
    public static bool InHomeCampArea => false;

    [Pending]
    public static bool InAwayLevel => false;

    public static bool InLevelOrHome => InAHomeArea || InAwayLevel;

    [Pending]
    public static bool InAnEventArea => false;

    [Pending]
    public static bool InAnEventArea_Type1_ResourceCollection => false;

    [Pending]
    public static bool InAnEventArea_Type2_ScorePuzzle => false;

    [Pending]
    public static bool InAChallengeArea => false;

    /// <summary>The rewards of the level have not reached its file yet.</summary>
    [Pending]
    public static bool ShouldSaveInLevel => false;

    /// <summary>Something holds the level still, such as a dialog.</summary>
    [Pending]
    public static bool IsModalShowingInLevel => false;

    [Pending]
    public static bool IsSimulationPaused => PausedByPlayer;

    public static bool WorldMapV2 => EmberfoldAppConfig.TARNWELL_ENABLED;

    /// <summary>The ground can't be dragged.</summary>
    public bool ScrollLockActive
    {
        get => ScrollLock_SavedState || InAnEventArea_Type2_ScorePuzzle;
        set => ScrollLock_SavedState = value;
    }

    public bool IsCampUnlocked => m_mostRecentHomeID.Length > 0;
}
