/*
 * Plain data without behaviour: PlayerProfileRO describes a player, and the records for friends,
 * active requests and gifts wrap it with a status and further details. Properties are init-only,
 * so a change means a copy made with a with-expression.
 */
namespace Quillmere.Social;

// What the social back-end tells of players, friendships and gifts.

public sealed record PlayerProfileRO(
    string? HWClientID, string? PlayerTag, string? ProfilePictureURL, string? CampName, int ProfileType, PlayerMetaProfileRO? MetaProfile)
{
    /// <summary>
    /// Not a constructor parameter, so it stays null unless an initializer sets it, and
    /// deconstruction leaves it out.
    /// </summary>
    public string? PlayerName { get; init; }
}

public sealed record PlayerMetaProfileRO(int StarCount, int DragonPower, int Score, int DragonsDiscovered, string? BestLevelId);

public sealed record FriendPlayerProfileRO(PlayerProfileRO? ProfileData, string? Source, int Status);

public sealed record ActiveFriendRequestRO(
    PlayerProfileRO? RequesterPlayerProfile, int RequestStatus, string? FriendSource, string? RequestKey);

public sealed record SendFriendRequestRO(string? PlayerID1, string? PlayerID2, int Status, string? Source, string? RequestKey);

public sealed record GiftRequestRO(PlayerProfileRO? ParticipantPlayerProfile, string? GiftID, int Status, int Type, string? RequestKey);

public sealed record HWSocialPlayer(
    string? PlayerID = null, string? PlayerTag = null, string? PlayerName = null, string? CampName = null, string? ProfilePictureURL = null,
    int DragonPower = 0, int DragonsDiscovered = 0, int Score = 0, int StarCount = 0, string? BestLevelID = null,
    bool IsOwnProfile = false);

/// <summary>
/// Holds the very list it is given, so later changes to that list show here too.
/// </summary>
public sealed record HWSocialPlayerList(List<HWSocialPlayer> PlayerList);
