using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>What the player has bought for good.</summary>
public static partial class ShopSaveManager
{
    /// <summary>The gold islet of the camp.</summary>
    [Pending]
    public static bool DidPurchasePremiumLand => false;

    [Pending]
    public static SaveData_Shop GetSaveDataObject() => new();

    [Pending]
    public static void InitFromSaveData(SaveData_Shop data, bool isLogined) { }
}
