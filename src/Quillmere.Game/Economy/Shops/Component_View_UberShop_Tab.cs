/*
 * Switches a shop tab's sprites between selected and not, and between locked and open, and passes
 * its counts to the Component_View_ShopButton that Get finds.
 */
using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>A tab of the shop's window.</summary>
public sealed class Component_View_UberShop_Tab : Component
{
    public SceneObject SelectedSprite = null!;
    public SceneObject Arrow = null!;
    public SceneObject Icon = null!;
    /// <summary>
    /// Optional, like the two below: a tab without them skips those switches.
    /// </summary>
    public SceneObject? NewItemSashSelected;
    public SceneObject? NewItemSashDeselected;
    public SceneObject? LockedContainer;

    public void SetSelected(bool isSelected)
    {
        SelectedSprite.Active = Arrow.Active = isSelected;
        NewItemSashSelected?.Active = isSelected;
        NewItemSashDeselected?.Active = !isSelected;
    }

    public void SetIsDisabled(bool isDisabled)
    {
        LockedContainer?.Active = isDisabled;
        Icon.Active = !isDisabled;
        // Unlocking brings no counts back, so the caller has to follow SetIsDisabled(false) with
        // ShowCounts.
        if (isDisabled)
            ShowCounts(affordable: 0, isAnyNew: false);
    }

    public void ShowCounts(int affordable, bool isAnyNew)
    {
        var button = Get<Component_View_ShopButton>();
        button?.SetPipStatus(affordable);
        button?.SetNewItemStatus(isAnyNew);
    }
}
