using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The shop for chests and eggs.</summary>
public sealed partial class Component_View_ShopMenu : Component
{
    [Pending]
    public static void SceneChangeCleanup() { }

    [Pending]
    public static void ClearGrid() { }

    [Pending]
    public static void RefreshShopCountButtonAndPips() { }
}
