/*
 * Tells things from currency: BundleItem.IsThing accepts IN_GAME_ITEM and MONSTER, and the other
 * kinds are left out of a chest's loot.
 */
namespace Quillmere.Economy;

public enum BundleItemType { IN_GAME_ITEM, COIN, STONE, GEM, MONSTER }
