namespace Quillmere.Features.Inbox;

public interface IPurchaseRecoveryMessageData : IMessageData
{
    string ShopPackId { get; }
}

/// <summary>A letter with a pack that was paid for and never arrived.</summary>
public sealed class PurchaseRecoveryMessageData : MessageData, IPurchaseRecoveryMessageData
{
    public string ShopPackId { get; init; } = "";
}
