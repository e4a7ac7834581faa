/*
 * Carries the answers of the social back-end, one sealed record for each operation, which a remote
 * adapter passes to the success callback of the request. Every field is optional, so an answer can
 * be built without arguments, as the mock adapter does; its strings, lists and profiles are then
 * null and its numbers 0. The sealed records hand nothing to their base, so Status, Type and
 * ResponseTimestamp keep their defaults unless an initializer or a with-expression sets them.
 */
namespace Quillmere.Social;

/// <summary>An answer of the social back-end.</summary>
public abstract record BaseEFGBSResponse(string? Status = null, string? Type = null, long ResponseTimestamp = 0);

public sealed record EnableSocialModuleForPlayerResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

public sealed record GetPlayerProfileByIDGBSResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

/// <summary>
/// Record equality compares this list by reference, so two answers with equal profiles in different
/// lists are not equal.
/// </summary>
public sealed record GetPlayerProfileByIDListGBSResponse(List<PlayerProfileRO>? PlayerProfiles = null) : BaseEFGBSResponse;

public sealed record GetPlayerProfileByTagGBSResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

public sealed record UpdatePlayerProfileCampNameResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

public sealed record UpdatePlayerProfilePictureURLResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

public sealed record UpdatePlayerProfileCampDataResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

public sealed record UpdatePlayerMetaProfileResponse(PlayerProfileRO? PlayerProfile = null) : BaseEFGBSResponse;

public sealed record GetPlayerCampDataResponse(
    string? PlayerHomeSaveData = null, string? PlayerMonstersSaveData = null) : BaseEFGBSResponse;

public sealed record AddPlayerAsFriendResponse : BaseEFGBSResponse;

public sealed record SendFriendRequestResponse(SendFriendRequestRO? SendFriendRequest = null) : BaseEFGBSResponse;

public sealed record RespondFriendRequestResponse(string? RequestKey = null) : BaseEFGBSResponse;

public sealed record BlockPlayerResponse : BaseEFGBSResponse;

public sealed record UnblockPlayerResponse : BaseEFGBSResponse;

public sealed record RemoveFriendResponse : BaseEFGBSResponse;

public sealed record SendGiftResponse(string? GiftRequestKey = null) : BaseEFGBSResponse;

/// <summary>
/// Each of the three lists can be null on its own, so having one says nothing about the others.
/// </summary>
public sealed record GetFriendListsResponse(
    List<FriendPlayerProfileRO>? ActiveFriendsList = null, List<FriendPlayerProfileRO>? HiddenFriendsList = null,
    List<FriendPlayerProfileRO>? BlockedPlayersList = null) : BaseEFGBSResponse;

public sealed record GetGiftListsResponse(
    List<GiftRequestRO>? SentGiftsList = null, List<GiftRequestRO>? ReceivedGiftsList = null) : BaseEFGBSResponse;

/// <summary>
/// A ResponseType of 0 may be a real answer or just the default.
/// </summary>
public sealed record RespondGiftRequestResponse(string? GiftKey = null, int ResponseType = 0) : BaseEFGBSResponse;

/// <summary>
/// One ResponseType covers all the keys; an answer can't give a different result for each gift.
/// </summary>
public sealed record RespondGiftRequestBulkResponse(List<string>? GiftKeys = null, int ResponseType = 0) : BaseEFGBSResponse;

/// <summary>
/// The two sides differ in detail: active requests come as records with a profile, sent ones only
/// as id strings.
/// </summary>
public sealed record GetFriendRequestsResponse(
    List<ActiveFriendRequestRO>? ActiveFriendRequestsList = null, List<string>? ActiveSentFriendRequestsIDList = null) : BaseEFGBSResponse;

public sealed record GetRandomFriendSuggestionsResponse(List<PlayerProfileRO>? RandomFriendSuggestions = null) : BaseEFGBSResponse;
