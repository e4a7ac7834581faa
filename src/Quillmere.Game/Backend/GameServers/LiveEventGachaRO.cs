/*
 * Plain data for an event's draws: a map of named tiers, each with a cost, bounds and an array of
 * entries. LiveEventRO carries it as GachaData. Nothing is checked or computed here.
 */
namespace Quillmere.Backend.GameServers;

/// <summary>The lucky draws of an event, by their names.</summary>
public sealed class LiveEventGachaRO
{
    public Dictionary<string, LiveEventGachaTierRO> GachaTierMap = [];

    /// <summary>
    /// Leaves the map empty, not null, so it can be filled or searched right away.
    /// </summary>
    public LiveEventGachaRO() { }

    /// <summary>
    /// Keeps the caller's map itself, so later changes to that map show here as well.
    /// </summary>
    public LiveEventGachaRO(Dictionary<string, LiveEventGachaTierRO> gachaTierMap) => GachaTierMap = gachaTierMap;
}

public sealed class LiveEventGachaTierRO
{
    public string? PrefabName;
    public int Cost;
    public int MinResource;
    public int MaxResource;
    public int MinRewards;
    public int MaxRewards;
    public LiveEventGachaEntryRO[]? Items;

    /// <summary>
    /// Numbers start at 0, and Items is null until set.
    /// </summary>
    public LiveEventGachaTierRO() { }

    public LiveEventGachaTierRO(
        string? prefabName, int cost, int minResource, int maxResource, int minRewards, int maxRewards, LiveEventGachaEntryRO[]? items)
    {
        (PrefabName, Cost, Items) = (prefabName, cost, items);
        (MinResource, MaxResource, MinRewards, MaxRewards) = (minResource, maxResource, minRewards, maxRewards);
    }
}

public sealed class LiveEventGachaEntryRO
{
    public string? RewardId;
    public int Weight;
    public int Quantity;

    public LiveEventGachaEntryRO() { }

    public LiveEventGachaEntryRO(string? rewardId, int weight, int quantity) =>
        (RewardId, Weight, Quantity) = (rewardId, weight, quantity);
}
