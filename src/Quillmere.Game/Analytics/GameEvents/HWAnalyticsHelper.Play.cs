/*
 * Reports what happens in levels and camps: starts and endings, merges, chests, dragons, quests
 * and live events. Most senders are one chain: Common opens the event with its own fields and the
 * common ones, WithItem and WithStamina add to it, and Send hands it over. Where Begin stands
 * instead, the common fields are left out or added later by hand. If no analytics service is
 * registered the chain stops at its first link and nothing is sent. Values are passed in by the
 * callers, and nothing is kept between calls.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Analytics.GameEvents;

// Events about levels, the things on their boards, quests and live events.
public static partial class HWAnalyticsHelper
{
    /// <summary>A new player has come to a certain point.</summary>
    public static void SendFirstStepsEvent(string levelId, string tutorialId, string step) =>
        Common("first_steps", ("level", levelId), ("tutorial_id", tutorialId), ("step_number", step))?.Send();

    /// <summary>
    /// The step is a number here, while SendFirstStepsEvent takes it as a text under the key
    /// step_number.
    /// </summary>
    public static void SendTutorialEvent(string level, string item, int step) =>
        Common("tutorial_funnel", ("level", level), ("item", item), ("step", step))?.Send();

    /// <summary>The play count stays here.</summary>
    public static void SendStartLevelEvent(
        bool isHomeLevel, bool isNewGame, string level, int levelIndex, int playCount, int totalLevelsPlayed, int coins, int gems,
        int stone,
        bool isSecret, bool isChallenge) => Common(
        "start", ("type", isHomeLevel ? "camp" : isNewGame ? "newg" : "midg"), ("level", level), ("level_index", levelIndex),
        ("game_index", totalLevelsPlayed), ("coin", coins), ("gem", gems), ("stone", stone), ("secret", isSecret),
        ("challenge", isChallenge))?.Send();

    /// <summary>
    /// Begin is used so that stamina and the challenge flag come before the common fields. Stamina
    /// is added only in a camp; elsewhere its two keys are missing.
    /// </summary>
    public static void SendEndLevelEvent(
        EnumLevelEndStatus status, string level, int levelIndex, int totalLevelsPlayed, float duration, int score, LevelStats stats,
        (bool First, bool Second, bool Third) quests, bool isSecret, bool isHomeLevel, bool isChallenge, bool isOptional)
    {
        // Only the values from LOSE (2) to RESTART (5) are sent by name, so LEAVE gives "leave".
        // SUCCESS and anything outside that range, such as an unset 0, are sent as "success". An
        // ending added after RESTART would also read as a success until the range is widened.
        var type = status is >= EnumLevelEndStatus.LOSE and <= EnumLevelEndStatus.RESTART ? Word(status) : "success";
        Begin(
            "endgame", ("type", type), ("level", level), ("level_index", levelIndex), ("game_index", totalLevelsPlayed),
            ("duration", duration), ("score", score), ("merge_count", stats.mergeCount), ("moves_count", stats.movesCount),
            ("order_count", stats.orderCount), ("combo_count", stats.comboCount),
            ("quest_1", quests.First), ("quest_2", quests.Second), ("quest_3", quests.Third),
            ("coin_earned", stats.coinsEarned), ("gem_earned", stats.gemsEarned), ("stone_earned", stats.stonesEarned),
            ("lh_merge", stats.noOfTilesHealedByMerge), ("lh_heart", stats.noOfTilesHealedByHearts),
            ("lh_boost", stats.noOfTilesHealedByBoosts), ("lh_end", stats.noOfTilesHealedByAutomaticallyAtEnd),
            ("allHealed", stats.allTilesHealed), ("secret", isSecret), ("optional", isOptional))
            ?.WithStamina(isHomeLevel).With(("challenge", isChallenge)).WithCommon().Send();
    }

    /// <summary>
    /// Carries no level index, so the level is known by its text alone.
    /// </summary>
    public static void SendChallengeFunnelEvent(string level, string step, float cooldown, bool isOptional) =>
        Common("challenge_funnel", ("level", level), ("step", step), ("cooldown", cooldown), ("optional", isOptional))?.Send();

    public static void SendScoreAttackEndgameEvent(
        string level, int levelIndex, int score, int duration, int shovels, int bombs, int swappers) =>
        Common(
            "score_attack_endgame", ("level", level), ("level_index", levelIndex), ("score", score), ("duration", duration),
            ("shovels_used", shovels), ("bombs_used", bombs), ("swappers_used", swappers))?.Send();

    /// <summary>
    /// Reports a single thing per call; without a definition the item fields hold blanks and the
    /// given id is not sent.
    /// </summary>
    public static void SendScoreAttackObjects(string level, int levelIndex, MatchObjectDefinition? def, long itemId) =>
        Common("score_attack_object", ("level", level), ("level_index", levelIndex))?.WithItem(def, itemId).Send();

    /// <param name="level">Its id.</param>
    /// <param name="definition">What merged.</param>
    /// <param name="id">Of the leader.</param>
    /// <param name="count">How many things merged.</param>
    /// <param name="combo">How many merges led to this one.</param>
    /// <param name="isHomeLevel">In a camp.</param>
    public static void SendMergeEvent(string level, MatchObjectDefinition? definition, long id, int count, int combo, bool isHomeLevel) =>
        Common("merge", ("level", level), ("count", count), ("combo", combo))?.WithItem(definition, id).WithStamina(isHomeLevel).Send();

    /// <summary>The player has a thing of a new kind.</summary>
    public static void SendDiscoverEvent(string level, MatchObjectDefinition? def, long itemId) =>
        Common("discover", ("level", level))?.WithItem(def, itemId).Send();

    /// <summary>What happened to a chest: "get", "unlock", "destroy" or "sell".</summary>
    public static void SendChestEvent(string type, string level, MatchObjectDefinition? def, long itemId) =>
        Common("chest", ("type", type), ("level", level))?.WithItem(def, itemId).Send();

    /// <summary>The player threw something away.</summary>
    public static void SendDestroyItemEvent(string level, MatchObjectDefinition? def, long itemId) =>
        Common("destroy", ("level", level))?.WithItem(def, itemId).Send();

    /// <summary>
    /// The stamina fields are read when the event is built, so a caller decides by the moment of
    /// its call whether they show the dragons before or after the work.
    /// </summary>
    public static void SendUseEvent(string level, MatchObjectDefinition? def, long itemId, bool isHomeLevel) =>
        Common("use", ("level", level))?.WithItem(def, itemId).WithStamina(isHomeLevel).Send();

    /// <summary>
    /// Shares the event name "wake_dragons" with SendManualSleepEvent; the type tells them apart,
    /// and only waking has a duration.
    /// </summary>
    public static void SendManualWakeEvent(int dragons, float duration) =>
        Common("wake_dragons", ("type", "wake"), ("total_dragons", dragons), ("duration", duration))?.Send();

    public static void SendManualSleepEvent(int dragons) => Common("wake_dragons", ("type", "sleep"), ("total_dragons", dragons))?.Send();

    /// <summary>
    /// About the steps of the egg bank itself; gems or coins paid there are reported by
    /// SendEggBankEconSpendEvent.
    /// </summary>
    public static void SendEggBankEvent(string step, string level, MatchObjectDefinition? def, long itemId) =>
        Common("royal_egg_bank", ("step", step), ("level", level))?.WithItem(def, itemId).Send();

    /// <summary>For each breed, how many dragons of each tier the player has.</summary>
    public static void SendDragonBookEvent(IReadOnlyDictionary<string, List<int>> counts)
    {
        // Returns early because the loop and the report below need an event to work on.
        if (Begin("dragon_book") is not { } fields)
            return;

        // A breed becomes a key of its own, and a breed without any dragon is left out. Its text
        // lists the tiers that have dragons as index:count, with the index starting at zero:
        // counts of 0, 2, 0, 1 give "1:2,3:1".
        foreach (var (breed, tiers) in counts)
            if (tiers.Exists(static count => count > 0))
                fields.With(
                    (breed, string.Join(',', tiers.Index().Where(static t => t.Item > 0).Select(static t => $"{t.Index}:{t.Item}"))));
        // The common fields are added only now, so they stand behind the breeds, and the report
        // shows the same fields that are then sent.
        Reports.Info(fields.WithCommon().ToString());
        fields.Send();
    }

    /// <summary>
    /// The chest id is sent as given, whereas SendTimedBundleEvent turns its own into lower case.
    /// </summary>
    public static void SendRewardChestEvent(string chestType, string step, string chestId, int slot, double cooldown) => Common(
        "reward_chests", ("chest_type", chestType), ("step", step), ("chest_id", chestId), ("chest_slot", slot),
        ("chest_cooldown", cooldown))?.Send();

    /// <summary>The step is "visible", "time_out", "click" or "collect".</summary>
    public static void SendDailyQuestEvent(string? questId, string step) =>
        Begin("daily_quest", ("quest_id", questId), ("step", step))?.Send();

    /// <summary>
    /// Like the daily quest event, it goes without the common fields, so it does not read the state
    /// of the camp or the currencies.
    /// </summary>
    public static void SendEventQuestEvent(string questId) => Begin("event_quest", ("quest_id", questId))?.Send();

    public static void SendEventFunnelEvent(string? eventName, string step) =>
        Common("event_funnel", ("event_name", eventName), ("step", step))?.Send();

    /// <summary>
    /// The item is given as a ready text, so only item_id is sent and none of the other item
    /// fields.
    /// </summary>
    public static void SendEventScoreEvent(string? eventName, string type, string itemId, int amount, int score) => Common(
        "modular_event_score", ("event_name", eventName), ("type", type), ("item_id", itemId), ("amount", amount),
        ("score", score))?.Send();

    /// <summary>
    /// There is no instance to name, so item_iid is 0 for a known kind and -1 when def is null.
    /// </summary>
    public static void SendEventRewardEvent(string? eventName, int tierId, MatchObjectDefinition? def) =>
        Common("event_reward", ("event_name", eventName), ("tier_id", tierId))?.WithItem(def, 0).Send();

    /// <summary>
    /// The items arrive as one finished text and are sent unchanged under "payload".
    /// </summary>
    public static void SendRewardClaimEvent(string items, string step) =>
        Common("claim_rewards", ("payload", items), ("step", step))?.Send();

    public static void SendEventOverPopupEvent(bool isTaken, MatchObjectDefinition? def, long itemId, float fractionOfTier, int gems) =>
        Common("event_over_popup", ("taken", isTaken), ("fraction_of_tier_complete", fractionOfTier), ("amount", gems))?.WithItem(
            def, itemId).Send();

    /// <summary>
    /// At most three of the objects are reported; total_objects is the caller's own number and is
    /// not checked against the list.
    /// </summary>
    public static void SendEventOverDoubleEvent(string step, IReadOnlyList<int>? objectIndices, int totalObjects, int spinNumber, int gems)
    {
        var fields =
            Common("event_double_popup", ("step", step), ("spin_number", spinNumber), ("amount", gems), ("total_objects", totalObjects));
        // Places count from 1 in the keys: indices 4 and 7 give object_1 = 4 and object_2 = 7,
        // with no object_3. A null list adds no such keys.
        foreach (var (place, index) in (objectIndices ?? []).Take(3).Index())
            fields?.With(($"object_{place + 1}", index));
        fields?.Send();
    }
}
