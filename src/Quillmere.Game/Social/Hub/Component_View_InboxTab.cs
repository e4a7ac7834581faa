/*
 * Lists gifts and invitations in pooled rows that are refilled, not recreated. Refresh runs at
 * once and then each minute while the tab is enabled, and OnResponse fills the rows from the
 * answer. A reply first claims its request's key in _processedGifts, so neither a second tap nor a
 * row refilled in the meantime can send it twice. Success slides the row out and failure frees the
 * key; an accepted gift keeps its key, while other replies free theirs in both cases.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Online;
using Answer = Quillmere.Social.HWBaseRequestModelV3;
using Row = Quillmere.Social.Component_View_FriendScrollItem;

namespace Quillmere.Social;

/// <summary>Gifts and invitations that wait for an answer.</summary>
public sealed class Component_View_InboxTab : Component
{
    private const float FirstRow = 245;
    private const int UsualRoom = 10;

    public SceneObject Spinner = null!;

    /// <summary>Only for an inbox that has had no row yet.</summary>
    public SceneObject NoNewMessagesContainer = null!;

    public SceneObject ErrorMessage = null!;
    public ScrollView ScrollView = null!;
    public Template rowTemplate = null!;
    public Button CollectAllButton = null!;
    public List<Component_View_FriendRequestCountPip> Pips = [];
    public Label GiftLeft = null!;

    /// <summary>The keys of gifts that are taken, and of all that is being answered.</summary>
    private readonly HashSet<string?> _processedGifts = [];

    /// <summary>A row is in use from when it is filled until it is answered.</summary>
    private readonly List<Row> _pool = [];

    /// <summary>
    /// May be null, and a new one replaces the last. It runs only if the hub is still shown when
    /// the gifts have been taken.
    /// </summary>
    private Action<DrawnObject?>? _onGiftCollectedCallback;

    /// <summary>Those that wait for the player, not those that the player has sent.</summary>
    private IEnumerable<Row> Gifts => _pool.Where(static row => row is { IsUse: true, IsGift: true, IsFromMe: false });

    protected override void OnEnable()
    {
        // Stands in until the first answer is laid out.
        GiftLeft.Text = CPRConverter.GetNumberByLocalize("0/10");
        StartRoutine(SocialWidgets.Every(seconds: 60, Refresh));
    }

    public static bool IsConnectionActive() => LoginManager.IsAvailable;

    public static void OnFriendReport(HWUserModel player) => Component_View_FriendsTab.OnReportFriendClicked(player);

    public void SetGiftCollectedCallback(Action<DrawnObject?>? callback) => _onGiftCollectedCallback = callback;

    public void OnResponse(List<HWBaseRequestModel> requests)
    {
        // An answer that comes after the player has left the tab or the hub is dropped; enabling
        // the tab asks again.
        if (!this.IsShownInHub() || Component_View_FriendHub.TabIndex != Component_View_FriendHub.Inbox)
            return;

        ShowNoRows(note: null);
        foreach (var (i, request) in requests.Index())
        {
            // The pool grows when needed and never shrinks: with 3 rows, 5 requests create 2 more,
            // and a later answer with 2 requests leaves 3 rows switched off.
            if (i == _pool.Count)
                _pool.Add(rowTemplate.Create(ScrollView.content).Get<Row>()!);
            Fill(_pool[i], request);
        }

        LayoutScrollItems(slides: false);
        RefreshPips();
    }

    public void LayoutScrollItems(bool slides)
    {
        var placed = 0;
        foreach (var row in _pool.Where(static row => row.IsUse))
            row.PlaceAt(FirstRow - SocialWidgets.RowHeight * placed++, slides);

        // Invitations and gifts the player has sent are not counted, so with those alone the
        // collect button is unusable.
        var gifts = Gifts.Count();
        ScrollView.ResetPosition();
        (NoNewMessagesContainer.Active, CollectAllButton.IsUsable) = (_pool.Count == 0, gifts > 0);
        // The second number is at least 10 and grows with the first: 3 gifts give "3/ 10", and 12
        // give "12/ 12".
        GiftLeft.Text = $"{Digits.Of(gifts)}/ {Digits.Of(Math.Max(gifts, UsualRoom))}";
    }

    public void RemoveItem(Row row)
    {
        // Cleared before the slide, so that the layout, the gift count and further taps pass over
        // the row while it is still moving.
        row.IsUse = false;
        row.SlideOut(() =>
        {
            row.SceneObject.Active = false;
            // The rows below close the gap only when this one is gone.
            LayoutScrollItems(slides: true);
        });
        RefreshPips();
    }

    public void OnAcceptGiftClicked(HWGiftModel gift, Row row)
    {
        // Tested before the key is claimed, so a tap without a login leaves the gift free for
        // another try. Add returns false for a key already claimed, and the tap then does nothing.
        if (!IsConnectionActive())
            FriendManager.ShowGenericError();
        else if (row.IsUse && _processedGifts.Add(gift.GiftRequestKey))
            FriendManager.RespondGiftRequest(gift, Answer.Accept, () => Take([gift]), () => GiveUp([gift]), row);
    }

    /// <summary>
    /// Unlike accepting, this frees the key on success too, through Respond.
    /// </summary>
    public void OnGiftDeclined(HWGiftModel gift, Row row) => Respond(gift.GiftRequestKey, row,
        (succes, fail) => FriendManager.RespondGiftRequest(gift, Answer.Decline, succes, fail, row));

    public void OnCollectAllClicked()
    {
        // Claims each key while filtering, so gifts already being answered are left out, and of
        // two with the same key only the first is sent. The list is built once, which matters
        // because running the filter again would find the keys taken.
        List<HWGiftModel> gifts = [.. Gifts.Select(static row => row.Gift!).Where(gift => _processedGifts.Add(gift.GiftRequestKey))];
        if (gifts.Count > 0)
            FriendManager.RespondGiftRequestBulk(
                gifts.ConvertAll(static g => g.GiftRequestKey!), Answer.Accept, Taken, () => GiveUp(gifts));

        void Taken(List<string> keys)
        {
            AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_CollectGift);
            Take(gifts);
        }
    }

    public void OnFriendAccepted(HWFriendRequestModel request, Row row) => Respond(request, row, Answer.Accept);

    public void OnFriendDeclined(HWFriendRequestModel request, Row row) => Respond(request, row, Answer.Decline);

    public void OnFriendBlocked(HWFriendRequestModel request, Row row) => Respond(request, row, Answer.Block);

    private void Refresh()
    {
        // The rows are switched off during each request, so they can't be tapped until the answer
        // has refilled them.
        ShowNoRows(Spinner);
        FriendManager.GetRequestsList(OnResponse, this.IfShown(() => ShowNoRows(ErrorMessage)));
    }

    /// <summary>
    /// Keeps the rows for reuse and marks them free. The collect button stays off until
    /// LayoutScrollItems has counted the gifts again.
    /// </summary>
    private void ShowNoRows(SceneObject? note)
    {
        foreach (var row in _pool)
            row.SceneObject.Active = row.IsUse = false;
        (Spinner.Active, ErrorMessage.Active) = (note == Spinner, note == ErrorMessage);
        NoNewMessagesContainer.Active = CollectAllButton.IsUsable = false;
    }

    private void Fill(Row row, HWBaseRequestModel request)
    {
        row.SceneObject.Active = row.IsUse = true;
        if (request.GiftID != "")
        {
            // The request key travels with the gift, as the reply and _processedGifts both go by
            // it.
            var gift = new HWGiftModel(request.To?.UserId ?? "??", request.GiftID, request.RequestKey);
            row.Init(request.From, request.To, gift, OnAcceptGiftClicked, OnGiftDeclined, Report);
            return;
        }

        var invitation = new HWFriendRequestModel(request.From, request.To, request.RequestKey, friendSource: "", status: 0);
        row.Init(request.From, to: null, request.To, invitation, OnFriendAccepted, OnFriendDeclined, OnFriendBlocked, player =>
        {
            // If the block-or-report dialog can't be shown, the report is made directly. Choosing
            // to block there answers the invitation with a block.
            if (!FriendManager.ShowBlockOrReportUser(player, this.IfShown(() => OnFriendBlocked(invitation, row))))
                Report(player);
        });

        // The record that the row shows has the name of the other player, but the id of the receiver.
        void Report(HWUserModel shown)
        {
            // A copy, so that changing the id leaves the record behind the row as it is.
            var other = new HWUserModel();
            other.TakeProfileOf(shown);
            // For a request the player has sent, the receiver already is the other player, so the
            // id stays.
            if (!row.IsFromMe)
                other.UserId = request.From?.UserId;
            OnFriendReport(other);
        }
    }

    /// <summary>
    /// The two success actions run in order: the key is freed and the row removed, then the sender
    /// is blocked if that was the answer. A failed reply therefore blocks nobody, nor does a
    /// request without a sender.
    /// </summary>
    private void Respond(HWFriendRequestModel request, Row row, int answer) => Respond(request.RequestKey, row,
        (succes, fail) => FriendManager.RespondFriendRequest(request, answer, succes + this.IfShown(() =>
        {
            if (answer == Answer.Block && request.From is { } sender)
                FriendManager.BlockPlayer(sender, succes: null, fail: null);
        }), fail));

    /// <summary>
    /// Once, whichever buttons are tapped: an answer names no gift, so a second one would meet the sender's next. Afterwards the key is
    /// free again, for the server may have taken an older gift instead.
    /// </summary>
    private void Respond(string? key, Row row, Action<Action, Action> send)
    {
        if (!row.IsUse || !_processedGifts.Add(key))
            return;

        send(
            () =>
            {
                // Freed even when the hub has been closed, or the key would stay claimed with no
                // reply under way.
                _processedGifts.Remove(key);
                if (this.IsShownInHub())
                    _pool.FindAll(shown => shown.IsUse && shown.RequestKey == key).ForEach(RemoveItem); // the list may be a newer one
            },
            () =>
            {
                _processedGifts.Remove(key);
                FriendManager.ShowGenericError();
            });
    }

    /// <summary>The server has let go of these gifts, so the player gets them even with the hub closed.</summary>
    private void Take(List<HWGiftModel> gifts)
    {
        var orb = FriendManager.TakeGifts(gifts);
        if (!this.IsShownInHub())
            return;

        // RemoveItem changes a row's flag but not the pool itself, so the query can be walked
        // while rows drop out of it.
        foreach (var row in Gifts.Where(row => gifts.Contains(row.Gift!)))
            RemoveItem(row);
        _onGiftCollectedCallback?.Invoke(orb);
    }

    private void GiveUp(List<HWGiftModel> gifts)
    {
        // The keys are freed before the hub is checked, so the gifts can be tried again after it
        // is reopened.
        _processedGifts.ExceptWith(gifts.Select(static gift => gift.GiftRequestKey));
        if (!this.IsShownInHub())
            return;

        FriendManager.ShowGenericError();
        Refresh(); // the server may have let go of them all the same
    }

    private void RefreshPips() => Pips.ForEach(static pip => pip.UpdateUI());
}
