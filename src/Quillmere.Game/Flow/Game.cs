using Quillmere.Engine;
using Quillmere.Market;

namespace Quillmere.Flow;

/// <summary>The root of the game.</summary>
public sealed class Game : Component
{
    public HWPlayer player = new();

    [Pending]
    public static Game? Instance => null;
}
