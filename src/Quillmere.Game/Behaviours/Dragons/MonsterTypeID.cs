namespace Quillmere.Behaviours;

/// <summary>What a dragon is good at.</summary>
public enum MonsterTypeID
{
    NONE,
    RANDOM,
    Normal,
    Harvester,
    Builder,
    Zoomer,
    Defender,
    Worker,
    Trophy,
    Miner,
    Attacker,
    Matcher,
    Bomber,
    Alchemist,
    Healer,
    TreasureHunter,
}
