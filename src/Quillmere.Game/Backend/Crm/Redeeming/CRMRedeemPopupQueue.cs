using Quillmere.Interface;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>Gifts that wait to be shown until the player comes into the camp.</summary>
public sealed class CRMRedeemPopupQueue
{
    private readonly List<RedeemGiftData> _gifts = [];

    public void Add(RedeemGiftData gift) => _gifts.Add(gift);

    /// <summary>Takes all of them out, the oldest first.</summary>
    public RedeemGiftData[] Consume()
    {
        var gifts = _gifts.ToArray();
        _gifts.Clear();
        return gifts;
    }

    public void OnEnterCamp()
    {
        if (_gifts.Count > 0)
            PopupManager.Show(new CRMRedeemModalDefintion(Consume()).SetExternalTapClose(false), PopupAdditionMode.STACK);
    }
}

public sealed class CRMRedeemModalDefintion(RedeemGiftData[] items) : ModalDialogDefinition("ModalCRMRedeemItems")
{
    public RedeemGiftData[] Items => items;
}
