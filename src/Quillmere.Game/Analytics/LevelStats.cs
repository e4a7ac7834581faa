using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Counts what the player did in the current level.</summary>
public sealed partial class LevelStats
{
    [Pending]
    public void Reset() { }
}
