/*
 * Collects the names under which tunable values are found: remote settings, stored settings and
 * A/B tests, with defaults for the two friends settings. One feature can have a different key in
 * each group, as with "sttg/questenabled" and "dq_enabled", so a constant of one group can't stand
 * in for that of another. Looking the values up is left to other code. Only crmUseServerAttributes
 * can change while the game runs, and Reset puts it back to false.
 */
namespace Quillmere.Services;

// Keys of what can be tuned from outside.
public static partial class EFConsts
{
    // Remote settings, kept by the persistency service.
    public const string LOOT_BOX_INFO_ENABLED_FIELD = "lootBoxInfoEnabled";
    /// <summary>
    /// The suffix "_v2" belongs to the key, so a value published without it is not found under this
    /// one.
    /// </summary>
    public const string FRIENDS_NOTIFICATIONS_POLLING_INTERVAL_FIELD = "friendsNotificationsPollingInterval_v2";
    public const int FRIENDS_NOTIFICATIONS_POLLING_INTERVAL_DEFAULT = 30;
    /// <summary>
    /// Here the word "Field" is in the key itself, whereas in AUTO_SAVE_INTERVAL_FIELD it is only
    /// in the constant's name.
    /// </summary>
    public const string FRIENDS_ENABLED_FIELD = "friendsEnabledField";
    public const bool FRIENDS_ENABLED_DEFAULT = true;
    public const string UPLOAD_CAMP_TO_NAKAMA = "upload_camp_to_nakama_enabled";
    public const string REPORTING_ENABLED = "reporting_enabled";
    public const string UPDATE_OPTIMISATION_ENABLED = "update_optimisation_enabled";
    public const string CRM_SERVER_ATTRIBUTES_ENABLED = "crm_server_attributes_enabled";
    /// <summary>
    /// Its default, AUTO_SAVE_INTERVAL_DEFAULT, is 300 and is declared with the shared numbers.
    /// </summary>
    public const string AUTO_SAVE_INTERVAL_FIELD = "autoSaveInterval";
    /// <summary>
    /// This key and the toggle below are two different strings for the same pack; setting one does
    /// not set the other.
    /// </summary>
    public const string BABY_DRAGON_PACK_TWO_FIELD = "enableBabyDragonPackTwo";
    public const string BABY_DRAGON_PACK_TWO_TOGGLE = "baby_dragon_pack_two_enabled";
    public const string ASSET_BUNDLE_ENABLED = "asset_bundle_enabled";
    public const string MINUTE_TRACKING_ENABLED = "minute_tracking_enabled";
    public const string PROGRESS_LOSS_DETECTION_ENABLED = "ploss_detection_enabled";
    public const string USE_ORBISEL_FOR_EVENTS = "use_orbisel_for_events";
    public const string RV_CHALICE_REWARD = "rv_chalice_reward";
    public const string RV_CHALICE_COOLDOWN = "rv_chalice_cooldown";
    /// <summary>
    /// The names say threshold but the keys say limit, and only the chalice's key has "daily" in
    /// it: "rv_chalice_daily_limit" against "rv_dragon_sleep_limit".
    /// </summary>
    public const string RV_CHALICE_DAILY_THRESHOLD = "rv_chalice_daily_limit";
    public const string RV_DRAGON_SLEEP_COOLDOWN = "rv_dragon_sleep_cooldown";
    public const string RV_DRAGON_SLEEP_DAILY_THRESHOLD = "rv_dragon_sleep_limit";
    public const string FRIENDS_INVITE_URL = "friends_invite_url";
    /// <summary>
    /// The home and event durations have separate keys and separate defaults, 3600 and 600, so a
    /// change to one does not carry over to the other.
    /// </summary>
    public const string PROGRESSION_DUPE_DURATION_HOME_FIELD = "progressionDupeDurationHome";
    public const string PROGRESSION_DUPE_DURATION_EVENT_FIELD = "progressionDupeDurationEvent";

    // The settings context, and the keys under which older versions stored the values of A/B tests.
    public const string SETTINGS__CONTEXT_KEY = "efsettingsctx";
    /// <summary>
    /// The prefix "sttg/" is part of each stored key. Since older versions saved values under these
    /// exact texts, changing one would leave the saved value behind, unread.
    /// </summary>
    public const string SETTINGS__KEY__IAP_VERIFICATION_POLICY = "sttg/iapvpolicy";
    public const string SETTINGS__KEY__IAP_ACTIVE_ITEMS_FILTER_ENABLED = "sttg/iapitemfilterenabled";
    public const string SETTINGS__KEY__IAP_ACTIVE_ITEMS_LIST = "sttg/iapactiveilist";
    public const string SETTINGS__KEY__STARTER_PACK_ENABLED = "sttg/starterpackenabled";
    public const string SETTINGS__KEY__PREMIUM_LAND_ENABLED = "sttg/premiumlandenabled";
    public const string SETTINGS__KEY__LOCAL_NOTIF_ENABLED = "sttg/localnotifenabled";
    public const string SETTINGS__KEY__REWARDED_VIDEO_ENABLED = "sttg/rewardedenabled";
    public const string SETTINGS__KEY__CHALICE_DATA = "sttg/chalicedata";
    public const string SETTINGS__KEY__ALARM_BONUSES_ENABLED = "sttg/alarmbonusenabled";
    public const string SETTINGS__KEY__RETENTION_CHESTS_ENABLED = "sttg/retentionchestsenabled";
    public const string SETTINGS__KEY__QUEST_ENABLED = "sttg/questenabled";
    public const string SETTINGS__KEY__TIMED_BUNDLES_ENABLED = "sttg/timedchestbundlesenabled";
    public const string SETTINGS__KEY__PREMIUM_TIMED_BUNDLE_CHESTS_STATE = "sttg/premiumtimedbundlecheststate";
    public const string SETTINGS__KEY__CHALLENGE_LEVELS_ENABLED = "sttg/challengelevelsenabled";
    public const string SETTINGS__KEY__PREMIUM_LAND_2_STATE = "sttg/premiumland2state";
    public const string SETTINGS__KEY__PREMIUM_SHOP_2_STATE = "sttg/premiumshop2state";
    /// <summary>
    /// The matching test is AB_TEST_KEY__CHALLENGE_VERSION_2; the names differ, so a search for one
    /// doesn't turn up the other.
    /// </summary>
    public const string SETTINGS__KEY__CHALLENGE_LEVEL_2_VARIANT = "sttg/challengeversion2";
    public const string SETTINGS__KEY__LOCKED_CHEST_MERGE_VARIANT = "sttg/lockedchestmerge";
    public const string SETTINGS__KEY__PURPLE_STAR_DROP_RATE = "sttg/purplestardroprate";
    public const string SETTINGS__KEY__DOWNLOAD_ASSET_BUNDLES = "sttg/downloadassetbundles";
    public const string SETTINGS__KEY__TARNWELL_ENABLED = "sttg/tarnwellenabled";
    /// <summary>
    /// The matching test is AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED.
    /// </summary>
    public const string SETTINGS__KEY__MANUAL_WAKE_SLEEP_ENABLED = "sttg/manualwakesleepenabled";
    public const string SETTINGS__KEY__REMOTE_TIMED_BUNDLES_ENABLED = "sttg/remotetimedbundlesenabled";
    /// <summary>
    /// Has no counterpart among the A/B test keys below, and neither do the three IAP keys at the
    /// top of this group.
    /// </summary>
    public const string SETTINGS__KEY__HOME_CAP_VALUE_FIX_EXECUTED = "sttg/homecapvaluefixexecuted";
    public const string SETTINGS__KEY__INITIAL_GEM_AMOUNT = "sttg/initialgemamount";
    /// <summary>
    /// This name and the four after it have three underscores after KEY, so typing the usual two
    /// does not compile.
    /// </summary>
    public const string SETTINGS__KEY___LOCKED_CHEST_APPEARANCE = "sttg/lockedchestappearance";
    public const string SETTINGS__KEY___LOCKED_CHEST_FREQUENCY = "sttg/lockedchestfrequency";
    public const string SETTINGS__KEY___LOCKED_CHEST_TIER = "sttg/lockedchesttier";
    /// <summary>
    /// The stored text is "kalarefreshtime", not a form of the constant's name. Keep it as it is,
    /// or values saved under it are no longer found.
    /// </summary>
    public const string SETTINGS__KEY___RIVU_REFRESH_TIME = "sttg/kalarefreshtime";
    /// <summary>
    /// The name speaks of data and the text of "enabled"; the text alone decides which entry is
    /// read.
    /// </summary>
    public const string SETTINGS__KEY___EGG_BANK_DATA = "sttg/eggbankenabled";

    // Values of A/B tests.
    public const string AB_TEST_KEY__STARTER_PACK_ENABLED = "sp_enabled";
    public const string AB_TEST_KEY__PREMIUM_LAND_ENABLED = "pl_enabled";
    public const string AB_TEST_KEY__LOCAL_NOTIF_ENABLED = "ln_enabled";
    public const string AB_TEST_KEY__REWARDED_VIDEO_ENABLED = "rv_enabled";
    public const string AB_TEST_KEY__CHALICE_DATA = "chalice_data";
    public const string AB_TEST_KEY__ALARM_BONUSES_ENABLED = "abonus_enabled";
    public const string AB_TEST_KEY__RETENTION_CHESTS_ENABLED = "retention_chests_enabled";
    public const string AB_TEST_KEY__QUEST_ENABLED = "dq_enabled";
    public const string AB_TEST_KEY__TIMED_BUNDLES_ENABLED = "timed_bundle_chests_enabled";
    public const string AB_TEST_KEY__PREMIUM_TIMED_BUNDLE_CHESTS_STATE = "premium_timed_bundle_chests_state";
    public const string AB_TEST_KEY__CHALLENGE_LEVELS_ENABLED = "challenge_levels_enabled";
    /// <summary>
    /// Unlike its neighbours, this test has no stored key in the settings group above.
    /// </summary>
    public const string AB_TEST_KEY__CHALLENGE_LEVELS_OPTIONAL = "challenge_levels_optional";
    public const string AB_TEST_KEY__PREMIUM_LAND_2_STATE = "premium_land_2_state";
    public const string AB_TEST_KEY__PREMIUM_SHOP_2_STATE = "premium_shop_2_state";
    public const string AB_TEST_KEY__CHALLENGE_VERSION_2 = "challenge_version_2";
    public const string AB_TEST_KEY__LOCKED_CHEST_MERGE_VARIANT = "local_chest_merge_variant";
    public const string AB_TEST_KEY__PURPLE_STAR_DROP_RATE = "purple_star_drop_rate";
    public const string AB_TEST_KEY__TARNWELL_ENABLED = "tarnwell_enabled";
    public const string AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED = "dragon_sleep_manual_control_enabled";
    public const string AB_TEST_KEY__REMOTE_TIMED_BUNDLES_ENABLED = "remote_bundles_enabled";
    public const string AB_TEST_KEY__DOWNLOAD_ASSET_BUNDLES = "download_asset_bundles";
    public const string AB_TEST_KEY__LOCKED_CHEST_APPEARANCE = "locked_chest_appearance";
    public const string AB_TEST_KEY__LOCKED_CHEST_FREQUENCY = "locked_chest_frequency";
    public const string AB_TEST_KEY__LOCKED_CHEST_TIER = "locked_chest_tier";
    public const string AB_TEST_KEY__RIVU_REFRESH_TIME = "rivu_refresh_time";
    public const string AB_TEST_KEY__INITIAL_GEM_AMOUNT = "initial_gem_amount";
    public const string AB_TEST_KEY__EGG_BANK = "egg_bank";
    public const string TAG_FIELD_DEFAULT = "default";
    public const string IAP_AB_TEST_DATA_KEY = "iap_tags";

    /// <summary>Whether offers are asked for with what the server knows of the player; false until remote settings say so.</summary>
    public static bool crmUseServerAttributes;

    /// <summary>
    /// The constants need no resetting. The flag is static and would otherwise keep its last value
    /// for as long as the process lives.
    /// </summary>
    internal static void Reset() => crmUseServerAttributes = false;
}
