/*
 * Lays out the merchant's offer on the cards, and tells the manager when the shop closes so that a
 * sold-out merchant can leave.
 */
using Quillmere.Interface;

namespace Quillmere.Features.MagicMerchant;

/// <summary>The merchant's three wares.</summary>
public sealed class MagicMerchantPopup : FeaturePopup
{
    public List<UIMerchantItem> wares = [];

    private IMagicMerchantManager? _manager;

    public override PopupType Type => PopupType.MagicMerchant;

    public void Initialize(IMagicMerchantManager manager)
    {
        _manager = manager;
        // The shorter list decides: with three cards and two items the third card is hidden.
        for (var i = 0; i < wares.Count; i++)
            if (wares[i].SceneObject.Active = i < manager.MerchantItems.Count)
                wares[i].Initialize(manager.MerchantItems[i], manager);
    }

    public override void Close()
    {
        _manager?.Close();
        base.Close();
    }

    /// <summary>The gift may be one of the other wares as well.</summary>
    public void RefreshWares() => Initialize(_manager!);
}
