using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The menu of things to take home after a win.</summary>
public sealed partial class Component_View_BringHomeMenu : Component
{
    [Pending]
    public static void SceneChangeCleanup() { }

    /// <summary>The names on the entries that the player has chosen, in their order.</summary>
    [Pending]
    public static List<string> GetSelectedLabels() => [];
}
