/*
 * Shows the player and their friends as a list of rows, with an edit mode for hiding and blocking.
 * Refresh asks FriendManager for the list, OnFriendsLoaded rebuilds the rows from the answer, and
 * LayoutScrollItems decides which of them show and where. _inEditMode is shared by the layout and
 * the icons, so a change of it has to be followed by both LayoutScrollItems and RefreshIconStatus.
 * Enabling the tab lays out the rows it already has and starts the gift labels' one-second
 * routine; fetching friends needs a call to Refresh.
 */
using System.Linq;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>The player and their friends, the strongest first.</summary>
public sealed class Component_View_FriendsTab : Component
{
    private const float FirstRow = 245;

    public ScrollView ScrollView = null!;
    public Template rowTemplate = null!;
    public Label FriendCountLabel = null!;
    public Label GiftsLeftLabel = null!;
    public Label GiftsCooldownLabel = null!;
    public SceneObject GiftContainer = null!;
    public SceneObject EditLabel = null!;
    public SceneObject LowerPanel = null!;
    public SceneObject SaveButton = null!;
    public SceneObject Spinner = null!;
    public SceneObject ErrorMessage = null!;
    public SceneObject NoFriends = null!;

    /// <summary>
    /// In display order, and at times shorter than _friends, since a friend with a DragonPower
    /// below 1 gets no row.
    /// </summary>
    private readonly List<Component_View_FriendScrollItem> _friendScrollItems = [];
    /// <summary>
    /// The player's own record comes first once a list has loaded. Friends without a row are kept
    /// here too, because the friend count is taken from this list.
    /// </summary>
    private List<HWUserModel> _friends = [];
    /// <summary>
    /// The number last written to GiftsLeftLabel. It starts as null, which differs from any number,
    /// so that even a first count of 0 is written.
    /// </summary>
    private int? _giftsShown;
    /// <summary>
    /// Held from the tap until the gift is answered or refused, and shared by all rows, so one gift
    /// is under way at a time.
    /// </summary>
    private bool _isSendingGift;

    public bool _inEditMode { get; set; }

    private static AudioManager Audio => AudioManager.Instance;

    private static bool IsSelected => Component_View_FriendHub.TabIndex == Component_View_FriendHub.Friends;

    protected override void OnEnable()
    {
        RefreshIconStatus();
        // Rows that were shown for editing when the tab closed must be hidden again, as OnDisable
        // has ended edit mode without a new layout.
        LayoutScrollItems();
        StartRoutine(SocialWidgets.Every(seconds: 1, RefreshGiftsLeftLabel));
    }

    protected override void OnDisable() => _inEditMode = false;

    public static bool IsConnectionActive() => LoginManager.IsAvailable && Device.Current.IsOnline;

    public static void ShowGenericError()
    {
        if (FriendManager.IsShowPanelFriend)
            FriendManager.ShowError(header: "", IsConnectionActive());
    }

    public static string GetFormattedGiftCooldown()
    {
        var left = FriendManager.TimeUntilGifting - (float)FriendManager.TimeUntilGiftingCooldownEnds().TotalSeconds;
        return ScriptLocalization.Fill(
            "Script/Event_Camp_Side_Button_Before", Timer.GetDisplayStringSmall(left, addLeadingZeros: false, 3));
    }

    public static void OnVisitClicked(HWUserModel user, Component_View_FriendScrollItem row)
    {
        if (FriendManager.IsShowPanelFriend)
            FriendManager.VisitCamp(user, row);
    }

    public static void OnReportFriendClicked(HWUserModel userModel)
    {
        if (FriendManager.IsShowPanelFriend)
            FriendManager.ReportUser(userModel);
    }

    public void Refresh()
    {
        if (!FriendManager.IsShowPanelFriend)
            return;

        // The old rows go before the request is sent, so the spinner stands alone. _friends stays
        // as it was until an answer is accepted.
        ShowNoRows(Spinner);
        FriendManager.GetFriendLists(OnFriendsLoaded, this.IfShown(() => ShowNoRows(ErrorMessage)));
    }

    public void OnFriendsLoaded(List<HWUserModel> friends)
    {
        // The answer may come after the player has changed tabs or closed the hub. It is then
        // dropped, and the list stays empty until the next Refresh.
        if (!IsSelected || !this.IsShownInHub())
            return;

        RefreshIconStatus();
        // Clears once more, because two requests may overlap and the second answer would otherwise
        // add its rows below the first's. The count is that of the server's list, before the
        // player is added to it.
        ShowNoRows(friends.Count == 0 ? NoFriends : null);
        // The player leads whatever their power: friends with 5, 40 and 12 give the player, 40,
        // 12, 5. Equal powers keep the server's order.
        _friends = [FriendManager.GetMyUserModel(), .. friends.OrderByDescending(static friend => friend.DragonPower)];
        foreach (var friend in _friends)
        {
            friend.CampName = friend.CampOrUserName();
            if (friend.DragonPower < 1)
                continue;

            FriendManager.AddSendInviteFriends(friend);
            var row = rowTemplate.Create(ScrollView.content).Get<Component_View_FriendScrollItem>()!;
            row.Init(friend, OnGiftClicked, OnVisitClicked, OnShowHideClicked, OnBlockFriendClicked, OnReportFriendClicked);
            _friendScrollItems.Add(row);
        }

        LayoutScrollItems();
    }

    /// <summary>
    /// Works on the rows at hand without asking the server, so it can be called after any change of
    /// mode or of a friend's hidden state.
    /// </summary>
    public void LayoutScrollItems()
    {
        var placed = 0;
        foreach (var row in _friendScrollItems)
        {
            var isMe = FriendManager.IsMe(row.User);
            // A hidden friend shows in edit mode only, where the player can bring them back; the
            // player's own row always shows.
            row.SceneObject.Active = isMe || _inEditMode || !row.IsFriendHidden;
            row.SetShowHideUIActive(_inEditMode && !isMe);
            row.EnableGiftVisitContainer(!_inEditMode);
            row.PlayerProfileContainer?.Active = _inEditMode && isMe;
            // The counter rises for visible rows alone, so a hidden one leaves no gap: with the
            // second of three hidden, the others stand at 245 and 93.
            if (row.SceneObject.Active)
                row.PlaceAt(FirstRow - SocialWidgets.RowHeight * placed++);
        }

        // Hidden friends are counted as well; only the player is left out.
        FriendCountLabel.Text = ScriptLocalization.Fill(
            "Script/Friend_Count", Digits.Of(_friends.Count(static f => !FriendManager.IsMe(f))));
    }

    public void RefreshIconStatus()
    {
        GiftContainer.Active = LowerPanel.Active = !_inEditMode;
        EditLabel.Active = SaveButton.Active = _inEditMode;
    }

    public void RefreshGiftsLeftLabel()
    {
        var waits = FriendManager.IsGiftingInCooldown();
        GiftsCooldownLabel.Text = waits ? CPRConverter.GetNumberByLocalize(GetFormattedGiftCooldown()) : "";
        // This runs each second, so the label is written only when the number has changed.
        if (FriendManager.GetNumberOfGiftsLeftToSend() is var left && left != _giftsShown)
            (_giftsShown, GiftsLeftLabel.Text) = (left, Digits.Of(left));
        foreach (var row in _friendScrollItems)
            row.UpdateGiftButtonState();
    }

    public void OnEditClicked()
    {
        _inEditMode = !_inEditMode;
        Audio.Play(_inEditMode ? Audio.SFX_Friend_List_EditOn : Audio.SFX_Friend_List_EditOff);
        // Entering edit mode reuses the rows, while leaving it destroys them and fetches the list
        // anew.
        if (_inEditMode)
            LayoutScrollItems();
        else
            Refresh();
        // Needed here although OnFriendsLoaded does it too, since that happens only once an answer
        // arrives.
        RefreshIconStatus();
    }

    /// <summary>
    /// Flips the mode instead of clearing it, so a call outside edit mode would switch editing on.
    /// </summary>
    public void OnSaveClicked()
    {
        OnEditClicked();
        Audio.Play(Audio.SFX_Friend_ListEditSave);
        Refresh();
    }

    /// <summary>
    /// Can be called repeatedly, since the test keeps a second call from turning edit mode on
    /// again.
    /// </summary>
    public void TurnEditModeOff()
    {
        if (_inEditMode)
            OnEditClicked();
    }

    public void OnGiftClicked(HWUserModel user, Component_View_FriendScrollItem row)
    {
        if (!FriendManager.IsShowPanelFriend || _isSendingGift)
            return;

        var gift = new HWGiftModel(user.UserId, HWGiftManager.GetRandomGift().rewardId, GiftRequestKey: null);
        // Set before the call, so that a callback that runs during it can still clear the flag.
        _isSendingGift = true;
        if (!FriendManager.SendGiftToUser(FriendManager.GetMyUserModel(), user, gift, Sent, Failed))
            _isSendingGift = false;
        Audio.Play(Audio.SFX_Friend_SendGift);

        void Sent()
        {
            // Cleared before the hub is checked, or closing the hub while a gift is under way
            // would block further gifts. Failed keeps the same order.
            _isSendingGift = false;
            if (!this.IsShownInHub())
                return;

            RefreshGiftsLeftLabel();
            // The list may have been rebuilt since the tap, which destroys the row.
            row.OrNone()?.ShowGiftSentFX();
        }

        void Failed(int code)
        {
            _isSendingGift = false;
            if (!this.IsShownInHub())
                return;

            // A full inbox is the receiver's matter and gets a notice of its own; other codes are
            // reported and shown as a general error.
            if ((GiftErrorCode)code == GiftErrorCode.RecipientInboxFull)
            {
                Notices.Tell("Dialogs/Friend_Cant_Send_Gift_Title", "Dialogs/Friend_Cant_Send_Gift_Desc");
                return;
            }

            Reports.Error($"Failed to send gift, result={(GiftErrorCode)code}");
            ShowGenericError();
        }
    }

    /// <summary>
    /// The flag is the state before the tap: with false the friend becomes hidden, but only once
    /// the server has agreed.
    /// </summary>
    public void OnShowHideClicked(HWUserModel friend, bool isFriendHidden)
    {
        if (FriendManager.IsShowPanelFriend)
            FriendManager.SetUserShowHideStatus(friend, isFriendHidden, this.IfShown(Flip), ShowGenericError);

        void Flip()
        {
            friend.Hide = !isFriendHidden;
            LayoutScrollItems();
        }
    }

    /// <summary>
    /// The dialog gets the opposite of the current state: for a friend not yet blocked it asks
    /// about blocking, and Act, run on confirmation, then sets Block to true and calls BlockPlayer.
    /// </summary>
    public void OnBlockFriendClicked(HWUserModel friend, Component_View_FriendScrollItem item, bool isFriendBlocked)
    {
        PopupManager.Show(new ModalBlockUnBlockDefinition(!isFriendBlocked, friend, this.IfShown(Act)), PopupAdditionMode.STACK);

        void Act()
        {
            friend.Block = !isFriendBlocked;
            if (friend.Block)
                FriendManager.BlockPlayer(friend, succes: null, ShowGenericError);
            else
                FriendManager.UnblockPlayer(friend, succes: null, ShowGenericError);
        }
    }

    /// <summary>
    /// Turns on the given note and the other two off; null turns off all three.
    /// </summary>
    private void ShowNoRows(SceneObject? note)
    {
        _friendScrollItems.ForEach(static row => row.SceneObject.Destroy());
        _friendScrollItems.Clear();
        (Spinner.Active, ErrorMessage.Active, NoFriends.Active) = (note == Spinner, note == ErrorMessage, note == NoFriends);
    }
}
