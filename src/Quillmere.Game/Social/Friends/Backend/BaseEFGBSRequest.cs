/*
 * Describes each question to the social back-end as a record that holds its data, a success
 * callback and an optional error callback. The base adds the requester's id and a timestamp, and
 * its Validate checks both; each derived record calls that check first and then adds its own
 * conditions. RequesterHWClientID has to be set before Validate is called, or the answer is false.
 * Validate reports a bad request by returning false, without throwing or telling which condition
 * failed. Most parameters have defaults, so an incomplete request can be built and is only caught
 * by Validate.
 */
using Quillmere.Services.Utilities;
using Failure = System.Action<Quillmere.Backend.GameServers.GameBackendServiceException>;

namespace Quillmere.Social;

/// <summary>A question to the social back-end. It carries its own callbacks.</summary>
public abstract record BaseEFGBSRequest(Failure? ErrorCallback)
{
    /// <summary>The module sets it, whatever the caller said.</summary>
    public string? RequesterHWClientID { get; set; }

    /// <summary>
    /// Taken when the request is built, not when it is sent, so a request that is kept and sent
    /// later carries the older time. An initializer can replace it.
    /// </summary>
    public long RequestTimestamp { get; init; } = TimeUtils.GetEpochTimestamp();

    /// <summary>
    /// A clock set to 1970 or earlier gives a timestamp of zero or less, which fails here.
    /// ErrorCallback isn't checked, here or in the derived records, so code that reports a failure
    /// must allow for null.
    /// </summary>
    public virtual bool Validate() => Has(RequesterHWClientID) && RequestTimestamp > 0;

    /// <summary>
    /// Text of spaces alone passes; only null and empty text are refused.
    /// </summary>
    protected static bool Has(string? text) => !string.IsNullOrEmpty(text);
}

/// <summary>
/// Needs no data beyond the base's, but a success callback is required. ErrorCallback only goes on
/// to the base: a record makes no second property for a parameter when it inherits one of that name
/// and type.
/// </summary>
public sealed record EnableSocialModuleForPlayerRequest(
    Action<EnableSocialModuleForPlayerResponse>? SuccessCallback = null, Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && SuccessCallback is not null;
}

public sealed record GetPlayerProfileByIDGBSRequest(
    string? HWClientIDToGet = null, Action<GetPlayerProfileByIDGBSResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(HWClientIDToGet) && SuccessCallback is not null;
}

public sealed record GetPlayerProfileByIDListGBSRequest(
    List<string>? HWClientIDsToGet = null, Action<GetPlayerProfileByIDListGBSResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// Only a missing list is refused. An empty list passes, and the ids in it are not looked at.
    /// </summary>
    public override bool Validate() => base.Validate() && HWClientIDsToGet is not null && SuccessCallback is not null;
}

public sealed record GetPlayerProfileByTagGBSRequest(
    string? PlayerTag = null, Action<GetPlayerProfileByTagGBSResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(PlayerTag) && SuccessCallback is not null;
}

public sealed record UpdatePlayerProfileCampNameRequest(
    string? CampName = null, Action<UpdatePlayerProfileCampNameResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(CampName) && SuccessCallback is not null;
}

public sealed record UpdatePlayerProfilePictureURLRequest(
    string? ProfilePictureURL = null, Action<UpdatePlayerProfilePictureURLResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(ProfilePictureURL) && SuccessCallback is not null;
}

/// <summary>
/// Changes name and picture together, so both must be given; to change one alone there are the two
/// requests above.
/// </summary>
public sealed record UpdatePlayerProfileCampDataRequest(
    string? CampName = null, string? ProfilePictureURL = null, Action<UpdatePlayerProfileCampDataResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(CampName) && Has(ProfilePictureURL) && SuccessCallback is not null;
}

public sealed record UpdatePlayerMetaProfileRequest(
    PlayerMetaProfileRO? MetaProfile = null, Action<UpdatePlayerMetaProfileResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// Only the presence of the profile is checked, not its contents.
    /// </summary>
    public override bool Validate() => base.Validate() && MetaProfile is not null && SuccessCallback is not null;
}

public sealed record GetPlayerCampDataRequest(
    string? HWClientIDToGet = null, Action<GetPlayerCampDataResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(HWClientIDToGet) && SuccessCallback is not null;
}

public sealed record AddPlayerAsFriendRequest(
    string? HWClientIDToAddAsFriend = null, string? FriendSource = null, Action<AddPlayerAsFriendResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// The source is as necessary as the id: a request without FriendSource is invalid.
    /// </summary>
    public override bool Validate() => base.Validate() && Has(HWClientIDToAddAsFriend) && Has(FriendSource) && SuccessCallback is not null;
}

public sealed record SendFriendRequestRequest(
    string? HWClientIDToAddAsFriend = null, string? FriendSource = null, Action<SendFriendRequestResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(HWClientIDToAddAsFriend) && Has(FriendSource) && SuccessCallback is not null;
}

public sealed record RespondFriendRequestRequest(
    string? RequestKey = null, int ResponseType = 0, Action<RespondFriendRequestResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// The success callback may be missing here, unlike in most requests, so whoever handles the
    /// answer must allow for null. ResponseType 0, the default, is valid; only negative numbers are
    /// refused, and there is no upper limit.
    /// </summary>
    public override bool Validate() => base.Validate() && Has(RequestKey) && ResponseType >= 0;
}

public sealed record BlockPlayerRequest(
    string? HWClientIDToBlock = null, Action<BlockPlayerResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(HWClientIDToBlock) && SuccessCallback is not null;
}

public sealed record UnblockPlayerRequest(
    string? HWClientIDToUnblock = null, Action<UnblockPlayerResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(HWClientIDToUnblock) && SuccessCallback is not null;
}

public sealed record RemoveFriendRequest(
    string? HWClientIDToRemove = null, Action<RemoveFriendResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && Has(HWClientIDToRemove) && SuccessCallback is not null;
}

public sealed record SendGiftRequest(
    string? HWClientIDToSendGift = null, string? GiftID = null, Action<SendGiftResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// Both the receiver and the gift must be named.
    /// </summary>
    public override bool Validate() => base.Validate() && Has(HWClientIDToSendGift) && Has(GiftID) && SuccessCallback is not null;
}

public sealed record GetFriendListsRequest(
    bool FetchActiveFriendsListFlag = false, bool FetchHiddenFriendsListFlag = false, bool FetchBlockedPlayerListFlag = false,
    Action<GetFriendListsResponse>? SuccessCallback = null, Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// The flags aren't checked: a request with all three false, which is the default, is still
    /// valid.
    /// </summary>
    public override bool Validate() => base.Validate() && SuccessCallback is not null;
}

public sealed record GetGiftListsRequest(
    bool FetchReceivedGiftsListFlag = false, bool FetchSentGiftsListFlag = false, Action<GetGiftListsResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// As with the friend lists, both flags may be false.
    /// </summary>
    public override bool Validate() => base.Validate() && SuccessCallback is not null;
}

public sealed record RespondGiftRequestRequest(
    string? GiftKey = null, int ResponseType = 0, Action<RespondGiftRequestResponse>? SuccessCallback = null,
    Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// Same rule as for answering a friend request: a key and a ResponseType of 0 or more, while
    /// the success callback is optional.
    /// </summary>
    public override bool Validate() => base.Validate() && Has(GiftKey) && ResponseType >= 0;
}

/// <summary>
/// Carries one ResponseType and no gift key. Its parameters have no defaults, so a caller must
/// write out even a null callback, which Validate accepts.
/// </summary>
public sealed record RespondGiftRequestBulkRequest(
    int ResponseType, Action<RespondGiftRequestBulkResponse>? SuccessCallback, Failure? ErrorCallback) : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && ResponseType >= 0;
}

public sealed record GetFriendRequestsRequest(
    Action<GetFriendRequestsResponse>? SuccessCallback = null, Failure? ErrorCallback = null) : BaseEFGBSRequest(ErrorCallback)
{
    public override bool Validate() => base.Validate() && SuccessCallback is not null;
}

public sealed record GetRandomFriendSuggestionsRequest(
    int Count = 0, Action<GetRandomFriendSuggestionsResponse>? SuccessCallback = null, Failure? ErrorCallback = null)
    : BaseEFGBSRequest(ErrorCallback)
{
    /// <summary>
    /// The default Count of 0 is invalid, so a caller must choose a number: 0 fails, 1 passes, and
    /// there is no upper limit here.
    /// </summary>
    public override bool Validate() => base.Validate() && Count >= 1 && SuccessCallback is not null;
}
