using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The way to the gem shop, which shows a lock while purchases are off.</summary>
public sealed partial class Component_View_PremiumPurchaseButton : Component
{
    [Pending]
    public static void UpdateStatusForCurrentNoPurchaseMode() { }
}
