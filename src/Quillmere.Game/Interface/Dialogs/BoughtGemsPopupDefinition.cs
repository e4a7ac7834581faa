using Quillmere.Economy;

namespace Quillmere.Interface;

/// <summary>Thanks for a purchase of gems.</summary>
public sealed class BoughtGemsPopupDefinition(PremiumCurrencyPackDefinition defintion) : ModalDialogDefinition("ModalDialogBoughtGems")
{
    public PremiumCurrencyPackDefinition Defintion = defintion;
}
