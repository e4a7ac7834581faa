/*
 * Carries the details of an ad event to its listeners, who get the base type and must test for the
 * subclass. The base fields may be null, and a width, height or amount that is missing becomes 0.
 */
namespace Quillmere.Market.Advertising;

/// <summary>What came with an ad event.</summary>
public class AdEventData
{
    public AdUnitInfo? adUnitInfo;
    public string? networkName;
    public Dictionary<string, object>? networkData;
}

public sealed class AdErrorEventData(string errorString) : AdEventData
{
    public string errorString = errorString;
}

public sealed class AdEventVisibilityData(bool visibility) : AdEventData
{
    public bool visibility = visibility;
}

public sealed class AdBannerShownEventData(float? width, float? height) : AdEventData
{
    public float width = width ?? 0;
    public float height = height ?? 0;
}

public sealed class RewardReceivedEventData(string currencyType, float? amount) : AdEventData
{
    public string currencyType = currencyType;
    public float amount = amount ?? 0;
}
