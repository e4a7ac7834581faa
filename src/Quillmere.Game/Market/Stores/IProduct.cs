using Quillmere.Economy;

namespace Quillmere.Market.Stores;

/// <summary>Something that a store sells.</summary>
public interface IProduct
{
    /// <summary>The game's id.</summary>
    string SaveID { get; }

    /// <summary>The store's id.</summary>
    string EngineID { get; }

    /// <summary>What is charged, in the store's currency. What is shown comes from the price lists of the build.</summary>
    double Price { get; }

    List<Reward>? Rewards { get; }

    ProductType ProductType { get; }

    string Description { get; }

    bool IsActive { get; }

    // Names of pictures.
    string? ProductSprite { get; }

    string? Background { get; }

    string? ForeGround { get; }

    /// <exception cref="ArgumentException">Two rewards are of the same type.</exception>
    Dictionary<string, int> ConvertRewardsToDictionary();

    /// <summary>-1 when there is no such reward.</summary>
    int GetRewardAmount(string rewardType);

    /// <summary>For this run only.</summary>
    void UpdatePrice(double newPrice);
}

public interface IReward
{
    string RewardType { get; }

    int RewardCount { get; }
}

public sealed class Reward(string rewardType, int rewardCount) : IReward
{
    public string RewardType { get; set; } = rewardType;

    public int RewardCount { get; set; } = rewardCount;

    public string Name => RewardType;
}
