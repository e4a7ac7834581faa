using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The book of all things that the player has found.</summary>
public sealed partial class Menu_ItemsDiscovered : Component
{
    /// <summary>Enters the kind of an object when it is the first one.</summary>
    [Pending]
    public static void TryItemDiscovered(DrawnObject obj) { }

    /// <summary>Shows the kind as new, with a gift that has not been fetched.</summary>
    [Pending]
    public static void AddToNewDiscoveryList(MatchObjectDefinition definition) { }
}
