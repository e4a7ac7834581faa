using System.Numerics;
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>One ware in a shop. Coins and stone buy it with a tap; gems are asked about first.</summary>
public abstract class ShopCard : Component
{
    public Button Buy = null!;
    public Component_View_DrawnObjectIcon ItemIcon = null!;
    public Image CurrencyIcon = null!;
    public Label Name = null!;
    public Label Level = null!;
    public Label Description = null!;
    public Label Cost = null!;
    public SceneObject Rays = null!;

    private bool _purchaseInProgress;

    /// <summary>As it stands on the card.</summary>
    public int CurrentCost { get; private set; }

    protected abstract Ware Ware { get; }

    /// <summary>Of the card's shop. What is bought lands in the part of the screen above it.</summary>
    protected abstract Widget Background { get; }

    /// <summary>Gems can't be spent where purchases are switched off.</summary>
    protected bool IsBlocked => IsForGems && !Game.CanMakePurchase;

    /// <summary>Too few gems don't stop a tap: they lead to the shop for more.</summary>
    protected bool CanTry => !IsBlocked && (IsForGems || IsAffordable);

    protected bool IsBusy => _purchaseInProgress;

    protected bool IsRare => Ware.ObjectDef.Rarity is { Rareness: > RarityID.Uncommon };

    private bool IsForGems => Ware.CurrencyType == CurrencyID.Premium;

    private bool IsAffordable => Currencies.CanAfford(Ware.CurrencyType, CurrentCost);

    private int BackgroundPixels => (int)GuiManager.GuiPixelsToScreenPixels(Background.Height);

    /// <summary>A question that ends in the shop for gems never answers.</summary>
    protected override void OnDisable() => ResetPurchaseInProgressFlag();

    public abstract void UpdateInfo();

    public abstract void Event_Pressed();

    public void UpdateCost()
    {
        CurrentCost = Ware.GetCurrentCost();
        CurrencyIcon.SceneObject.Active = CurrentCost > 0;
        Cost.Text = CurrentCost > 0 ? FormatCost() : ScriptLocalization.Get("Script/FreeExclamation");
    }

    public void TryConfirmPurchase()
    {
        if (CurrentCost == 0)
        {
            CompletePurchase();
            return;
        }

        var body = ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Body")
            .Replace("{NAME}", Ware.ObjectDef.Name, StringComparison.Ordinal);
        var question = ModalDialogDefinition.Presets.PurchaseConfirmation(
            ScriptLocalization.Get("Script/Dialog_ConfirmPurchase_Header"), body, Ware.CurrencyType, CurrentCost, obscureScreen: true,
            Ware.ObjectDef, showSpinningRaysForFocalObject: true, CompletePurchase, ResetPurchaseInProgressFlag);
        PopupManager.Show(question, PopupAdditionMode.STACK);
    }

    public void CompletePurchase()
    {
        ResetPurchaseInProgressFlag();
        if (Game.IsChangingScenes || !CheckPurse()) // a camp that is being left has been saved already
            return;

        var above = GuiManager.GetScreenCenterInScreenSpace() + new Vector3(0, BackgroundPixels / 2, 0);
        if (Deliver(Globals.Vec3(CameraManager.Camera!.ScreenToWorld(Globals.Vec2(above)))) is not { } bought)
            return;

        AudioManager.Instance.Play(AudioManager.Instance.SFX_BuyFromShop);
        CameraManager.Instance?.SetFollowTarget(bought, useGlide: true);
        CameraManager.Instance?.SetCameraCenterOffset(0, 0, BackgroundPixels, 0);
        Currencies.Charge(Ware.CurrencyType, CurrentCost, SpendType, Ware.ObjectDef);
        Track.PurchasedStoreOrBuildItem(Ware.ObjectDef.PrefabName, CurrentCost, Ware.CurrencyType);
        PurchaseHistoryManager.IncPurchaseCount(Ware.ObjectDef.Name);
        Book();
        HWSaveLoad.SaveSoon();
        RefreshShop();
        ItemIcon.Punch();
        if (SceneObject.IsActiveInScene)
            StartRoutine(RefreshWhenCounted());
    }

    public void ResetPurchaseInProgressFlag() => _purchaseInProgress = false;

    protected virtual EnumEconSpendType SpendType => EnumEconSpendType.BUY_ITEM;

    protected static string DescribeLeft(int count) =>
        ScriptLocalization.Fill("Script/Smart_Timed_Shop_Quantity_Left", Digits.Of(count));

    /// <summary>Puts the ware on the board; none when it can't, and then nothing is paid.</summary>
    protected virtual DrawnObject? Deliver(Vector3 near) => Delivery.Drop(Ware.ObjectDef.PrefabName, near);

    /// <summary>Notes that one has been paid for.</summary>
    protected virtual void Book() { }

    protected abstract void RefreshShop();

    protected virtual string FormatCost() => Digits.Grouped(CurrentCost);

    protected void ShowWare()
    {
        CurrencyIcon.PictureName = Currencies.PictureOf(Ware.CurrencyType);
        DrawnObject.CreateIcon_ForView(Ware.ObjectDef.PrefabName, ItemIcon, anchorToBottomOfBounds: false);
    }

    /// <summary>Again at each opening: a card outlives a change of the language.</summary>
    protected void DescribeWare()
    {
        var kind = Ware.ObjectDef;
        (Name.Text, Description.Text) = (kind.Name, kind.DescriptionShort_Base);
        Level.Text = CPRConverter.GetNumberByLocalize(kind.GetVisibleLevelText());
    }

    protected void Allow(bool isUsable) =>
        (Buy.IsUsable, Buy.Reason) =
            (isUsable, ScriptLocalization.Get(IsBlocked ? "Script/Dialog_PurchaseFail_NoPurchaseMode_Title" : "Shop/TooDear"));

    protected void BeginPurchase()
    {
        if (!CheckPurse())
            return;

        _purchaseInProgress = true;
        if (IsForGems)
            TryConfirmPurchase();
        else
            CompletePurchase();
    }

    private bool CheckPurse()
    {
        if (!IsAffordable && IsForGems)
            Currencies.ShowNotEnoughPremiumCurrency(openUberShopAfterComplete: true);
        return IsAffordable;
    }

    /// <summary>The new thing is on the board's lists only from its first frame, and prices go by those.</summary>
    private IEnumerator<Wait> RefreshWhenCounted()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        RefreshShop();
        Currencies.UpdateShopPips();
    }
}
