using Quillmere.Backend.Crm;
using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Leads back to an offer of the server while it lasts.</summary>
public sealed partial class Component_View_CRMOfferButton : Component
{
    [Pending]
    public void Show(EFCRMOffer offer) { }

    [Pending]
    public void Hide() { }
}
