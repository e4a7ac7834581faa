/*
 * Plain data for the chest sizes of an event, with what each costs and may hold; the ranges are
 * not enforced here but in LiveEventDocument.Check.
 */
namespace Quillmere.Progress;

/// <summary>The chests of chance of an event, by their size.</summary>
public sealed class LiveEventGachaRO
{
    public Dictionary<string, LiveEventGachaTierRO> GachaTierMap = [];
}

public sealed class LiveEventGachaTierRO
{
    public string PrefabName = "";
    public int Cost;
    public int MinResource;
    public int MaxResource;
    public int MinRewards;
    public int MaxRewards;
    public LiveEventGachaEntryRO[] Items = [];
}

public sealed class LiveEventGachaEntryRO
{
    public string RewardId = "";
    public int Weight;
    public int Quantity;
}
