/*
 * Copies the server's settings into the persistency store, mostly under the server's own keys.
 * Take walks through the lists of switches and numbers, and the Parse methods skip a key that
 * wasn't sent, so its last stored value stays. The writes pass flush: false and leave the moment
 * of saving to the store. At the end the CRM service is told whether it may use server attributes.
 */
using System.Globalization;
using Quillmere.Backend.GameServers;
using Quillmere.Saves;
using Quillmere.Services;
using static Quillmere.Services.EFConsts;

namespace Quillmere.Backend.RemoteConfig;

/// <summary>Stores what the game's server has sent where <see cref="EmberfoldAppConfig"/> reads it.</summary>
public static class ApplicationSettings
{
    /// <summary>
    /// A switch is stored only if its key stands here, and EmberfoldAppConfig has to read it by the
    /// same key.
    /// </summary>
    private static readonly string[] _switches =
    [
        ASSET_BUNDLE_ENABLED, MINUTE_TRACKING_ENABLED, PROGRESS_LOSS_DETECTION_ENABLED, UPDATE_OPTIMISATION_ENABLED, USE_ORBISEL_FOR_EVENTS,
        LOOT_BOX_INFO_ENABLED_FIELD, FRIENDS_ENABLED_FIELD, UPLOAD_CAMP_TO_NAKAMA, REPORTING_ENABLED,
    ];

    private static readonly string[] _numbers =
    [
        AUTO_SAVE_INTERVAL_FIELD, PROGRESSION_DUPE_DURATION_HOME_FIELD, PROGRESSION_DUPE_DURATION_EVENT_FIELD,
        FRIENDS_NOTIFICATIONS_POLLING_INTERVAL_FIELD, RV_CHALICE_COOLDOWN, RV_CHALICE_REWARD, RV_CHALICE_DAILY_THRESHOLD,
        RV_DRAGON_SLEEP_COOLDOWN, RV_DRAGON_SLEEP_DAILY_THRESHOLD, "hypePopupMaxShowCount",
    ];

    private static IPersistencyService Store => HWServices.GetDB();

    public static void Take(RemoteAppSettings? settings)
    {
        if (ParseConfigBool(settings, BABY_DRAGON_PACK_TWO_FIELD) is { } hasPack)
            Store.SetBool(BABY_DRAGON_PACK_TWO_TOGGLE, hasPack, flush: false); // the game knows it by another name than the server
        foreach (var key in _switches)
            ParseConfigBool(settings, key);
        foreach (var key in _numbers)
            ParseConfigInt(settings, key);
        ParseConfigString(settings, FRIENDS_INVITE_URL);
        // Unlike the other switches, a missing or unreadable value turns this one off instead of
        // leaving the last one in force.
        crmUseServerAttributes = ParseConfigBool(settings, CRM_SERVER_ATTRIBUTES_ENABLED) ?? false;

        if (settings is not null)
        {
            // These two come from properties of the settings object, not from its data map, so
            // null settings leave the stored pair alone.
            Store.SetString("liveAppVersion", settings.CurrentVersion, flush: false);
            Store.SetBool("forceUpdate", settings.ForceUpdate, flush: false);
        }

        HWServices.GetCRMService().SetUserAttributesEnabled(crmUseServerAttributes);
    }

    /// <summary>What is neither true nor false is not stored.</summary>
    public static bool? ParseConfigBool(RemoteAppSettings? settings, string key)
    {
        // "True" and "false" pass in any case, while "1", an absent key or null settings give null
        // and leave the store as it was.
        if (!bool.TryParse(settings?.DataMap?.GetValueOrDefault(key), out var value))
            return null;

        Store.SetBool(key, value, flush: false);
        return value;
    }

    /// <summary>What is no number is stored as 0.</summary>
    public static void ParseConfigInt(RemoteAppSettings? settings, string key)
    {
        // "12" is stored as 12, "1.5" or a number too large for an int as 0. That 0 then counts as
        // a stored value and hides the built-in one.
        if (settings?.DataMap?.TryGetValue(key, out var text) == true)
            Store.SetInt(key, int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0, flush: false);
    }

    public static void ParseConfigString(RemoteAppSettings? settings, string key)
    {
        if (settings?.DataMap?.TryGetValue(key, out var text) == true)
            Store.SetString(key, text, flush: false);
    }
}
