namespace Quillmere.Progress;

/// <summary>What a goal counts. Sheets name these; the game actions among them are raised on <see cref="GameActionHandler"/>.</summary>
public enum GameActionTypeID
{
    None,
    Create,
    Match,
    Match5Plus,
    Activate,
    DieFromTimeout,
    HealLandCell,
    HarvestFrom,
    DropDragonOn,
    HealDeadLandWithMatch,
    MatchOnDeadLand,
    KillRivedirs,
    DestroyFromNoHP,

    /// <summary>Counts all living cells, also those that were never dead.</summary>
    HaveHealedLand,

    HealAllLand,
    Have,
    Score,

    // These lift fog.
    DragonPower,
    PremiumLand,
    CloudDungeon,
    PremiumLand2,
    PremiumLand3,
}
