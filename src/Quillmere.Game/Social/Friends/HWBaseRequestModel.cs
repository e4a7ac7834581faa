namespace Quillmere.Social;

/// <summary>An invitation or a gift that waits for an answer.</summary>
public class HWBaseRequestModel(HWUserModel? from, HWUserModel? to, string requestKey, bool isSender, string? giftID)
{
    /// <summary>Has only its id.</summary>
    public HWUserModel? From = from;

    /// <summary>Has the name, picture and figures of the other player, whichever way the request goes.</summary>
    public HWUserModel? To = to;

    public string RequestKey = requestKey;

    /// <summary>The player's answer; 0 before.</summary>
    public int Status;

    public bool IsSender = isSender;

    /// <summary>Empty for an invitation.</summary>
    public string? GiftID = giftID;
}

public sealed class HWFriendRequestModel(HWUserModel? from, HWUserModel? to, string requestKey, string friendSource, int status)
    : HWBaseRequestModel(from, to, requestKey, isSender: false, giftID: "")
{
    public string? SenderId;
    public string FriendSource = friendSource;
    public int FriendRequestStatus = status;

    public HWFriendRequestModel(string senderId, HWUserModel? to, string requestKey, string friendSource, int status)
        : this(from: null, to, requestKey, friendSource, status) => SenderId = senderId;
}

public sealed class HWGiftRequestModel(HWUserModel? from, HWUserModel? to, string requestKey, string? giftID)
    : HWBaseRequestModel(from, to, requestKey, isSender: false, giftID)
{
    public string? SenderID;

    public HWGiftRequestModel(string senderID, string giftID)
        : this(from: null, to: null, requestKey: "", giftID) => SenderID = senderID;
}

/// <summary>A request as the server lists it.</summary>
public sealed class HWBaseRequestModelV2
{
    public int Id;
    public string? FromPlayer;
    public string? ToPlayer;
    public int Status;
    public string? UserIdBlock;
    public string? Tag;
    public string? UserId;
    public string? GiftId;
    public string? UserName;
    public string? CampName;
    public string? NimbrelId;
    public string? ProfilePicUrl;
    public int DragonPower;
    public int DragonsDiscovered;
    public int Score;
    public int StarCount;
    public string? BestLevelId;
    public int Disabled;
    public bool Sender;
}

/// <summary>What the player says to the server about another player or their gift.</summary>
public sealed record HWBaseRequestModelV3(string? UserId, int Status, string Type)
{
    public const string AboutPlayer = "Player";
    public const string AboutGift = "Gift";

    public const int Accept = 1;
    public const int Decline = 2;
    public const int Block = -1;
    public const int Unblock = -2;
    public const int Hide = -3;
    public const int Show = -4;
}
