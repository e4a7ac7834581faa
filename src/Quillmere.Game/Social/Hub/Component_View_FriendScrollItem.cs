/*
 * Shows one player in a list and passes taps on to whoever filled the row. An Init overload has to
 * run before any tap: it stores the callbacks and models for its kind of list, then draws the user
 * through SetUserInfo. Parts that a template lacks are null and skipped, and so are callbacks that
 * no Init has set. For gifts and invitations, From decides whether the row reads as sent or
 * received.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>
/// A player in one of the hub's lists: as a friend, as somebody found, with a gift or with an invitation. Each list has a template
/// with only the parts that it needs.
/// </summary>
public sealed partial class Component_View_FriendScrollItem : Component
{
    public Label PlayerName = null!;
    public Component_View_CampProfilePic ProfilePic = null!;
    public SceneObject? PlayerStatsContainer;
    public Label? DragonPower;
    public Label? StarCount;

    // Somebody found.
    public SceneObject? AddFriendContainer;
    public SceneObject? AddButton;
    public SceneObject? FriendAddedGraphic;

    // The inbox. Of the lists, the first is for what the player has sent, the second for what has come.
    public SceneObject? InboxGiftContainer;
    public SceneObject? InboxFriendContainer;
    public List<SceneObject> _sendGiftObjects = [];
    public List<SceneObject> _sendInboxArray = [];
    public Label? _messageReqestFriend;

    /// <summary>
    /// The template's own colour, kept from the first filling so that a row used again can return
    /// to it.
    /// </summary>
    private Colour? _nameColour;
    private bool _hasFriendRequestBeenSent;
    private HWFriendRequestModel? _friendRequestModel;
    private Action<HWUserModel>? _onAddFriendClicked;
    private Action<HWUserModel>? _onReportFriendClicked;
    private GiftCallback? _onCollectGiftClicked;
    private GiftCallback? _onGiftDeclined;
    private RequestCallback? _onAcceptRequestClicked;
    private RequestCallback? _onDeclineRequestClicked;
    private RequestCallback? _onBlockRequestClicked;

    /// <summary>
    /// The row goes along so that the handler can change or remove it when the answer comes.
    /// </summary>
    public delegate void UserCallback(HWUserModel user, Component_View_FriendScrollItem row);

    public delegate void GiftCallback(HWGiftModel gift, Component_View_FriendScrollItem row);

    public delegate void RequestCallback(HWFriendRequestModel request, Component_View_FriendScrollItem row);

    /// <summary>For lists that use their rows again.</summary>
    public bool IsUse { get; set; }

    /// <summary>
    /// Starts as an empty model, so it can be read before the first filling.
    /// </summary>
    public HWUserModel User { get; private set; } = new();

    public HWUserModel? From { get; private set; }

    public HWUserModel? To { get; private set; }

    /// <summary>
    /// The Init for an invitation sets it to null, because IsGift and RequestKey look here first
    /// and a gift left over would hide the invitation.
    /// </summary>
    public HWGiftModel? Gift { get; private set; }

    public bool IsGift => Gift is not null;

    /// <summary>The server's key of the gift or invitation.</summary>
    public string? RequestKey => Gift?.GiftRequestKey ?? _friendRequestModel?.RequestKey;

    /// <summary>The gift or invitation is the player's own.</summary>
    public bool IsFromMe => From?.UserId == LoginManager.UserId;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>As somebody found.</summary>
    public void Init(HWUserModel user, bool hasFriendRequestBeenSent, UserCallback onVisitClicked, Action<HWUserModel> onAddFriendClicked,
        Action<HWUserModel> onReportFriendClicked)
    {
        (_onVisitClicked, _onAddFriendClicked, _onReportFriendClicked) = (onVisitClicked, onAddFriendClicked, onReportFriendClicked);
        // Set before OfferVisit, which passes through ShowBar and there applies it to the add
        // button.
        _hasFriendRequestBeenSent = hasFriendRequestBeenSent;
        SetUserInfo(user);
        OfferVisit();
        // Somebody found can already be a friend, which the type of the model tells; then there is
        // nobody to add.
        AddFriendContainer?.Active = user is not HWUserModel.Friend;
    }

    /// <summary>As a gift.</summary>
    public void Init(HWUserModel? from, HWUserModel? to, HWGiftModel gift, GiftCallback onCollectGiftClicked, GiftCallback onGiftDeclined,
        Action<HWUserModel> onReportFriendClicked)
    {
        (_onCollectGiftClicked, _onGiftDeclined, _onReportFriendClicked) = (onCollectGiftClicked, onGiftDeclined, onReportFriendClicked);
        (From, To, Gift) = (from, to, gift);
        // Comes after the fields are set, since IsGift and IsFromMe are worked out from them.
        ShowInInbox(to, _sendGiftObjects);
        _messageReqestFriend?.ShowTerm(IsFromMe ? "Social/Gift_Mine" : "Social/Gift_Theirs");
    }

    /// <summary>As an invitation.</summary>
    public void Init(HWUserModel? from, HWUserModel? to, HWUserModel? user, HWFriendRequestModel friendRequest,
        RequestCallback onAcceptRequestClicked, RequestCallback onDeclineRequestClicked, RequestCallback onBlockRequestClicked,
        Action<HWUserModel> onReportFriendClicked)
    {
        (_onAcceptRequestClicked, _onDeclineRequestClicked) = (onAcceptRequestClicked, onDeclineRequestClicked);
        (_onBlockRequestClicked, _onReportFriendClicked) = (onBlockRequestClicked, onReportFriendClicked);
        (From, To, Gift, _friendRequestModel) = (from, to, null, friendRequest);
        ShowInInbox(user, _sendInboxArray);
        _messageReqestFriend?.ShowTerm(IsFromMe ? "Dialogs/Friend_Request_MySent" : "Dialogs/Friend_Request_Sent");
    }

    public void SetUserInfo(HWUserModel? user)
    {
        // Reports the mistake and leaves the row with the user and the looks it had before.
        if (user is null)
        {
            Reports.Error("[Nakama] Scroll item set user info to null");
            return;
        }

        User = user;
        PlayerName.ShowName(user.CampName);
        DragonPower?.Text = Digits.Grouped(user.DragonPower);
        StarCount?.Text = Digits.Of(user.StarCount);
        ProfilePic.Init(user.ProfilePicUrl);
        // Has to follow ProfilePic.Init and precede the choice of colour below, which looks at
        // whether the frame is showing.
        if (user is HWUserModel.Friend { IsNpc: true })
            ProfilePic.FbFrame?.Active = false;
        // Taken only once: at a second filling the text may already be blue, and blue would then
        // pass for the template's colour.
        _nameColour ??= PlayerName.TextColour;
        // Blue goes with a visible frame. Other names get the first colour back, whoever had the
        // row before.
        PlayerName.TextColour = ProfilePic.FbFrame is { Active: true } ? new Colour(0, 0, 1) : _nameColour.Value;
    }

    /// <summary>
    /// One of the two shows, so a player who was already invited cannot be added again from this
    /// row.
    /// </summary>
    public void RefreshHasFriendRequestBeenSent()
    {
        FriendAddedGraphic?.Active = _hasFriendRequestBeenSent;
        AddButton?.Active = !_hasFriendRequestBeenSent;
    }

    public void OnAddFriendClicked() => _onAddFriendClicked?.Invoke(User);

    public void OnCollectGiftClicked(bool forceCollect)
    {
        // Gift is set by the same Init as this callback, so it is there whenever the callback is.
        _onCollectGiftClicked?.Invoke(Gift!, this);
        // A forced collection is only silent; the handler runs in both cases.
        if (!forceCollect)
            Audio.Play(Audio.SFX_Friend_CollectGift);
    }

    public void OnGiftDeclined()
    {
        _onGiftDeclined?.Invoke(Gift!, this);
        Audio.Play(Audio.SFX_Friend_ShowHideFriend);
    }

    public void OnAcceptFriendClicked() => Answer(_onAcceptRequestClicked, Audio.SFX_Friend_AcceptFriend);

    public void OnDeclineFriendClicked() => Answer(_onDeclineRequestClicked, Audio.SFX_Friend_ShowHideFriend);

    public void OnBlockFriendClicked() => Answer(_onBlockRequestClicked, Audio.SFX_Friend_ShowHideFriend);

    public void OnReportClicked()
    {
        // Without the remote setting, or for a friend who is an NPC, the tap has neither effect
        // nor sound.
        if (!EmberfoldAppConfig.FRIEND_REPORTING_ENABLED || User is HWUserModel.Friend { IsNpc: true })
            return;

        _onReportFriendClicked?.Invoke(User);
        Audio.Play(Audio.SFX_Friend_ShowHideFriend);
    }

    /// <summary>
    /// Lies over the hub, and a tap beside it does not close it, so a name half typed is not lost
    /// that way.
    /// </summary>
    public void OnProfileClicked() =>
        PopupManager.Show(ModalDialogDefinition.Create("ModalEditCamp").SetExternalTapClose(false), PopupAdditionMode.STACK);

    private void ShowInInbox(HWUserModel? user, List<SceneObject> sentAndReceived)
    {
        SetUserInfo(user);
        InboxGiftContainer?.Active = IsGift;
        InboxFriendContainer?.Active = !IsGift;
        // Matches a list of exactly two and leaves any other alone. For the player's own gift or
        // invitation the first goes on and the second off, and the reverse for one that has come.
        if (sentAndReceived is [var sent, var received])
            (sent.Active, received.Active) = (IsFromMe, !IsFromMe);
    }

    /// <summary>
    /// Shared by the three answers to an invitation. The request is stored by the same Init as the
    /// handlers, so it is there when one of them is; the sound plays even without a handler.
    /// </summary>
    private void Answer(RequestCallback? handler, SoundClip? sound)
    {
        handler?.Invoke(_friendRequestModel!, this);
        Audio.Play(sound);
    }
}
