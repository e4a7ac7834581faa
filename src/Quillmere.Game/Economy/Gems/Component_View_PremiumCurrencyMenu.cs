using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The shop for gems.</summary>
public sealed partial class Component_View_PremiumCurrencyMenu : Component
{
    [Pending]
    public static void SceneChangeCleanup() { }

    [Pending]
    public static void TriggerMenu(bool isRevealedFromShop, bool isRevealedFromCRMOffer) { }

    /// <summary>The window, once it has been opened in this scene.</summary>
    [Pending]
    public static SceneObject? s_menu => null;
}
