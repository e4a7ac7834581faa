/*
 * Fills one line of an offer's contents, with the name and count as text and the icon drawn into
 * itemIcon; Modal_CRMOffer creates a line for each offered item.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Economy;

/// <summary>One of the things in an offer of the server.</summary>
public sealed class Component_View_CRMOfferMenu_Item : Component
{
    public Component_View_DrawnObjectIcon itemIcon = null!;
    public Label m_itemDesc = null!;

    public void SetInfo(string itemId, int count)
    {
        m_itemDesc.Text = OfferTexts.Counted(OfferTexts.NameOf(itemId), count);
        DrawnObject.CreateIcon_ForView(itemId, itemIcon, anchorToBottomOfBounds: false);
    }
}
