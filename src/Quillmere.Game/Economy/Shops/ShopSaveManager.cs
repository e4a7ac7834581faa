using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>What the player has bought for good.</summary>
public static partial class ShopSaveManager
{
    /// <summary>The gold islet of the camp.</summary>
    [Pending]
    public static bool DidPurchasePremiumLand => false;
}
