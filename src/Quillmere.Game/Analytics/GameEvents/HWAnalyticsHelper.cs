/*
 * Builds events about loading, saving, screens, friends and the device, and holds the two helpers
 * that the rest of the class starts from. Begin checks for the analytics service and opens an
 * EventFields, or gives null; Common does the same and adds the player's standing. Each sender
 * chains onto the result and ends in Send, so a missing service quietly drops the event. The
 * arguments given to Begin and Common are still evaluated in that case; only what follows the null
 * check is skipped.
 */
using Quillmere.Devices;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Analytics.GameEvents;

/// <summary>Builds our own events and gives them to the analytics service. Here are those about the program and its screens.</summary>
public static partial class HWAnalyticsHelper
{
    /// <summary>
    /// An empty text stands for no running game as well as for a scene that is not listed. The
    /// level scene serves camps too, so it is split by whether the player is in a home area.
    /// </summary>
    public static string GetCurrentScreenId() => Game.Instance?.m_currentScene switch
    {
        SceneID.APP_LOADER => "app_loader",
        SceneID.GAME_LOADER => "game_loader",
        SceneID.SCENE_SWITCH => "scene_switch",
        SceneID.Scene_Level => Game.InAHomeArea ? "in_camp" : "in_game",
        SceneID.Scene_WorldMap => "map",
        _ => "",
    };

    /// <summary>
    /// Can be sent before the game is loaded; the common fields read levels and currencies, so they
    /// are added only once it is.
    /// </summary>
    public static void SendLoadEvent(string type, int step) => Begin("load", ("type", type), ("step", step))?.WithCommonOnceLoaded().Send();

    public static void SendSaveEvent(string type) => Begin("save", ("type", type))?.WithCommonOnceLoaded().Send();

    /// <summary>
    /// The file checks and the count run on every call, even when no service takes the event.
    /// </summary>
    public static void SendInitEvent(string type) => Begin(
        "init", ("type", type), ("has_db_file", HWSaveLoad.HasDbFile()), ("sync_man_enabled", HWSyncManager.IsEnabled),
        ("binary_count", HWSaveLoad.GetBinaryFileCount()))?.WithCommonOnceLoaded().Send();

    public static void SendLanguageEvent(string type, string? savedLanguage, string? systemLanguage, string? supportedLanguage) =>
        Begin("language", ("type", type), ("saved_lang", savedLanguage), ("system_lang", systemLanguage),
            ("supported_lang", supportedLanguage))
            ?.Send();

    /// <summary>
    /// The flag is written out by hand in lower case; a bool passed as it is would be sent as
    /// "True" or "False".
    /// </summary>
    public static void SendAssetBundleEvent(string bundleId, string source, bool success) =>
        Begin("asset_bundle_download", ("bundle_id", bundleId), ("source", source), ("success", success ? "true" : "false"))?.Send();

    public static void SendLoadFailedEvent(string level) => Common("load_failed", ("level", level))?.Send();

    /// <summary>
    /// The name of the button is reported as the type.
    /// </summary>
    public static void SendUIEvent(string activeScreen, string buttonName) =>
        Common("ui", ("type", buttonName), ("screen", activeScreen))?.Send();

    public static void SendZenShowcaseEvent() => Common("showcase", ("showcase_item", "zen_temples"))?.Send();

    public static void SendHypeEvent(string type, string step) => Common("viper_hype", ("type", type), ("step", step))?.Send();

    public static void SendProfileEvent(string name) => Common("profile", ("name", name))?.Send();

    public static void SendNicknameEvent(string nickname) => Common("nickname", ("nickname", nickname))?.Send();

    /// <summary>
    /// Null ids leave the key without a text, while an empty list gives an empty text.
    /// </summary>
    public static void SendFriendInviteEvent(string type, IEnumerable<string>? ids) =>
        Common("friends_invite", ("type", type), ("invited_user_fb_id", ids is null ? null : string.Join(", ", ids)))?.Send();

    public static void SendFriendsEvent(string type, string? backendId, string? friendType = null) =>
        Common("friends", ("type", type), ("nimbrel_id", backendId), ("add_friend_type", friendType))?.Send();

    /// <summary>The social id stays here.</summary>
    public static void SendCloudMigrateEvent(string deviceId, string? socialId) => Common("cloud_migrate", ("device_id", deviceId))?.Send();

    /// <summary>
    /// The details key appears only when details are given, and before the common fields.
    /// </summary>
    public static void SendCloudSaveEvent(string type, string screen, string? details = null) =>
        Begin("fb_cloud_funnel", ("type", type), ("screen", screen))?.WithIfGiven("details", details).WithCommon().Send();

    public static void SendDeviceInfoEvent()
    {
        // Read once up front, so the fields below describe the same machine and card.
        // Multi-threading is always reported as false.
        var (machine, card) = (Device.Current.Hardware, Device.Current.Graphics);
        Common(
            "device_info", ("graphicsDeviceName", card.Name), ("graphicsDeviceType", card.Interface), ("graphicsDeviceVendor", card.Vendor),
            ("graphicsDeviceVersion", card.Version), ("graphicsMemorySize", card.Megabytes), ("graphicsMultiThreaded", false),
            ("graphicsShaderLevel", card.ShaderLevel), ("processorCount", machine.Processors), ("processorType", machine.ProcessorType),
            ("systemMemorySize", machine.Megabytes))?.Send();
    }

    /// <summary>None while there is no service to take it.</summary>
    private static EventFields? Begin(string eventName, params ReadOnlySpan<(string, object?)> fields) =>
        ServiceLocator.Instance.HasService<IAnalyticsService>() ? new EventFields(eventName).With(fields) : null;

    /// <summary>The same, with the common fields behind its own.</summary>
    private static EventFields? Common(string eventName, params ReadOnlySpan<(string, object?)> fields) =>
        Begin(eventName, fields)?.WithCommon();
}
