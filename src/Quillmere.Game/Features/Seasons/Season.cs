using Quillmere.Boards;
using Quillmere.Features.Portals;
using Quillmere.Progress;

namespace Quillmere.Features.Seasons;

public enum RewardType { None, Item, Speed, Chalice, ResourceCap }

/// <summary>A dated run of steps, each with a quest and two rewards.</summary>
public sealed class Season
{
    /// <summary>Another one begins a new season for the player.</summary>
    public string SeasonID { get; init; } = "";

    public int DragonPowerToUnlock { get; init; } = 250;

    /// <summary>A term.</summary>
    public string SeasonName { get; init; } = "";

    public int StartYear { get; init; }

    public int StartMonth { get; init; }

    public int StartDay { get; init; }

    public int EndYear { get; init; }

    public int EndMonth { get; init; }

    public int EndDay { get; init; }

    public List<SeasonStep> Steps { get; init; } = [];

    public int StepsCount => Math.Min(Steps.Count, PlayerSeasonData.MostSteps);

    public DateTime StartDate => FeatureData.Day(StartYear, StartMonth, StartDay);

    public DateTime EndDate => FeatureData.Day(EndYear, EndMonth, EndDay);

    public SeasonStep GetStep(int step) => Steps[step];

    public Quest GetQuest(int step) => Steps[step].Quest;

    public Reward GetStepReward(int step) => Reached(Steps[step].Reward);

    public Reward GetStepRoyalReward(int step) => Reached(Steps[step].RoyalReward);

    /// <summary>The last of the tiers that the player's portal has reached; -1 for none.</summary>
    internal static int TierOf(Reward[] tiers) => Array.FindLastIndex(tiers, static tier => tier.PortalLevel <= PortalLevel);

    internal static int PortalLevel => PortalManager.Instance.PlayerPortalData.PortalStep;

    private static Reward Reached(Reward[] tiers) => tiers[Math.Max(TierOf(tiers), 0)];
}

/// <summary>Each track has tiers, for higher and higher levels of the portal.</summary>
public sealed record SeasonStep(Quest Quest, Reward[] Reward, Reward[] RoyalReward);

public sealed record Quest(GameActionTypeID QuestActionTypeID, CategoryID[] QuestCategoryID, int Amount);

/// <param name="Type">A thing, or one of the boosts.</param>
/// <param name="PrefabName">The kind of thing, or the picture of the boost.</param>
/// <param name="Amount">How many things, or percent more.</param>
/// <param name="PortalLevel">From which on this tier is given.</param>
public sealed record Reward(RewardType Type, string PrefabName, int Amount = 1, int PortalLevel = 0);
