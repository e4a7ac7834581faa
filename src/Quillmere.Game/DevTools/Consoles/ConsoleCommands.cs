/*
 * Cheats that act on the running game in two ways. Some flip a flag or call straight into the
 * camera, tips, timers or rating prompt, while others set a switch in the one State object held
 * here, which the public properties expose. Toggles carry no argument, so calling one twice
 * restores what was there. Commands that need a certain screen or a running game check for it
 * first and otherwise do nothing, or report why.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Backend.Push;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.DevTools;

/// <summary>The cheats: the developer console runs every public method by its name. Here are those for camera, screens and tips.</summary>
public static partial class ConsoleCommands
{
    /// <summary>
    /// Replaced as a whole by Reset, so a switch added to State is cleared without further code.
    /// </summary>
    private static State _state = new();

    /// <summary>The console presses the back key; whoever handles the press clears it.</summary>
    public static bool TEST_SimulateAndroidBackButtonPress { get => _state.PressesBack; set => _state.PressesBack = value; }

    /// <summary>A place with a challenge leads into it however often it was won.</summary>
    public static bool TEST_CHALLENGES_MODE_ENABLED => _state.OffersChallenges;

    /// <summary>Every merge in the camp brings a glass case.</summary>
    public static bool TEST_ALWAYS_PROGRESSION_DUPE => _state.AlwaysDupes;

    public static void ShakeCamera(float amount, float seconds) => Tween.ShakeCamera(amount, seconds);

    public static void ToggleCameraDebug()
    {
        // Both flags take the opposite of the coordinates flag, so two that differ fall into step:
        // state on and coordinates off gives both on.
        var isOn = DEBUG.CameraDebugStateEnabled = DEBUG.CameraDebugCoordsEnabled = !DEBUG.CameraDebugCoordsEnabled;
        // Picks the labels of the screen being shown. Elsewhere the default is a pair of nulls,
        // and only the flags change.
        var (text, state) = Game.InLevelOrHome
            ? (InLevel_UIEventHandler.Instance.Label_Debug_CameraText, InLevel_UIEventHandler.Instance.Label_Debug_CameraState)
            : Game.InWorld && WorldMap_UIEventHandler.Instance is var map ? (map.Label_Debug_CameraText, map.Label_Debug_CameraState)
            : default;
        text?.SceneObject.Active = isOn;
        state?.SceneObject.Active = isOn;
    }

    public static void WorldMapFreePan() => DEBUG.CameraBoundsUnlocked = !DEBUG.CameraBoundsUnlocked;

    public static void ToggleLevelUnlocks()
    {
        // Goes through the handler of the map's own button, so command and button do the same.
        if (Game.InWorld)
            WorldMap_UIEventHandler.Instance.UnlockAllLevelsButtonClicked();
    }

    public static void TimeScale(float timeScale) => Clock.Current.Scale = timeScale;

    public static void ToggleUI()
    {
        // A root that is hidden is no longer found.
        var root = _state.HiddenRoot.OrNone() ?? GuiManager.UIRoot;
        root?.Active = !root.Active;
        // Kept only while the root is hidden: the first call stores it, the second shows that same
        // object and forgets it.
        _state.HiddenRoot = root is { Active: false } ? root : null;
    }

    public static void ToggleMatching() => DEBUG.DisableMatching = !DEBUG.DisableMatching;

    public static void SimulateAndroidBackButtonPress()
    {
        Stage.Current.Find<DeveloperConsole>()?.Show(false); // while it is open, the key is the console's
        // Set before the key is fed, so that code handling the press already finds it true.
        TEST_SimulateAndroidBackButtonPress = true;
        // Down and then up make one whole press; without the second call the key would stay held.
        Stage.Current.Input.FeedKey(Key.Back, down: true);
        Stage.Current.Input.FeedKey(Key.Back, down: false);
    }

    /// <summary>As a phone's push service would.</summary>
    public static void SendPushToken(string token) =>
        Stage.Current.FindObject(PushNotificationServicePlatformAndroid.ListenerName)
            ?.Get<PushNotificationServicePlatformAndroidListener>()?.onTokenRefresh(token);

    public static void ToggleChallengesTestMode() => _state.OffersChallenges = !_state.OffersChallenges;

    public static void ToggleAlwaysProgressionDupe() => _state.AlwaysDupes = !_state.AlwaysDupes;

    public static void ToggleAutonomy() => Monster.Cheat_AllAutonomyOn = !Monster.Cheat_AllAutonomyOn;

    public static void ResetTutorial()
    {
        TomeTip.ResetAllProgress();
        HWSaveLoad.ClearTutorialData();
        Track.ResetTutorial();
    }

    public static void ShowTutorial(string id)
    {
        // Repeats are let through for this one dialog, and a setting that was already on stays on.
        var before = DEBUG.Tips_AllowRepeats;
        DEBUG.Tips_AllowRepeats = true;
        TomeTip.ShowDialog(id);
        DEBUG.Tips_AllowRepeats = before;
    }

    public static void ShowRatingDialog() => RatingPrompt.Current.PromptIfNetworkAvailable();

    public static void ResetRatingDialog() => RatingPrompt.Current.ResetCounters();

    public static void ShowPreRateDialog() => Game.Instance?.ShowPreRateDialog();

    public static void TryShowRatingDialog()
    {
        // Comparing with true also covers a missing Game, whose null answer is reported like a
        // refusal.
        if (Game.Instance?.TryShowRatingDialog() != true)
            ErrorSink.Report("The requirements for showing the Rating prompt have not been met yet.");
    }

    /// <summary>
    /// A missing entry and an empty one both print NULL, since only a text with some length
    /// matches.
    /// </summary>
    public static void DumpTimerData() => Reports.Info(
        HWServices.GetDB().GetString("ef__timermanager", "") is { Length: > 0 } timers
            ? $"DumpTimerData:\n{timers}" : "DumpTimerData: NULL");

    public static void RemoveTimersFromDisk() =>
        HWServices.GetTimerService().GetTimerIDList()?.ForEach(HWServices.GetTimerService().RemoveTimer);

    /// <summary>
    /// Flags kept in DEBUG, Monster or the clock are not part of State and keep their values.
    /// </summary>
    internal static void Reset() => _state = new State();

    private sealed class State
    {
        /// <summary>The kinds that were taken out of the game.</summary>
        public readonly Dictionary<string, MatchObjectDefinition> Removed = [];

        public bool PressesBack;
        public bool OffersChallenges;
        public bool AlwaysDupes;
        public SceneObject? HiddenRoot;
    }
}
