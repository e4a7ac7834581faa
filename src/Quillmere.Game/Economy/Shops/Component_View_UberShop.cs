using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The window that holds all shops as tabs.</summary>
public sealed partial class Component_View_UberShop : Component
{
    [Pending]
    public void CloseShopClicked() { }
}
