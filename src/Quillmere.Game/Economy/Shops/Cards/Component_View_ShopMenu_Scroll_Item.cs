/*
 * Sells catalogue wares that may have a purchase limit, in either the egg shop or the general one.
 * SetInfo stores the definition and the shop filter, then fills the card. RefreshLimitUI compares
 * the limit with a saved counter and shows either the number left or the sold-out sign; it runs on
 * each UpdateInfo and again from Book, which also counts the purchase. The sold-out sign doubles
 * as state, since Event_Pressed reads it to ignore taps.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Sells a chest or an egg; of some there are only a few.</summary>
public sealed class Component_View_ShopMenu_Scroll_Item : CatalogueCard
{
    public Label QuantityLeft = null!;
    public SceneObject SoldOut = null!;

    public ShopMenu_ItemDefinition m_itemDefinition { get; private set; } = null!;

    public ShopButtonID m_currentShopFilter { get; private set; }

    protected internal override CatalogueWare Row => m_itemDefinition;

    /// <summary>
    /// Depends on the filter, so SetInfo has to store that before anything asks for the background.
    /// </summary>
    protected override Widget Background =>
        m_currentShopFilter == ShopButtonID.EggShop
            ? InLevel_UIEventHandler.Instance.EggMenu_BG
            : InLevel_UIEventHandler.Instance.ShopMenu_BG;

    protected override SoundClip? Fanfare => AudioManager.Instance.SFX_LevelComplete_1;

    public void SetInfo(ShopMenu_ItemDefinition def, ShopButtonID shopFilter)
    {
        (m_itemDefinition, m_currentShopFilter) = (def, shopFilter);
        ItemIcon.SetIconScale(def.IconScaleFactor);
        Fill();
    }

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        RefreshLimitUI(hasJustBeenPurchased: false); // another card may sell the same thing
    }

    public override void Event_Pressed()
    {
        if (!SoldOut.Active)
            base.Event_Pressed();
    }

    public void RefreshLimitUI(bool hasJustBeenPurchased)
    {
        // Wares without a limit get no saved counter, and the buy button is left as it was.
        if (!m_itemDefinition.HasLimit)
        {
            QuantityLeft.SceneObject.Active = SoldOut.Active = false;
            return;
        }

        // Counters are keyed by prefab name, so cards that sell the same prefab share one.
        var counter = ShopSaveManager.ShopLimitedItems.FindLast(item => item.m_prefabId == m_itemDefinition.PrefabName);
        var isNew = counter is null;
        if (counter is null)
            ShopSaveManager.ShopLimitedItems.Add(counter = new SaveData_ShopLimitedItem { m_prefabId = m_itemDefinition.PrefabName });
        if (hasJustBeenPurchased)
            counter.m_totalPurchased++;
        // This method also runs on plain refreshes, so it saves only when a counter was created or
        // raised.
        if (isNew || hasJustBeenPurchased)
            ShopSaveManager.SaveNow();

        // With a limit of 3 and 2 bought, 1 is left; the next purchase brings it to 0 and shows
        // the sold-out sign.
        var left = m_itemDefinition.Limit - counter.m_totalPurchased;
        SoldOut.Active = left <= 0;
        QuantityLeft.SceneObject.Active = Buy.SceneObject.Active = left > 0;
        QuantityLeft.Text = DescribeLeft(left);
    }

    protected override void Book()
    {
        // Raises the increment stored under the tag, not under this ware, so wares with the same
        // tag share it.
        if (m_itemDefinition.HasPermaCostIncrement)
            PermaCostIncManager.ItemPurchasedWithIncrementTag(m_itemDefinition.PermaIncrementTag, m_itemDefinition.PermaCostIncrement);
        RefreshLimitUI(hasJustBeenPurchased: true);
    }

    protected override void RefreshShop() => Component_View_ShopMenu.RefreshCurrentlyShowingMenuItems();
}
