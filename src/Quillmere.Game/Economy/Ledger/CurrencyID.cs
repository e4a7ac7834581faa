/*
 * Keys the tables of currencies, such as their base storage amounts and their caps.
 */
namespace Quillmere.Economy;

public enum CurrencyID
{
    NONE,

    /// <summary>Coins.</summary>
    Emblems,

    Stone,

    /// <summary>Gems.</summary>
    Premium,

    Energy,
    Life,
    Booster_Shovel,
    Booster_Bomb,
    Booster_Swapper,
    Rewarded,
}
