/*
 * Gives configured and run-time products one shared set of data and reward lookups. DefaultProduct
 * and ExtraProduct add nothing of their own; the type only tells where a product came from.
 */
using System.Linq;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Market.Stores;

/// <summary>What all products have, wherever they come from.</summary>
public abstract class MarketProduct : IProduct
{
    public string SaveID { get; set; } = "";

    public string EngineID { get; set; } = "";

    public double Price { get; set; }

    public List<Reward>? Rewards { get; set; } = [];

    public ProductType ProductType { get; set; }

    public string Description { get; set; } = "";

    public bool IsActive { get; set; } = true;

    public string? ProductSprite { get; set; }

    public string? Background { get; set; }

    public string? ForeGround { get; set; }

    public Dictionary<string, int> ConvertRewardsToDictionary()
    {
        // Null rewards are reported, then treated as an empty list, so the caller still gets a
        // dictionary.
        if (Rewards is null)
            Reports.Error($"Rewards is null in product with id {SaveID}");
        return (Rewards ?? []).ToDictionary(static reward => reward.RewardType, static reward => reward.RewardCount);
    }

    /// <summary>
    /// Takes the first reward of that type. A reward with count 0 gives 0, while a missing one, or
    /// a null list, gives -1, so check for -1 before adding the amount up.
    /// </summary>
    public int GetRewardAmount(string rewardType)
    {
        if (Rewards?.Find(reward => reward.RewardType == rewardType) is { } found)
            return found.RewardCount;

        Reports.Info($"There is no {rewardType} reward in Product with id = {SaveID}");
        return -1;
    }

    public void UpdatePrice(double newPrice) => Price = newPrice;
}

/// <summary>A product that stands in the settings.</summary>
public sealed class DefaultProduct : MarketProduct;

/// <summary>A product that is added while the game runs.</summary>
public sealed class ExtraProduct : MarketProduct;
