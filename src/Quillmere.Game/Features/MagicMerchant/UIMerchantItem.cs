/*
 * Fills the card of one ware and passes a purchase on to the manager. After a sale the card
 * doesn't redraw itself alone: it asks the popup above it, which calls Initialize on the cards
 * again.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.MagicMerchant;

/// <summary>The card of one ware.</summary>
public sealed class UIMerchantItem : Component
{
    public Component_View_DrawnObjectIcon rewardObjectIcon = null!;
    public Label rewardNameLabel = null!;
    public Label rewardLevelLabel = null!;
    public Label rewardCostLabel = null!;
    public SceneObject gemMark = null!;
    public Button buyButton = null!;
    public Image boarder = null!;

    /// <summary>By rarity, from the common one on.</summary>
    public List<string> boarderSpriteNames = [];

    private IMagicMerchantManager _manager = null!;
    private MerchantItem _item = null!;

    public void Initialize(MerchantItem item, IMagicMerchantManager manager)
    {
        (_item, _manager) = (item, manager);
        if (!rewardObjectIcon.Show(item.PrefabName))
            return;

        rewardNameLabel.Text = FeatureTexts.NameOf(item.PrefabName);
        rewardLevelLabel.Text = FeatureTexts.LevelOf(item.PrefabName);
        // Bought is tested before IsFree because a claimed gift keeps IsFree until the visitor
        // resets its items.
        rewardCostLabel.Text = item.Bought ? ScriptLocalization.Get("Dialogs/Smart_Timed_Shop_Quantity_Sold_Out")
            : item.IsFree ? ScriptLocalization.Get("Script/FreeExclamation")
            : Digits.Of(item.Cost);
        gemMark.Active = item is { Bought: false, IsFree: false };
        buyButton.IsUsable = !item.Bought;

        var rarity = FeatureTexts.KindOf(item.PrefabName)!.Rarity?.Rareness ?? RarityID.Common;
        // Common gives index 0. With three names, a rarity four above Common gives 4 and is held
        // at 2, the last. At least one name is needed, since Clamp throws when its upper bound is
        // -1.
        boarder.PictureName = boarderSpriteNames[Math.Clamp(rarity - RarityID.Common, 0, boarderSpriteNames.Count - 1)];
    }

    public void Buy()
    {
        Reports.Info("Buy");
        // A refused sale, for an item already bought or a charge that fails, leaves the card as it
        // is.
        if (!_manager.BuyItem(_item))
            return;

        SceneObject.FindAbove<MagicMerchantPopup>()!.RefreshWares();
        rewardObjectIcon.Punch();
    }
}
