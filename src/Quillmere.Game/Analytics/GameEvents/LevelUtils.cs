using Quillmere.Levels;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Holds what is counted during one visit of a level or the camp.</summary>
public static class LevelUtils
{
    public static LevelStats levelStats { get; } = new();

    public static LevelStats Stats => levelStats;

    /// <summary>Marks the start of a level. No event is sent for it: those are made where the player leaves.</summary>
    public static void StartLevel(Level level) { }

    /// <summary>Marks its end in the same way.</summary>
    public static void EndLevel(Level level, EnumLevelEndStatus status) { }

    internal static void Reset() => levelStats.Reset();
}
