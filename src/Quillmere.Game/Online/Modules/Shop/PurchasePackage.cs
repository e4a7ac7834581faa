namespace Quillmere.Online;

/// <summary>One purchase, as the server verifies it.</summary>
public sealed class PurchasePackage
{
    public string? UserName;
    public string? UserId;
    public string? ItemId;
    public string? Token;
    public string? Payload;
    public long Date;
    public string? Market;
    public long Price;
    public string? Version;
}
