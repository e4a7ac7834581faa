/*
 * Lists players that FriendManager.SearchPlayer returns, as suggestions through Refresh or as
 * matches through OnSearchClicked. Both end in FillRows, which fills rows from the top and counts
 * them in ShowingIndexEnd, and then in SetScrollViewState, which shows those rows and the signs
 * for the new state. Answers come later, so they are dropped when the tab is no longer selected.
 * An invited player's row slides out and the rest close up, and a routine notices when no row is
 * left to see.
 */
using System.Globalization;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>Players whom the server suggests, or those with a name that is searched for.</summary>
public sealed class Component_View_FindFriendsTab : Component
{
    private const int MostPlayers = 10;
    /// <summary>
    /// Height of row 0. Row i stands at FirstRow minus i times the row height, so the list grows
    /// downwards.
    /// </summary>
    private const float FirstRow = 160;

    public TextField FriendTagInput = null!;
    public Label MyTagLabel = null!;
    public ScrollView ScrollView = null!;
    public Template rowTemplate = null!;
    public Label RefreshLabel = null!;
    public SceneObject? SuggestedFriendsLabel;
    public SceneObject? SearchResultsLabel;
    public SceneObject? FriendNotFoundLabel;
    public SceneObject? ComebackSoonContainer;
    public SceneObject? Spinner;
    public SceneObject? ErrorMessage;
    public Component_View_FriendScrollItem? InvitedFriendScrollItem;

    /// <summary>
    /// The first ShowingIndexEnd rows are filled; those behind them are spare and wait for a longer
    /// answer.
    /// </summary>
    private readonly List<Component_View_FriendScrollItem> _friendScrollItems = [];
    /// <summary>
    /// Suggestions of the last Init that were not invited since. A search leaves them alone, and
    /// their count chooses between Normal and ComeBackSoon.
    /// </summary>
    private List<HWUserModel> _potentialFriends = [];
    private ScrollViewState _state;

    public enum ScrollViewState { None, Normal, Spinner, FriendNotFound, SearchResult, InvitedFriend, ComeBackSoon, Error }

    /// <summary>The search field is emptied when the tab is next shown.</summary>
    public static bool ClearFriendTagInput { get; set; }

    /// <summary>So many rows are filled.</summary>
    public int ShowingIndexEnd { get; private set; }

    public DateTime lastSearchList { get; private set; } = Clock.Current.LocalNow;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// Checked when an answer arrives, because the player may have changed tabs or closed the hub
    /// while waiting.
    /// </summary>
    private bool IsSelected => this.IsShownInHub() && Component_View_FriendHub.TabIndex == Component_View_FriendHub.FindFriends;

    /// <summary>
    /// Drops spaces and line breaks anywhere in the text and lowers the case, so " Red Fox" is
    /// searched for as "redfox".
    /// </summary>
    private string SearchName => FriendTagInput.Text.Trim().Replace(" ", "").Replace("\n", "").ToLowerInvariant();

    private ScrollViewState StateOfSuggestions => _potentialFriends.Count > 0 ? ScrollViewState.Normal : ScrollViewState.ComeBackSoon;

    protected override void OnCreate()
    {
        FriendTagInput.Limit = 16;
        FriendTagInput.Changed += static _ => OnSearchFieldChanged();
        FriendTagInput.Submitted += _ => OnSearchClicked();
        SetScrollViewState(ScrollViewState.None);
    }

    protected override void OnEnable()
    {
        // The flag is static so that it can be raised before the tab is shown. It is lowered below
        // after one use, or the field would be emptied on each later showing.
        if (ClearFriendTagInput)
            OnClearFriendTagInput();
        ClearFriendTagInput = false;
        StartRoutine(SocialWidgets.Every(seconds: 60, CheckForFindFriendListDepleted));
    }

    public static bool IsConnectionActive() => Component_View_FriendsTab.IsConnectionActive();

    public static void OnSearchFieldChanged() => Audio.Play(Audio.SFX_Friend_TextEntryCharacter);

    public static void ShowGenericError()
    {
        // Serves as a failure callback and may run after the hub was closed, when no error should
        // pop up.
        if (FriendManager.IsShowPanelFriend)
            FriendManager.ShowError(ScriptLocalization.Get("Error"), LoginManager.IsAvailable);
    }

    /// <summary>Asks for suggestions.</summary>
    public void Refresh()
    {
        DestroyAllScrollItems();
        SetScrollViewState(ScrollViewState.Spinner);
        MyTagLabel.ShowName(LoginManager.CampName);
        // The search field's text goes along here too, so the suggestions depend on what is typed.
        FriendManager.SearchPlayer(MostPlayers, SearchName, Suggest, ShowErrorMessage);

        void Suggest(List<HWUserModel> players)
        {
            if (!IsSelected)
                return;

            Init(players);
            SetScrollViewState(ScrollViewState.Normal);
        }
    }

    public void Init(List<HWUserModel> potentialFriends)
    {
        // A copy, so that RemovePotentialFriend does not take players out of the caller's list.
        _potentialFriends = [.. potentialFriends];
        // New suggestions start with fresh rows, whereas a search fills the old ones again.
        DestroyAllScrollItems();
        Reports.Info($"lenght find={potentialFriends.Count}");
        FillRows(potentialFriends);
        LayoutScrollItems(tweenIntoPosition: false);
    }

    public void OnSearchClicked()
    {
        // An empty name leaves the list and its state as they are.
        if (SearchName.Length == 0)
            return;

        // This state switches the rows off but keeps them, so FillRows can use them again for the
        // answer.
        SetScrollViewState(ScrollViewState.Spinner);
        FriendManager.SearchPlayer(MostPlayers, SearchName, Found, ShowErrorMessage);

        void Found(List<HWUserModel> players)
        {
            if (!IsSelected)
                return;

            FillRows(players);
            // Goes by the filled rows and not by players.Count, since FillRows passes some players
            // over: an answer of two players without dragon power ends in FriendNotFound.
            SetScrollViewState(ShowingIndexEnd > 0 ? ScrollViewState.SearchResult : ScrollViewState.FriendNotFound);
        }
    }

    public void OnClearClicked()
    {
        // The field has to be empty before Refresh reads it, or the old name would be sent again.
        OnClearFriendTagInput();
        Audio.Play(Audio.SFX_Friend_Search_X);
        Refresh();
    }

    public void OnClearFriendTagInput() => FriendTagInput.Text = "";

    /// <summary>
    /// The one place where the state changes. Each sign is worked out anew from the state, so no
    /// caller has to switch off what the last state showed.
    /// </summary>
    public void SetScrollViewState(ScrollViewState state)
    {
        _state = state;
        var (suggests, finds) = (state == ScrollViewState.Normal, state == ScrollViewState.SearchResult);
        // InvitedFriend alone leaves the ordinary rows as they were.
        if (state != ScrollViewState.InvitedFriend)
            SetNormalScrollItemsActive(suggests || finds);
        // Shown in all states but SearchResult, so it also stands above the spinner.
        SuggestedFriendsLabel?.Active = !finds;
        SearchResultsLabel?.Active = finds;
        RefreshLabel.SceneObject.Active = suggests || finds || state == ScrollViewState.ComeBackSoon;
        Spinner?.Active = state == ScrollViewState.Spinner;
        FriendNotFoundLabel?.Active = state == ScrollViewState.FriendNotFound;
        ComebackSoonContainer?.Active = state == ScrollViewState.ComeBackSoon;
        ErrorMessage?.Active = state == ScrollViewState.Error;
        ScrollView.ResetPosition();
    }

    public void SetNormalScrollItemsActive(bool isActive)
    {
        // IsUse and Active change together, and spare rows stay off even when isActive is true:
        // with five rows and ShowingIndexEnd at 3, rows 0 to 2 go on and rows 3 and 4 off.
        for (var i = 0; i < _friendScrollItems.Count; i++)
            _friendScrollItems[i].SceneObject.Active = _friendScrollItems[i].IsUse = isActive && i < ShowingIndexEnd;
    }

    public void SetInvitedFriendScrollItemActive(bool isActive) => InvitedFriendScrollItem?.SceneObject.Active = isActive;

    public void ClearFriendScrollItems() => SetNormalScrollItemsActive(false);

    public void DestroyAllScrollItems()
    {
        _friendScrollItems.ForEach(static row => row.SceneObject.Destroy());
        _friendScrollItems.Clear();
        // Has to fall with the list, because LayoutScrollItems uses it as the bound for its index.
        ShowingIndexEnd = 0;
    }

    public void LayoutScrollItems(bool tweenIntoPosition)
    {
        for (var i = 0; i < ShowingIndexEnd; i++)
            _friendScrollItems[i].PlaceAt(FirstRow - SocialWidgets.RowHeight * i, tweenIntoPosition);
        // Ends in Normal or ComeBackSoon, whatever the state was before.
        SetScrollViewState(StateOfSuggestions);
    }

    /// <summary>
    /// The invariant culture gives a 24-hour time such as 14:05:09 on any device, before the
    /// converter and the translated text take it over.
    /// </summary>
    public void SetRefreshTime() => RefreshLabel.Text = ScriptLocalization.Fill(
        "Script/Friend_List_Refresh", CPRConverter.GetNumberByLocalize(lastSearchList.ToString("T", CultureInfo.InvariantCulture)));

    public void OnAddClicked(HWUserModel i_user, Component_View_FriendScrollItem friendScrollItem)
    {
        FriendManager.InviteFriend(FriendManager.GetMyUserModel(), i_user, this.IfShown(Invited), ShowGenericError);

        void Invited()
        {
            Audio.Play(Audio.SFX_Friend_AddFriend);
            // A search may have given the row to another player before the answer came. Then the
            // row stays, and only the suggestion is removed.
            if (friendScrollItem.User == i_user)
                RemoveItem(friendScrollItem);
            RemovePotentialFriend(i_user);
            SetScrollViewState(StateOfSuggestions);
            SceneObject.FindAbove<Component_View_FriendHub>()?.UpdateSocialInvitesUI();
        }
    }

    public void OnFriendAdded(HWUserModel i_friend) =>
        FriendManager.InviteFriend(FriendManager.GetMyUserModel(), i_friend, this.IfShown(() =>
        {
            Reports.Info($"OnFriendAdded={i_friend.UserName}");
            Audio.Play(Audio.SFX_Friend_AddFriend);
        }), ShowGenericError);

    public void RemoveItem(Component_View_FriendScrollItem scrollItem)
    {
        // Remove is test and action in one: it runs last, and fails for a row that has already
        // left the list, so a second call cannot lower the count twice.
        if (!FriendManager.IsShowPanelFriend || !scrollItem.IsUse || !_friendScrollItems.Remove(scrollItem))
            return;

        // The row is out of the list at once, while its object lives until the slide ends. A
        // change of state in between therefore does not switch it off, and the others move up only
        // afterwards.
        ShowingIndexEnd--;
        scrollItem.SlideOut(() =>
        {
            scrollItem.SceneObject.Destroy();
            LayoutScrollItems(tweenIntoPosition: true);
        });
    }

    public void RemovePotentialFriend(HWUserModel user)
    {
        // Compares ids, since a player found by a search can be a different object from the one
        // among the suggestions.
        if (_potentialFriends.Find(player => player.UserId == user.UserId) is { } suggested)
            _potentialFriends.Remove(suggested);
    }

    public void OnVisitClicked(HWUserModel user, Component_View_FriendScrollItem row)
    {
        if (IsConnectionActive())
            FriendManager.VisitCamp(user, row);
        else
            ShowErrorMessage();
    }

    public void CheckForFindFriendListDepleted()
    {
        // Only Normal gives way, so a search result, a spinner or an error is not overwritten. The
        // list must hold rows, all of them switched off.
        if (_state == ScrollViewState.Normal && _friendScrollItems.Count > 0
            && !_friendScrollItems.Exists(static row => row.SceneObject.Active))
            SetScrollViewState(ScrollViewState.ComeBackSoon);
    }

    public void ShowErrorMessage()
    {
        if (this.IsShownInHub())
            SetScrollViewState(ScrollViewState.Error);
    }

    internal static void Reset() => ClearFriendTagInput = false;

    /// <summary>The dialog is only there for some; any other player is reported at once, as in the other tabs.</summary>
    private static void Report(HWUserModel player)
    {
        if (FriendManager.IsShowPanelFriend && !FriendManager.ShowBlockOrReportUser(player, FriendManager.GetDefaultBlockAction(player)))
            Component_View_FriendsTab.OnReportFriendClicked(player);
    }

    private void FillRows(List<HWUserModel> players)
    {
        // Rows are off while they are filled. Callers have to set a state afterwards, which raises
        // IsUse and Active for the new count.
        ClearFriendScrollItems();
        ShowingIndexEnd = 0;
        foreach (var player in players)
        {
            // Written back into the model, because the row takes its name from CampName.
            player.CampName = player.CampOrUserName();
            // Such a player takes no row, and as the count only rises for filled rows, no gap is
            // left.
            if (player.DragonPower < 1 || player.CampName.Length == 0)
                continue;

            // Makes a row only when the spare ones are used up: with four rows and six players,
            // two are added.
            if (ShowingIndexEnd == _friendScrollItems.Count)
                _friendScrollItems.Add(rowTemplate.Create(ScrollView.content).Get<Component_View_FriendScrollItem>()!);
            // Declared inside the loop so that the callback below keeps this row and not the last
            // one.
            var row = _friendScrollItems[ShowingIndexEnd];
            // The count rises after its old value has placed the row, so row 0 stands at FirstRow.
            row.PlaceAt(FirstRow - SocialWidgets.RowHeight * ShowingIndexEnd++);
            row.Init(player, FriendManager.HasInviteBeenSent(player), OnVisitClicked, user => OnAddClicked(user, row), Report);
        }

        lastSearchList = Clock.Current.LocalNow;
        SetRefreshTime();
    }
}
