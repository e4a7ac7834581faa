using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Levels;

public sealed partial class LevelData
{
    /// <summary>An egg that this level can give, if it gives any.</summary>
    [Pending]
    public MatchObjectDefinition? GetRandomEggRewardDef() => null;
}
