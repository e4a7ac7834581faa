/*
 * Shows what a letter holds, through Initialize, or a single islet without a letter, through
 * InitializeIsland. Both first call ResetUI, which stores the callback and hides what an earlier
 * use may have left, and then fill the view through ShowThing and ShowIsland. Claim dismisses the
 * popup and runs the callback, where the giving is done. Whether an item slot is free is told only
 * by its scene object being inactive, so ResetUI has to come before any present is shown.
 */
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Features.Inbox;

/// <summary>An opened letter with its presents, or an islet that the player is owed.</summary>
public sealed class RewardMessagePopup : FeaturePopup
{
    public Label _titleLabel = null!;

    /// <summary>Takes the title's place when there is no letter.</summary>
    public Label _islandTitleLabel = null!;

    public Label _descriptionLabel = null!;
    public SceneObject _gemAndItemRewardParentGameObject = null!;
    public RewardObject _gemDrawnObjectIcon = null!;
    public List<RewardObject> _itemDrawnObjectIcon = [];
    public SceneObject _islandRewardParentGameObject = null!;
    public Image _islandSprite = null!;
    public SceneObject _claimButton = null!;
    public SceneObject _claimedGameObject = null!;
    public SceneObject goesToCamp = null!;

    private Action? _onClaimed;

    public override PopupType Type => PopupType.Reward;

    public void Initialize(RewardMessageController controller)
    {
        // The callback holds on to this controller, so the claim still works when a refresh has
        // meanwhile put another in its place in the inbox.
        ResetUI(() => Errand.Start(controller.Claim()), isLetter: true, controller.IsClaimed);
        _titleLabel.ShowLetterText(controller.MessageData.Title);
        _descriptionLabel.ShowLetterText(controller.MessageData.Description);
        foreach (var reward in controller.RewardMessageData.Rewards)
        {
            // A present of the kind None matches no case and shows nothing.
            switch (reward.RewardType)
            {
                case RewardType.Resource:
                    ShowThing(_gemDrawnObjectIcon, reward, sign: "+");
                    break;
                case RewardType.Item:
                    // Find gives null when no slot is inactive, and ShowThing accepts that.
                    ShowThing(_itemDrawnObjectIcon.Find(static slot => !slot.SceneObject.Active), reward, sign: "X");
                    break;
                case RewardType.Island:
                    ShowIsland(reward.RewardName);
                    break;
            }
        }

        // Decided after the loop, because an islet further on in the letter hides the group that
        // holds the item slots. The test is therefore for a slot in view, not for one that is
        // merely switched on.
        goesToCamp.Active = !controller.IsClaimed && _itemDrawnObjectIcon.Exists(static slot => slot.SceneObject.IsActiveInScene);
    }

    /// <summary>
    /// Without a letter there is no claimed state to ask for, so the button is shown each time, and
    /// the caller must see to it that the islet is owed and given.
    /// </summary>
    public void InitializeIsland(string rewardID, Action onClaimed)
    {
        ResetUI(onClaimed, isLetter: false, isClaimed: false);
        _islandTitleLabel.Text = ScriptLocalization.Get("Dialogs/PremiumLand_Title");
        (_descriptionLabel.RunsFromRight, _descriptionLabel.Text) = (null, ScriptLocalization.Get("Inbox/Owed"));
        ShowIsland(rewardID);
    }

    public void Claim()
    {
        Reports.Info("Claim");
        // Dismissed before the callback, since a claim can open popups of its own: GemClaimedPopup
        // for gems, ErrorPopup when it fails.
        Dismiss();
        _onClaimed?.Invoke();
    }

    private void ResetUI(Action onClaimed, bool isLetter, bool isClaimed)
    {
        _onClaimed = onClaimed;
        (_titleLabel.SceneObject.Active, _islandTitleLabel.SceneObject.Active) = (isLetter, !isLetter);
        (_claimButton.Active, _claimedGameObject.Active, goesToCamp.Active) = (!isClaimed, isClaimed, false);
        // Everything starts hidden, and each present then switches on what it needs. An item slot
        // left active here would count as taken.
        _gemAndItemRewardParentGameObject.Active = _islandRewardParentGameObject.Active = _gemDrawnObjectIcon.SceneObject.Active = false;
        _itemDrawnObjectIcon.ForEach(static slot => slot.SceneObject.Active = false);
    }

    /// <summary>What finds no slot is given all the same.</summary>
    private void ShowThing(RewardObject? slot, Reward reward, string sign)
    {
        (_gemAndItemRewardParentGameObject.Active, _islandRewardParentGameObject.Active) = (true, false);
        // Only a real false from Show is reported. Without a slot the left side is null, and null
        // == false is false, so a present that merely found no room isn't called unknown. Five
        // things are captioned with "X" and the digits of 5.
        if (slot?.Show(reward.RewardName, sign + Digits.Of(reward.Amount)) == false && Game.IsLoaded) // a trial scene knows no kinds
            ReportUnknown(reward.RewardName);
    }

    private void ShowIsland(string id)
    {
        (_gemAndItemRewardParentGameObject.Active, _islandRewardParentGameObject.Active) = (false, true);
        var islet = Islet.Named(id);
        // For an unknown id the picture is hidden, so that one set earlier can't pass for this
        // islet.
        _islandSprite.SceneObject.Active = islet is not null;
        if (islet is null)
            ReportUnknown(id);
        else
            _islandSprite.Picture = Picture.Get(Stage.Content, islet.Picture);
    }

    private static void ReportUnknown(string name) => Reports.Error($"Island \"{name}\" not found");
}
