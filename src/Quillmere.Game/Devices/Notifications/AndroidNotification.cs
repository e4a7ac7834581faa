/*
 * Offers notifications by two routes. Send schedules through the device's notification platform,
 * on the channel that the constructor registers. SendWithAppIcon goes through SendCustom, which
 * calls the Android class directly and passes the icon and colour along. Cancelling goes to the
 * platform only.
 */
using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>Sends notifications on the game's one channel.</summary>
public sealed class AndroidNotification : INotificationTools
{
    private const int HighImportance = 4;

    private static readonly NotificationChannel _channel = new("default", "Default Channel", "Generic notifications", HighImportance);

    /// <summary>
    /// Taken once at construction, whereas SendCustom asks Device.Current at each call.
    /// </summary>
    private readonly INotificationPlatform _platform = Device.Current.Notifications;

    public AndroidNotification()
    {
        _platform.RegisterChannel(_channel);
        // Only if a notification started the game are the shown ones cleared away.
        if (_platform.HasLaunchedGame)
            _platform.CancelShown();
    }

    public static int SendCustom(NotificationParams notificationParams)
    {
        var (p, colour) = (notificationParams, notificationParams.SmallIconColor);
        // The arguments are matched by position, so their order and number must agree with the
        // called method. Switches travel as 1 or 0, and the colour as one number with red in the
        // highest of three bytes: (1, 0.5, 0) becomes 255, 128, 0, which is 0xFF8000.
        Device.Current.Apps.CallStatic(
            "quillmere.Notifier", "SetNotification", p.Id, p.Delay, p.Title, p.Message, p.Ticker, p.Sound ? 1 : 0, p.Vibrate ? 1 : 0,
            p.Light ? 1 : 0, p.LargeIcon, $"anp_{p.SmallIcon.ToString().ToLowerInvariant()}",
            ByteOf(colour.R) << 16 | ByteOf(colour.G) << 8 | ByteOf(colour.B), Device.Current.MainActivity);
        return p.Id;

        // Clamped first, because a share above 1 would spill into the bits of the neighbouring
        // colour.
        static int ByteOf(float share) => (int)MathF.Round(Math.Clamp(share, 0, 1) * 255);
    }

    public string GetPrivateFolder() => "";

    /// <summary>-1 without a message.</summary>
    public int Send(TimeSpan delay, string title, bool useSound, bool useVibration, string? message, int id) =>
        message is null ? -1 : Send(delay, title, message, default, default);

    /// <summary>
    /// The delay becomes a time on the local clock: two hours asked for at 14:00 give 16:00.
    /// </summary>
    public int Send(TimeSpan delay, string title, string message, Colour smallIconColor, NotificationIcon smallIcon) => _platform.Schedule(
        new LocalNotification(title, message, Clock.Current.LocalNow + delay)
        {
            Channel = _channel.Id,
            SmallIcon = "smallicon",
            LargeIcon = "largeicon",
        });

    public int SendWithAppIcon(long delay, string title, string message, Colour smallIconColor, NotificationIcon smallIcon) =>
        SendCustom(new NotificationParams
        {
            Id = Chance.Current.Range(0, int.MaxValue),
            Delay = delay,
            Title = title,
            Message = message,
            Ticker = message,
            SmallIcon = smallIcon,
            SmallIconColor = smallIconColor,
            LargeIcon = "app_icon",
        });

    public void CancelNotifications() => _platform.CancelAll();

    public void Cancel(int id) => _platform.Cancel(id);
}
