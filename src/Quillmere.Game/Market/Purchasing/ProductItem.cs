namespace Quillmere.Market.Purchasing;

/// <summary>What a store is asked to sell.</summary>
public sealed record ProductItem(string productId, ProductType type);

public enum ProductType { InApp, ui }
