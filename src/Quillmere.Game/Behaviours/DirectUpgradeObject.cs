using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Lets the player pay for the next member of the object's chain.</summary>
public sealed partial class DirectUpgradeObject : Component
{
    /// <summary>Asks before it costs anything.</summary>
    [Pending]
    public void OnUpgradeClicked() { }
}
