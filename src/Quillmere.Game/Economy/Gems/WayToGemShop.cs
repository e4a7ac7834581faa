using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>The gem shop lies below the dialogs of the queue, so one that leads to it hides until it is closed.</summary>
public sealed class WayToGemShop : Component
{
    /// <summary>All that covers the shop.</summary>
    public SceneObject Shown = null!;

    protected override void OnStep()
    {
        if (Get<Component_View_UITransition>() is { IsShowing: true }) // else it makes way for the next dialog
            Shown.Active = !Component_View_PremiumCurrencyMenu.IsShowing;
    }
}
