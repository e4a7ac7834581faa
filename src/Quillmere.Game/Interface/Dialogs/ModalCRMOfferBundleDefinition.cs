using Quillmere.Backend.Offers;

namespace Quillmere.Interface;

/// <summary>An offer made to this player. Only its own buttons close it.</summary>
public sealed class ModalCRMOfferBundleDefinition : ModalDialogDefinition
{
    public EFCRMOffer crmOffer;
    public bool isFirstTime;
    public bool isFromShop;

    public ModalCRMOfferBundleDefinition(EFCRMOffer crmOffer, bool isFirstTime, bool isFromShop) : base("ModalDialog_CRMOffer")
    {
        (this.crmOffer, this.isFirstTime, this.isFromShop) = (crmOffer, isFirstTime, isFromShop);
        CloseWithExternalTap = false;
    }
}
