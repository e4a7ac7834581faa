/*
 * Turns star goals into offers on the board: OnEnterHome and OnStarCountUpdated ask which goals
 * are due, and SpawnFor uses up each one and drops an offer. A purchase records the clock, works
 * out the reduction anew and, at home, removes the offer and drops another object. What lasts sits
 * in one State object, which OnSave and OnLoad copy to and from the player's data. The number of
 * open offers is not stored but counted in the scene, on cells and in orbs.
 */
using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Behaviours;

/// <summary>Offers three alarm clocks as the camp earns stars, and knows by how much those that were bought shorten sleep.</summary>
public static class HWAlarmClockManager
{
    /// <summary>Stars of the camp that bring an offer.</summary>
    public static readonly IReadOnlyList<int> starGoals = [10, 15, 22, 40, 55, 70, 125, 135, 145];

    /// <summary>
    /// Three clocks bought singly add up to 3 * 15 = 45 percent; merging them gives 50.
    /// </summary>
    private const int ReductionOfAllMerged = 50;

    private static State _state = new();

    public static List<HWAlarmClock> alarmClocks => _state.Clocks;

    public static HashSet<string> purchasedAlarmIds => _state.Bought;

    /// <summary>Those that have brought their offer or were passed over.</summary>
    public static HashSet<int> spawnedStarGoals => _state.UsedGoals;

    /// <summary>In percent.</summary>
    public static int totalSleepReduction { get => _state.Reduction; private set => _state.Reduction = value; }

    public static bool IsEnabled() => EmberfoldAppConfig.ALARM_BONUSES_ENABLED;

    public static bool IsInHome() => Game.InAHomeArea;

    public static int GetStarCount() => DrawnObject.CurrentLevel?.Data.GoalsCompleteInAllChains ?? 0;

    public static int GetSleepReduction() => alarmClocks.Where(IsBought).Sum(static clock => clock.sleepReduction);

    public static bool HasRemainingAlarms() => purchasedAlarmIds.Count < alarmClocks.Count;

    public static bool HasRemainingStarGoals() => spawnedStarGoals.Count < starGoals.Count;

    public static bool CanSpawnAlarm() =>
        HasRemainingAlarms() && HasRemainingStarGoals() && GetAlarmBonusCountOnBoard() < alarmClocks.Count;

    public static HWAlarmClock? GetAlarmClockWithId(string id) => alarmClocks.Find(clock => clock.id == id);

    public static HWAlarmClock? GetAlarmClockWithStoreId(string storeId) => alarmClocks.Find(clock => clock.iapId == storeId);

    /// <summary>The first that is neither bought nor on offer.</summary>
    public static HWAlarmClock? GetNextAlarmClock() =>
        alarmClocks.Find(static clock => !IsBought(clock) && GetInGameAlarmBonusWithId(clock.id) is null);

    public static List<Component_AlarmBonus> GetAlarmBonusesOnBoard() =>
        [.. InScene<Component_AlarmBonus>().Where(static offer => offer.isOnCell)];

    /// <summary>
    /// Drop allows orbs, so an offer can wait in one before it lies on a cell. An orb counts if the
    /// first item of its custom loot is an offer.
    /// </summary>
    public static List<DrawnObject> GetAlarmBonusesInsideOrbs() =>
    [
        .. InScene<LootOrb>().Select(static orb => orb.Get<DrawnObject>()!)
            .Where(static orb => orb.m_customLootBundle?.PrefabLoot is [PrefabDB.kPrefabName_AlarmBonus_0, ..]),
    ];

    public static int GetAlarmBonusCountOnBoard() => GetAlarmBonusesOnBoard().Count + GetAlarmBonusesInsideOrbs().Count;

    /// <summary>
    /// Finds only offers that lie on a cell, not those in orbs. An offer that has no clock yet
    /// matches no id.
    /// </summary>
    public static Component_AlarmBonus? GetInGameAlarmBonusWithId(string id) =>
        GetAlarmBonusesOnBoard().Find(offer => offer.alarmClock?.id == id);

    /// <summary>No more than there are clocks to offer.</summary>
    public static List<int> GetAwardingStarGoals(int starCount) =>
    [
        .. starGoals.Where(goal => goal <= starCount && !spawnedStarGoals.Contains(goal))
            .Take(alarmClocks.Count - purchasedAlarmIds.Count - GetAlarmBonusCountOnBoard()),
    ];

    /// <summary>
    /// The goal is used up even if Drop returns nothing.
    /// </summary>
    public static void SpawnFor(int starGoal)
    {
        spawnedStarGoals.Add(starGoal);
        if (Drop(PrefabDB.kPrefabName_AlarmBonus_0) is { } offer)
            AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_StarImpact, offer.SceneObject);
    }

    public static void OnStarCountUpdated()
    {
        // The due goals are a finished list, so SpawnFor can change the used ones during the loop.
        // With one clock bought and one offer out, at most 3 - 1 - 1 = 1 goal is taken; the others
        // stay unused for later.
        if (IsEnabled() && IsInHome() && CanSpawnAlarm())
            GetAwardingStarGoals(GetStarCount()).ForEach(SpawnFor);
    }

    /// <summary>Stars that were earned before the clocks were switched on bring no offers, but for the last three.</summary>
    public static void OnEnterHome()
    {
        if (!IsEnabled() || !CanSpawnAlarm())
            return;

        var stars = GetStarCount();
        // Of the nine goals the last three, 125, 135 and 145, are exempt. A camp that first enters
        // with 60 stars has the goals up to 55 passed over and gets no offer; with 140 stars, 125
        // and 135 are still due and bring two.
        spawnedStarGoals.UnionWith(starGoals.SkipLast(alarmClocks.Count).Where(goal => goal <= stars));
        GetAwardingStarGoals(stars).ForEach(SpawnFor);
    }

    public static void OnPurchaseAlarm(string storeId)
    {
        if (GetAlarmClockWithStoreId(storeId) is not { } clock)
            return;

        purchasedAlarmIds.Add(clock.id);
        // Summed anew from the set and not added to, so that the same purchase reported twice does
        // not count twice.
        totalSleepReduction = GetSleepReduction();
        HWSaveLoad.SaveSoon();
        // Elsewhere the purchase still counts, as it is recorded above; only the changes on the
        // board are left out.
        if (IsInHome())
        {
            GetInGameAlarmBonusWithId(clock.id)?.drawnObject.DestroyDrawnObject();
            Drop(PrefabDB.kPrefabName_AlarmBonus_1);
        }

        Modal_TimedBonus.Event_PurchaseSuccess(clock);
    }

    public static void OnAlarmsMerge()
    {
        totalSleepReduction = ReductionOfAllMerged;
        HWSaveLoad.SaveSoon();
    }

    public static void OnSave(SaveData_PlayerData data) =>
        (data.spawnedStarGoals, data.purchasedAlarmIds, data.totalSleepReduction) =
            ([.. spawnedStarGoals], [.. purchasedAlarmIds], totalSleepReduction);

    /// <summary>
    /// The reduction is loaded as saved and not summed from the bought ids, because the 50 after a
    /// merge does not follow from them.
    /// </summary>
    public static void OnLoad(SaveData_PlayerData data) =>
        (_state.UsedGoals, _state.Bought, totalSleepReduction) =
            ([.. data.spawnedStarGoals], [.. data.purchasedAlarmIds], data.totalSleepReduction);

    internal static void Reset() => _state = new();

    private static bool IsBought(HWAlarmClock clock) => purchasedAlarmIds.Contains(clock.id);

    /// <summary>Also what was made in this frame and is on no list yet.</summary>
    private static IEnumerable<T> InScene<T>() where T : Component => Stage.Current.Roots.SelectMany(static root => root.GetAllBelow<T>());

    private static DrawnObject? Drop(string kind) => DrawnObject.CreateInFreeCell(
        kind, PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_EarthImpact), shakeCameraVerticalImpact: true, allowLootOrb: true,
        particleZPush: -0.5f);

    private sealed class State
    {
        /// <summary>
        /// The order is that in which GetNextAlarmClock picks. The ids are saved with the player
        /// and also serve as store ids, so changing one would cut off earlier purchases.
        /// </summary>
        public readonly List<HWAlarmClock> Clocks =
        [
            new("alarm_bonus_1", timeout: 30 * 60, discount: 75),
            new("alarm_bonus_2", timeout: 2 * 3600, discount: 25),
            new("alarm_bonus_3", timeout: 24 * 3600, discount: 0),
        ];

        public HashSet<string> Bought = [];
        public HashSet<int> UsedGoals = [];
        public int Reduction;
    }
}
