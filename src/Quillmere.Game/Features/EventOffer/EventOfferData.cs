using Quillmere.Market;

namespace Quillmere.Features.EventOffer;

/// <summary>Where a thing belongs.</summary>
public enum RewardType { None, Camp, Event }

public sealed record Reward(RewardType Type, string PrefabName, int Amount);

/// <summary>The things that are sold together for money, once in each event.</summary>
public sealed class EventOfferData
{
    public bool isActive;

    /// <summary>The market answers for no other.</summary>
    public string purchaseEventOfferID = ShopsManager.EventOffer;

    /// <summary>At most one for the event: only one can wait for the player there.</summary>
    public List<Reward> Rewards = [];

    public float OfferCost;
}
