/*
 * Finds preference keys that nobody has assigned to either side of a move between devices.
 * FindUnsorted takes the keys now in use, removes those in GamePreferences.Keys and those that the
 * pattern of Known matches, and returns the rest in ordinal order. An empty list means that each
 * key in use is accounted for.
 */
using System.Linq;
using System.Text.RegularExpressions;
using Quillmere.Engine.Storage;
using Quillmere.Saves;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// The preferences that stay behind when a game moves to another device. Whatever pays, costs or is had only once doesn't belong here: it
/// would be lost there, or had twice.
/// </summary>
internal static partial class PreferencesOfTheDevice
{
    /// <summary>What play has left behind and nobody has sorted yet.</summary>
    public static List<string> FindUnsorted() =>
        [.. Preferences.Current.Keys.Except(GamePreferences.Keys).Where(static key => !Known().IsMatch(key)).Order(StringComparer.Ordinal)];

    /// <summary>
    /// The pattern must match the whole key: "handed_out/7" is known, "handed_out" alone is not.
    /// Blanks and lines after # are ignored, so a blank within a key has to be escaped, as in
    /// "Offer\ shown\ for:". Upper and lower case differ, hence [Nn]otification. A broad entry such
    /// as m_.* also takes in new keys that begin so, and FindUnsorted won't report them.
    /// </summary>
    [GeneratedRegex("""
        ^(
        # The save files, and the transfer of the cloud save
        .*_backupCounter | hw_save_.* | cloudSave.* | ISBisy | ISBisySetPackes | packCoun.* | packSize | powerdragon | starcamp
        | lastSuccessfullSync

        # Who is logged in
        | NETWORKUSER_.* | _username.* | _sendedprofile | ISAUTORIze | ISLoginedStat | LOGGIN_PROGRESS_KEY | pictureprofile | CampName
        | UserReferralID | userService_UserId | deviceUniqueIdentifier | tellurant_tid | sttg/id/.* | user_status_info
        | reported_users_info

        # Payments, gifts and letters on their way, whose answers come to this device
        | handed_out/.* | ordered_offer/.* | OrderedOfferId | giftsBeingOpened/.* | claimingSocialDragon/.* | MessagesKey
        | (messages|invitation|giftCode)Wanted/.* | messagesArrived

        # What the server has set
        | .*_(enabled|variant|state|version_2|optional|appearance|frequency|tier|rate|time|tags|amount|chalice_.*|sleep_limit) | sttg/.*
        | (auto|progressionDupe|friends|enable|lootBox).* | download_asset_bundles | egg_bank | chalice_data | liveAppVersion
        | forceUpdate

        # What is on offer, until when, and how often it was shown
        | crm_.* | orbisel_.* | starter_pack_.* | chest_.*bundle.* | bundlestatus/.*
        | did_present_.* | ProgressionDupe_.* | Offer\ shown\ for:.* | hypePopup.* | have_new_timed_shop_items_been_seen
        | LAST_Viwe_QuizState

        # Settings and consent
        | CurrentLangaugeCode | IndexLanguageCurrent | IsNotificationLocal | local_notif_.* | m_.* | data_policy_.* | terms_of_.*
        | consent_.* | GDPR.* | KEY_ENABLE_AD

        # Reminders, hints and questions that were shown, and statistics
        | (Message|Event_)[Nn]otification.* | FRIEND_TIP_SHOWN_KEY.* | has_legendary_showcase_shown | Level_Start_1flagstar
        | ChestRate.* | Rat(e|ing).* | IsUserRated | IsUnlockedHome | indexLevelGame | indexesLastlevels | showFirstRunEvent
        | CurrentSessionCount | SessionIndex | lastSession.* | ping_.* | VersionGame | LogCounter | Getdailypass1 | eventShop.*
        | Level_Event_[A-Za-z]+ | AttributionSent | database_.*_Keys | .*asset_map.* | EF_ASSETMAP_.*
        )$
        """, RegexOptions.IgnorePatternWhitespace | RegexOptions.ExplicitCapture)]
    private static partial Regex Known();
}
