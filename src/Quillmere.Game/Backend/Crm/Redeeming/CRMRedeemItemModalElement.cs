/*
 * Fills a card with a gift's amount, its name and, for a board object, its picture.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>The card of one gift.</summary>
public sealed class CRMRedeemItemModalElement : Component
{
    private const int LongName = 21;
    private const int SmallLetters = 35;

    public Label ItemName = null!;
    public Label ItemCount = null!;
    public Component_View_DrawnObjectIcon itemIcon = null!;

    /// <summary>What is no kind of board object shows its id and no picture.</summary>
    public void Init(CRMRedeemPayloadData gift)
    {
        var kind = MatchObjectDefinition.Definitions[gift.id];
        ItemCount.Text = Digits.Of(gift.amount);
        ItemName.Text = kind?.Name ?? gift.id;
        // A name of 21 characters keeps the label's own size, one of 22 gets the small one. Init
        // doesn't set the size back; CRMRedeemItemModal fills each card just once.
        if (ItemName.Text.Length > LongName)
            ItemName.FontSize = SmallLetters;
        if (kind is not null)
            DrawnObject.CreateIcon_ForView(gift.id, itemIcon, anchorToBottomOfBounds: false);
    }
}
