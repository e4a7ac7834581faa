/*
 * Guards the way from request objects to the social back-end. Each public operation gives its
 * request to AdapterFor, which checks it, puts the current user's id on it and returns the
 * adapter, or returns null so that the operation's ?. skips the call. Awake must run before the
 * operations, because it supplies the adapter, and after Destroy requests are refused again.
 * Results and refusals arrive through the request's callbacks; only a null request throws.
 */
using Quillmere.Backend.GameServers;
using Quillmere.Services;
using Quillmere.Services.Errors;

namespace Quillmere.Social;

/// <summary>Social calls through the back-end service. The game's own friends go through <see cref="FriendManager"/> instead.</summary>
public sealed class EFSocialGBSModule : AbstractGameBackendServiceModule
{
    /// <summary>
    /// Only the exception for a null request has this code; refusals that go to an error callback
    /// carry just a text.
    /// </summary>
    private const int MissingRequest = 10000;

    /// <summary>
    /// Null until Awake and again after Destroy. AdapterFor reads it on each call, so this field
    /// decides whether the module accepts requests.
    /// </summary>
    private IEFSocialRemoteAdapter? _adapter;

    /// <summary>
    /// The adapter is fetched before either member is assigned, so if the factory throws, both keep
    /// their old values.
    /// </summary>
    public override void Awake()
    {
        (_adapter, Status) = (EFSocialRemoteAdapterFactory.GetEFSocialRemoteAdapter(AdapterName), EnumModuleStatus.AWAKE);
        Logger?.Info("GameBackendService Emberfold Social GameBackendService module is awake!");
    }

    /// <summary>
    /// Changes nothing for requests: AdapterFor looks at the adapter and not at Status, so they are
    /// already accepted after Awake.
    /// </summary>
    public override void Start()
    {
        Status = EnumModuleStatus.STARTED;
        Logger?.Info("GameBackendService Emberfold Social GameBackendService module is started!");
    }

    /// <summary>
    /// Dropping the adapter is what stops later requests. One that was already handed over is not
    /// cancelled here, and its callback may still come.
    /// </summary>
    public override void Destroy()
    {
        (_adapter, Status) = (null, EnumModuleStatus.DESTROYED);
        Logger?.Info("Emberfold Social GameBackendService module is destroyed!");
    }

    /// <summary>
    /// As with every operation here, a refusal reaches the ErrorCallback before the method returns,
    /// and the mock adapter's success does too. Callers must therefore have their state ready
    /// before they call.
    /// </summary>
    public void EnableSocialModuleForPlayer(EnableSocialModuleForPlayerRequest request) =>
        AdapterFor(request)?.EnableSocialModuleForPlayer(request);

    public void GetPlayerProfileByID(GetPlayerProfileByIDGBSRequest request) => AdapterFor(request)?.GetPlayerProfileByID(request);

    public void GetPlayerProfileByIDList(GetPlayerProfileByIDListGBSRequest request) =>
        AdapterFor(request)?.GetPlayerProfileByIDList(request);

    public void GetPlayerProfileByTag(GetPlayerProfileByTagGBSRequest request) => AdapterFor(request)?.GetPlayerProfileByTag(request);

    public void UpdatePlayerProfileCampName(UpdatePlayerProfileCampNameRequest request) =>
        AdapterFor(request)?.UpdatePlayerProfileCampName(request);

    public void UpdatePlayerProfilePictureURL(UpdatePlayerProfilePictureURLRequest request) =>
        AdapterFor(request)?.UpdatePlayerProfilePictureURL(request);

    public void UpdatePlayerProfileCampData(UpdatePlayerProfileCampDataRequest request) =>
        AdapterFor(request)?.UpdatePlayerProfileCampData(request);

    public void UpdatePlayerMetaProfile(UpdatePlayerMetaProfileRequest request) => AdapterFor(request)?.UpdatePlayerMetaProfile(request);

    public void GetPlayerCampData(GetPlayerCampDataRequest request) => AdapterFor(request)?.GetPlayerCampData(request);

    public void AddPlayerAsFriend(AddPlayerAsFriendRequest request) => AdapterFor(request)?.AddPlayerAsFriend(request);

    public void SendFriendRequest(SendFriendRequestRequest request) => AdapterFor(request)?.SendFriendRequest(request);

    public void RespondFriendRequest(RespondFriendRequestRequest request) => AdapterFor(request)?.RespondFriendRequest(request);

    public void BlockPlayer(BlockPlayerRequest request) => AdapterFor(request)?.BlockPlayer(request);

    public void UnblockPlayer(UnblockPlayerRequest request) => AdapterFor(request)?.UnblockPlayer(request);

    public void RemoveFriend(RemoveFriendRequest request) => AdapterFor(request)?.RemoveFriend(request);

    public void SendGift(SendGiftRequest request) => AdapterFor(request)?.SendGift(request);

    public void GetFriendLists(GetFriendListsRequest request) => AdapterFor(request)?.GetFriendLists(request);

    public void GetGiftLists(GetGiftListsRequest request) => AdapterFor(request)?.GetGiftLists(request);

    public void RespondGiftRequest(RespondGiftRequestRequest request) => AdapterFor(request)?.RespondGiftRequest(request);

    public void RespondGiftRequestBulk(RespondGiftRequestBulkRequest request) => AdapterFor(request)?.RespondGiftRequestBulk(request);

    public void GetFriendRequests(GetFriendRequestsRequest request) => AdapterFor(request)?.GetFriendRequests(request);

    public void GetRandomFriendSuggestions(GetRandomFriendSuggestionsRequest request) =>
        AdapterFor(request)?.GetRandomFriendSuggestions(request);

    /// <summary>None for a request that may not be sent; its error callback has heard why.</summary>
    private IEFSocialRemoteAdapter? AdapterFor(BaseEFGBSRequest? request)
    {
        const string Module = nameof(EFSocialGBSModule);
        // Without a request there is no callback to tell, so this case has to throw.
        if (request is null)
            throw HWExceptionHelper.CreateException(MissingRequest, $"GBS module request cannot be null [source:{Module}]");
        // The checks run from the module's state to the request's content, and the first that
        // fails gives the only reason reported.
        if (_adapter is null)
            return Refuse("Adapter is not set on module.");
        // Comparing with true also refuses when there is no authentication module, since null is
        // not true.
        if (GameBackend.AuthenticationModule?.IsAuthenticated != true)
            return Refuse("You must authenticate to the backend service first.");

        // Set before Validate, so that validation sees the id of the current user. It overwrites
        // whatever the caller put there, and it stays on the request even if validation then
        // refuses it.
        request.RequesterHWClientID = HWServices.GetUserService().GetUserID();
        return request.Validate() ? _adapter : Refuse("Request cannot be valdiated.");

        IEFSocialRemoteAdapter? Refuse(string why)
        {
            // The runtime type names the operation: a SendGiftRequest without an adapter gives
            // "Adapter is not set on module. [module:EFSocialGBSModule][request:SendGiftRequest]".
            // If the request has no ErrorCallback, the refusal leaves no trace.
            request.ErrorCallback?.Invoke(new GameBackendServiceException($"{why} [module:{Module}][request:{request.GetType().Name}]"));
            return null;
        }
    }
}
