using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>Asks before the pass for daily gems is bought.</summary>
public sealed partial class Component_View_ModalDailyPassConfirm : Component
{
    [Pending]
    public void ShowForSubscription(PremiumCurrencyPackDefinition pack) { }
}
