namespace Quillmere.Economy;

/// <summary>What the button and the tab of a shop say about it.</summary>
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
