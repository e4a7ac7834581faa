/*
 * Answers the game's social calls: profiles, invitations, gifts, blocking, visits, scores and
 * reports. Each operation takes the caller from its Call, finds the other account by id or name,
 * and throws a RefusalException for what it won't do. Invitations and gifts share one list,
 * State.Letters, which Post fills and which answering, blocking and listing empty. Befriend writes
 * a friendship on both accounts, while blocking and hiding stand on one side only. The lists of
 * friends, letters and found players run Welcomed first, so that a new player finds company there.
 */
using System.Linq;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Social;
using Word = Quillmere.Social.HWBaseRequestModelV3;

namespace Quillmere.StandIns;

/// <summary>What an account does with an invitation. Only people take their time.</summary>
public enum Temper { Person, Accepts, Declines, Ignores }

/// <summary>An invitation, or with a kind of object a gift.</summary>
public sealed record Letter(int Id, string From, string To, string GiftId, DateTime Sent);

public sealed partial class ServerState
{
    /// <summary>
    /// Oldest first, since Post adds at the end and Open renumbers in place. Open needs that order
    /// to find the oldest.
    /// </summary>
    public List<Letter> Letters { get; init; } = [];

    /// <summary>
    /// The last id given out. Post and Open raise it before use, so no two letters get the same
    /// one.
    /// </summary>
    public int LastLetter { get; set; }
}

public sealed partial class Account
{
    /// <summary>As the player's game sent it last.</summary>
    public HWUserModel? Profile { get; set; }

    /// <summary>
    /// A new account is a Person, the enum's first value, until another is set, as Seed does for
    /// the neighbours.
    /// </summary>
    public Temper Temper { get; set; }

    // Ids of other accounts.

    public HashSet<string> Friends { get; init; } = [];

    /// <summary>
    /// Filled by the player's own choice, and by Block for a stranger.
    /// </summary>
    public HashSet<string> Hidden { get; init; } = [];

    /// <summary>
    /// Blocking leaves Friends as it is, so sending a gift has to look at both sets.
    /// </summary>
    public HashSet<string> Blocked { get; init; } = [];

    /// <summary>
    /// Declining or withdrawing an invitation takes nobody out, and inviting someone twice counts
    /// once. SpareInvitations goes by this count.
    /// </summary>
    public HashSet<string> Invited { get; init; } = [];

    public HashSet<string> ReportedBy { get; init; } = [];

    public int SocialDragons { get; set; }

    /// <summary>The first players have said hello.</summary>
    public bool IsWelcomed { get; set; }
}

// Profiles, friendships, gifts, visits and leaderboards.
public sealed partial class GameServer
{
    /// <summary>An account as another one sees it.</summary>
    private static HWUserModel Seen(Account account, Account? by) => new()
    {
        UserId = account.Id,
        UserName = account.Name,
        CampName = account.Profile?.CampName ?? "",
        ProfilePicUrl = account.Profile?.ProfilePicUrl ?? "",
        DragonPower = Math.Max(account.Profile?.DragonPower ?? 0, account.DragonPower),
        DragonsDiscovered = account.Profile?.DragonsDiscovered ?? 0,
        Score = account.Profile?.Score ?? 0,
        StarCount = Math.Max(account.Profile?.StarCount ?? 0, account.Stars),
        Block = by?.Blocked.Contains(account.Id) == true,
        Hide = by?.Hidden.Contains(account.Id) == true,
    };

    /// <summary>
    /// Scores come from the profile, 0 without one, and equal scores keep the order of the accounts
    /// because the sort is stable. Blocked and hidden players stay in, marked as such for the
    /// caller.
    /// </summary>
    private static List<HWUserModel> Best(IEnumerable<Account> accounts, Call call) =>
        [.. accounts.Select(a => Seen(a, call.Sender)).OrderByDescending(static user => user.Score).Take((int)call.Number("ntop"))];

    /// <summary>
    /// Both sides are written because the checks for friendship read only one account's set.
    /// </summary>
    private static void Befriend(Account one, Account other)
    {
        one.Friends.Add(other.Id);
        other.Friends.Add(one.Id);
    }

    [Operation(APIType.GetProfile)]
    private static HWUserModel GetProfile(Call call) =>
        call.Player.Profile is null ? throw new RefusalException(400, "Not Find profile") : Seen(call.Player, by: null);

    /// <summary>
    /// Replaces the whole profile, the score too. A picture that isn't built in becomes null, which
    /// Seen passes on as an empty text.
    /// </summary>
    [Operation(APIType.SetProfile)]
    private static LoginManager.ResponseSetProfile SetProfile(Call call)
    {
        call.Player.Profile = new HWUserModel
        {
            CampName = call["CampName"],
            ProfilePicUrl = Component_View_CampProfilePic.BuiltIn.FirstOrDefault(name => name == call["ProfilePicUrl"]), // never an address
            DragonPower = (int)call.Number("DragonPower"),
            DragonsDiscovered = (int)call.Number("DragonsDiscovered"),
            Score = (int)call.Number("Score"),
            StarCount = (int)call.Number("StarCount"),
        };
        return new("Stored", call.Player.Id);
    }

    /// <summary>
    /// Makes a profile if there is none, after which GetProfile answers instead of refusing.
    /// </summary>
    [Operation(APIType.SetScore)]
    private static void SetScore(Call call) => (call.Player.Profile ??= new HWUserModel()).Score = (int)call.Number("score");

    /// <summary>
    /// Invitations not yet spent on a dragon. At four for each, nine invited and one dragon claimed
    /// leave 9 - 4 = 5.
    /// </summary>
    private static int SpareInvitations(Account player) =>
        player.Invited.Count - (player.SocialDragons * FriendManager.InvitesForDragon);

    /// <summary>One for every four players invited, and nine in all.</summary>
    [Operation(APIType.ClaimSocialDragon)]
    private static void ClaimSocialDragon(Call call)
    {
        // With 5 spare a claim passes and leaves 1, so the next one is refused until three more
        // players have been invited.
        if (call.Player.SocialDragons >= Component_View_SocialDragonProgress.SocialDragonClaimLimit
            || SpareInvitations(call.Player) < FriendManager.InvitesForDragon)
            throw new RefusalException(403, "Not earned");
        call.Player.SocialDragons++;
    }

    [Operation(APIType.GetUserModel)]
    private HWUserModel GetUserModel(Call call)
    {
        var (player, other) = (call.Player, Named(call["userName"]));
        return other != player ? Seen(other, player) : new HWUserModel.Player
        {
            UserId = player.Id,
            UserName = player.Name,
            CampName = player.Profile?.CampName,
            InvitesSent = SpareInvitations(player),
            RewardsClaimed = player.SocialDragons,
        };
    }

    [Operation(APIType.GetFriendLists)]
    private List<HWUserModel> GetFriendLists(Call call) =>
        [.. Welcomed(call.Player).Friends.Union(call.Player.Blocked).Select(id => Seen(AccountWithId(id), call.Player))];

    /// <summary>Without a name: strangers.</summary>
    [Operation(APIType.SearchPlayer)]
    private List<HWUserModel> SearchPlayer(Call call)
    {
        var (player, wanted) = (Welcomed(call.Player), call["UserName"]);
        // A block on either side keeps an account out of both kinds of search. Name and camp are
        // joined without their spaces, as in "slowkettle|SecondBreakfast", and compared without
        // regard to case, so "breakfast" finds that one. Searching by name also finds friends and
        // players already invited.
        return
        [
            .. State.Accounts.Where(other => other != player && !other.Blocked.Contains(player.Id) && !player.Blocked.Contains(other.Id))
                .Where(other => wanted.Length > 0
                    ? $"{other.Name}|{other.Profile?.CampName}".Replace(" ", "").Contains(wanted, StringComparison.OrdinalIgnoreCase)
                    : !player.Friends.Contains(other.Id) && !player.Invited.Contains(other.Id))
                .Take((int)call.Number("CountFriend")).Select(other => Seen(other, player)),
        ];
    }

    [Operation(APIType.FriendShip)]
    private void FriendShip(Call call)
    {
        var (player, other) = (call.Player, AccountWithId(call["UserId"]));
        if (call["Type"] == Word.AboutGift)
        {
            SendGift(player, other, call["GiftId"]);
            return;
        }

        if (other == player || player.Friends.Contains(other.Id))
            return;

        // Counted before the outcome is known: an invitation that meets a block or a decline still
        // earns towards a dragon, and brings the same answer as one that waits.
        player.Invited.Add(other.Id);
        if (other.Blocked.Contains(player.Id) || other.Temper == Temper.Declines)
            return;

        // Invitations that cross make a friendship. The neighbour oddsock asks every newcomer, so
        // inviting oddsock back takes that letter out and befriends the two. Otherwise the
        // invitation is posted, unless the same one still waits.
        if (other.Temper == Temper.Accepts || State.Letters.RemoveAll(letter => IsInvitation(letter, other, player)) > 0)
            Befriend(player, other);
        else if (!State.Letters.Exists(letter => IsInvitation(letter, player, other)))
            Post(player, other, giftId: "");
    }

    [Operation(APIType.SendGiftToUser)]
    private void SendGiftToUser(Call call) => SendGift(call.Player, AccountWithId(call["playerId"]), call["giftId"]);

    /// <summary>What has come stands before what the player has sent. Those who aren't people open their gifts after a day.</summary>
    [Operation(APIType.GetFriendShipList)]
    private List<HWBaseRequestModelV2> GetFriendShipList(Call call)
    {
        // Welcomed may post letters, so it has to run before the list is read.
        var me = Welcomed(call.Player).Id;
        // Clears old letters of all accounts, invitations as well as gifts. It happens when a list
        // is asked for, not on a timer.
        State.Letters.RemoveAll(letter => letter.Sent < Now.AddDays(-1) && AccountWithId(letter.To).Temper != Temper.Person);
        return [.. State.Letters.Where(letter => letter.To == me).Concat(State.Letters.Where(letter => letter.From == me)).Select(Entry)];

        HWBaseRequestModelV2 Entry(Letter letter)
        {
            var other = Seen(AccountWithId(letter.From == me ? letter.To : letter.From), by: null);
            return new()
            {
                Id = letter.Id,
                FromPlayer = letter.From,
                ToPlayer = letter.To,
                GiftId = letter.GiftId,
                Sender = letter.From == me,
                UserId = other.UserId,
                UserName = other.UserName,
                CampName = other.CampName,
                ProfilePicUrl = other.ProfilePicUrl,
                DragonPower = other.DragonPower,
                Score = other.Score,
                StarCount = other.StarCount,
            };
        }
    }

    /// <summary>The body names the receiver of a letter, the header its sender; one of the two has to be the caller.</summary>
    [Operation(APIType.RespondFriendRequest)]
    private void RespondFriendRequest(Call call)
    {
        var (player, word) = (call.Player, call.Body<Word>());
        var (from, to) = (AccountWithId(call.Header("AutorizationString")), AccountWithId(word.UserId ?? ""));
        var other = to == player ? from : from == player ? to : throw new RefusalException(403, "Not yours");
        switch (word.Status)
        {
            // Without this a sender could accept its own invitation and make a friend unasked.
            // Declining is open to both sides, so a sender can take a letter back.
            case Word.Accept when to != player:
                throw new RefusalException(403, "Not yours");
            case Word.Accept or Word.Decline:
                Open(from, to, isGift: word.Type == Word.AboutGift, word.Status == Word.Accept);
                break;
            case Word.Block:
                Block(player, other);
                break;
            case Word.Unblock:
                Unblock(player, other);
                break;
            case Word.Hide:
                player.Hidden.Add(other.Id);
                break;
            case Word.Show:
                player.Hidden.Remove(other.Id);
                break;
            default:
                throw new RefusalException(400, "No such status");
        }
    }

    [Operation(APIType.RespondGiftRequest)]
    private List<string> RespondGiftRequest(Call call)
    {
        var keys = call.Body<GifAndtype>().giftKeys ?? [];
        // Keys that fit no waiting gift of the caller's are passed over: with 7 waiting and 8
        // already opened, asking for both gives back 7 alone. Only when nothing fits is the call
        // refused.
        var gifts = State.Letters.FindAll(
            letter => letter.To == call.Player.Id && letter.GiftId.Length > 0 && keys.Contains($"{letter.Id}"));
        State.Letters.RemoveAll(gifts.Contains);
        return gifts.Count > 0 ? gifts.ConvertAll(static gift => $"{gift.Id}") : throw new RefusalException(404, "No such gifts");
    }

    [Operation(APIType.BlockPlayer)]
    private void BlockPlayer(Call call) => Block(call.Player, AccountWithId(call["UserId"]));

    [Operation(APIType.UnblockPlayer)]
    private void UnblockPlayer(Call call) => Unblock(call.Player, AccountWithId(call["UserId"]));

    [Operation(APIType.ReportUser)]
    private void ReportUser(Call call) => AccountWithId(call["UserId"]).ReportedBy.Add(call.Player.Id);

    [Operation(APIType.SubmitReport)]
    private void SubmitReport(Call call) => AccountWithId(call["userid"]).ReportedBy.Add(call.Player.Id);

    /// <summary>
    /// Start and end give the same count. It is 0 for a host without a camp and for one who has
    /// blocked the caller.
    /// </summary>
    [Operation(APIType.StartGetPackCamps), Operation(APIType.EndGetPackCamps)]
    private PlayerCountClass CountCampPackets(Call call) => new("Here", 200, CampFor(call).Count);

    /// <summary>Only camps are shown to others.</summary>
    [Operation(APIType.GetPackUser)]
    private FilePackChangedAttrib GetPackUser(Call call)
    {
        // Packets count from 1, so 0 or a number past the end finds nothing and is refused. A
        // number too big for an int throws instead of wrapping round to another packet.
        var number = checked((int)call.Number("PackNumber"));
        return new("Here", number, CampFor(call).ElementAtOrDefault(number - 1) ?? throw new RefusalException(404, "No such packet"));
    }

    [Operation(APIType.GetTopPlayers)]
    private List<HWUserModel> GetTopPlayers(Call call)
    {
        // The new score has to be stored first, or the caller would be ranked by the old one.
        SetScore(call);
        return Best(State.Accounts, call);
    }

    [Operation(APIType.GetTopFriends)]
    private List<HWUserModel> GetTopFriends(Call call) => Best(Welcomed(call.Player).Friends.Select(AccountWithId), call);

    /// <summary>
    /// Only higher scores count, so equals share a rank: 900, 700 and 700 come out as 1, 2 and 2.
    /// An account without a profile is never ahead, since a comparison with null is false.
    /// </summary>
    [Operation(APIType.GetMyRank), Operation(APIType.GetFriedsRank)]
    private int GetRank(Call call) => 1 + State.Accounts.Count(other => other.Profile?.Score > (call.Player.Profile?.Score ?? 0)
        && (call.Operation == APIType.GetMyRank || call.Player.Friends.Contains(other.Id)));

    private Account Named(string name) => AccountNamed(name) ?? throw new RefusalException(404, "Player Not Found");

    /// <summary>
    /// Gives the host's own list, not a copy, so callers must only read it.
    /// </summary>
    private List<string> CampFor(Call call) =>
        AccountWithId(call["UserId"]) is var host && !host.Blocked.Contains(call.Player.Id) ? host.CampPackets : [];

    private static bool IsInvitation(Letter letter, Account from, Account to) =>
        (letter.From, letter.To, letter.GiftId) == (from.Id, to.Id, "");

    /// <summary>
    /// Checks nothing. Friendship, blocks and the kind of gift are up to the caller, and Welcomed
    /// posts invitations from strangers this way.
    /// </summary>
    private void Post(Account from, Account to, string giftId) => State.Letters.Add(new(++State.LastLetter, from.Id, to.Id, giftId, Now));

    private void SendGift(Account from, Account to, string giftId)
    {
        if (!from.Friends.Contains(to.Id) || !HWGiftManager.GiftData.Any(gift => gift.rewardId == giftId))
            throw new RefusalException(403, "Not a friend, or not a gift");
        // A friend who has blocked the sender gets nothing, and the sender isn't told.
        if (!to.Blocked.Contains(from.Id))
            Post(from, to, giftId);
    }

    /// <summary>The answer doesn't say which of a friend's gifts it means: the oldest goes, and the others get keys not yet used.</summary>
    private void Open(Account from, Account to, bool isGift, bool accepts)
    {
        // FindAll makes a list of its own, so State.Letters can change below while this one is
        // read.
        var letters = State.Letters.FindAll(letter => letter.From == from.Id && letter.To == to.Id && letter.GiftId.Length > 0 == isGift);
        // With no match FirstOrDefault gives null, which Remove doesn't find, and so the call is
        // refused.
        if (!State.Letters.Remove(letters.FirstOrDefault()!))
            throw new RefusalException(404, "No such request");
        if (!accepts)
            return;

        if (!isGift)
            Befriend(from, to);
        // With 3, 5 and 6 waiting and 9 given out last, accepting removes 3 and turns 5 into 10
        // and 6 into 11, each in its old place. A decline has returned by now and leaves the ids
        // alone.
        foreach (var other in letters.Skip(1))
            State.Letters[State.Letters.IndexOf(other)] = other with { Id = ++State.LastLetter };
    }

    private static void Unblock(Account player, Account other)
    {
        // Undoes the hiding that Block does to strangers. A friend stays hidden, as that is taken
        // for the player's own choice.
        if (player.Blocked.Remove(other.Id) && !player.Friends.Contains(other.Id))
            player.Hidden.Remove(other.Id);
    }

    /// <summary>A stranger is listed only to be unblocked: hidden, so that the game offers no gift that would be refused.</summary>
    private void Block(Account player, Account other)
    {
        player.Blocked.Add(other.Id);
        if (!player.Friends.Contains(other.Id))
            player.Hidden.Add(other.Id);
        // Takes out both gifts and invitations from the blocked player; what the player has sent
        // the other way stays.
        State.Letters.RemoveAll(letter => letter.From == other.Id && letter.To == player.Id);
    }
}
