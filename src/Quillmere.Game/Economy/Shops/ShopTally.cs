namespace Quillmere.Economy;

/// <summary>The numbers on the button and the tab of a shop: how much the player can afford there, and how much is new.</summary>
internal readonly record struct ShopTally(bool IsActive, int Affordable, int New)
{
    /// <summary>Locked wares don't count.</summary>
    public static ShopTally Of(IEnumerable<CatalogueWare> wares)
    {
        var (isActive, affordable, ready) = (false, 0, 0);
        foreach (var ware in wares)
        {
            if (ware.Locked)
                continue;

            isActive = true;
            affordable += Currencies.CanAfford(ware.CurrencyType, ware.GetCurrentCost()) ? 1 : 0;
            ready += ware.ReadyToUnlock ? 1 : 0;
        }

        return new ShopTally(isActive, affordable, ready);
    }
}
