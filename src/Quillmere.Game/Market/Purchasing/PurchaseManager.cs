using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Levels;

namespace Quillmere.Market.Purchasing;

/// <summary>Leads a purchase from the tap to its goods.</summary>
public sealed partial class PurchaseManager
{
    /// <summary>What the statistics call such a level.</summary>
    public static GameType GameType(string levelID) => LevelDataManager.LevelData[levelID] switch
    {
        { IsAHomeArea: true } => Analytics.GameType.Camp,
        { IsChallenge: true } => Analytics.GameType.Challange,
        _ => Analytics.GameType.Level,
    };

    [Pending]
    public static string PackageName => "";

    [Pending]
    public static string TokenPurchase => "";

    [Pending]
    public static int Price => 0;
}
