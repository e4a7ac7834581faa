namespace Quillmere.Online;

/// <summary>Purchases that the server is to verify, and the device that they were made on.</summary>
public sealed record PurshaseModel(
    PurchasePackage[] Purchases, string DeviceId, string Market, string DeviceModel, string OS, string Platform, string Product,
    string Language);

public sealed record PurchaseResponseModel(string? Token, bool IsValid);
