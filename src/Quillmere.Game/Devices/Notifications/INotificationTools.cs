using Quillmere.Engine;

namespace Quillmere.Devices;

public enum NotificationIcon { Bell, Clock, Event, Heart, Message, Star }

/// <summary>Notifications for invitations and for calling the player back. Sending answers the notification's id.</summary>
public interface INotificationTools
{
    string GetPrivateFolder();

    int Send(TimeSpan delay, string title, bool useSound, bool useVibration, string? message, int id);

    int Send(TimeSpan delay, string title, string message, Colour smallIconColor, NotificationIcon smallIcon);

    /// <summary>All of the game's, scheduled or shown.</summary>
    void CancelNotifications();

    void Cancel(int id);
}
