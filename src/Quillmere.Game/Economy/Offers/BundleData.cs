namespace Quillmere.Economy;

public enum BundleType { STARTER_BUNDLE, ENABLE_BY_RULE }

public enum BundlePurchaseType { FREE, GEM, IAP }

public enum BundleEnableAction { STATIC_ON_MAP, FALL_FROM_SKY }

public enum BundleEnableRuleType { CAMP_STARS, MANUALLY_TRIGGERED }

/// <summary>Things and currency that are offered together. Its id is in lower case.</summary>
public sealed record BundleData(
    string ID, string? NameLocKey, string? DescriptionLocKey, BundleType Type, BundleConfig Config, BundleEnableConfig EnableConfig)
{
    /// <summary>In the order of a chest's loot and of the lines in the dialog.</summary>
    public List<BundleItem> BundleItems { get; init; } = [];

    public void AddBundleItem(BundleItem item) => BundleItems.Add(item);
}

/// <summary>How a bundle is bought, in which chest it comes, and for how long; -1 seconds is for ever.</summary>
public sealed record BundleConfig(
    BundlePurchaseType PurchaseType, int GemCost, string? PremiumPackID, string? InGameItemID, double ExpireSeconds,
    string? ExpiredBundleId = null);

/// <summary>How a bundle comes on offer: by a rule, when that count of the game has that value.</summary>
public sealed record BundleEnableConfig(BundleEnableAction EnableAction, BundleEnableRuleType EnableRuleType, string? StatKey,
    int? StatValue);
