using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Asks before coins, stone, energy or gems are spent.</summary>
public sealed class Component_View_ModalConfirmPurchase : PurchaseDialog, IModalDialog
{
    public Component_View_DrawnObjectIcon CurrencyIcon = null!;
    public Component_View_LootInfoButton LootInfoButton = null!;

    private ModalConfirmPurchaseDefinition? _record;

    private bool IsAffordable => _record is not null && Currencies.CanAfford(_record.CurrencyType, _record.Cost);

    private bool CostsGems => _record?.CurrencyType == CurrencyID.Premium;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        _record = def as ModalConfirmPurchaseDefinition;
        if (_record is null)
        {
            SceneObject.Active = false;
            return;
        }

        Ask(_record, Digits.Grouped(_record.Cost));
        ConfirmButton.IsUsable = CostsGems || IsAffordable; // too few gems lead to the shop
        ConfirmButton.Reason = ScriptLocalization.Get("Script/Purchase_CannotAfford");
        if (Currencies.CurrencyIconPrefabs[_record.CurrencyType] is { } currency)
            DrawnObject.CreateIcon_ForView(currency, CurrencyIcon, anchorToBottomOfBounds: false);

        var kind = _record.FocalObjectDefinition;
        LootInfoButton.SceneObject.Active = EmberfoldAppConfig.LOOT_BOX_INFO_ENABLED
            && kind is { TapBehavior: not null } && !kind.HasCategory(CategoryID.HideLootInfoButtonInBuyConf);
        if (LootInfoButton.SceneObject.Active)
            LootInfoButton.SetObject(kind);
    }

    public void ConfirmButtonPressed()
    {
        Hide();
        if (IsAffordable)
            Answer(_record!.ConfirmCallback);
        else if (CostsGems)
            Answer(static () => Currencies.ShowNotEnoughPremiumCurrency());
    }

    public void CloseBoxPressed()
    {
        Hide();
        Cancelled();
    }

    public void Cancelled() => Answer(_record?.CloseCallback);

    /// <summary>It has to be gone before the answer: a dialog that is shown over one that still stands gives way to it again.</summary>
    public void Event_HiddenWithExternalTap() => CloseBoxPressed();

    protected override void OnStart() =>
        Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated += Event_HiddenWithExternalTap;

    /// <summary>The dialog takes a frame to go, and must not be answered again in it.</summary>
    private void Answer(Action? callback)
    {
        _record = null;
        callback?.Invoke();
    }
}
