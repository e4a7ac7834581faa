/*
 * Schedules the reminders that call a player back, each time the game is paused or quits. Both
 * events lead to Remind, which clears the game's notifications and lets SendNotification schedule
 * the fixed set and then the energy reminder. Replace keeps each id in the preferences, so that a
 * later send can cancel its forerunner. The static state outlives a single component: the first
 * OnCreate of a run sets up the sender, the copy message and the event download, and a later
 * component has no sender, so its Remind returns at once.
 */
using System.Globalization;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Progress;

namespace Quillmere.Devices;

/// <summary>The notifications that players get while the game is put away: after hours or days, and when the energy is back.</summary>
public sealed partial class NativeRefral : Component
{
    private const string SwitchKey = "IsNotificationLocal";
    /// <summary>
    /// Kept out of messageNotification because its delay depends on the energy. It is the term of
    /// the text and, with "r" added, the key of the stored id.
    /// </summary>
    private const string EnergyReminder = "MessageNotification7";

    /// <summary>
    /// Reset swaps the whole object, so the next OnCreate goes through the full set-up again.
    /// </summary>
    private static State _state = new();

    /// <summary>Only the first of a run has one.</summary>
    private AndroidNotification? _androidNotification;

    public static NativeRefral? instance => _state.Instance.OrNone();

    /// <summary>Each reminder is named like the term of its text.</summary>
    public static IReadOnlyDictionary<string, TimeSpan> messageNotification { get; } = new OrderedDictionary<string, TimeSpan>
    {
        ["MessageNotification1"] = TimeSpan.FromHours(12),
        ["MessageNotification2"] = TimeSpan.FromHours(36),
        ["MessageNotification3"] = TimeSpan.FromHours(24),
        ["MessageNotification4"] = TimeSpan.FromHours(48),
        ["MessageNotification6"] = TimeSpan.FromDays(7),
    };

    /// <summary>Another tip or dialog is open: tips about new objects wait.</summary>
    public static bool openedOtherToptips { get => _state.TipsWait; set => _state.TipsWait = value; }

    public static bool OpenedOtherToptips { get => openedOtherToptips; set => openedOtherToptips = value; }

    /// <summary>The player wants to be told of things while the game is closed.</summary>
    public static bool IsNotification
    {
        // On until the player turns it off: a missing value reads as 1.
        get => Preferences.Current.GetInt(SwitchKey, missing: 1) == 1;
        set
        {
            Preferences.Current.SetInt(SwitchKey, value ? 1 : 0);
            Preferences.Current.Save();
        }
    }

    protected override void OnCreate()
    {
        (_state.Instance, SceneObject.SurvivesScenes) = (this, true);
        if (_state.IsSetUp)
            return;

        (_state.IsSetUp, _androidNotification) = (true, new AndroidNotification());
        // Reminders left from an earlier run go as soon as the game starts.
        _androidNotification.CancelNotifications();
        DesktopApps.Copied += TellOfCopy;
        StartRoutine(FetchFirstEvent());
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            Remind();
    }

    protected override void OnQuit() => Remind();

    protected override void OnDestroy() => DesktopApps.Copied -= TellOfCopy;

    public void SendNotification()
    {
        // The energy reminder is behind this check too, as it is sent at the end of this method.
        if (!IsNotification)
            return;

        foreach (var (name, delay) in messageNotification)
            Replace(name, ScriptLocalization.GetTyped("Emberfold"), delay);
        SendNotificationMehSheytany();
    }

    /// <summary>An hour for each point of energy that is missing.</summary>
    public void SendNotificationMehSheytany()
    {
        const int Full = 7;
        // With 3 points the delay is 7 - 3 = 4 hours, and with 7 or more there is no reminder. The
        // minimum holds the delay at 7 hours should the energy be below zero.
        if (Game.IsLoaded && Currencies.Energy < Full)
            Replace(EnergyReminder, ScriptLocalization.GetTyped("Quillmere"), TimeSpan.FromHours(Math.Min(Full - Currencies.Energy, Full)));
    }

    /// <summary>Whatever the switch says. The next pause cancels it.</summary>
    public void SendNotificationEvent(string names, string header, string body, int countHours) =>
        KeepId(names, Send(TimeSpan.FromHours(countHours), header, body));

    /// <summary>
    /// The name must be a key of messageNotification. Any other, even "MessageNotification7",
    /// throws a KeyNotFoundException, and by then the time is already saved.
    /// </summary>
    public void SaveTime(string names)
    {
        Preferences.Current.SetText(names, Clock.Current.LocalNow.ToString(CultureInfo.InvariantCulture));
        Preferences.Current.Save();
        Send(messageNotification[names], ScriptLocalization.GetTyped("Emberfold"), ScriptLocalization.GetTyped(names));
    }

    internal static void Reset() => _state = new();

    private static void KeepId(string name, int? id) => Preferences.Current.SetText(name + "r", id?.ToString(CultureInfo.InvariantCulture));

    private static IEnumerator<Wait> FetchFirstEvent()
    {
        // Looks again every second, because the event is only asked for once the game is loaded.
        while (!Game.IsLoaded)
            yield return Wait.Seconds(1);
        if (!HWEventManager.loadedEventRequest)
            Errand.Start(HWEventManager.LoadEventFromOrbisel());
    }

    private static void TellOfCopy() => MessageTavin.Toast("Script/Share_Copied");

    private void Remind()
    {
        if (_androidNotification is null)
            return;

        // Clearing comes before the switch is read, so reminders from an earlier pause also go
        // when the player has turned them off. The delays then count from this pause: a player who
        // comes back after 10 hours doesn't get the 12-hour one.
        _androidNotification.CancelNotifications();
        SendNotification();
    }

    private void Replace(string name, string title, TimeSpan delay)
    {
        // The id is stored under a key such as "MessageNotification1r". Without a number there, as
        // before the first send, nothing is cancelled.
        if (int.TryParse(Preferences.Current.GetText(name + "r"), CultureInfo.InvariantCulture, out var earlier))
            _androidNotification?.Cancel(earlier);
        KeepId(name, Send(delay, title, ScriptLocalization.GetTyped(name)));
        Preferences.Current.Save();
    }

    private int? Send(TimeSpan delay, string title, string body) =>
        _androidNotification?.Send(delay, title, body, Colour.White, NotificationIcon.Heart);

    private sealed class State
    {
        public NativeRefral? Instance;
        public bool IsSetUp;
        public bool TipsWait;
    }
}
