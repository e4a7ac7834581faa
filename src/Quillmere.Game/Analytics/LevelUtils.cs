using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Analytics;

/// <summary>Follows a level from its start to its end.</summary>
public static partial class LevelUtils
{
    public static LevelStats levelStats { get; } = new();

    public static void StartLevel(Level level) { }

    [Pending]
    public static void EndLevel(Level level, EnumLevelEndStatus status) { }

    internal static void Reset() => levelStats.Reset();
}
