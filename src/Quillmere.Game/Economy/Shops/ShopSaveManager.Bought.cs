/*
 * Answers no to questions about one-time purchases, as constants that look at no record; each is
 * marked Pending.
 */
using Quillmere.Engine;

namespace Quillmere.Economy;

public static partial class ShopSaveManager
{
    [Pending]
    public static bool DidPurchaseStarterPack => false;

    [Pending]
    public static bool HasPurchasedTimedBundleChest(string id) => false;

    [Pending]
    public static bool DidPurchasePremiumLand2 => false;

    [Pending]
    public static bool DidPurchasePremiumLand3 => false;
}
