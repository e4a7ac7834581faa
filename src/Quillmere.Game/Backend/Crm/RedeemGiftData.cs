namespace Quillmere.Backend.Crm;

/// <summary>Something that we give the player, or take back.</summary>
public sealed class RedeemGiftData
{
    public string? ID;
    public int Amount;
    public string? Product;

    /// <summary>Only one that is <see cref="CRMServiceConsts.Waiting"/> counts.</summary>
    public string? Status;

    public bool Validate() => this is { ID.Length: > 0, Product.Length: > 0, Status.Length: > 0, Amount: > 0 };
}
