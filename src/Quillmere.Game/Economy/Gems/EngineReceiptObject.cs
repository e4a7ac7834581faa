namespace Quillmere.Economy;

/// <summary>A receipt as a store issues it; the fields are the members of its JSON.</summary>
public sealed class EngineReceiptObject
{
    public string? Store;
    public string? TransactionID;
    public string? Payload;

    /// <summary>What <see cref="Payload"/> says.</summary>
    public EngineAndroidReceiptPayloadObject? androidReceipt;
}

public sealed class EngineAndroidReceiptPayloadObject
{
    public string? Json;
    public string? Signature;

    /// <summary>What <see cref="Json"/> says.</summary>
    public EngineAndroidReceiptJsonObject? jsonObject;
}

public sealed class EngineAndroidReceiptJsonObject
{
    public string? purchaseToken;
}
