namespace Quillmere.Levels;

/// <summary>What follows a win, step by step.</summary>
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
