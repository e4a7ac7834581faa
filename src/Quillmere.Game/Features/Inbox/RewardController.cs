using System.Globalization;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

public interface IRewardController
{
    void Claim();
}

/// <summary>Hands out one present of a letter. Each kind is made by the name of its <see cref="RewardType"/>.</summary>
public abstract class RewardController : IRewardController
{
    /// <summary>Stands in for a kind that there isn't.</summary>
    public static RewardController Empty { get; } = new EmptyRewardController();

    public Reward RewardData { get; private set; } = new();

    public abstract void Claim();

    public virtual void Initialize(Reward reward) => RewardData = reward;
}

/// <summary>Always gems; the name only chooses their picture.</summary>
public sealed class ResourceRewardController : RewardController
{
    public override void Claim()
    {
        Currencies.Credit(CurrencyID.Premium, RewardData.Amount);
        FeaturePopup.Show<GemClaimedPopup>(PopupType.GemClaimed)
            ?.Initialize(RewardData.RewardName, RewardData.Amount.ToString(CultureInfo.InvariantCulture));
    }
}

/// <summary>Things, which wait for the next visit to the camp.</summary>
public sealed class ItemRewardController : RewardController
{
    public override void Claim() => FeatureRewards.SendHome(RewardData.RewardName, RewardData.Amount);
}

/// <summary>An islet, whose fog lifts at the next visit to the camp.</summary>
public sealed class IslandRewardController : RewardController
{
    public override void Claim() => Game.Instance!.SetPremiumLandsToOpen(RewardData.RewardName);
}

public sealed class EmptyRewardController : RewardController
{
    public override void Claim() => Reports.Warning("This is EmptyRewardController and Do Nothing!");
}
