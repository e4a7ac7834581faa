using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The gem shop lies below the dialogs of the queue, so one that leads to it hides until it is closed.</summary>
public sealed class WayToGemShop : Component
{
    /// <summary>All that covers the shop.</summary>
    public SceneObject Shown = null!;

    protected override void OnStep() => Shown.Active = !Component_View_PremiumCurrencyMenu.IsShowing;
}
