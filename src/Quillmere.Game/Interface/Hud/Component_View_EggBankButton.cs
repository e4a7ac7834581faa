using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The button of the egg bank over the board.</summary>
public sealed partial class Component_View_EggBankButton : Component
{
    /// <summary>Where an egg flies for which there is no room.</summary>
    public SceneObject BounceOffMarker = null!;

    /// <summary>For a while.</summary>
    [Pending]
    public void ShowFullStatus() { }

    [Pending]
    public void OnLevelReady() { }
}
