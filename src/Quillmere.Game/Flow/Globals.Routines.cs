using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Things that happen after a while; all of them end with the scene.</summary>
public sealed partial class Globals
{
    /// <param name="seconds">Scaled game time.</param>
    /// <param name="actionOnComplete">What happens then.</param>
    /// <param name="abortIfSceneChanges">Nothing happens once another scene has begun.</param>
    [Pending]
    public void WaitThenDo(float seconds, Action actionOnComplete, bool abortIfSceneChanges = true) { }

    /// <summary>The first rocket rises in the middle below.</summary>
    [Pending]
    public void PlayFireworks(int amount) { }

    [Pending]
    public void PlayFireworksAt(int amount, Vector2 worldPosition) { }

    /// <summary>Tells over a thing by how much it changed the dragon power.</summary>
    [Pending]
    public void Specific_ThrowDragonPowerFloatingText(DrawnObject? dragonPowerOwnerToShowOver, int deltaToShow) { }
}
