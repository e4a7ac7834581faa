/*
 * Shows one of three tabs at a time and keeps its index in a static property that outlives the
 * dialog. Select does the switching; the friends and the search tab are then told to refresh, in
 * that order, while the inbox is only activated. Opening the hub leads to the friends tab,
 * whichever was shown last. FriendManager.IsShowPanelFriend is true from enabling until closing or
 * destruction, and callbacks elsewhere read it to learn whether the hub is still there.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Social;

/// <summary>The book of friends with its three tabs. All that it shows belongs to <see cref="FriendManager"/>.</summary>
public sealed class Component_View_FriendHub : ClosingDialog, IModalDialog
{
    public const int Friends = 0, Inbox = 1, FindFriends = 2;

    public Component_View_SocialDragonProgress SocialDragonProgress = null!;
    public SceneObject FriendTabSelected = null!;
    public SceneObject InboxTabSelected = null!;
    public SceneObject FindFriendsSelected = null!;
    public Component_View_FriendsTab FriendsTab = null!;
    public Component_View_InboxTab InboxTab = null!;
    public Component_View_FindFriendsTab FindFriendsTab = null!;
    public SceneObject LowerPanelContainer = null!;
    public HWCompetitionLeaderboardModal _leaderboard = null!;

    /// <summary>-1 before the hub is first shown.</summary>
    public static int TabIndex { get; private set; } = -1;

    /// <summary>The next hub that is made has to set its tabs up, whatever <see cref="TabIndex"/> says.</summary>
    public static bool RefreshOtherSeance { get; set; } = true;

    protected override void OnEnable()
    {
        FriendManager.IsShowPanelFriend = true;
        // Paired with OnDisable, so that the game knows somebody here answers the back button.
        Game.NumAndroidBackButtonHandlersShowing++;
    }

    protected override void OnStart()
    {
        // A new hub has its tabs as the template left them, so a remembered TabIndex of Friends
        // would not be enough to show them rightly.
        if (RefreshOtherSeance)
            SelectFriends();
        RefreshOtherSeance = false;
    }

    protected override void OnStep()
    {
        if (!Game.AndroidBackButtonOrESCPressed)
            return;

        // The leaderboard lies over the hub, so the first press closes it and the next one the
        // hub.
        if (_leaderboard.SceneObject.Active)
            _leaderboard.Hide();
        else
            OnCloseClicked();
    }

    /// <summary>
    /// Stops at zero, so an extra call cannot leave a negative count that would swallow a later
    /// handler.
    /// </summary>
    protected override void OnDisable() =>
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(0, Game.NumAndroidBackButtonHandlersShowing - 1);

    /// <summary>
    /// Repeats what OnCloseClicked does, for a hub that is destroyed without having been closed by
    /// it.
    /// </summary>
    protected override void OnDestroy() => FriendManager.IsShowPanelFriend = false;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        // With the friends tab already selected only its list is renewed, without the page sound.
        // Any other index, -1 included, goes through the full switch.
        if (TabIndex == Friends)
            FriendsTab.Refresh();
        else
            SelectFriends();
        UpdateSocialInvitesUI();
    }

    public void OnFriendsTabClicked()
    {
        if (TabIndex != Friends)
            SelectFriends();
    }

    public void OnInboxTabClicked()
    {
        if (TabIndex == Inbox)
            return;

        // Set before the tab is activated, so that the callback is in place by the time a gift can
        // be collected.
        InboxTab.SetGiftCollectedCallback(OnInboxTabGiftCollected);
        Select(Inbox);
    }

    public void OnFindFriendsTabClicked()
    {
        if (TabIndex == FindFriends)
            return;

        // Has to come first: the tab drops answers unless TabIndex already points to it.
        Select(FindFriends);
        FindFriendsTab.Refresh();
    }

    public void OnInboxTabGiftCollected(DrawnObject? giftObj)
    {
        // The hub closes with or without an object; only the camera needs one to follow.
        OnCloseClicked();
        if (giftObj is not null)
            CameraManager.Instance?.SetFollowTarget(giftObj, useGlide: true);
    }

    public void OnLeaderboardClicked() => ShowLeaderboard(isGlobal: true);

    public void OnLeaderboardFriendClicked() => ShowLeaderboard(isGlobal: false);

    public void OnCloseClicked()
    {
        Hide();
        FriendsTab.TurnEditModeOff();
        AudioManager.PlayDialogClosedSound();
        FriendManager.ClearUserName();
        FriendManager.IsShowPanelFriend = false;
    }

    public void UpdateSocialInvitesUI() => SocialDragonProgress.UpdateUI();

    internal static void Reset() => (TabIndex, RefreshOtherSeance) = (-1, true);

    private void SelectFriends()
    {
        Select(Friends);
        FriendsTab.Refresh();
    }

    /// <summary>
    /// Clears edit mode and the user name on each switch, so neither carries over to the next tab.
    /// </summary>
    private void Select(int tab)
    {
        (TabIndex, FriendsTab._inEditMode) = (tab, false);
        FriendManager.ClearUserName();
        // The comparison is worked out once and given to all three, so a tab, its marker and the
        // lower panel cannot disagree.
        FriendsTab.SceneObject.Active = FriendTabSelected.Active = LowerPanelContainer.Active = tab == Friends;
        InboxTab.SceneObject.Active = InboxTabSelected.Active = tab == Inbox;
        FindFriendsTab.SceneObject.Active = FindFriendsSelected.Active = tab == FindFriends;
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
    }

    private void ShowLeaderboard(bool isGlobal)
    {
        _leaderboard.Show(isGlobal);
        AudioManager.PlayDialogClosedSound();
    }
}
