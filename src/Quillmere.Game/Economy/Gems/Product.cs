namespace Quillmere.Economy;

/// <summary>What a store has sold.</summary>
public sealed class Product
{
    public string productId = "";
}
