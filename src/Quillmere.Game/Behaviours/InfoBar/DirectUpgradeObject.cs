using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>Lets the player pay for the next member of the object's chain.</summary>
public sealed partial class DirectUpgradeObject : Component
{
    /// <summary>The button over the object; it is hidden at first.</summary>
    [Pending]
    public Component_View_DirectUpgrade? GetDirectUpgradeUI() => null;

    /// <summary>Asks before it costs anything.</summary>
    [Pending]
    public void OnUpgradeClicked() { }
}
