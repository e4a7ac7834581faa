/*
 * Chooses once a second which friend icons the camp shows, and opens the friend hub or the ban
 * notice when they are tapped. OnEnable starts the Watch routine only if there is a server. Watch
 * also keeps a bouncing arrow on the button until OnFriendButtonClicked has stored in the
 * preferences that it was followed.
 */
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Social;

/// <summary>The camp's door to the friends, and the signs that stand in its place. Without a server none of them shows.</summary>
public sealed class Component_View_FriendHubButton : Component
{
    public const string FriendTipShownKey = "FRIEND_TIP_SHOWN_KEY";

    private const string ArrowWasFollowedKey = "FRIEND_TIP_SHOWN_KEY_Tavy";

    public SceneObject FriendsHubBannedIcon = null!;
    public SceneObject FriendHubButton = null!;
    public SceneObject FriendHubDisabledIcon = null!;

    protected override void OnEnable()
    {
        // Watch waits a second before its first look, so these two start hidden instead of showing
        // an old state.
        FriendHubButton.Active = FriendsHubBannedIcon.Active = false;
        if (!LoginManager.HasServer)
            return;

        StartRoutine(Watch());
        // No callbacks, because nothing here waits for the list; the count of requests is read
        // from FriendManager later.
        if (LoginManager.IsAutorized)
            FriendManager.GetRequestsList(onSucces: null, fail: null);
    }

    public void OnFriendButtonClicked()
    {
        if (!LoginManager.IsAvailable)
        {
            Notices.Tell("Error", "Dialogs/Friends_Connection_Error", PopupAdditionMode.REPLACE);
            return;
        }

        NativeRefral.openedOtherToptips = true;
        Reports.Info(nameof(OnFriendButtonClicked));
        // Stored before the hub opens, or the next pass of Watch would bring the arrow back.
        Preferences.Current.SetInt(ArrowWasFollowedKey, 1);
        HWServices.GetDB().SetBool(FriendTipShownKey, true, flush: true);
        BouncingArrow.Disable(HelpArrowTypeID.Friends);
        Component_View_FindFriendsTab.ClearFriendTagInput = true;
        FriendManager.ShowFriendHub(PopupAdditionMode.STACK);
    }

    public void OnBanIconClicked()
    {
        // The standing is asked for at the tap, while the icon goes by the Disabled flag, so a tap
        // shows nothing unless a ban is found. The var pattern only gives the value a name.
        if (HWServices.GetPulsegateService().GetUserState() is var standing && (standing.IsBanned() || standing.IsBannedPermanently()))
            PopupManager.Show(new ModalBanReceivedDefinition(standing), PopupAdditionMode.STACK);
    }

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            var isAtHome = Game.InHomeCampArea && !Game.InAwayLevel;
            // At home exactly one of this and the disabled icon shows, and away from home neither.
            // The ban icon is independent and can stand beside either.
            FriendHubButton.Active = isAtHome && LoginManager.IsAvailable;
            FriendHubDisabledIcon.Active = isAtHome && !LoginManager.IsAvailable;
            FriendsHubBannedIcon.Active = isAtHome && FriendManager.GetMyUserModel().Disabled;
            if (FriendHubButton.Active && Preferences.Current.GetInt(ArrowWasFollowedKey) == 0)
                BouncingArrow.Enable(HelpArrowTypeID.Friends);
            else
                BouncingArrow.Disable(HelpArrowTypeID.Friends);
        }
    }
}
