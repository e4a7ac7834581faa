/*
 * Lists and answers friend requests, and sends invitations, hiding, blocking and reports to the
 * server. Most calls go through Ask or AskForList, which do nothing before the version check;
 * InviteFriend tests the login instead. Answering, blocking, unblocking, hiding and showing all
 * use the server's RespondFriendRequest and differ in the status they send. The lists and the
 * count live in the shared _state: GetRequestsList refills the requests, and each successful
 * answer lowers the count.
 */
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Answer = Quillmere.Social.HWBaseRequestModelV3;

namespace Quillmere.Social;

// Invitations and their answers; hiding, blocking and reporting.
public static partial class FriendManager
{
    /// <summary>
    /// Limits the records, not the count: 25 entries with none blocked give 20 records and a
    /// countMessagePanel of 25.
    /// </summary>
    private const int MostRequestsShown = 20;

    /// <summary>The pending requests of the last list.</summary>
    public static List<HWBaseRequestModel> listRequests => _state.Requests;

    /// <summary>Players who need no invitation: the friends' tab notes all that it lists.</summary>
    public static List<HWUserModel> sentInviteLocalCopy => _state.Invited;

    /// <summary>The length of the last list, with those that aren't shown and without those answered since.</summary>
    public static int countMessagePanel => _state.RequestCount;

    public static int GetRequestCount() => countMessagePanel;

    public static void InviteFriend(HWUserModel from, HWUserModel to, Action SuccesInviteFriend, Action failInviteFriend)
    {
        // Without a login neither callback runs, so a caller must not wait for one.
        if (!LoginManager.IsAutorized)
            return;

        var call = NetworkService.Player.InviteFriend(from.UserId ?? "", Answer.AboutPlayer, GiftId: "", to.UserId ?? "");
        // Starts the errand directly and not through Ask, so the login test above is its only
        // gate.
        Errand.Start(Tell(call, SuccesInviteFriend, failInviteFriend));
    }

    public static void AddSendInviteFriends(HWUserModel user)
    {
        // Players are compared by UserId alone, so another record of a known player is not added.
        if (VersionManager.IsVersionChecked && !sentInviteLocalCopy.Exists(known => known.UserId == user.UserId))
            sentInviteLocalCopy.Add(user);
    }

    /// <summary>
    /// A missing user, or one whose id is null or empty, counts as not invited, whatever the list
    /// holds.
    /// </summary>
    public static bool HasInviteBeenSent(HWUserModel? i_user) =>
        i_user?.UserId is { Length: > 0 } id && sentInviteLocalCopy.Exists(known => known.UserId == id);

    public static void GetRequestsList(Action<List<HWBaseRequestModel>>? onSucces, Action? fail)
    {
        // Read before the request goes out, because the number may change while the answer is on
        // its way; SettleOpenings needs the value from the time of asking.
        var openingsEnded = _state.OpeningsEnded;
        AskForList<HWBaseRequestModelV2>(static () => NetworkService.Player.GetFriendShipList<HWBaseRequestModelV2?[]>(), Take, fail);

        void Take(List<HWBaseRequestModelV2> entries)
        {
            // Emptied in place, so a screen that kept the list from an earlier onSucces sees the
            // new content as well. AddRequest fills both lists again, which is why both are
            // cleared first.
            listRequests.Clear();
            sentGiftRequestListLocalCopy.Clear();
            _state.RequestCount = entries.Count;
            // The limit comes before the filter, so blocked entries use up places: with 5 blocked
            // among the first 20, only 15 are added even if more follow.
            foreach (var entry in entries.Take(MostRequestsShown).Where(static entry => entry.Status != Answer.Block))
                AddRequest(entry);
            // Gets all the entries, also the blocked ones and those past the limit.
            SettleOpenings(entries, openingsEnded);
            onSucces?.Invoke(listRequests);
        }
    }

    public static void RespondFriendRequest(HWFriendRequestModel i_friendRequestModel, int status, Action succes, Action fail)
    {
        // The count goes down before the caller's callback runs, so a screen that redraws in it
        // reads the new number. A failure leaves the count alone.
        Ask(Send, CountOneAnswered + succes, fail);

        Task<IResponse> Send()
        {
            // Ask runs this only after the version check, so until then the record stays
            // untouched. Afterwards the status is written as the call goes out, before the server
            // has answered.
            var request = i_friendRequestModel;
            request.Status = status;
            var answer = new Answer(request.To?.UserId, status, Answer.AboutPlayer);
            return NetworkService.Player.RespondFriendRequest(answer, request.From?.UserId ?? "");
        }
    }

    public static void BlockPlayer(HWUserModel from, Action? succes, Action? fail) => SayAbout(from, Answer.Block, succes, fail);

    public static void UnblockPlayer(HWUserModel from, Action? succes, Action? fail) => SayAbout(from, Answer.Unblock, succes, fail);

    /// <summary>Asks for the opposite of what the record says; the caller changes the record afterwards.</summary>
    public static void SetUserShowHideStatus(HWUserModel from, bool isHidden, Action succes, Action fail) =>
        SayAbout(from, from.Hide ? Answer.Show : Answer.Hide, succes, fail);

    /// <summary>Answers whether the dialog opens, which it only does for a <see cref="HWUserModel.Friend"/>.</summary>
    public static bool ShowBlockOrReportUser(HWUserModel? userModel, Action? onBlockAction)
    {
        // The pattern also turns away null, records that are not a Friend, NPCs and players
        // already blocked.
        if (!EmberfoldAppConfig.FRIEND_REPORTING_ENABLED || userModel is not HWUserModel.Friend { IsNpc: false, Block: false })
            return false;

        PopupManager.Show(new ModalBlockOrReportDefinition(userModel, onBlockAction), PopupAdditionMode.STACK);
        return true;
    }

    /// <summary>
    /// Only builds the action; nothing is marked or sent until it is invoked.
    /// </summary>
    public static Action GetDefaultBlockAction(HWUserModel userModel) => () =>
    {
        // Can set the flag but never clear it, and only on a Friend; other records keep their
        // value. It is set before the server answers, so the screens show the block at once.
        userModel.Block |= userModel is HWUserModel.Friend;
        BlockPlayer(userModel, succes: null, ShowGenericError);
    };

    /// <summary>
    /// No callbacks are passed, so the outcome is not reported to anyone.
    /// </summary>
    public static void ReportUser(HWUserModel user) => Ask(() => NetworkService.Player.ReportUser(user));

    /// <summary>
    /// The texts are looked up anew on each call, and SubmitReport later sends the text and not the
    /// id.
    /// </summary>
    public static ReportReason[] GetReportReasons() =>
        [new("0", ScriptLocalization.Get("ReportUser0"), ""), new("1", ScriptLocalization.Get("Disturbance"), "")];

    /// <summary>Only the reason's text is sent, never the player's own words.</summary>
    public static void SubmitReport(string userid, ReportReason i_reason, string languge) =>
        Ask(() => NetworkService.Player.SubmitReport(userid, i_reason.text, languge));

    /// <summary>
    /// Stops at 0, so 3 becomes 2 but 0 stays 0 when an answer succeeds before any list has been
    /// loaded.
    /// </summary>
    private static void CountOneAnswered() => _state.RequestCount = Math.Max(countMessagePanel - 1, 0);

    /// <summary>
    /// The answer names the other player, and the logged-in player's id goes beside it as the
    /// sender.
    /// </summary>
    private static void SayAbout(HWUserModel other, int status, Action? succes, Action? fail) => Ask(
        () => NetworkService.Player.RespondFriendRequest(new Answer(other.UserId, status, Answer.AboutPlayer), LoginManager.UserId),
        succes, fail);

    private static void AddRequest(HWBaseRequestModelV2 entry)
    {
        // Gets only the id. Name, picture and figures of the entry go to the other record, so
        // screens must read them from there.
        var from = new HWUserModel { UserId = entry.FromPlayer };
        var to = new HWUserModel
        {
            UserId = entry.ToPlayer,
            UserName = entry.UserName,
            CampName = string.IsNullOrEmpty(entry.CampName) ? entry.UserName : entry.CampName,
            ProfilePicUrl = entry.ProfilePicUrl,
            DragonPower = entry.DragonPower,
            DragonsDiscovered = entry.DragonsDiscovered,
            Score = entry.Score,
            StarCount = entry.StarCount,
            Disabled = entry.Disabled != 0,
        };
        // The invariant culture gives an id the same key text whatever language the device uses.
        listRequests.Add(new HWBaseRequestModel(from, to, entry.Id.ToString(CultureInfo.InvariantCulture), entry.Sender, entry.GiftId));
        // Several entries can stand for the same gift between the same players; only the first is
        // kept.
        if (entry.GiftId != "" && !sentGiftRequestListLocalCopy.Exists(gift => IsGift(gift, from, to, entry.GiftId)))
            sentGiftRequestListLocalCopy.Add(new HWGiftRequestModel(from, to, requestKey: "", entry.GiftId));
    }

    private sealed partial class State
    {
        /// <summary>
        /// The lists are never replaced within a State, only changed in place; Reset drops them by
        /// creating a new State.
        /// </summary>
        public readonly List<HWBaseRequestModel> Requests = [];
        public readonly List<HWUserModel> Invited = [];
        /// <summary>
        /// Kept apart from Requests.Count, which leaves out blocked entries and those past the
        /// limit and doesn't shrink when a request is answered.
        /// </summary>
        public int RequestCount;
    }
}
