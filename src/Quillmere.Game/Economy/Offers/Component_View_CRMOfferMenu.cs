using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The list of offers that the server has made.</summary>
public sealed partial class Component_View_CRMOfferMenu : Component
{
    [Pending]
    public static void TriggerMenu(bool isRevealedFromShop) { }
}
