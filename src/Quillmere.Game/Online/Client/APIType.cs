/*
 * Numbers the server's operations, so that a module's settings can say for each one where it is
 * found and how it is called. Members without a number count on from the one before, so a new one
 * put in the middle shifts those after it, up to the next explicit number, and they would select
 * other entries.
 */
namespace Quillmere.Online;

/// <summary>The operations of the server. A number selects an entry in the settings of a module and is never sent.</summary>
public enum APIType
{
    Login = 1, Register, GuestLogin, ForgetPassword, ChangePassword, GetPlayerData, ChangeName, UpdatePlayerData, UpdateAvatar,
    UseReferralCode, GetSyncedAccount, SendPack, GetPack, SetProfile, GetProfile, SearchUserModal, SearchPlayer, StartGetPackCamps,
    GetPackCamps, GetPackUser, FriendShip, EndGetPackCamps,

    /// <summary>
    /// The explicit number leaves out 23: EndGetPackCamps, counted on from Login = 1, is 22.
    /// </summary>
    RespondFriendRequest = 24, GetFriendShipList, BlockPlayer, GetFriendLists, UnblockPlayer, ReportUser, SubmitReport, SendGiftToUser,
    RespondGiftRequest, ClaimSocialDragon, GetUserModel, GetReferralCode,

    GetGameData = 100, ClaimDaily, ClaimAchievement, ClaimAdReward, GetCustomPlayerData, GetMessages, GetEvent,

    GetGlobalMessages = 107, GetUserMessages, ClaimMessageReward,

    GetTopPlayers = 200, SetScore, GetMyRank, GetFriedsRank, GetTopTeams, GetTopFriends,

    CheckVersion = 300, GetServerState,

    ShopInfo = 400, VerifyPurchase,

    CheckInternet = 500, ContactUs,

    CreateTeam = 600, EditTeam, JoinTeam, LeaveTeam, SearchTeam, GetTeamInfo, KickMember, AcceptJoin, RecommendedTeam, GetMyTeamInfo,
    GetDonatedLives, UseLife,

    SendPurchase = 900,

    GetCompensations = 1000, SendCompensationRespones = 10001,
}
