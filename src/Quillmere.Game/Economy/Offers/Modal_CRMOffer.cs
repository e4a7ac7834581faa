using Quillmere.Backend.Crm;
using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The dialog of an offer that the server has made.</summary>
public sealed partial class Modal_CRMOffer : Component
{
    [Pending]
    public void Show(EFCRMOffer offer, bool isFirstTime, bool fromShop) { }

    [Pending]
    public bool IsShowingOffer() => false;
}
