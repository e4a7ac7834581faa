using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The shop whose goods change.</summary>
public sealed partial class Component_View_TimedShopMenu : Component
{
    /// <summary>What the shop has chosen for the player.</summary>
    public static List<TimedShopMenu_ItemDefinition> smartTimedShopIds = [];

    [Pending]
    public static void SceneChangeCleanup() { }

    [Pending]
    public static void RefreshCountButtonAndPips() { }

    internal static void Reset() => smartTimedShopIds = [];
}
