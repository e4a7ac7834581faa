namespace Quillmere.Boards;

/// <summary>Premium and Event are no levels of rarity: they have no <see cref="Rarity"/>.</summary>
public enum RarityID { NONE, Common, Uncommon, Rare, Epic, Legendary, Mythical, Premium, Event }
