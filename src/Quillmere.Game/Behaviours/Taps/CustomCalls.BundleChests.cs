/*
 * Fills a gold chest with the in-game items of its bundle and hangs a countdown bar over chests
 * that are sold for a limited time. The creation operations only choose the ids;
 * CreatedTimedBundle looks up the timer and decides between a running countdown, a bar without
 * time and no bar. The bar reads the timer at each update, while OnBundleTimer listens by timer id
 * and, on expiry, stores the state and stops the timer.
 */
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Behaviours;

// Chests of bundles know what they hold and show how long they are for sale.
public static partial class CustomCalls
{
    /// <summary>The bundle has run out; kept under its id.</summary>
    private const int Expired = 3;

    public static void Created_GoldChest_SetCustomLootContents(DrawnObject chest) =>
        SetLootFromBundle(chest, "starter_pack_goldchest_bundle");

    public static void Created_TimeBundleChest(DrawnObject chest)
    {
        // The prefab name in lower case is the id of both the timer and the purchase record, so
        // renaming the prefab cuts the link to them.
        var id = chest.Definition.PrefabName.ToLowerInvariant();
        CreatedTimedBundle(id, id, chest);
    }

    public static void Created_GoldVault_SetCustomLootContents(DrawnObject chest) =>
        CreatedTimedBundle("starter_pack_bundle", "starter_pack_bundle", chest);

    public static void CreatedTimedBundle(string timerId, string chestId, DrawnObject drawnObject)
    {
        _ = chestId;
        var timers = HWServices.GetTimerService();
        var timer = timers.GetTimer(timerId);
        // A timer that isn't running gets the timeless bar only while the bundle is unbought, and
        // no bar afterwards. With no timer at all the purchase isn't looked at.
        if (timer is { Status: EnumTimerStatus.STARTED })
        {
            // Chests can share a timer id, so a second one must not subscribe OnBundleTimer again.
            if (!timers.HasListener(timerId))
                timers.AddListener(timerId, OnBundleTimer);
            AttachProgressMeterTimer(drawnObject, timer);
        }
        else if (timer is null || !WasBought(timerId))
        {
            AttachProgressMeterTimer(drawnObject, timerData: null);
        }
    }

    /// <summary>Without a timer the bar stays full and says no time.</summary>
    public static void AttachProgressMeterTimer(DrawnObject obj, TimerData? timerData)
    {
        var meter = obj.AttachProgressBar(PrefabDB.kPrefabName_BundleTimeDownMeter, searchForLabelToUpdate: false, verticalOffset: 0,
            overrideRelativePosition: null);
        if (meter.ProgressBar?.FindBelow<ProgressMeter_TimeDown>(includeInactive: true) is not { } countdown)
            return;

        countdown.m_label_header.Text = ScriptLocalization.Get("Script/BonusVault");
        // The callback keeps the timer object and reads it afresh each time; a null timer gives 0
        // for both values.
        meter.CallOnUpdate((_, _) =>
            (countdown.m_duration, countdown.m_secondsLeft) = ((float)(timerData?.Duration ?? 0), (float)(timerData?.RemainingTime ?? 0)));
    }

    /// <summary>The chest holds the things of the bundle and nothing else.</summary>
    internal static void SetLootFromBundle(DrawnObject chest, string bundleId)
    {
        chest.CustomLootBundle.Clear();
        // An unknown bundle counts as an empty list, which leaves the chest empty after the Clear
        // above.
        foreach (var item in HWServices.GetBundleService().GetBundle(bundleId)?.BundleItems ?? [])
            if (item.Type == BundleItemType.IN_GAME_ITEM)
                chest.CustomLootBundle.AddLoot(item.BundleItemID);
    }

    /// <summary>
    /// The prefix picks the record: "starter_pack_bundle" asks the single starter pack flag, other
    /// ids are looked up one by one. The comparison is case-sensitive.
    /// </summary>
    private static bool WasBought(string bundleId) => bundleId.StartsWith("starter_pack", StringComparison.Ordinal)
        ? ShopSaveManager.DidPurchaseStarterPack
        : ShopSaveManager.HasPurchasedTimedBundleChest(bundleId);

    private static void OnBundleTimer(string timerId, double duration, double remaining, EnumTimerStatus status)
    {
        if (status != EnumTimerStatus.EXPIRED)
            return;

        HWServices.GetDB().SetInt(timerId, Expired, flush: false);
        HWServices.GetTimerService().StopTimer(timerId);
        Reports.Info($">>>>>>>>>>>>> StopBundleTimer > {timerId}");
    }
}
