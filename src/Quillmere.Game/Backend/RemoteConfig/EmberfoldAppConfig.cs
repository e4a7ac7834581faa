/*
 * Answers each question about tuning from one of several sources: constants, the A/B test data in
 * the context, the store that ApplicationSettings fills, the server's clock or the player's
 * record. Tested and Stored look the value up on each read and fall back to the built-in one given
 * with the key. Services are found through Find, so a missing one leads to a fallback and not to
 * an exception. Only the small Switches object is held here, and Reset replaces it.
 */
using Quillmere.Backend.GameServers;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Contexts;

namespace Quillmere.Backend.RemoteConfig;

/// <summary>
/// Every switch and number that can be tuned from outside, with the value that the game is built with. Ask when the value is
/// needed and don't keep it: it may change at any time.
/// </summary>
public static class EmberfoldAppConfig
{
    /// <summary>The game's id on our servers.</summary>
    public const string APPLICATION_ID = "emberfolda";

    private static Switches _switches = new();

    /// <summary>
    /// Held in memory only: a change lasts until Reset or the end of the process, and then the
    /// value is true again.
    /// </summary>
    public static bool COMPLETE_TRANSACTIONS
    {
        get => _switches.CompletesTransactions;
        set => _switches.CompletesTransactions = value;
    }

    /// <summary>
    /// Read from the preferences when the Switches object is made, so a later change there shows
    /// only after Reset.
    /// </summary>
    public static bool CHILD_MODE_ON => _switches.IsForChildren;

    // Fixed in this build.
    public static bool PREMIUM_LAND_ENABLED => true;

    public static bool STARTER_PACK_ENABLED => true;

    public static bool LOCAL_NOTIFICATIONS_ENABLED => true;

    public static bool REWARDED_VIDEO_ENABLED => true;

    public static bool RETENTION_CHESTS_ENABLED => true;

    public static bool DAILY_QUEST_ENABLED => true;

    public static bool CHALLENGE_LEVELS_ENABLED => true;

    public static bool CHALLENGE_LEVEL_VERSION_2_ACTIVE => true;

    public static int CHALLENGE_LEVEL_VERSION_2_VARIANT => 1;

    public static int CHALLENGE_LEVEL_VARIANT => 0;

    public static int PREMIUM_SHOP_2_STATE => 1;

    public static bool PROGRESS_LOSS_DETECTION_ENABLED => true;

    // From the A/B test that the player is in.
    public static bool ALARM_BONUSES_ENABLED => Tested(EFConsts.AB_TEST_KEY__ALARM_BONUSES_ENABLED, false);

    /// <summary>None unless a test changes the energy settings.</summary>
    public static ChaliceTestData? CUSTOM_CHALICE_DATA => Tested<ChaliceTestData?>(EFConsts.AB_TEST_KEY__CHALICE_DATA, null);

    /// <summary>
    /// The fallback is built on each read, even when a test supplies a variant, because arguments
    /// are evaluated before the call. Don't rely on getting the same object twice.
    /// </summary>
    public static HWEggBankVariant EGG_BANK_DATA => Tested(EFConsts.AB_TEST_KEY__EGG_BANK, new HWEggBankVariant());

    public static bool TIMED_BUNDLE_CHESTS_ENABLED => Tested(EFConsts.AB_TEST_KEY__TIMED_BUNDLES_ENABLED, false);

    public static int PREMIUM_TIMED_BUNDLE_CHESTS_STATE => Tested(EFConsts.AB_TEST_KEY__PREMIUM_TIMED_BUNDLE_CHESTS_STATE, 0);

    public static bool CHALLENGE_LEVELS_OPTIONAL => Tested(EFConsts.AB_TEST_KEY__CHALLENGE_LEVELS_OPTIONAL, false);

    public static bool MANUAL_WAKE_SLEEP_ENABLED => Tested(EFConsts.AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED, false);

    public static int PURPLE_STARS_AB_TEST => Tested(EFConsts.AB_TEST_KEY__PURPLE_STAR_DROP_RATE, 0);

    public static bool IN_TARNWELL_TEST => Tested(EFConsts.AB_TEST_KEY__TARNWELL_ENABLED, false);

    public static bool IN_BUNDLE_TEST => Tested(EFConsts.AB_TEST_KEY__DOWNLOAD_ASSET_BUNDLES, false);

    public static bool REMOTE_TIMED_BUNDLES_ENABLED => Tested(EFConsts.AB_TEST_KEY__REMOTE_TIMED_BUNDLES_ENABLED, false);

    /// <summary>
    /// A factor of 1 leaves a product unchanged, so without a test this has no effect on what it
    /// multiplies.
    /// </summary>
    public static float LOCKED_CHEST_APPEARANCE_MULTIPLIER => Tested(EFConsts.AB_TEST_KEY__LOCKED_CHEST_APPEARANCE, 1f);

    public static float LOCKED_CHEST_FREQUENCY_MULTIPLIER => Tested(EFConsts.AB_TEST_KEY__LOCKED_CHEST_FREQUENCY, 1f);

    public static float LOCKED_CHEST_TIER_CONST => Tested(EFConsts.AB_TEST_KEY__LOCKED_CHEST_TIER, 2f);

    /// <summary>In hours.</summary>
    public static int RIVU_REFRESH_TIME => Tested(EFConsts.AB_TEST_KEY__RIVU_REFRESH_TIME, 24);

    // From the application settings that the server last sent.
    public static bool USE_ORBISEL_FOR_EVENTS => Stored(EFConsts.USE_ORBISEL_FOR_EVENTS, true);

    public static int RV_CHALICE_REWARD => Stored(EFConsts.RV_CHALICE_REWARD, 1);

    /// <summary>In minutes.</summary>
    public static int RV_CHALICE_COOLDOWN => Stored(EFConsts.RV_CHALICE_COOLDOWN, -1);

    public static int RV_CHALICE_DAILY_THRESHOLD => Stored(EFConsts.RV_CHALICE_DAILY_THRESHOLD, 2);

    /// <summary>In minutes.</summary>
    public static int RV_DRAGON_SLEEP_COOLDOWN => Stored(EFConsts.RV_DRAGON_SLEEP_COOLDOWN, 1440);

    public static int RV_DRAGON_SLEEP_DAILY_THRESHOLD => Stored(EFConsts.RV_DRAGON_SLEEP_DAILY_THRESHOLD, 2);

    public static bool ASSET_BUNDLE_ENABLED => Stored(EFConsts.ASSET_BUNDLE_ENABLED, false);

    public static bool MINUTE_TRACKING_ENABLED => Stored(EFConsts.MINUTE_TRACKING_ENABLED, true);

    /// <summary>
    /// Read by the key that ApplicationSettings lists among its switches. If one side changes its
    /// key, the server's value no longer arrives here.
    /// </summary>
    public static bool LOOT_BOX_INFO_ENABLED => Stored(EFConsts.LOOT_BOX_INFO_ENABLED_FIELD, false);

    public static bool UPDATE_OPTIMISATION_ENABLED => Stored(EFConsts.UPDATE_OPTIMISATION_ENABLED, true);

    /// <summary>
    /// The interval falls back to the constant when nothing is stored, but a stored 0 is returned
    /// as it is.
    /// </summary>
    public static int FRIENDS_NOTIFICATIONS_POLLING_INTERVAL =>
        Stored(EFConsts.FRIENDS_NOTIFICATIONS_POLLING_INTERVAL_FIELD, EFConsts.FRIENDS_NOTIFICATIONS_POLLING_INTERVAL_DEFAULT);

    public static bool UPLOAD_CAMP_TO_NAKAMA_ENABLED => Stored(EFConsts.UPLOAD_CAMP_TO_NAKAMA, false);

    public static bool FRIEND_REPORTING_ENABLED => Stored(EFConsts.REPORTING_ENABLED, true);

    /// <summary>In seconds.</summary>
    public static int AUTO_SAVE_INTERVAL => Stored(EFConsts.AUTO_SAVE_INTERVAL_FIELD, EFConsts.AUTO_SAVE_INTERVAL_DEFAULT);

    /// <summary>In seconds.</summary>
    public static int PROGRESSION_HOME_DUPE_DURATION =>
        Stored(EFConsts.PROGRESSION_DUPE_DURATION_HOME_FIELD, EFConsts.PROGRESSION_DUPE_DURATION_HOME_DEFAULT);

    /// <summary>In seconds.</summary>
    public static int PROGRESSION_EVENT_DUPE_DURATION =>
        Stored(EFConsts.PROGRESSION_DUPE_DURATION_EVENT_FIELD, EFConsts.PROGRESSION_DUPE_DURATION_EVENT_DEFAULT);

    // From the calendar; without the game's server both stay as they are built.
    public static bool BABY_DRAGON_PACK_2_ENABLED =>
        IsServerAvailable && ServerNow < new DateTime(2018, 9, 25, 23, 59, 59, DateTimeKind.Utc)
        && Stored(EFConsts.BABY_DRAGON_PACK_TWO_TOGGLE, false);

    /// <summary>
    /// Gives 3 strictly between the two moments and 2 otherwise. A server time equal to either
    /// bound gives 2, and so does a backend that is missing or not available.
    /// </summary>
    public static int PREMIUM_LAND_2_STATE =>
        IsServerAvailable
        && ServerNow > new DateTime(2018, 7, 31, 10, 0, 0, DateTimeKind.Utc)
        && ServerNow < new DateTime(2018, 8, 9, 10, 0, 0, DateTimeKind.Utc) ? 3 : 2;

    // From the player's record and its settings.
    public static bool CRM_SERVER_ATTRIBUTES_ENABLED => EFConsts.crmUseServerAttributes;

    /// <summary>
    /// False as long as there is no game instance.
    /// </summary>
    public static bool TARNWELL_ENABLED => Game.Instance?.player.isTarnwellEnabled == true;

    /// <summary>
    /// Keeps the calendar rules from being decided while the game's server is out of reach. A
    /// missing service gives null, and null == true is false.
    /// </summary>
    private static bool IsServerAvailable => Find<IGameBackendService>()?.IsAvailable == true;

    /// <summary>
    /// Takes the time from the timer service and falls back to HWDate if none is registered. The
    /// calendar rules compare it with UTC moments, so it has to stay in UTC.
    /// </summary>
    private static DateTime ServerNow => Find<ITimerService>()?.UtcNow() ?? HWDate.UtcNow();

    /// <summary>
    /// Makes a new object instead of setting fields back, so child mode is read from the
    /// preferences again. Stored and tested values aren't touched.
    /// </summary>
    internal static void Reset() => _switches = new();

    /// <summary>
    /// No entry, or a null one, gives the built-in value. The cast only unboxes and doesn't
    /// convert: for a float property a boxed 2f works, but a boxed int 2 throws an
    /// InvalidCastException. Test data therefore has to hold the very type of the property.
    /// </summary>
    private static T Tested<T>(string key, T builtIn) =>
        Context.GetInstance().GetData(EFConsts.SETTINGS__CONTEXT_KEY, key) is { } value ? (T)value : builtIn;

    /// <summary>
    /// The built-in value serves twice: as the store's own default for an unknown key, and as the
    /// answer when no store is registered. A stored false wins over a built-in true.
    /// </summary>
    private static bool Stored(string key, bool builtIn) => Find<IPersistencyService>()?.GetBool(key, builtIn) ?? builtIn;

    /// <summary>
    /// As for the switches, a stored number wins, even the 0 that ParseConfigInt writes for
    /// unreadable text.
    /// </summary>
    private static int Stored(string key, int builtIn) => Find<IPersistencyService>()?.GetInt(key, builtIn) ?? builtIn;

    /// <summary>
    /// Asks HasService first, so that these properties can be read before the services are
    /// registered.
    /// </summary>
    private static T? Find<T>() where T : class => ServiceLocator.Instance.HasService<T>() ? ServiceLocator.Instance.GetService<T>() : null;

    /// <summary>
    /// Holds the values that have to start afresh together, so a new one added here is covered by
    /// Reset without further work.
    /// </summary>
    private sealed class Switches
    {
        /// <summary>
        /// Only a stored 1 turns child mode on; 0, 2 or any other number leaves it off.
        /// </summary>
        public readonly bool IsForChildren = Preferences.Current.GetInt("child_mode_on") == 1;
        public bool CompletesTransactions = true;
    }
}
