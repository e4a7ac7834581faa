using Quillmere.Engine;

namespace Quillmere.Analytics;

public enum StartType { Start, Restart }

// What is counted during a visit to a level.
public static partial class AnalyticeInitializing
{
    [Pending]
    public static int CoinsEarned => 0;

    [Pending]
    public static int GemsEarned => 0;

    [Pending]
    public static int StonesEarned => 0;

    [Pending]
    public static int CoinsSpend => 0;

    [Pending]
    public static int GemsSpend => 0;

    [Pending]
    public static int StonesSpend => 0;

    [Pending]
    public static int Score => 0;

    [Pending]
    public static AttribLevels GetAttribPlayLevel(string levelId) => new();

    [Pending]
    public static void ChangeStartTypeAttribLevel(string levelId, StartType type) { }

    /// <summary>The visits to one level in this run.</summary>
    public sealed class AttribLevels
    {
        public int _counter;
        public int Duration;
        public List<string>? SelectedRewards;
    }
}
