using System.Threading.Tasks;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Online;
using Quillmere.Saves;
using Answer = Quillmere.Social.HWBaseRequestModelV3;

namespace Quillmere.Social;

public enum GiftErrorCode { RecipientInboxFull = -2, ServerError = -1 }

// Five gifts a day, and the dragon that invitations earn.
public static partial class FriendManager
{
    /// <summary>Seconds from the last gift of a period to the next period.</summary>
    public static int TimeUntilGifting { get => _state.SecondsBetweenGifts; set => _state.SecondsBetweenGifts = value; }

    public const int InvitesForDragon = 4;

    private const int ServerFailure = 500;
    private const int GiftsInPeriod = 5;
    private const int MostSocialDragonsInRun = 4;
    internal const string GiftsSentKey = "giftsSentPlayer";
    internal const string CooldownKey = "TimeUntilGiftingCooldownEnds";

    /// <summary>The gifts of the last list of requests, and those sent since.</summary>
    public static List<HWGiftRequestModel> sentGiftRequestListLocalCopy => _state.Gifts;

    /// <summary>The ids of all who got a gift in this run.</summary>
    public static List<string?> giftSentDuringCooldownUserIDLocalPersistedList => _state.GiftReceivers;

    // As the server counts them, once it has been asked.

    public static int InvitesSent { get => _state.InvitesSent; set => _state.InvitesSent = value; }

    public static int RewardsClaimed { get => _state.RewardsClaimed; set => _state.RewardsClaimed = value; }

    public static int giftsSent
    {
        get => Preferences.Current.GetInt(GiftsSentKey);
        set
        {
            Preferences.Current.SetInt(GiftsSentKey, value);
            Preferences.Current.Save();
        }
    }

    /// <summary>When the cooldown began, in local time; now, if there was none.</summary>
    public static DateTime lastSuccessfullSync
    {
        get => CooldownStart ?? Clock.Current.LocalNow;
        set
        {
            StoredTime.Write(CooldownKey, value);
            Preferences.Current.Save();
        }
    }

    /// <summary>How many dragons the player had when the next was asked for; there until the answer has reached them.</summary>
    private static string ClaimKey => $"claimingSocialDragon/{LoginManager.UserId}";

    public static int numberOfGiftsLeftToSend => Math.Max(GiftsInPeriod - giftsSent, 0);

    private static DateTime? CooldownStart => StoredTime.Read(CooldownKey);

    public static int GetNumberOfGiftsLeftToSend() => numberOfGiftsLeftToSend;

    /// <summary>How much of the cooldown has passed. Once all of it has, a new period begins and the answer is zero.</summary>
    public static TimeSpan TimeUntilGiftingCooldownEnds()
    {
        if (CooldownStart is null && numberOfGiftsLeftToSend == 0)
            lastSuccessfullSync = Clock.Current.LocalNow; // or the day would never pass

        var passed = Clock.Current.LocalNow - lastSuccessfullSync;
        if (passed.TotalSeconds < TimeUntilGifting)
            return passed;

        Preferences.Current.SetInt(GiftsSentKey, 0);
        return TimeSpan.Zero;
    }

    public static bool IsGiftingInCooldown() => numberOfGiftsLeftToSend == 0 && TimeUntilGiftingCooldownEnds() > TimeSpan.Zero;

    /// <summary>Every row asks each second, so it allocates nothing.</summary>
    public static bool HasUserBeenSentGift(HWUserModel? i_user)
    {
        foreach (var gift in sentGiftRequestListLocalCopy)
            if (i_user?.UserId is { Length: > 0 } id && gift.To?.UserId == id)
                return true;
        return false;
    }

    /// <summary>False when nothing is sent; no callback comes then.</summary>
    public static bool SendGiftToUser(HWUserModel from, HWUserModel to, HWGiftModel i_gift, Action i_successCallback, Action<int> fail)
    {
        if (!VersionManager.IsVersionChecked || numberOfGiftsLeftToSend == 0 || HasUserBeenSentGift(to))
            return false;

        Ask(() => NetworkService.Player.InviteFriend2(to.UserId ?? "", Answer.AboutGift, i_gift.GiftId ?? "", from.UserId ?? ""),
            Sent, () => fail((int)GiftErrorCode.ServerError));
        return true;

        void Sent()
        {
            if (numberOfGiftsLeftToSend <= 1)
                lastSuccessfullSync = Clock.Current.LocalNow;
            giftsSent++;
            sentGiftRequestListLocalCopy.Add(new HWGiftRequestModel(from, to, requestKey: "", i_gift.GiftId));
            giftSentDuringCooldownUserIDLocalPersistedList.Add(to.UserId);
            i_successCallback();
        }
    }

    /// <summary>Declining a gift, or taking one's own back, allows one more to be sent.</summary>
    public static void RespondGiftRequest(
        HWGiftModel Gift, int i_responseType, Action succes, Action fail, Component_View_FriendScrollItem scrollItem)
    {
        var (from, to) = (scrollItem.From, scrollItem.To);
        var answer = new Answer(Gift.PlayerId, i_responseType, Answer.AboutGift);
        Ask(() => i_responseType == Answer.Accept ? Open([Gift], Send) : Send(), CountOneAnswered + succes + Forget, fail);

        Task<IResponse> Send() => NetworkService.Player.RespondFriendRequest(answer, from?.UserId ?? "");

        void Forget()
        {
            foreach (var known in sentGiftRequestListLocalCopy.FindAll(known => IsGift(known, from, to, Gift.GiftId)))
            {
                Reports.Info($"count={sentGiftRequestListLocalCopy.Count}");
                if (i_responseType == Answer.Decline)
                    giftsSent--;
                sentGiftRequestListLocalCopy.Remove(known);
            }
        }
    }

    public static void RespondGiftRequestBulk(List<string> i_giftKeys, int i_responseType, Action<List<string>> succes, Action fail)
    {
        AskForList<string>(
            () => i_responseType == Answer.Accept ? Open(i_giftKeys.ConvertAll(GiftWithKey), Send) : Send(),
            keys =>
            {
                i_giftKeys.ForEach(static _ => CountOneAnswered());
                succes(keys);
            },
            fail);

        Task<IResponse<string?[]>> Send() =>
            NetworkService.Player.RespondGiftRequest<string?[]>(new GifAndtype([.. i_giftKeys], i_responseType));

        static HWGiftModel GiftWithKey(string key) =>
            new(PlayerId: null, listRequests.Find(request => request.RequestKey == key)?.GiftID, key);
    }

    /// <summary>
    /// All in one orb, which is the answer. Away from the camp they wait with what is taken home. Another player has named them, so only what
    /// friends can send gets in.
    /// </summary>
    public static DrawnObject? DropGiftsInCamp(List<string?> giftIds)
    {
        var gifts = new List<SaveData_DrawnObject>();
        foreach (var id in giftIds)
        {
            if (HWGiftManager.IsGift(id) && MatchObjectDefinition.Definitions.TryGetValue(id!, out var kind)
                && DrawnObject.Create_SaveData(kind) is { } gift)
                gifts.Add(gift);
            else
                ErrorSink.Report($"Tried to collect friend gift but definition does not exist: {id}");
        }

        if (!Game.InAHomeArea || Game.IsChangingScenes) // a camp that is being left has been saved already
        {
            gifts.ForEach(SaveLoad.AddItemToSavedBringHomeRewards);
            HWSaveLoad.SaveArrival();
            return null;
        }

        if (gifts.Count == 0 || Level.CreateLevelLootOrb(gifts) is not { } orb)
            return null;

        orb.SetLabel("Dialogs/Friend_Gift_Orb_Label");
        orb.SetRootPosition(CameraManager.Position2D); // under a dialog it can't fly, and would be saved where it was made
        Level.DropLevelLootOrb(orb);
        HWSaveLoad.SaveArrival();
        return orb;
    }

    /// <summary>However many a server grants, one run of the game asks for no more than a few, and for one at a time.</summary>
    public static bool CanClaimSocialDragon() => !_state.IsClaimingDragon && _state.DragonsInRun < MostSocialDragonsInRun;

    /// <param name="counted">
    /// Hears whether a dragon has turned up that the server granted earlier, and whose answer got lost. It hears nothing when the server
    /// can't be reached, may have counted a dragon whose answer is still on its way, or has counted for another player.
    /// </param>
    public static void CountInvitations(Action<bool> counted) => WhenOpen(async () =>
    {
        var asker = LoginManager.UserName;
        var response = await NetworkService.Player.GetUserModel<InvitationCounts>(asker);
        await LoginManager.AwaitDownload();
        if (!response.IsSuccess || _state.IsClaimingDragon || LoginManager.UserName != asker)
            return;

        var isOwed = false;
        if (response.Data is { InvitesSent: { } invites, RewardsClaimed: { } claimed })
        {
            (InvitesSent, RewardsClaimed) = (invites, claimed);
            isOwed = Preferences.Current.Has(ClaimKey) && claimed > Preferences.Current.GetInt(ClaimKey);
            Preferences.Current.Delete(ClaimKey);
        }

        counted(isOwed);
    });

    /// <param name="succes">
    /// Hears whether a dragon was granted, and nothing when the player has logged out meanwhile: their next count finds it.
    /// </param>
    /// <param name="unanswered">Is called as well when the server did not refuse, but could not be reached.</param>
    public static void TryClaimSocialDragon(Action<bool> succes, Action? unanswered = null) => WhenOpen(async () =>
    {
        var (asker, note) = (LoginManager.UserName, ClaimKey);
        _state.IsClaimingDragon = true;
        Preferences.Current.SetInt(note, RewardsClaimed);
        if (InvitesSent >= InvitesForDragon)
            HWSaveLoad.SaveNow();
        var response = await NetworkService.Player.ClaimSocialDragon(GetMyUserModel());
        await LoginManager.AwaitDownload();
        _state.IsClaimingDragon = false;
        if (response.Error?.IsRefusal == true)
            Preferences.Current.Delete(note);
        if (LoginManager.UserName != asker)
            return;

        if (response.IsSuccess)
        {
            Preferences.Current.Delete(note);
            (RewardsClaimed, InvitesSent) = (RewardsClaimed + 1, Math.Max(InvitesSent - InvitesForDragon, 0));
            _state.DragonsInRun++;
        }

        succes(response.IsSuccess);
        if (response.Error is { } error
            && (error == ErrorModel.NotDefinedError || error == ErrorModel.RequestTimeOutError || error == ErrorModel.ParseDataError
                || error.Code >= ServerFailure))
            unanswered?.Invoke();
    });

    private static bool IsGift(HWGiftRequestModel gift, HWUserModel? from, HWUserModel? to, string? giftId) =>
        gift.From?.UserId == from?.UserId && gift.To?.UserId == to?.UserId && gift.GiftID == giftId;

    private sealed record InvitationCounts(int? InvitesSent, int? RewardsClaimed);

    private sealed partial class State
    {
        public readonly List<HWGiftRequestModel> Gifts = [];
        public readonly List<string?> GiftReceivers = [];
        public int InvitesSent;
        public int RewardsClaimed;
        public int DragonsInRun;
        public bool IsClaimingDragon;
    }
}
