using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>The account, other players, and the packets of saves. The records that are sent and read belong to the callers.</summary>
public interface IUserModule
{
    /// <summary>The player's id as the server gave it; empty while nobody is logged in.</summary>
    string AuthorizationKey { get; }

    bool IsAutorized { get; }

    bool IsRegistered { get; }

    bool IsNewUser { get; }

    Task<IResponse<LoginModel>> Login(string username, string password, string tell, string email);

    Task<IResponse<LoginModel>> Register(string username, string password, string tell, string email);

    /// <summary>What save the server has for the player now.</summary>
    Task<IResponse<LoginModel>> GetSyncedAccount();

    /// <summary>Forgets the key and the cookies; the server is not told.</summary>
    Task<IResponse> Logout();

    Task<IResponse> ForgetPasswordEmail(string email, string Languege);

    Task<IResponse> ForgetPasswordTell(string tell, string Language);

    Task<IResponse<T>> UseReferralCode<T>(string referralCode, string? answerKey = null);

    Task<IResponse<T>> GetReferralCode<T>();

    Task<IResponse<T>> SendPack<T>(object? packData);

    /// <summary>A packet of the player's own save, from 1; the type is "Camp" or "Level".</summary>
    Task<IResponse<T>> GetPack<T>(string UserId, int PackNumber, string Type);

    Task<IResponse<T>> SetProfile<T>(object? packData);

    Task<IResponse<T>> GetProfile<T>();

    Task<IResponse<T>> SearchPlayer<T>(int countFriend, string UserName);

    /// <summary>The last id is that of the invited player; the first is not sent.</summary>
    Task<IResponse> InviteFriend(string i_user, string type, string GiftId, string AutorizationString);

    /// <summary>The first id is that of the receiver, the last that of the sender.</summary>
    Task<IResponse> InviteFriend2(string i_user, string type, string GiftId, string AutorizationString);

    Task<IResponse<T>> StartGetPackCamps<T>(string i_user);

    /// <summary>A packet of another player's camp, from 1.</summary>
    Task<IResponse<T>> GetPackUser<T>(string UserId, int PackNumber, string Type);

    Task<IResponse> EndGetPackCamps(string i_user);

    /// <summary>Invitations and gifts that wait for an answer.</summary>
    Task<IResponse<T>> GetFriendShipList<T>();

    Task<IResponse> RespondFriendRequest(object? i_friendRequestModel, string AutorizationString);

    Task<IResponse> BlockPlayer(object? from);

    Task<IResponse> UnblockPlayer(object? from);

    Task<IResponse> ClaimSocialDragon(object? MyUserModel);

    Task<IResponse> ReportUser(object? from);

    Task<IResponse<T>> GetFriendList<T>();

    Task<IResponse> SubmitReport(string userid, string i_reason, string languge);

    Task<IResponse> SendGiftToUser(string playerId, string giftId);

    Task<IResponse<T>> RespondGiftRequest<T>(object? gift);

    Task<IResponse<T>> GetUserModel<T>(string userName);
}
