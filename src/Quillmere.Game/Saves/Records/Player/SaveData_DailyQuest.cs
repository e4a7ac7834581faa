/*
 * Holds the state of the daily quest and moves it between the binary save and a keyed tree. Each
 * form has two parts: counters, flags and the refresh time, which are stored in any case, then the
 * quest itself, which is stored only while hasActiveQuest is true. Write, Read, Export and Import
 * all stop at that same boundary, so a new field must go on the right side of it in the four
 * methods. Import also brings the refresh time of older trees to UTC.
 */
using Quillmere.Core;
using Keys = Quillmere.Saves.SyncData_DailyQuest.Keys;

namespace Quillmere.Saves;

/// <summary>What the quest giver asks for, and how often the player has helped.</summary>
public sealed class SaveData_DailyQuest : ISyncObject
{
    public const int Format = 1;

    public int numOfTimesPlayerEnteredCamp;
    public int numOfQuestsCompleted;
    public bool isEnabled;
    public bool hasFeature;
    public bool playerHasLookedAtQuest;

    /// <summary>A file time in UTC.</summary>
    public long lastRefreshTime;

    /// <summary>
    /// Null on a new record. Write and Import replace null with "", while Export passes it on as it
    /// is.
    /// </summary>
    public string? previousQuestId;

    /// <summary>What follows is stored only while this holds.</summary>
    public bool hasActiveQuest;

    public string questId = "";
    public string questTextKey = "";
    public string requestedItemId = "";
    public int requestedItemCount;
    public int collectedItemCount;
    public string rewardedItemId = "";
    public int rewardItemCount;

    /// <summary>In percent.</summary>
    public float bonusChance;

    public string bonusItemId = "";
    public int bonusItemCount;

    public SaveData_DailyQuest() { }

    public SaveData_DailyQuest(HWBinaryReader r) => Read(r);

    public SaveData_DailyQuest(SyncData_DailyQuest data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(numOfTimesPlayerEnteredCamp);
        w.Write(numOfQuestsCompleted);
        w.Write(isEnabled);
        w.Write(hasFeature);
        w.Write(playerHasLookedAtQuest);
        w.Write(lastRefreshTime);
        // The assignment also changes the record: after a save, a null previousQuestId is "" in
        // memory too.
        w.Write(previousQuestId ??= "");
        w.Write(hasActiveQuest);
        // The flag has to be written before this test, because Read uses it to know whether ten
        // more values follow.
        if (!hasActiveQuest)
            return;

        w.Write(questId);
        w.Write(questTextKey);
        w.Write(requestedItemId);
        w.Write(requestedItemCount);
        w.Write(collectedItemCount);
        w.Write(rewardedItemId);
        w.Write(rewardItemCount);
        w.Write(bonusChance);
        w.Write(bonusItemId);
        w.Write(bonusItemCount);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_DailyQuest), Format);
        numOfTimesPlayerEnteredCamp = r.Read<int>();
        numOfQuestsCompleted = r.Read<int>();
        isEnabled = r.Read<bool>();
        hasFeature = r.Read<bool>();
        playerHasLookedAtQuest = r.Read<bool>();
        lastRefreshTime = r.Read<long>();
        previousQuestId = r.Read<string>();
        hasActiveQuest = r.Read<bool>();
        // Without an active quest the record ends here. The quest fields are not cleared: a new
        // record has its defaults, but one that is read into again keeps the old quest, so look at
        // hasActiveQuest before using them.
        if (!hasActiveQuest)
            return;

        questId = r.Read<string>();
        questTextKey = r.Read<string>();
        requestedItemId = r.Read<string>();
        requestedItemCount = r.Read<int>();
        collectedItemCount = r.Read<int>();
        rewardedItemId = r.Read<string>();
        rewardItemCount = r.Read<int>();
        bonusChance = r.Read<float>();
        bonusItemId = r.Read<string>();
        bonusItemCount = r.Read<int>();
    }

    public HWSyncObject Export()
    {
        // The layout key marks lastRefreshTime as UTC. Without it Import would take the tree for
        // an older one and shift the time by the player's UTC offset.
        var tree = new SyncData_DailyQuest
        {
            [HWSyncObject.LayoutKey] = Format,
            [Keys.NumOfTimesPlayerEnteredCamp] = numOfTimesPlayerEnteredCamp,
            [Keys.NumOfQuestsCompleted] = numOfQuestsCompleted,
            [Keys.IsEnabled] = isEnabled,
            [Keys.HasFeature] = hasFeature,
            [Keys.PlayerHasLookedAtQuest] = playerHasLookedAtQuest,
            [Keys.LastRefreshTime] = lastRefreshTime,
            [Keys.PreviousQuestId] = previousQuestId,
            [Keys.HasActiveQuest] = hasActiveQuest,
        };
        // The false flag is already in the tree, so Import knows to stop at the same place and
        // does not look for the quest keys.
        if (!hasActiveQuest)
            return tree;

        tree[Keys.QuestId] = questId;
        tree[Keys.QuestTextKey] = questTextKey;
        tree[Keys.RequestedItemId] = requestedItemId;
        tree[Keys.RequestedItemCount] = requestedItemCount;
        tree[Keys.CollectedItemCount] = collectedItemCount;
        tree[Keys.RewardedItemId] = rewardedItemId;
        tree[Keys.RewardItemCount] = rewardItemCount;
        tree[Keys.BonusChance] = bonusChance;
        tree[Keys.BonusItemId] = bonusItemId;
        tree[Keys.BonusItemCount] = bonusItemCount;
        return tree;
    }

    public void Import(HWSyncObject syncData)
    {
        numOfTimesPlayerEnteredCamp = syncData.GetInt(Keys.NumOfTimesPlayerEnteredCamp);
        numOfQuestsCompleted = syncData.GetInt(Keys.NumOfQuestsCompleted);
        isEnabled = syncData.GetBool(Keys.IsEnabled);
        hasFeature = syncData.GetBool(Keys.HasFeature);
        playerHasLookedAtQuest = syncData.GetBool(Keys.PlayerHasLookedAtQuest);
        lastRefreshTime = syncData.GetLong(Keys.LastRefreshTime);
        previousQuestId = syncData.GetString(Keys.PreviousQuestId) ?? "";
        hasActiveQuest = syncData.GetBool(Keys.HasActiveQuest);
        // Must run before the return below, because the refresh time counts with or without an
        // active quest. Only the presence of the layout key matters here, not its value.
        if (!syncData.ContainsKey(HWSyncObject.LayoutKey)) // older trees have the time on the player's wall clock
            lastRefreshTime = UtcFileTimeOf(lastRefreshTime);
        if (!hasActiveQuest)
            return;

        questId = syncData.GetString(Keys.QuestId) ?? "";
        questTextKey = syncData.GetString(Keys.QuestTextKey) ?? "";
        requestedItemId = syncData.GetString(Keys.RequestedItemId) ?? "";
        requestedItemCount = syncData.GetInt(Keys.RequestedItemCount);
        collectedItemCount = syncData.GetInt(Keys.CollectedItemCount);
        rewardedItemId = syncData.GetString(Keys.RewardedItemId) ?? "";
        rewardItemCount = syncData.GetInt(Keys.RewardItemCount);
        bonusChance = syncData.GetFloat(Keys.BonusChance);
        bonusItemId = syncData.GetString(Keys.BonusItemId) ?? "";
        bonusItemCount = syncData.GetInt(Keys.BonusItemCount);
    }

    /// <summary>
    /// Shifts a wall clock file time by the player's UTC offset. File times and Ticks both count
    /// steps of 100 nanoseconds, so the difference can be added directly: at UTC+2 a stored 12:00
    /// becomes 10:00, which is 72,000,000,000 less. Zero stays 0, and a value for which StoredTime
    /// gives null becomes 0 as well.
    /// </summary>
    private static long UtcFileTimeOf(long local) =>
        local != 0 && StoredTime.FromFileTime(local) is { } wallClock ? local + (HWSyncUtils.LocalToUtc(wallClock) - wallClock).Ticks : 0;
}

public sealed class SyncData_DailyQuest : HWSyncObject
{
    public enum Keys
    {
        NumOfTimesPlayerEnteredCamp, NumOfQuestsCompleted, IsEnabled, HasFeature, PlayerHasLookedAtQuest, LastRefreshTime,
        PreviousQuestId, HasActiveQuest, QuestId, QuestTextKey, RequestedItemId, RequestedItemCount, CollectedItemCount, RewardedItemId,
        RewardItemCount, BonusChance, BonusItemId, BonusItemCount,
    }
}
