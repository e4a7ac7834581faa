using Quillmere.Engine;

namespace Quillmere.Interface;

// The shop and the offers.
public sealed partial class InLevel_UIEventHandler
{
    [Pending]
    public bool IsAnyShopShowing => false;

    [Pending]
    public void ShowUberShop() { }

    [Pending]
    public void RefreshUberShop() { }

    // Each lifts the fog from a part of the camp.
    [Pending]
    public void CompletePremiumLandPurchase() { }

    [Pending]
    public void CompletePremiumLandPurchase2() { }

    [Pending]
    public void CompletePremiumLandPurchase3() { }

    /// <summary>Hides the button of the offer for the second land, and shows it in a camp whenever the offer stands.</summary>
    [Pending]
    private static void StartLand2OfferCheck() { }
}
