using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Features.Inbox;

/// <summary>Offers a pack that the player is owed.</summary>
public sealed class PurchaseRecoveryPopup : Component
{
    [Pending]
    public void Initialize(PremiumCurrencyPackDefinition packDefinition, Action onClaimed) { }
}
