/*
 * Runs the loop by which invitations turn into dragons. UpdateUI draws the last known counts, has
 * FriendManager count again, then draws the new ones and claims. A granted claim awards the dragon
 * and calls UpdateUI again, so several earned dragons come one after another until a claim isn't
 * granted or a limit stops it. UpdateUI has to run first, since it sets the reward id that
 * awarding and both notices read.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>Shows how far the next dragon for invitations is, and asks the server for it at each refresh.</summary>
public sealed class Component_View_SocialDragonProgress : Component
{
    public const int SocialDragonClaimLimit = 9;

    public Component_View_DrawnObjectIcon RewardIcon = null!;
    public Image ProgressFill = null!;
    public Label DragonsLeft = null!;

    private string? _rewardId;
    private bool _hasFailed;

    public static int socialDragonClaimed => FriendManager.GetMyUserModelPlayer().RewardsClaimed;

    /// <summary>
    /// Null until ShowProgress has set the id; until then no notice opens.
    /// </summary>
    private MatchObjectDefinition? Reward => _rewardId is null ? null : MatchObjectDefinition.Definitions[_rewardId];

    protected override void OnCreate() => RewardIcon.SceneObject.Active = false;

    public void UpdateUI()
    {
        ShowProgress();
        FriendManager.CountInvitations(isOwed =>
        {
            // Comes before the check below: FriendManager has already deleted its note of the
            // claim, so a dragon skipped here because the hub has closed would be lost.
            if (isOwed)
                AwardDragon();
            if (!this.IsShownInHub())
                return;

            ShowProgress();
            TryClaimDragon();
        });
    }

    /// <summary>A refusal only means "not yet". A failed connection is told once: after its notice the hub claims again.</summary>
    public void TryClaimDragon()
    {
        if (!LoginManager.IsAvailable || socialDragonClaimed >= SocialDragonClaimLimit || !FriendManager.CanClaimSocialDragon())
            return;

        // Only the failure notice depends on the hub being shown. A grant is heard regardless, as
        // the server has already given the dragon out.
        FriendManager.TryClaimSocialDragon(Answered, this.IfShown(TellOfFailure));

        void Answered(bool granted)
        {
            if (!granted)
                return;

            _hasFailed = false;
            AwardDragon();
            this.OrNone()?.UpdateUI();
        }

        void TellOfFailure()
        {
            if (!_hasFailed)
                FriendManager.ShowGenericError();
            // Stays set until a dragon is granted, so a refusal in between doesn't bring the
            // notice back.
            _hasFailed = true;
        }
    }

    public void AwardDragon()
    {
        FriendManager.DropGiftsInCamp([_rewardId]);
        ShowReward(ScriptLocalization.Fill("Script/Friend_Social_Dragon_Obtained", Reward?.Name ?? ""));
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_SocialDragonGet);
    }

    public void OnSocialDragonClicked()
    {
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_SocialDragonProgress);
        ShowReward(ScriptLocalization.Get("Dialogs/Friend_Social_Dragon_Desc"));
    }

    private void ShowProgress()
    {
        _rewardId = HWGiftManager.FriendDragon;
        if (socialDragonClaimed >= SocialDragonClaimLimit)
        {
            SceneObject.Active = false;
            return;
        }

        RewardIcon.SceneObject.Active = true;
        DrawnObject.CreateIcon_ForView(_rewardId, RewardIcon, anchorToBottomOfBounds: false);
        // The cast comes before the division: 3 invitations of 4 fill 0.75, where whole numbers
        // would give 0.
        ProgressFill.Fill = (float)FriendManager.GetMyUserModelPlayer().InvitesSent / FriendManager.InvitesForDragon;
        DragonsLeft.Text = ScriptLocalization.Fill(
            "Script/Smart_Timed_Shop_Quantity_Left", Digits.Of(SocialDragonClaimLimit - socialDragonClaimed));
    }

    private void ShowReward(string body)
    {
        if (Reward is not { } egg)
            return;

        var notice = ModalGeneric1ButtonDefinition.Presets.Simple1Button(ScriptLocalization.Get("Script/Friend_Social_Dragon_Title"), body);
        PopupManager.Show(notice.SetFocalObject(egg, enableRays: true), PopupAdditionMode.STACK);
    }
}
