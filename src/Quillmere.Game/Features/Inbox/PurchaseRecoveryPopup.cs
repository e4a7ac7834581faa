/*
 * Shows the owed pack as a card marked free. The popup grants nothing itself: Claim runs the
 * callback that Initialize was given.
 */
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
        _item.SetInfo(PackContents.ForCard(packDefinition, out var count), index: -1, ScriptLocalization.Get("Script/FreeExclamation"));
        // One thing keeps its plain name; from two on, the count is added to it.
        if (count > 1)
            _item.m_productName.Text = OfferTexts.Counted(_item.m_productName.Text, count);
    }

    public void Claim()
    {
        Reports.Info("Claim");
        // Dismissed before the callback, which can open a popup of its own, such as ErrorPopup
        // when the device is offline.
        Dismiss();
        _onClaimed?.Invoke();
    }
}
