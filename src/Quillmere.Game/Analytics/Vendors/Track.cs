using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Levels;

namespace Quillmere.Analytics.Vendors;

/// <summary>
/// What designers want to know about play, as far as the player allows it. Operations without a body mark moments about
/// which nobody asks at present.
/// </summary>
public static partial class Track
{
    public const string k_SpendLocation_BuildSpeedUp = "Build Speed Up";
    public const string k_SpendLocation_SleepSpeedUp = "Sleep Speed Up";
    public const string k_SpendLocation_UnlockChest = "Unlock Chest";
    public const string k_SpendLocation_BringHome = "Take Home";
    public const string k_SpendLocation_RefillChalices = "Refill Chalices";

    public static string GetDrawnObjDisplayName(DrawnObject obj) => obj.Definition is { } kind ? GetDrawnObjDisplayName(kind) : "";

    /// <summary>Its chain, or without one its own name, and its tier.</summary>
    public static string GetDrawnObjDisplayName(MatchObjectDefinition definition) =>
        (definition.ChainName is { Length: > 0 } chain ? chain : definition.Name)
            + (definition.HasVisibleLevel ? $"-{definition.VisibleLevel}" : "");

    public static void LevelLoadSuccessful(string levelID) => EngineCustomEventSender.Brightholm_LoadLevel(levelID, success: true);

    public static void ErrorLoadingLevel(string levelID) => EngineCustomEventSender.Brightholm_LoadLevel(levelID, success: false);

    public static void LevelWin_FirstTime(LevelData level) => EngineCustomEventSender.Brightholm_LevelWon_FirstTime(level.LevelID);

    public static void LevelWin_Time(LevelData level, int minutes) { }

    public static void LevelWin_Points(LevelData level, int points) { }

    public static void LevelLose(LevelData level, int minutes) { }

    public static void LevelReset(LevelData level, int minutes) { }

    public static void Unfog(LevelData level, string fogID)
    {
        if (level.IsAHomeArea)
            EngineCustomEventSender.Brightholm_Home_Unfog(fogID);
    }

    public static void ObjectCreated(string homeLevelID, DrawnObject obj, int total)
    {
        if (Enabled && obj.Definition is { TrackCreationInHomeLevels: false } kind)
            ErrorSink.Report("Trying to track creation of an object that isn't marked as desired for tracking: " + kind.EnglishName);
    }

    public static void DragonPowerIncreased(string levelID, DrawnObject obj, int total) { }

    public static void TutorialStepComplete(string tipID) { }

    public static void PurchaseGems(PremiumCurrencyPackDefinition pack, int purchaseNumber, int gems) =>
        EngineCustomEventSender.Brightholm_GemPurchase(purchaseNumber, gems);

    public static void SpendGems(string location, int amount, string thing) { }

    public static void SpendGems_UnlockChest(int amount) =>
        EngineCustomEventSender.Brightholm_SpendGems(k_SpendLocation_UnlockChest, amount);

    public static void SpendGems_RefillChalices(int amount) =>
        EngineCustomEventSender.Brightholm_SpendGems(k_SpendLocation_RefillChalices, amount);

    public static void SpendGems_SpeedUpBuild(int amount) => EngineCustomEventSender.Brightholm_SpendGems("Speed Up - Build", amount);

    public static void SpendGems_SpeedUpSleep(int amount) => EngineCustomEventSender.Brightholm_SpendGems("Speed Up - Sleep", amount);

    public static void SpendGems_TakeHome(int amount) => EngineCustomEventSender.Brightholm_SpendGems(k_SpendLocation_BringHome, amount);

    public static void PurchasedStoreOrBuildItem(string prefabName, int cost, CurrencyID currency)
    {
        if (currency != CurrencyID.Premium)
            return;

        EngineCustomEventSender.Brightholm_SpendGems("Store Purchase", cost);
        EngineCustomEventSender.Brightholm_ItemBoughtForGems(prefabName);
    }
}
