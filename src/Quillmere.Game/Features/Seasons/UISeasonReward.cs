/*
 * Displays the free or the royal reward of one season step and passes the player's choices on to
 * the season manager. Initialize asks the manager which buttons and marks apply, and stores the
 * step and track that Claim sends back. The cell does not refresh itself, so Initialize must run
 * again before a claim shows.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Seasons;

/// <summary>One parcel on a track of the season.</summary>
public sealed class UISeasonReward : Component
{
    public Component_View_DrawnObjectIcon itemIcon = null!;
    public Image boost = null!;
    public Label amount = null!;
    public SceneObject upgradeButton = null!;
    public SceneObject claimButton = null!;
    public SceneObject claimed = null!;
    public SceneObject royalLock = null!;
    public SceneObject shine = null!;

    private ISeasonManager _manager = null!;
    private Reward _reward = null!;
    /// <summary>
    /// ShowUpgrade takes this as not null, so it may run only after TryToGetUpgradedReward has
    /// succeeded, which is also when the upgrade button shows.
    /// </summary>
    private Reward? _upgrade;
    private bool _isRoyal;
    private int _step;

    public void Initialize(ISeasonManager seasonManager, Reward reward, bool isRoyal, int step)
    {
        (_manager, _reward, _isRoyal, _step) = (seasonManager, reward, isRoyal, step);
        var isClaimed = _manager.IsRewardClaimed(step, isRoyal);
        var isWaiting = _manager.IsStepComplete(step) && !isClaimed;
        // Splits a waiting reward between claim button and lock: a royal one without the pass gets
        // the lock, any other the button.
        var lacksPass = isRoyal && !_manager.PlayerSeasonData.IsRoyalActive;
        upgradeButton.Active = _manager.TryToGetUpgradedReward(step, isRoyal, out _upgrade);
        (claimButton.Active, royalLock.Active) = (isWaiting && !lacksPass, isWaiting && lacksPass);
        (claimed.Active, shine.Active) = (isClaimed, isWaiting);

        var isItem = reward.Type == RewardType.Item;
        (itemIcon.SceneObject.Active, boost.SceneObject.Active) = (isItem, !isItem);
        if (isItem)
            itemIcon.Show(reward.PrefabName);
        else
            boost.PictureName = reward.PrefabName;
        // A single item needs no number. What is not an item counts in percent, so 20 reads "20%".
        amount.SceneObject.Active = !isClaimed && reward.Amount > 1;
        amount.Text = Digits.Plain(reward.Amount) + (isItem ? "" : "%");
    }

    public void Claim() => _manager.ClaimReward(_isRoyal, _step);

    public void ShowUpgrade() => _manager.OpenUpgradeRewardPopup(_reward, _upgrade!);
}
