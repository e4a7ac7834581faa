/*
 * Sells one slot of a timed shop, whose ware may first be covered as a mystery. SetInfo binds the
 * definition, draws the ware, sets the cover and then updates stock and cost. A tap on a covered
 * card only uncovers it, and a further tap begins the purchase. Book records the sale, and
 * RefreshShop has the whole menu updated.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>One of Rivu's slots. Her mystery lies under a cloth until it is tapped.</summary>
public sealed class Component_View_TimedShopMenu_Scroll_Item : ShopCard
{
    public SceneObject HiddenLook = null!;
    public SceneObject UnlockedLook = null!;
    public SceneObject SoldOut = null!;
    public Label QuantityLeft = null!;

    public TimedShopMenu_ItemDefinition m_itemDefinition { get; private set; } = null!;

    public bool m_isMysteryLocked { get; private set; }

    protected override Ware Ware => m_itemDefinition;

    protected override Widget Background => InLevel_UIEventHandler.Instance.TimedShopMenu_BG;

    protected override EnumEconSpendType SpendType => EnumEconSpendType.BUY_ITEM_RIVU;

    public void SetInfo(TimedShopMenu_ItemDefinition def, bool isMysteryLocked)
    {
        m_itemDefinition = def;
        ShowWare();
        SetMysteryItemLocked(isMysteryLocked);
        UpdateInfo();
    }

    /// <summary>
    /// Switches only what is visible. UpdateInfo leaves the cover alone, so a refresh does not hide
    /// an opened mystery again, but SetInfo can.
    /// </summary>
    public void SetMysteryItemLocked(bool isLocked)
    {
        HiddenLook.Active = m_isMysteryLocked = isLocked;
        UnlockedLook.Active = ItemIcon.SceneObject.Active = Name.SceneObject.Active = Level.SceneObject.Active = !isLocked;
        Rays.Active = !isLocked && IsRare;
    }

    public override void UpdateInfo()
    {
        // A definition without an entry has no stock to show, so the card switches itself off.
        if (m_itemDefinition.Entry is not { } entry)
        {
            SceneObject.Active = false;
            return;
        }

        DescribeWare();
        // With a sale limit of 3 and 1 bought, 2 are left.
        QuantityLeft.Text = DescribeLeft(entry.m_saleLimit - entry.m_timesPurchased);
        SoldOut.Active = Component_View_TimedShopMenu.IsSoldOut(entry);
        QuantityLeft.SceneObject.Active = Buy.SceneObject.Active = !SoldOut.Active;
        UpdateCost();
        Allow(CanTry);
    }

    public override void Event_Pressed()
    {
        // Checked before the cover, so a sold-out mystery cannot be uncovered by a tap.
        if (SoldOut.Active || IsBusy)
            return;

        if (m_isMysteryLocked)
            SetMysteryItemLocked(false);
        else
            BeginPurchase();
    }

    protected override void Book() => ShopSaveManager.PurchaseSmartTimedShopItem(m_itemDefinition);

    protected override void RefreshShop() => Component_View_TimedShopMenu.UpdateAllMenuItems();
}
