/*
 * Separates the social module from whatever carries its requests, with one interface method for
 * each operation. EFSocialGBSModule gets its adapter from the factory in Awake and passes on only
 * requests that got through its own checks. The factory hands out a mock that reports success
 * during the call and keeps nothing, so what one request writes can't be read back by the next.
 */
using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>Carries requests to the social back-end, and answers through their callbacks.</summary>
public interface IEFSocialRemoteAdapter
{
    /// <summary>
    /// The methods return nothing, so an implementation has to report the outcome through the
    /// request's callbacks. Requests that come through EFSocialGBSModule are not null, have been
    /// validated and carry the user's id. A new operation needs a method here, in each adapter and
    /// in the module.
    /// </summary>
    void EnableSocialModuleForPlayer(EnableSocialModuleForPlayerRequest request);
    void GetPlayerProfileByID(GetPlayerProfileByIDGBSRequest request);
    void GetPlayerProfileByIDList(GetPlayerProfileByIDListGBSRequest request);
    void GetPlayerProfileByTag(GetPlayerProfileByTagGBSRequest request);
    void UpdatePlayerProfileCampName(UpdatePlayerProfileCampNameRequest request);
    void UpdatePlayerProfilePictureURL(UpdatePlayerProfilePictureURLRequest request);
    void UpdatePlayerProfileCampData(UpdatePlayerProfileCampDataRequest request);
    void UpdatePlayerMetaProfile(UpdatePlayerMetaProfileRequest request);
    void GetPlayerCampData(GetPlayerCampDataRequest request);
    void AddPlayerAsFriend(AddPlayerAsFriendRequest request);
    void SendFriendRequest(SendFriendRequestRequest request);
    void RespondFriendRequest(RespondFriendRequestRequest request);
    void BlockPlayer(BlockPlayerRequest request);
    void UnblockPlayer(UnblockPlayerRequest request);
    void RemoveFriend(RemoveFriendRequest request);
    void SendGift(SendGiftRequest request);
    void GetFriendLists(GetFriendListsRequest request);
    void GetGiftLists(GetGiftListsRequest request);
    void RespondGiftRequest(RespondGiftRequestRequest request);
    void RespondGiftRequestBulk(RespondGiftRequestBulkRequest request);
    void GetFriendRequests(GetFriendRequestsRequest request);
    void GetRandomFriendSuggestions(GetRandomFriendSuggestionsRequest request);
}

/// <summary>Answers every request at once, with nothing.</summary>
public sealed class MockEFSocialRemoteAdapter : IEFSocialRemoteAdapter
{
    /// <summary>
    /// The type of new() comes from the callback's parameter, and all its optional fields keep
    /// their defaults, so a handler must cope with a success whose PlayerProfile is null. The
    /// callback runs on the caller's stack, and an exception in it travels back through the module
    /// to whoever sent the request.
    /// </summary>
    public void EnableSocialModuleForPlayer(EnableSocialModuleForPlayerRequest request) => request.SuccessCallback?.Invoke(new());
    public void GetPlayerProfileByID(GetPlayerProfileByIDGBSRequest request) => request.SuccessCallback?.Invoke(new());
    /// <summary>
    /// Success comes with a null list rather than an empty one, however many ids were asked for.
    /// </summary>
    public void GetPlayerProfileByIDList(GetPlayerProfileByIDListGBSRequest request) => request.SuccessCallback?.Invoke(new());
    public void GetPlayerProfileByTag(GetPlayerProfileByTagGBSRequest request) => request.SuccessCallback?.Invoke(new());
    public void UpdatePlayerProfileCampName(UpdatePlayerProfileCampNameRequest request) => request.SuccessCallback?.Invoke(new());
    public void UpdatePlayerProfilePictureURL(UpdatePlayerProfilePictureURLRequest request) => request.SuccessCallback?.Invoke(new());
    public void UpdatePlayerProfileCampData(UpdatePlayerProfileCampDataRequest request) => request.SuccessCallback?.Invoke(new());
    public void UpdatePlayerMetaProfile(UpdatePlayerMetaProfileRequest request) => request.SuccessCallback?.Invoke(new());
    public void GetPlayerCampData(GetPlayerCampDataRequest request) => request.SuccessCallback?.Invoke(new());
    /// <summary>
    /// Success means only that the call was made: no friendship is recorded, and a later
    /// GetFriendLists won't show one.
    /// </summary>
    public void AddPlayerAsFriend(AddPlayerAsFriendRequest request) => request.SuccessCallback?.Invoke(new());
    public void SendFriendRequest(SendFriendRequestRequest request) => request.SuccessCallback?.Invoke(new());
    public void RespondFriendRequest(RespondFriendRequestRequest request) => request.SuccessCallback?.Invoke(new());
    public void BlockPlayer(BlockPlayerRequest request) => request.SuccessCallback?.Invoke(new());
    public void UnblockPlayer(UnblockPlayerRequest request) => request.SuccessCallback?.Invoke(new());
    public void RemoveFriend(RemoveFriendRequest request) => request.SuccessCallback?.Invoke(new());
    public void SendGift(SendGiftRequest request) => request.SuccessCallback?.Invoke(new());
    /// <summary>
    /// All three lists are null, so handlers need a null check before they loop over them.
    /// </summary>
    public void GetFriendLists(GetFriendListsRequest request) => request.SuccessCallback?.Invoke(new());
    public void GetGiftLists(GetGiftListsRequest request) => request.SuccessCallback?.Invoke(new());
    /// <summary>
    /// The answer does not echo the request: GiftKey is null and ResponseType is 0 whatever was
    /// sent. Handlers that need the key must keep it from their own request.
    /// </summary>
    public void RespondGiftRequest(RespondGiftRequestRequest request) => request.SuccessCallback?.Invoke(new());
    public void RespondGiftRequestBulk(RespondGiftRequestBulkRequest request) => request.SuccessCallback?.Invoke(new());
    public void GetFriendRequests(GetFriendRequestsRequest request) => request.SuccessCallback?.Invoke(new());
    public void GetRandomFriendSuggestions(GetRandomFriendSuggestionsRequest request) => request.SuccessCallback?.Invoke(new());
}

/// <summary>
/// Keeps no state, so the caller owns the adapter it receives; EFSocialGBSModule holds it from
/// Awake to Destroy.
/// </summary>
public static class EFSocialRemoteAdapterFactory
{
    /// <summary>The mock, whatever kind is asked for.</summary>
    public static IEFSocialRemoteAdapter GetEFSocialRemoteAdapter(string? kind)
    {
        // Logged on each call, so every Awake of the module leaves one such entry.
        Reports.Info("[EFSocialRemoteAdapterFactory] Using the mock adapter for the Emberfold Social Module.");
        // A new instance for each call costs little and shares nothing, because the mock has no
        // fields.
        return new MockEFSocialRemoteAdapter();
    }
}
