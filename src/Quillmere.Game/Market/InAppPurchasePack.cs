namespace Quillmere.Market;

/// <summary>The price of a pack, in the currency of the store.</summary>
public sealed class InAppPurchasePack
{
    public float ZaribCost;
    public string SaveId = "";
}
