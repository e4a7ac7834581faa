/*
 * Compares a season reward with its next tier, both handed in by SeasonManager. From here the
 * player goes back to the season, left unscrolled, or closes all popups and goes to the portal to
 * raise its level.
 */
using Quillmere.Features.Portals;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Seasons;

/// <summary>A reward as it is, and as one more level of the portal would make it.</summary>
public sealed class RewardUpgradePopup : FeaturePopup
{
    public ThingCard current = null!;
    public ThingCard upgraded = null!;

    public override PopupType Type => PopupType.SeasonRewardUpgrade;

    public void Initialize(Reward reward, Reward upgradedReward)
    {
        Show(current, reward);
        Show(upgraded, upgradedReward);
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

    private static void Show(ThingCard card, Reward reward)
    {
        card.Show(reward.PrefabName, reward.Amount);
        // A name that belongs to no known kind counts as level 1.
        var level = FeatureTexts.KindOf(reward.PrefabName)?.ItemLevel ?? 1;
        card.thingLevel!.Text = ScriptLocalization.Fill("Script/Chest_Tier", Digits.Plain(level));
    }
}
