namespace Quillmere.Backend.Crm;

/// <summary>What a promotion code is good for.</summary>
public sealed class RedeemedCodeData
{
    public string? Code;
    public int Amount;

    /// <summary>Chooses the handler.</summary>
    public string? Product;

    public string? AppID;
    public string? Platform;

    public bool Validate() => this is { Code.Length: > 0, Product.Length: > 0, AppID.Length: > 0, Platform.Length: > 0, Amount: > 0 };
}
