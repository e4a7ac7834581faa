using Quillmere.Engine;
using Quillmere.Levels;
using Quillmere.Market;

namespace Quillmere.Flow;

/// <summary>The root of the game.</summary>
public sealed partial class Game : Component
{
    public HWPlayer player = new();

    /// <summary>None outside of levels.</summary>
    public Level? currentLevel;

    [Pending]
    public static GameStateID GameState => GameStateID.GameLoad;

    [Pending]
    public static Game? Instance => null;
}
