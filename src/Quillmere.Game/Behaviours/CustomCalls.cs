using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>What single kinds of objects do when they come, go or see their neighbour land wake. The object sheets name these operations.</summary>
public static partial class CustomCalls
{
    /// <summary>None for an unknown name, here and below.</summary>
    [Pending]
    public static Action<DrawnObject>? FindCreated(string name) => null;

    [Pending]
    public static Action<DrawnObject, DeathReasonID>? FindDestroyed(string name) => null;

    /// <summary>For dead land beside the object that wakes.</summary>
    [Pending]
    public static Action<DrawnObject>? FindAdjacentTileRestored(string name) => null;
}
