namespace Quillmere.Backend.Offers;

public enum OfferItemType { IN_GAME_ITEM, COIN, STONE, GEM, MONSTER }

/// <summary>One line of what an offer gives.</summary>
public sealed class OfferItem
{
    /// <summary>A kind of board object. An amount of a currency has one too, for its icon.</summary>
    public string ItemId = "";

    public OfferItemType Type;
    public int Amount;
}
