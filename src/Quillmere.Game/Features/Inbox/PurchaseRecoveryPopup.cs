using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Features.Inbox;

/// <summary>Offers a pack that the player is owed.</summary>
public sealed class PurchaseRecoveryPopup : FeaturePopup
{
    public Component_View_PremiumMenuScrollItem _item = null!;

    private Action? _onClaimed;

    public override PopupType Type => PopupType.PurchaseRecovery;

    public void Initialize(PremiumCurrencyPackDefinition packDefinition, Action onClaimed)
    {
        _onClaimed = onClaimed;
        _item.SetInfo(PackContents.ForCard(packDefinition), index: -1, ScriptLocalization.Get("Script/FreeExclamation"));
    }

    public void Claim()
    {
        Reports.Info("Claim");
        Dismiss();
        _onClaimed?.Invoke();
    }
}
