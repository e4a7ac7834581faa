using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>The button that leads to the chests won in levels.</summary>
public sealed partial class Component_View_VictoryChestsEntryButton : Component
{
    [Pending]
    public static void ShowChestHUD(bool shouldShowInLevel) { }

    [Pending]
    public static SceneObject? GetChestTransform() => null;
}
