using Quillmere.Features.Portals;
using Quillmere.Interface;

namespace Quillmere.Features.Seasons;

/// <summary>A reward as it is, and as one more level of the portal would make it.</summary>
public sealed class RewardUpgradePopup : FeaturePopup
{
    public ThingCard current = null!;
    public ThingCard upgraded = null!;

    public override PopupType Type => PopupType.SeasonRewardUpgrade;

    public void Initialize(Reward reward, Reward upgradedReward)
    {
        current.Show(reward.PrefabName, reward.Amount);
        upgraded.Show(upgradedReward.PrefabName, upgradedReward.Amount);
    }

    public void Back()
    {
        Dismiss();
        SeasonManager.Instance.OpenSeason(setPanelPos: false);
    }

    public void Upgrade()
    {
        Controller.CloseAllPopup();
        PortalManager.Instance.OpenPortal();
    }
}
