/*
 * Fixes the strings by which analytics tells apart shops, steps in a shop, steps around cloud
 * saves and the screens for those. The code only defines them; callers choose which to send. The
 * text is what gets recorded, and it often differs from the constant's name, so search by text
 * when matching a report to code. Constants are copied into the assemblies that use them, so after
 * a change those must be rebuilt too.
 */
namespace Quillmere.Services;

// What analytics calls shops, screens and the steps that players take in them.
public static partial class EFConsts
{
    public const string STORE_TYPE__EGG = "egg_shop";
    public const string STORE_TYPE__IAP = "iap";
    public const string STORE_TYPE__BUILD = "build_shop";
    public const string STORE_TYPE__SHOP = "shop";
    /// <summary>
    /// Compare whole texts, not beginnings: a test for the prefix "premium_land" would also catch
    /// "premium_land_2", "premium_land_2a" and "premium_land_3".
    /// </summary>
    public const string STORE_TYPE__PREMIUM_LAND = "premium_land";
    public const string STORE_TYPE__PREMIUM_LAND_2 = "premium_land_2";
    public const string STORE_TYPE__PREMIUM_LAND_2a = "premium_land_2a";
    public const string STORE_TYPE__PREMIUM_LAND_2b = "premium_land_2b";
    public const string STORE_TYPE__PREMIUM_LAND_2c = "premium_land_2c";
    public const string STORE_TYPE__PREMIUM_LAND_3 = "premium_land_3";
    public const string STORE_TYPE__CRM_PREMIUM_LAND_BUNDLE = "crm_premium_land_bundle";
    /// <summary>
    /// Same text as BUNDLE__STARTER_PACK__PREMIUM_PACK_ID, but a separate constant: changing one
    /// leaves the other as it was.
    /// </summary>
    public const string STORE_TYPE__STARTER_PACK = "starter_pack";
    public const string STORE_TYPE__GACHA = "gacha";
    public const string STORE_TYPE__EVENT_TIMED_OFFER = "event_offer";
    public const string STORE_TYPE__TIMEDBUNDLECHEST = "timedbundlechest";

    /// <summary>
    /// Shop steps are written in camel case, cloud steps with underscores. Case counts in an
    /// ordinary string comparison, so "storeopen" would be another event.
    /// </summary>
    public const string STORE_FUNNEL_EVENT_TYPE__STORE_OPEN = "storeOpen";
    public const string STORE_FUNNEL_EVENT_TYPE__ITEM_CLICKED = "itemClicked";
    public const string STORE_FUNNEL_EVENT_TYPE__CANCEL = "cancel";
    public const string STORE_FUNNEL_EVENT_TYPE__FAIL = "fail";
    public const string STORE_FUNNEL_EVENT_TYPE__SUCCESS = "success";
    public const string STORE_FUNNEL_EVENT_TYPE__RESTORE = "restore";
    public const string STORE_FUNNEL_EVENT_TYPE__ACHIEVE = "achieve";
    public const string STORE_FUNNEL_EVENT_TYPE__STARTER_PACK_CLICKED = "starterPackClicked";

    /// <summary>
    /// The texts of this step and the next are shorter than their names: "open" and "connect"
    /// mention neither settings nor cloud.
    /// </summary>
    public const string CLOUD_FUNNEL_EVENT_TYPE__OPEN_SETTINGS = "open";
    public const string CLOUD_FUNNEL_EVENT_TYPE__FB_CONNECT = "connect";
    public const string CLOUD_FUNNEL_EVENT_TYPE__FB_SUCCESS = "fb_success";
    public const string CLOUD_FUNNEL_EVENT_TYPE__FB_FAIL = "fb_fail";
    public const string CLOUD_FUNNEL_EVENT_TYPE__CLOUD_SUCCESS = "cloud_success";
    public const string CLOUD_FUNNEL_EVENT_TYPE__CLOUD_FAIL = "cloud_fail";
    public const string CLOUD_FUNNEL_EVENT_TYPE__GIFT_REWARDED = "claim_gift";
    public const string CLOUD_FUNNEL_EVENT_TYPE__CLOUD_LOGOUT = "cloud_logout";
    public const string CLOUD_FUNNEL_EVENT_TYPE__CLOUD_DEACTIVATE = "deactivate";
    public const string CLOUD_FUNNEL_EVENT_TYPE__REMOTE_SAVE_FOUND = "save_found";
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_SAVE = "retrieve_save";
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_SAVE_CONFIRM = "retrieve_save_confirm";
    /// <summary>
    /// The texts ending in 2 keep a second confirm or cancel distinct from the first; with one
    /// shared text the two steps could not be told apart.
    /// </summary>
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_SAVE_CONFIRM2 = "retrieve_save_confirm2";
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_SAVE_CANCEL = "retrieve_save_cancel";
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_SAVE_CANCEL2 = "retrieve_save_cancel2";
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_SUCCESS = "retrieve_success";
    public const string CLOUD_FUNNEL_EVENT_TYPE__RETRIEVE_REMOTE_FAIL = "retrieve_fail";
    public const string CLOUD_FUNNEL_EVENT_TYPE__KEEP_LOCAL_SAVE = "keep_current";
    public const string CLOUD_FUNNEL_EVENT_TYPE__UPLOAD_LOCAL_TO_REMOTE = "upload_save";
    public const string CLOUD_FUNNEL_EVENT_TYPE__UPLOAD_LOCAL_TO_REMOTE_CONFIRM = "upload_save_confirm";
    public const string CLOUD_FUNNEL_EVENT_TYPE__UPLOAD_LOCAL_TO_REMOTE_CANCEL = "upload_save_cancel";
    public const string CLOUD_FUNNEL_EVENT_TYPE__DONT_UPLOAD_LOCAL_TO_REMOTE = "dont_upload";
    /// <summary>
    /// From here on the values name screens, not steps.
    /// </summary>
    public const string CLOUD_FUNNEL_SCREEN__MAP = "map";
    public const string CLOUD_FUNNEL_SCREEN__SETTINGS = "cloud_settings";
    public const string CLOUD_FUNNEL_SCREEN__SAVE_FOUND = "cloud_save_found";
    public const string CLOUD_FUNNEL_SCREEN__UPLOAD_CHOICE = "cloud_upload_choice";
}
