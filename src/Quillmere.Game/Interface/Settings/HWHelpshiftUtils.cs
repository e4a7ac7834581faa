/*
 * Opens the help desk with a map of facts about the player: spending, gems, progress, versions and
 * the state of syncing. ShowHelpshift builds the map anew at each call and hands it to Desk, which
 * can be replaced and starts as a HelpPage. That one does not read the map and only opens its
 * page.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>Opens the help desk, with the facts about the player that support would ask for first.</summary>
public static class HWHelpshiftUtils
{
    public static IHelpDesk Desk { get; set; } = new HelpPage();

    public static void ShowHelpshift() =>
        Desk.ShowFAQs(new Dictionary<string, object> { ["hs-custom-metadata"] = GetMetadataMap(), ["enableContactUs"] = "always" });

    public static OrderedDictionary<string, object> GetMetadataMap()
    {
        // Loads the saved metrics only when none are in memory, so that present figures are not
        // replaced by saved ones.
        if (InnerMetrics.m_data is null)
            InnerMetrics.Init(HWSaveLoad.LoadMetrics());

        var map = new OrderedDictionary<string, object>
        {
            ["iap_spent_amount_dollars"] = InnerMetrics.DollarsSpentVerified,
            ["iap_num_purchase_made"] = InnerMetrics.NumPurchasesMade,
        };
        // Added by a call, not in the initializer, because the key is left out when there is no
        // such date.
        AddDaysSince("iap_most_recent_purchase", InnerMetrics.MostRecentSpend);
        map["iap_verification_failed"] = InnerMetrics.HasEverFailedIapVerification;
        map["gems_spent"] = InnerMetrics.GemsSpent;
        map["gems_purchased"] = InnerMetrics.GemsPurchased;
        map["gems_amount"] = Currencies.GetCurrencyAmount(CurrencyID.Premium);
        AddDaysSince("engage_days_played", InnerMetrics.FirstSession);
        map["engage_dragon_power"] = LevelDataManager.GetTotalDragonPowerInAllCamps();
        map["engage_total_stars"] = LevelDataManager.TotalStarsEarned;
        map["nimbrel_id"] = HWServices.GetUserService().GetUserID();
        map["app_version"] = HWApp.AppVersion;
        map["app_build"] = HWApp.AppBuildNumber;
        map["sync_connected"] = HWSyncManager.Instance?.IsConnected() == true ? "True" : "False";
        map["sync_error_code"] = OrNone(HWSyncManager.Instance?.ErrorCode);
        map["sync_error_message"] = OrNone(HWSyncManager.Instance?.ErrorMessage);
        return map;

        void AddDaysSince(string key, TimeStamp? stamp)
        {
            // A missing stamp gives no key at all, since a zero would read as today. Days are
            // fractional: 129600 seconds give 1.5.
            if (stamp is not null)
                map[key] = TimeSpan.FromSeconds(TimeStamp.GetElapsedSecondsSince(stamp)).TotalDays;
        }

        static string OrNone(string? text) => string.IsNullOrEmpty(text) ? "none" : text;
    }

    internal static void Reset() => Desk = new HelpPage();
}
