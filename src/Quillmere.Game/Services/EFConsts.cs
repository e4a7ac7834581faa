/*
 * Holds the shared numbers, the persistency keys and the bundle ids; the class is partial, and its
 * analytics names, product keys and remote keys are declared separately. Several numbers here are
 * fallbacks for remote settings, so a change shows only where no remote value is used.
 */
namespace Quillmere.Services;

/// <summary>Names and numbers that several parts of the game share.</summary>
public static partial class EFConsts
{
    public const int EVENT_POPUP_DRAGON_POWER = 7;
    /// <summary>
    /// As a rate, 100 units come to about 15 gems. 0.15f has no exact binary form, so rounding
    /// matters wherever whole gems are needed.
    /// </summary>
    public const float GEM_COST_PER_EVENT_CURRENCY_EVENT_OVER_OFFER = 0.15f;
    public const int NUMBER_OF_REWARDS_TO_UNLOCK_EVENT_OVER_OFFER = 3;
    /// <summary>
    /// Goes with the remote key AUTO_SAVE_INTERVAL_FIELD.
    /// </summary>
    public const int AUTO_SAVE_INTERVAL_DEFAULT = 300;
    public const int FRIENDS_REPORT_MIN_CHARACTER = 1;
    public const int SYNC_DATA_VERSION_KEY = -1;
    public const int PROGRESSION_DUPE_DURATION_HOME_DEFAULT = 3600;
    public const int PROGRESSION_DUPE_DURATION_EVENT_DEFAULT = 600;
    public const int RIGGED_VICTORY_MIN = 0;
    public const int RIGGED_VICTORY_MAX = 5;
    public const int RIGGED_VICTORY_SLOT = 4;

    /// <summary>In gems; the last one holds for every later spin.</summary>
    public static readonly IReadOnlyList<int> EVENT_DOUBLE_SPIN_COSTS = [170, 20, 40, 80, 160, 320];

    /// <summary>
    /// Ends in a slash, so that a bundle's id can follow directly, as in
    /// "bundlestatus/starter_pack_bundle".
    /// </summary>
    public const string PERSISTENCY_KEY__BUNDLE_STATUS_KEY_PREFIX = "bundlestatus/";
    public const string PERSISTENCY_KEY__TIMER_MANAGER_DATA = "ef__timermanager";
    public const string BUNDLE__STARTER_PACK__ID = "starter_pack_bundle";
    /// <summary>
    /// The pack's id, not the bundle's: "starter_pack" here, "starter_pack_bundle" above. Swapping
    /// them compiles but finds nothing.
    /// </summary>
    public const string BUNDLE__STARTER_PACK__PREMIUM_PACK_ID = "starter_pack";
    public const string BUNDLE__STARTER_PACK_EXPIRED__ID = "starter_pack_expired_bundle";
    public const string BUNDLE__STARTER_PACK_GOLDCHEST__ID = "starter_pack_goldchest_bundle";
    public const string BUNDLE__TIMED_BUNDLE_1__ID = "TimedBundleChest_1";
    public const string BUNDLE__TIMED_BUNDLE_2__ID = "TimedBundleChest_2";
    public const string BUNDLE__TIMED_BUNDLE_3__ID = "TimedBundleChest_3";
    public const string BUNDLE__TIMED_BUNDLE_4__ID = "TimedBundleChest_4";
    public const string BUNDLE__TIMED_BUNDLE_5__ID = "TimedBundleChest_5";
    public const string BUNDLE__TIMED_BUNDLE_6__ID = "TimedBundleChest_6";
    public const string BUNDLE__TIMED_BUNDLE_7__ID = "TimedBundleChest_7";
    public const string BUNDLE__TIMED_BUNDLE_8__ID = "TimedBundleChest_8";
    public const string BUNDLE__TIMED_BUNDLE_9__ID = "TimedBundleChest_9";
    public const string BUNDLE__TIMED_REMOTE_TEST_ID = "remotetimedbundle_test";
    public const string BUNDLE__PREMIUM_BUNDLE_TEST__ID = "PremiumBundleTest_1";
    public const string BUNDLE__BABY_DRAGON_PACK = "baby_dragons_1";
    public const string BUNDLE__BABY_DRAGON_PACK_2 = "baby_dragons_2";
}
