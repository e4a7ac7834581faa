namespace Quillmere.Levels;

public enum LevelStateID { NONE, Playing, Complete, Defeat, Resetting }

/// <summary>The steps after a win.</summary>
public enum LevelCompleteStateID
{
    NONE,
    PauseBeforeHealDeadLand,
    HealDeadLand,
    BringDeadThingsToLife,
    CreateLifeOnEmptyTiles,
    UnSummon,
    LevelWinBanner,
    PauseBeforeLevelStatsScreen,
    StarTally,
    PointsTally = 10,
    BringHomeMenu,
    ReturnToWorldMap,
}
