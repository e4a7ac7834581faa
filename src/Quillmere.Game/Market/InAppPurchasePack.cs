namespace Quillmere.Market;

/// <summary>The price of a pack, in the currency of the store.</summary>
public sealed class InAppPurchasePack(string saveId, float zaribCost)
{
    public float ZaribCost = zaribCost;
    public string SaveId = saveId;
}
