/*
 * Turns actions on accounts, saves, friends and gifts into server calls: a method picks an
 * APIType, packs its arguments into Pairs or passes on the caller's object, and returns what
 * ApiCall answers. Who the player is lives in _dataService. Login and Register both go through
 * Enter, which stores the new key there, and Logout clears it. The properties read the same
 * object, so they show the change before the awaiting caller continues.
 */
using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Online;

public sealed class UserModule() : BaseModule(nameof(UserModule)), IUserModule
{
    /// <summary>
    /// Reads the stored key and flags as it is built, so a player who logged in during an earlier
    /// run is known again without a new login.
    /// </summary>
    private readonly UserModuleDataService _dataService = new();

    public string AuthorizationKey => _dataService.AuthorizationKey;

    public bool IsAutorized => AuthorizationKey.Length > 0;

    public bool IsRegistered => _dataService.IsRegistered;

    public bool IsNewUser => _dataService.IsNewUser;

    public Task<IResponse<LoginModel>> Login(string username, string password, string tell, string email) =>
        Enter(APIType.Login, username, password, tell, email);

    public Task<IResponse<LoginModel>> Register(string username, string password, string tell, string email) =>
        Enter(APIType.Register, username, password, tell, email);

    /// <summary>
    /// Brings the same model as a login but leaves the stored key alone; a caller that wants
    /// another player logged in must go through Login or Register.
    /// </summary>
    public Task<IResponse<LoginModel>> GetSyncedAccount() => ApiCall<LoginModel>(APIType.GetSyncedAccount);

    public async Task<IResponse> Logout()
    {
        // Without initialization nothing is forgotten: the caller gets the error, and key and
        // cookies stay as they were.
        if (!CheckInitialization())
            return new Response(ErrorModel.NotInitializedError);

        _dataService.Reset();
        // The cookies belong to NetworkService, not to this module, so resetting the key alone
        // would leave them for later requests.
        NetworkService.Cookies.Clear();
        // Key and cookies are gone before this wait, so code that runs later in the same frame
        // sees the player logged out already; just the caller's continuation is put off.
        await Errand.Pause(Wait.EndOfFrame);
        return new Response();
    }

    /// <summary>
    /// Asking by email and asking by tell use the same APIType; the two requests differ in the
    /// names of their fields.
    /// </summary>
    public Task<IResponse> ForgetPasswordEmail(string email, string Languege) =>
        ApiCall(APIType.ForgetPassword, new Pairs { ["email"] = email, ["Languege"] = Languege });

    public Task<IResponse> ForgetPasswordTell(string tell, string Language) =>
        ApiCall(APIType.ForgetPassword, new Pairs { ["tell"] = tell, ["Language"] = Language });

    /// <summary>
    /// The answer key travels as a header beside the code, and with null no header map is passed at
    /// all.
    /// </summary>
    public Task<IResponse<T>> UseReferralCode<T>(string referralCode, string? answerKey = null) =>
        ApiCall<T>(APIType.UseReferralCode, new Pairs { ["referralcode"] = referralCode },
            answerKey is null ? null : new HeaderMap { [Terminology.AnswerKey] = answerKey });

    public Task<IResponse<T>> GetReferralCode<T>() => ApiCall<T>(APIType.GetReferralCode);

    public Task<IResponse<T>> SendPack<T>(object? packData) => ApiCall<T>(APIType.SendPack, packData);

    public Task<IResponse<T>> GetPack<T>(string UserId, int PackNumber, string Type) =>
        ApiCall<T>(APIType.GetPack, new Pairs { ["PackNumber"] = PackNumber, ["UserId"] = UserId, ["Type"] = Type });

    public Task<IResponse<T>> SetProfile<T>(object? packData) => ApiCall<T>(APIType.SetProfile, packData);

    public Task<IResponse<T>> GetProfile<T>() => ApiCall<T>(APIType.GetProfile);

    public Task<IResponse<T>> SearchPlayer<T>(int countFriend, string UserName) =>
        ApiCall<T>(APIType.SearchPlayer, new Pairs { ["CountFriend"] = countFriend, ["UserName"] = UserName });

    public Task<IResponse> InviteFriend(string i_user, string type, string GiftId, string AutorizationString) =>
        ApiCall(APIType.FriendShip, new Pairs { ["UserId"] = AutorizationString, ["Type"] = type, ["GiftId"] = GiftId });

    /// <summary>
    /// Uses the same APIType as InviteFriend, but here the body's UserId comes from i_user and
    /// AutorizationString goes into a header. Swapping the two methods would therefore address
    /// another player.
    /// </summary>
    public Task<IResponse> InviteFriend2(string i_user, string type, string GiftId, string AutorizationString) =>
        ApiCall(
            APIType.FriendShip,
            new Pairs { ["UserId"] = i_user, ["Type"] = type, ["GiftId"] = GiftId },
            new HeaderMap { ["AutorizationString"] = AutorizationString });

    public Task<IResponse<T>> StartGetPackCamps<T>(string i_user) =>
        ApiCall<T>(APIType.StartGetPackCamps, new Pairs { ["UserId"] = i_user });

    /// <summary>
    /// Sends the same three fields as GetPack; the APIType alone sets the two requests apart, so
    /// they can't be merged without passing it in.
    /// </summary>
    public Task<IResponse<T>> GetPackUser<T>(string UserId, int PackNumber, string Type) =>
        ApiCall<T>(APIType.GetPackUser, new Pairs { ["PackNumber"] = PackNumber, ["UserId"] = UserId, ["Type"] = Type });

    public Task<IResponse> EndGetPackCamps(string i_user) => ApiCall(APIType.EndGetPackCamps, new Pairs { ["UserId"] = i_user });

    public Task<IResponse<T>> GetFriendShipList<T>() => ApiCall<T>(APIType.GetFriendShipList);

    public Task<IResponse> RespondFriendRequest(object? i_friendRequestModel, string AutorizationString) =>
        ApiCall(APIType.RespondFriendRequest, i_friendRequestModel, new HeaderMap { ["AutorizationString"] = AutorizationString });

    public Task<IResponse> BlockPlayer(object? from) => ApiCall(APIType.BlockPlayer, from);

    public Task<IResponse> UnblockPlayer(object? from) => ApiCall(APIType.UnblockPlayer, from);

    public Task<IResponse> ClaimSocialDragon(object? MyUserModel) => ApiCall(APIType.ClaimSocialDragon, MyUserModel);

    public Task<IResponse> ReportUser(object? from) => ApiCall(APIType.ReportUser, from);

    public Task<IResponse<T>> GetFriendList<T>() => ApiCall<T>(APIType.GetFriendLists);

    public Task<IResponse> SubmitReport(string userid, string i_reason, string languge) =>
        ApiCall(APIType.SubmitReport, new Pairs { ["userid"] = userid, ["reason"] = i_reason, ["languge"] = languge });

    public Task<IResponse> SendGiftToUser(string playerId, string giftId) =>
        ApiCall(APIType.SendGiftToUser, new Pairs { ["playerId"] = playerId, ["giftId"] = giftId });

    public Task<IResponse<T>> RespondGiftRequest<T>(object? gift) => ApiCall<T>(APIType.RespondGiftRequest, gift);

    public Task<IResponse<T>> GetUserModel<T>(string userName) =>
        ApiCall<T>(APIType.GetUserModel, new Pairs { ["userName"] = userName });

    /// <summary>
    /// The common path of Login and Register, which differ in the APIType alone. Both therefore
    /// store the player in the same way.
    /// </summary>
    private async Task<IResponse<LoginModel>> Enter(APIType way, string username, string password, string tell, string email)
    {
        var response = await ApiCall<LoginModel>(
            way, new Pairs { ["username"] = username, ["password"] = password, ["email"] = email, ["tell"] = tell });
        // An answer without data changes nothing, so a failed login leaves the player who was
        // logged in before. With data, the key is stored before the response is returned, and the
        // caller can rely on AuthorizationKey at once.
        if (response.Data is { } player)
            _dataService.UpdateAuthorization(player.UserId ?? "", isRegisterd: true);
        return response;
    }
}
