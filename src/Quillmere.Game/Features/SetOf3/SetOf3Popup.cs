/*
 * Presents the item that the manager has on its parachute, either for a price or free. Initialize
 * must come first: it fills the widgets and keeps the manager and the item for Buy. Buy closes the
 * popup and leaves the sale itself to the manager.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Features.MagicMerchant;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.SetOf3;

/// <summary>Offers what the parachute carries, beside those that the camp has already.</summary>
public sealed class SetOf3Popup : FeaturePopup
{
    public Label title = null!;
    public Label description = null!;
    public Label cost = null!;
    public Component_View_DrawnObjectIcon itemIcon = null!;
    public List<Component_View_DrawnObjectIcon> owned = [];
    public SceneObject buyButton = null!;
    public SceneObject freeButton = null!;

    private SetOf3Manager _manager = null!;
    private MerchantItem _item = null!;

    public override PopupType Type => PopupType.SetOf3;

    /// <param name="manager">Who sells it.</param>
    /// <param name="merchantItem">What is offered.</param>
    /// <param name="groupId">How many the camp has: 1, 2 or 4.</param>
    public void Initialize(SetOf3Manager manager, MerchantItem merchantItem, int groupId)
    {
        (_manager, _item) = (manager, merchantItem);
        itemIcon.Show(_item.PrefabName);
        // With a groupId of 2, the first two icons are filled and shown and the rest hidden.
        for (var i = 0; i < owned.Count; i++)
            if (owned[i].SceneObject.Active = i < groupId)
                owned[i].Show(_item.PrefabName);

        (buyButton.Active, freeButton.Active) = (!_item.IsFree, _item.IsFree);
        // The number is part of the term, so 1, 2 and 4 each need their own title and description.
        title.Text = ScriptLocalization.Get($"SetOf3/Title_{groupId}");
        description.Text = ScriptLocalization.Format($"SetOf3/Description_{groupId}", FeatureTexts.NameOf(_item.PrefabName));
        cost.Text = Digits.Of(_item.Cost);
    }

    public void Buy()
    {
        Dismiss();
        // The manager compares the item's name with its current load, and reports an error instead
        // of selling if they differ or the parachute has gone.
        _manager.BuyItem(_item);
    }
}
