/*
 * Keeps the bundles by id, along with two separate records in the database: a status, read when a
 * bundle is added, and a mark of how far its offer has come. Start builds the catalogue and then
 * follows the camp's star count. When a count meets a bundle's rule, OnStatChanged drops the
 * chest, writes the mark and starts a timer named after the bundle. When that timer expires,
 * OnTimer writes the mark anew and stops it.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>Knows the bundles, lets their chests fall into the camp, and ends them when their time is up.</summary>
public sealed class BundleService : AbstractService, IService, IBundleService
{
    public const string StarterPack = "starter_pack_bundle";
    /// <summary>
    /// Also the name of the timer and the mark that Component_View_ManualTimedOffer works with.
    /// </summary>
    public const string BabyDragons = "baby_dragons_2";

    /// <summary>
    /// Ordered, so that OnStatChanged goes through the bundles as the catalogue lists them.
    /// </summary>
    private readonly OrderedDictionary<string, BundleData> _bundles = [];

    /// <summary>As they were stored when the catalogue was last built.</summary>
    private readonly Dictionary<string, BundleStatus> _statuses = [];

    /// <summary>Notes under the bundle's own id how far its offer has come. This is not its status, which stays active.</summary>
    public static void Mark(string id, BundleStatus progress) => HWServices.GetDB().SetInt(id, (int)progress, flush: false);

    /// <summary>
    /// The caller chooses what an unwritten mark means: the baby dragons' button passes ACTIVE to
    /// let an offer begin, but DEACTIVE to decide whether it must hide.
    /// </summary>
    public static BundleStatus MarkOf(string id, BundleStatus missing) => (BundleStatus)HWServices.GetDB().GetInt(id, (int)missing);

    public void Awake() { }

    public void Start()
    {
        // Comes before the tracking, since a count that arrived earlier would find no bundles.
        RefreshBundleData();
        HWServices.GetGameStatsService().TrackStat(BundleCatalogue.CampStars, OnStatChanged);
    }

    public void Destroy() { }

    /// <summary>
    /// Bundles that were added from elsewhere through AddBundle are lost here and must be added
    /// again.
    /// </summary>
    public void RefreshBundleData()
    {
        _bundles.Clear();
        _statuses.Clear();
        Array.ForEach(BundleCatalogue.Create(), AddBundle);
    }

    /// <summary>
    /// A bundle without an id is passed over; one with a known id takes the place of the former.
    /// </summary>
    public void AddBundle(BundleData? bundle)
    {
        if (bundle is not { ID: { Length: > 0 } id })
            return;

        _bundles[id] = bundle;
        // A known bundle without a stored status counts as ACTIVE, whereas GetBundleStatus answers
        // EXPIRED for an unknown one.
        _statuses[id] = (BundleStatus)HWServices.GetDB().GetInt(StatusKey(id), (int)BundleStatus.ACTIVE);
    }

    public BundleData? GetBundle(string? id) => _bundles.GetValueOrDefault(Lower(id));

    public BundleStatus GetBundleStatus(string? id) => _statuses.GetValueOrDefault(Lower(id), BundleStatus.EXPIRED);

    /// <summary>Shows only after the next <see cref="RefreshBundleData"/>.</summary>
    public void SetBundleStatus(string? id, BundleStatus status)
    {
        // Writes to the database alone and leaves _statuses as it is, so GetBundleStatus goes on
        // giving the old answer until the rebuild.
        if (GetBundle(id) is { } bundle)
            HWServices.GetDB().SetInt(StatusKey(bundle.ID), (int)status, flush: false);
    }

    /// <summary>A timer that runs keeps its start. This id is not blind to case.</summary>
    public void StartBundleTimer(string? id, bool listen)
    {
        if (!_bundles.TryGetValue(id ?? "", out var bundle))
            return;

        var timers = HWServices.GetTimerService();
        timers.AddTimer(new TimerData(bundle.ID, Clock.Current.UtcNow, (long)bundle.Config.ExpireSeconds, remoteSyncFlag: false),
            start: true);
        // A caller that passes false brings its own listener and must mark the expiry itself, as
        // Component_View_ManualTimedOffer does.
        if (listen)
        {
            Reports.Info($">>>>>>>>>>>>> ADd listener > {id}");
            timers.AddListener(bundle.ID, OnTimer);
        }

        Reports.Info($">>>>>>>>>>>>> StartBundleTimer > {id}");
    }

    /// <summary>
    /// Unlike the start, this doesn't ask whether the bundle is known, so a timer can be stopped
    /// after its bundle has left the catalogue.
    /// </summary>
    public void StopBundleTimer(string? id)
    {
        if (string.IsNullOrEmpty(id))
            return;

        HWServices.GetTimerService().StopTimer(id);
        Reports.Info($">>>>>>>>>>>>> StopBundleTimer > {id}");
    }

    public void CreateLootContentsFromBundle(BundleData bundle, DrawnObject chest)
    {
        chest.AssignedBundleID = bundle.ID;
        // Empties the chest first, so that a second call doesn't double the loot. The starter pack
        // gives 2 + 1 + 3 = 6 objects; its 250 gems are no thing and stay out.
        chest.CustomLootBundle.Clear();
        foreach (var item in bundle.BundleItems.FindAll(static item => item.IsThing))
            chest.CustomLootBundle.AddLoot(item.BundleItemID);
    }

    private static string Lower(string? id) => id?.ToLowerInvariant() ?? "";

    /// <summary>
    /// The prefix keeps the status apart from the mark, which lies under the bare id.
    /// </summary>
    private static string StatusKey(string id) => $"bundlestatus/{id}";

    private static void DropChest(string kind)
    {
        var impact = PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_EarthImpact);
        // The sound needs the chest's place, so it is left out when no chest could be created; the
        // caller marks the offer and starts its timer even then.
        if (DrawnObject.CreateInFreeCell(kind, impact, shakeCameraVerticalImpact: true, allowLootOrb: true) is { } chest)
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_StarImpact, chest.SceneObject);
    }

    /// <summary>A chest falls at exactly its count.</summary>
    private void OnStatChanged(string statKey, object value)
    {
        // One kind of purchase is on at a time: IAP bundles when this switch is set, else GEM
        // bundles, provided that the premium state isn't 0.
        var sellsForMoney = EmberfoldAppConfig.TIMED_BUNDLE_CHESTS_ENABLED;
        if (!sellsForMoney && EmberfoldAppConfig.PREMIUM_TIMED_BUNDLE_CHESTS_STATE == 0)
            return;

        foreach (var bundle in _bundles.Values)
        {
            // Equals compares boxed values, so the type counts as well: a rule of 10 is met by the
            // int 10 but not by the long 10.
            var rule = bundle.EnableConfig;
            if (bundle.Type != BundleType.ENABLE_BY_RULE || rule.StatKey != statKey || !Equals(rule.StatValue, value)
                || bundle.Config.PurchaseType != (sellsForMoney ? BundlePurchaseType.IAP : BundlePurchaseType.GEM))
                continue;

            Reports.Info($"---- ENABLE ----- {bundle.ID} [{statKey} =  {value}]");
            if (rule.EnableAction == BundleEnableAction.FALL_FROM_SKY)
                DropChest(bundle.Config.InGameItemID!);
            // Replaces whatever mark an earlier offer of this bundle has left.
            Mark(bundle.ID, BundleStatus.ACTIVE);
            StartBundleTimer(bundle.ID, listen: true);
        }
    }

    private void OnTimer(string timerId, double duration, double remaining, EnumTimerStatus status)
    {
        if (status != EnumTimerStatus.EXPIRED)
            return;

        // The timer bears the bundle's id, so this is the same key that MarkOf reads.
        Mark(timerId, BundleStatus.EXPIRED);
        StopBundleTimer(timerId);
    }
}
