namespace Quillmere.Economy;

/// <summary>Why the player was given something.</summary>
public enum EnumEconEarnType
{
    COLLECT,
    SELL,
    IAP,
    DAILY,
    TIME_PASS,
    BUY_ENERGY,
    BUY_STONE,
    BUY_COIN,
    CRM_CODE_REDEEM,

    /// <summary>Counts as a redeemed code.</summary>
    CRM_GIFT_REDEEM = CRM_CODE_REDEEM,
    REWARDED,
    CRM_OFFER,
}
