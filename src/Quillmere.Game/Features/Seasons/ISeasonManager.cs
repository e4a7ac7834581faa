using Quillmere.Progress;

namespace Quillmere.Features.Seasons;

/// <summary>What the season's screens ask of it.</summary>
public interface ISeasonManager
{
    PlayerSeasonData PlayerSeasonData { get; }

    Season? CurrentSeason { get; }

    bool IsStepComplete(int step);

    bool IsRewardClaimed(int step, bool isRoyal);

    /// <summary>The camp has dragon power enough.</summary>
    bool IsSeasonUnlocked();

    /// <summary>Today is one of its days.</summary>
    bool IsSeasonReady();

    void ClaimReward(bool isRoyal, int step);

    /// <summary>Buys the pass.</summary>
    void UnlockRoyalRewards();

    void UpdateActiveQuest(GameActionTypeID actionType);

    /// <param name="setPanelPos">Scrolls to the active step.</param>
    void OpenSeason(bool setPanelPos);

    string GetQuestSprite();

    string GetQuestDescription();

    bool IsSeasonRoyalRewardsActive();

    bool IsSeasonComplete();

    bool HasSeason();

    /// <summary>The tier that one more level of the portal would give.</summary>
    bool TryToGetUpgradedReward(int step, bool isRoyal, out Reward? upgradeReward);

    void OpenUpgradeRewardPopup(Reward reward, Reward upgradeReward);
}
