namespace Quillmere.Market.Advertising;

/// <summary>What came with an ad event.</summary>
public class AdEventData
{
    public AdUnitInfo? adUnitInfo;
    public string? networkName;
    public Dictionary<string, object>? networkData;
}
