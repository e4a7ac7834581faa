using System.Text.Json.Serialization;
using Quillmere.Market.Purchasing;

namespace Quillmere.Market;

/// <summary>What a build is like for one store: its version there, and its prices.</summary>
public sealed class InAppPurchaseAttrib
{
    public string Keys = "";
    public int Version;

    /// <summary>The build number.</summary>
    public int VersionCode;

    public float CostLocalize;
    public List<InAppPurchasePack> listPacks = [];

    /// <summary>The packs as they were when this was first asked for.</summary>
    [JsonIgnore]
    public ProductItem[] ListProductItems =>
        field ??= [.. listPacks.ConvertAll(static pack => new ProductItem(pack.SaveId, ProductType.InApp))];

    /// <summary>A pack that has no entry takes the first one that has no id; none when there is neither.</summary>
    public InAppPurchasePack? GetInAppPurchasePack(string saveId)
    {
        var entry = listPacks.Find(pack => pack.SaveId == saveId) ?? listPacks.Find(static pack => string.IsNullOrEmpty(pack.SaveId));
        entry?.SaveId = saveId;
        return entry;
    }

    public void SetInAppPurchasePack(string saveId, float zaribCost)
    {
        foreach (var pack in listPacks.FindAll(pack => pack.SaveId == saveId))
            pack.ZaribCost = zaribCost;
    }
}
