/*
 * Stands in for real notifications by logging each request, so nothing is scheduled and there is
 * nothing to cancel.
 */
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Devices;

/// <summary>For runs in the editor: writes to the log what would be sent.</summary>
public sealed class WindowsNotification : INotificationTools
{
    public string GetPrivateFolder() => DataFolder.Path;

    /// <summary>
    /// Only the delay and the title reach the log; the message, the id and both switches are
    /// dropped.
    /// </summary>
    public int Send(TimeSpan delay, string title, bool useSound, bool useVibration, string? message, int id) =>
        Send(delay, title, "", default, default);

    public int Send(TimeSpan delay, string title, string message, Colour smallIconColor, NotificationIcon smallIcon)
    {
        Reports.Info($"Editor: Create local notification with title: {title} with delay of {delay.Seconds} secs.");
        // Every send answers 0, so ids can't tell notifications apart here.
        return 0;
    }

    public void CancelNotifications() => Reports.Info("Editor: Cancel all notifications.");

    public void Cancel(int id) => Reports.Info($"Editor: Cancel  notifications by ID:{id}.");
}
