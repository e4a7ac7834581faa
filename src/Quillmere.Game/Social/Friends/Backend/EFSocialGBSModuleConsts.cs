/*
 * Gathers the number codes and operation names of the social back-end, with no behaviour of its
 * own. Since they are constants, the compiler copies their values into the code that uses them, so
 * after a change every assembly that uses them must be rebuilt.
 */
namespace Quillmere.Social;

/// <summary>The words of the social back-end.</summary>
public static class EFSocialGBSModuleConsts
{
    public static class PlayerProfileType
    {
        /// <summary>
        /// An int that was never set is 0 and therefore reads as DEFAULT.
        /// </summary>
        public const int DEFAULT = 0, NPC = 1;
    }

    public static class FriendSources
    {
        public const string IN_GAME = "INGAME";
    }

    public static class FriendRequestResponseType
    {
        /// <summary>
        /// The codes skip 2, so they can't serve as an array index or be checked as a range from 0
        /// to 3.
        /// </summary>
        public const int ACCEPT = 0, REJECT = 1, REJECT_AND_BLOCK = 3;
    }

    public static class FriendshipStatus
    {
        /// <summary>
        /// Here too an unset int reads as the first state, ACTIVE.
        /// </summary>
        public const int ACTIVE = 0, HIDDEN = 1, BLOCKED = 2, REMOVED = 3;
    }

    public static class GiftRequestStatus
    {
        public const int ACTIVE = 0, CONSUMED = 1, REJECTED = 2;
    }

    /// <summary>What a remote adapter would call each operation.</summary>
    public static class GSEvent
    {
        public const string COMMON__ATTR__REQUEST_DATA = "requestData";

        public const string EnableSocialModuleForPlayer = "efSocialEnableSocialModuleForPlayer";
        /// <summary>
        /// The text can't be derived from the constant's name. Most are "efSocial" plus the name,
        /// but this one lacks "ByID", the next turns "ByIDList" into "List", and
        /// UpdatePlayerProfilePictureURL lacks "URL".
        /// </summary>
        public const string GetPlayerProfileByID = "efSocialGetPlayerProfile";
        public const string GetPlayerProfileByIDList = "efSocialGetPlayerProfileList";
        public const string GetPlayerProfileByTag = "efSocialGetPlayerProfileByTag";
        public const string UpdatePlayerProfileCampName = "efSocialUpdatePlayerProfileCampName";
        public const string UpdatePlayerProfilePictureURL = "efSocialUpdatePlayerProfilePicture";
        public const string UpdatePlayerProfileCampData = "efSocialUpdatePlayerProfileCampData";
        public const string UpdatePlayerMetaProfile = "efSocialUpdatePlayerMetaProfile";
        public const string GetPlayerCampData = "efSocialGetPlayerCampData";
        public const string AddPlayerAsFriend = "efSocialAddPlayerAsFriend";
        public const string SendFriendRequest = "efSocialSendFriendRequest";
        public const string RespondFriendRequest = "efSocialRespondFriendRequest";
        public const string BlockPlayer = "efSocialBlockPlayer";
        public const string UnblockPlayer = "efSocialUnblockPlayer";
        public const string RemoveFriend = "efSocialRemoveFriend";
        public const string SendGift = "efSocialSendGift";
        public const string GetFriendLists = "efSocialGetFriendLists";
        public const string GetGiftLists = "efSocialGetGiftLists";
        public const string RespondGiftRequest = "efSocialRespondGiftRequest";
        public const string RespondGiftRequestBulk = "efSocialRespondGiftRequestBulk";
        public const string GetFriendRequests = "efSocialGetFriendRequests";
        public const string GetRandomFriendSuggestions = "efSocialGetRandomFriendSuggestions";
    }
}
