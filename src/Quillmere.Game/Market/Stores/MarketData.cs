/*
 * Holds which store a build sells through and the list of products it knows. Initialize copies the
 * configured defaults into that list, and MarketManager's constructor calls it before handing the
 * data to a controller. AddProduct extends the list later, and GetProduct searches it.
 */
using System.Text.Json.Serialization;
using Quillmere.Market.Purchasing;

namespace Quillmere.Market.Stores;

public interface IMarketData
{
    MarketType Type { get; }

    IReadOnlyList<IProduct> Products { get; }

    IReadOnlyList<DefaultProduct>? DefaultProducts { get; }

    /// <summary>By the game's id or the store's.</summary>
    IProduct? GetProduct(string productId);

    void AddProduct(IEnumerable<IProduct> products);
}

/// <summary>Through which store a build sells, and what; a configuration asset of this name.</summary>
public sealed class MarketData : IMarketData
{
    public MarketType _marketType;
    public List<DefaultProduct>? _defaultProducts;

    /// <summary>
    /// Separate from _defaultProducts, so products added at run time leave the configured list as
    /// it was.
    /// </summary>
    private readonly List<IProduct> _products = [];

    [JsonIgnore]
    public MarketType Type { get => _marketType; set => _marketType = value; }

    [JsonIgnore]
    public IReadOnlyList<IProduct> Products => _products;

    [JsonIgnore]
    public IReadOnlyList<DefaultProduct>? DefaultProducts => _defaultProducts;

    /// <summary>
    /// Appends without looking for duplicates: a second call would list each default twice.
    /// </summary>
    public void Initialize() => _products.AddRange(_defaultProducts ?? []);

    /// <summary>
    /// Tries the id as given, then the two forms that PurchaseManager derives from it; the first
    /// hit wins.
    /// </summary>
    public IProduct? GetProduct(string productId)
    {
        var product = Find(productId)
            ?? Find(PurchaseManager.GetSaveIDReal(productId))
            ?? Find(PurchaseManager.GetSaveIDVirsual(productId));
        if (product is null)
            Logger.LogWarning($"Product with product ID {productId} is null");
        return product;
    }

    public void AddProduct(IEnumerable<IProduct> products)
    {
        foreach (var product in products)
        {
            // Compares SaveID only, and sees products added earlier in this loop: of two new ones
            // sharing a SaveID, the first enters and the second is logged and skipped.
            if (_products.Exists(known => known.SaveID == product.SaveID))
            {
                Logger.LogError($"You cant add the existing product in Data || productID:{product.SaveID}");
                continue;
            }

            _products.Add(product);
            Logger.Log($"Product with product ID {product.SaveID} Added to product's list");
        }
    }

    private IProduct? Find(string id) => _products.Find(product => product.SaveID == id || product.EngineID == id);
}
