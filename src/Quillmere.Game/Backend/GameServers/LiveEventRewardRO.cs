/*
 * Plain data that pairs a reward id with a list of numbered tiers, carried by LiveEventRO as
 * RewardData.
 */
namespace Quillmere.Backend.GameServers;

/// <summary>The ladder of an event's rewards.</summary>
public sealed class LiveEventRewardRO
{
    public string? ID;
    public List<LiveEventRewardTierRO>? Tiers;

    public LiveEventRewardRO() { }

    /// <summary>
    /// Without a list Tiers stays null, not empty; a given list is kept, not copied.
    /// </summary>
    public LiveEventRewardRO(string? id, List<LiveEventRewardTierRO>? tiers = null) => (ID, Tiers) = (id, tiers);
}

public sealed class LiveEventRewardTierRO
{
    public int Tier;
    public string? RewardObjectID;

    public LiveEventRewardTierRO() { }

    public LiveEventRewardTierRO(int tier, string? rewardObjectID) => (Tier, RewardObjectID) = (tier, rewardObjectID);
}
