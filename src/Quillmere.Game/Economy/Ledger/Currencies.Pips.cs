using Quillmere.Engine;

namespace Quillmere.Economy;

// Marks on the buttons of the shops.
public static partial class Currencies
{
    /// <summary>Shows how many things the player can afford.</summary>
    [Pending]
    public static void UpdateShopPips() { }

    /// <summary>Reminds a player whose purse is full.</summary>
    [Pending]
    public static void UpdateShopBanners() { }
}
