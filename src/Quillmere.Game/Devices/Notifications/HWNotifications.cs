/*
 * Plans local notifications for the time when the player is away: full energy, one and seven days
 * without play, and the last sleeper waking. The player's choice is kept in the game's store and
 * the feature switch in the configuration; both must be on before ScheduleNotifications plans
 * anything. OnLaunch and ToggleLocalNotifications ask for permission where it is needed. Delays
 * count from the moment of the call, so scheduling has to be repeated to move them.
 */
using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Devices;

/// <summary>Announces what happens while the game is closed. Nothing makes one: players hear from <see cref="NativeRefral"/>.</summary>
public sealed class HWNotifications
{
    private const string IsOnKey = "local_notif_toggle";
    private const string HasMigratedKey = "local_notif_migration";

    /// <summary>
    /// Numbered on from 1001 to 1004. A new member in the middle would shift the numbers of those
    /// after it, by which planned notifications are known.
    /// </summary>
    private enum Id { OneDay = 1001, SevenDays, EnergyFull, DragonsAwake }

    public bool isLocalNotificationsOn
    {
        // Off until the player has chosen.
        get => HWServices.GetDB().GetBool(IsOnKey, false);
        set => HWServices.GetDB().SetBool(IsOnKey, value, flush: true);
    }

    public bool isPermissionGranted => HWServices.GetPushNotification().HasPermission();

    public bool isFeatureEnabled => EmberfoldAppConfig.LOCAL_NOTIFICATIONS_ENABLED;

    public void AskForPermission()
    {
        if (isFeatureEnabled)
            HWServices.GetPushNotification().Register();
    }

    /// <summary>Whoever chose under the earlier provider is registered once with the present one.</summary>
    public void OnLaunch()
    {
        var store = HWServices.GetDB();
        // HasKey asks whether a choice was ever made, not which: a player who chose "off" passes
        // too, one who never chose does not.
        if (!isFeatureEnabled || !store.HasKey(IsOnKey) || store.GetBool(HasMigratedKey, false))
            return;

        Reports.Info("[Notifications] Migrating user from previous provider");
        AskForPermission();
        // The mark is what keeps this from running at each launch; it is set after the request.
        store.SetBool(HasMigratedKey, true, flush: true);
    }

    public void ToggleLocalNotifications()
    {
        if (!isFeatureEnabled)
            return;

        isLocalNotificationsOn = !isLocalNotificationsOn;
        // Permission is asked for only on switching on.
        if (isLocalNotificationsOn)
            AskForPermission();
    }

    public void ScheduleNotifications()
    {
        if (!isFeatureEnabled || !isLocalNotificationsOn)
            return;

        // Null means that there is no such moment to announce.
        if (Currencies.SecondsUntilEnergyIsFull is { } energy)
            Schedule(Id.EnergyFull, "Script/Notifications_Energy_Full", TimeSpan.FromSeconds(energy));
        Schedule(Id.OneDay, "Script/Notifications_1Day_NoPlay", TimeSpan.FromDays(1));
        Schedule(Id.SevenDays, "Script/Notifications_7Days_NoPlay", TimeSpan.FromDays(7));
        // Without a saved home level the list is empty and only the sleepers' notification is left
        // out.
        var saved = Level.LoadSaveFileWithID(Globals.k_homeLevelID)?.m_drawnObjectsData ?? [];
        // DefaultIfEmpty supplies a 0, because Max throws on an empty sequence of numbers; the
        // pattern then drops the 0. Of several homes the one that is done last decides.
        if (saved.Select(SecondsUntilLastSleeperWakes).DefaultIfEmpty().Max() is > 0 and var sleep)
            Schedule(Id.DragonsAwake, "Script/Notifications_Dragons_Awake", TimeSpan.FromSeconds(sleep));
    }

    /// <summary>What is scheduled stays so; the next schedule replaces it.</summary>
    public void ClearAllNotifications() { }

    /// <summary>0 for what is no home with sleepers.</summary>
    private static int SecondsUntilLastSleeperWakes(SaveData_DrawnObject saved)
    {
        if (saved.m_monsterHomeComponent is not { m_existsSleepAppt: true, m_sleepTimeAppointment: { } appointment } home
            || home.m_relaxerGuids is null
            || !MatchObjectDefinition.Definitions.TryGetValue(saved.m_prefabName, out var kind))
            return 0;

        // One sleeper is taken off because its remaining time is added separately. Three sleepers,
        // 60 seconds each and 25 left for the present one make 60 * 2 + 25 = 145. An appointment
        // already past counts as 0, not as a negative time.
        var waiting = Math.Max((home.m_sleeperGuids?.Count ?? 0) - 1, 0);
        var sleep = Component_MonsterHome.LongestSleep(kind);
        return (int)MathF.Ceiling(sleep * waiting + Math.Max(StoredTime.Within(new TimeStamp(appointment), sleep).SecondsLeft, 0));
    }

    /// <summary>
    /// The fixed number lets a later call replace the same notification instead of adding a second.
    /// </summary>
    private static void Schedule(Id id, string term, TimeSpan delay) => Device.Current.Notifications.Schedule(
        new LocalNotification("Emberfold!", ScriptLocalization.GetTyped(term), Clock.Current.LocalNow + delay)
        {
            Id = (int)id,
            AlertsOnce = true,
            GoesWhenTapped = true,
            LargeIcon = "icon_512",
            SmallIcon = "default_icon",
            Opens = Device.Current.MainActivity,
        });
}
