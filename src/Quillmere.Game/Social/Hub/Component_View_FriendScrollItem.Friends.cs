/*
 * Sets a row up as a friend or as the player, and shows either the gift and visit buttons or,
 * while the list is edited, those for hiding and blocking. Taps are passed to the callbacks given
 * to Init, together with the user and often the row. The row does not change the friend itself;
 * the Update methods read the user and FriendManager again and redraw the buttons from them.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Social;

// The row of a friend: gifts, and hiding and blocking while the list is edited.
public sealed partial class Component_View_FriendScrollItem
{
    public SceneObject? GiftVisitFriendContainer;
    public SceneObject? GiftButtonContainer;
    public SceneObject? GiftAvailableContainer;
    public SceneObject? GiftSentContainer;
    public SceneObject? GiftDisabledContainer;

    /// <summary>Sparks, and a word that rises.</summary>
    public Template? GiftFX;

    public SceneObject? ShowHideFriendContainer;
    public Button? ShowHideButton;
    public Button? BlockButton;
    public SceneObject? _spinnerHide;

    /// <summary>Leads from the player's own row to the editor of the profile.</summary>
    public SceneObject? PlayerProfileContainer;

    /// <summary>Marks the player's own row.</summary>
    public SceneObject? YourProfileTint;

    public SceneObject? ReportButton;

    private UserCallback? _onSendGiftClicked;
    private Action<HWUserModel, bool>? _onShowHideStatusChanged;
    /// <summary>
    /// The bool is the state before the tap: true for a friend who is blocked now.
    /// </summary>
    private Action<HWUserModel, Component_View_FriendScrollItem, bool>? _onBlockFriendClicked;

    public bool IsFriendBlocked => User.Block;

    public bool IsFriendHidden => User.Hide;

    /// <summary>As a friend, or as the player.</summary>
    public void Init(HWUserModel user, UserCallback onSendGiftClicked, UserCallback onVisitClicked,
        Action<HWUserModel, bool> onShowHideStatusChanged, Action<HWUserModel, Component_View_FriendScrollItem, bool> onBlockFriendClicked,
        Action<HWUserModel> onReportFriendClicked)
    {
        (_onSendGiftClicked, _onVisitClicked, _onShowHideStatusChanged) = (onSendGiftClicked, onVisitClicked, onShowHideStatusChanged);
        (_onBlockFriendClicked, _onReportFriendClicked) = (onBlockFriendClicked, onReportFriendClicked);
        // Has to come first, because the visit, block, hide and gift parts below all read User.
        SetUserInfo(user);
        OfferVisit();
        // Each filling starts outside edit mode, so a list that is being edited has to switch its
        // rows over afterwards.
        SetShowHideUIActive(false);
        UpdateGiftButtonState();
        var isMe = FriendManager.IsMe(user);
        YourProfileTint?.Active = isMe;
        // The player can neither send a gift to their own row nor report it.
        GiftButtonContainer?.Active = !isMe;
        ReportButton?.Active = !isMe;
    }

    public void UpdateShowHideButtonState() => Dress(ShowHideButton, IsFriendHidden, "Script/Friend_Show", "Script/Friend_Hide");

    public void UpdateBlockButtonState() =>
        Dress(BlockButton, IsFriendBlocked, "Dialogs/Friend_Unblock_Button", "Dialogs/Friend_Block_Button");

    public void UpdateGiftButtonState()
    {
        var isSent = FriendManager.HasUserBeenSentGift(User);
        // Exactly one of the three signs comes out true. With no gifts left, a friend who already
        // has one still shows as sent, and the others as disabled.
        var canSend = !isSent && FriendManager.GetNumberOfGiftsLeftToSend() > 0;
        GiftSentContainer?.Active = isSent;
        GiftAvailableContainer?.Active = canSend;
        GiftDisabledContainer?.Active = !isSent && !canSend;
    }

    public void SetShowHideUIActive(bool isActive)
    {
        // Ends the spinner that OnToggleShowHideClicked starts.
        _spinnerHide?.Active = false;
        // The two groups of buttons are opposites, so one is shown whenever the other is not.
        EnableGiftVisitContainer(!isActive);
        ShowHideFriendContainer?.Active = isActive;
        UpdateBlockButtonState();
        UpdateShowHideButtonState();
    }

    public void EnableGiftVisitContainer(bool enable) => GiftVisitFriendContainer?.Active = enable;

    public void ShowGiftSentFX()
    {
        // Rows without an effect template do nothing here.
        if (GiftFX?.Create(SceneObject) is not { } sparks)
            return;

        sparks.Position = GiftSentContainer?.Position ?? Vector3.Zero;
        // Nothing else removes the effect, so it is destroyed after two seconds.
        Stage.Motions.Call(sparks, afterSeconds: 2, sparks.Destroy);
    }

    public void OnSendGiftClicked()
    {
        // The pattern also lets a row through that has no sent sign at all; only a sign that is
        // showing blocks the tap.
        if (FriendManager.GetNumberOfGiftsLeftToSend() > 0 && GiftSentContainer is not { Active: true })
            _onSendGiftClicked?.Invoke(User, this);
    }

    public void OnToggleShowHideClicked()
    {
        // Started before the callback, since a handler that answers at once may switch it off
        // again.
        _spinnerHide?.Active = true;
        // Hands over the present state, not the wanted one: true means that the friend is hidden
        // now and is to be shown.
        _onShowHideStatusChanged?.Invoke(User, IsFriendHidden);
        Audio.Play(Audio.SFX_Friend_ShowHideFriend);
    }

    public void OnToggleBlockFriendClicked()
    {
        _onBlockFriendClicked?.Invoke(User, this, IsFriendBlocked);
        Audio.Play(Audio.SFX_Friend_ShowHideFriend);
    }

    /// <summary>Green undoes what red does.</summary>
    private static void Dress(Button? button, bool undoes, [Names(ContentKind.Texts)] string undo, [Names(ContentKind.Texts)] string term)
    {
        // Inactive labels count too, because SetShowHideUIActive(false) hides the buttons before
        // it has them dressed.
        if (button?.SceneObject.FindBelow<Label>(includeInactive: true) is not { } label)
            return;

        button.ShowAsWarning(label, warns: !undoes);
        label.ShowTerm(undoes ? undo : term);
    }
}
