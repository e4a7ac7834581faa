using System.Linq;

namespace Quillmere.Market.Purchasing;

// Stores know some packs by other ids than the catalogue does.
public sealed partial class PurchaseManager
{
    private static readonly Dictionary<string, string> _productIds = new()
    {
        ["tiny"] = "tiny_a",
        ["small"] = "small_a",
        ["medium"] = "medium_a",
        ["large"] = "large_a",
        ["verylarge"] = "verylarge_a",
        ["premium_land"] = "premium_land_a",
        ["premium_land_2a"] = "premium_land_2a_a",
        ["premium_land_2b"] = "premium_land_2b_a",
        ["premium_land_3"] = "premium_land_3_a",
        ["tinyBONUS"] = "tinybonus",
        ["smallBONUS"] = "smallbonus",
        ["mediumBONUS"] = "mediumbonus",
        ["largeBONUS"] = "largbonus", // so the stores have it
        ["verylargeBONUS"] = "verylargebonus",
        ["pinchBONUS"] = "pinchbonus",
    };

    /// <summary>The store's id of a pack.</summary>
    public static string GetSaveIDVirsual(string saveid) => _productIds.GetValueOrDefault(saveid, saveid);

    /// <summary>The catalogue's id of a store's product.</summary>
    public static string GetSaveIDReal(string saveid) => _productIds.FirstOrDefault(pack => pack.Value == saveid).Key ?? saveid;
}
