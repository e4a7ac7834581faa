using Quillmere.Backend.RemoteConfig;
using Quillmere.Levels;

namespace Quillmere.Flow;

// Where the player is, which nearly every rule asks. Without a level all answers about levels are false.
public sealed partial class Game
{
    public static bool IsLoaded => Instance?.m_gameDataLoaded == true;

    public static bool InWorld => GameState == GameStateID.WorldMap;

    /// <summary>In a camp of the player's own.</summary>
    public static bool InAHomeArea => Level is { Data.IsAHomeArea: true };

    /// <summary>In the one camp that every player has.</summary>
    public static bool InHomeCampArea => Level is { ID: Globals.k_homeLevelID };

    public static bool InAwayLevel => Level is { Data.IsAHomeArea: false };

    public static bool InLevelOrHome => Level is not null;

    public static bool InAnEventArea => Level is { Data.IsEventLevel: true };

    public static bool InAnEventArea_Type1_ResourceCollection => Level is { Data.IsEventLevel_Type1_ResourceCollection: true };

    public static bool InAnEventArea_Type2_ScorePuzzle => Level is { Data.IsEventLevel_Type2_ScorePuzzle: true };

    public static bool InAChallengeArea => Level is { Data.IsChallenge: true };

    /// <summary>The rewards of the level have not reached its file yet.</summary>
    public static bool ShouldSaveInLevel => InAwayLevel && !Level!.RewardsSavedToFile;

    /// <summary>Something holds the level still, such as a dialog.</summary>
    public static bool IsModalShowingInLevel => Level is { ActivePausers.Count: > 0 };

    public static bool IsSimulationPaused => PausedByPlayer || Level?.ShouldSimulateLevel() == false;

    public static bool WorldMapV2 => EmberfoldAppConfig.TARNWELL_ENABLED;

    private static Level? Level => Instance?.CurrentLevel;

    /// <summary>The ground can't be dragged.</summary>
    public bool ScrollLockActive
    {
        get => ScrollLock_SavedState || InAnEventArea_Type2_ScorePuzzle;
        set => ScrollLock_SavedState = value;
    }

    public bool IsCampUnlocked => m_mostRecentHomeID.Length > 0;
}
