namespace Quillmere.Devices;

/// <summary>The system's service that tells the player something at a later time.</summary>
public interface INotificationPlatform
{
    /// <summary>Whether a tap on a notification has started the game.</summary>
    bool HasLaunchedGame { get; }

    /// <summary>Without it the game neither asks whether it may send any, nor has a switch for them.</summary>
    bool CanShow { get; }

    void RegisterChannel(NotificationChannel channel);

    /// <summary>Answers its id. One that brings an id takes the place of an earlier one with it.</summary>
    int Schedule(LocalNotification notification);

    /// <summary>Takes it away, be it scheduled or shown.</summary>
    void Cancel(int id);

    void CancelAll();

    void CancelShown();
}

public sealed record NotificationChannel(string Id, string Name, string Description, int Importance);

/// <summary>Its time is the device's local one.</summary>
public sealed record LocalNotification(string Title, string Text, DateTime FireTime)
{
    /// <summary>None lets the platform choose.</summary>
    public int? Id { get; init; }

    public string Channel { get; init; } = "";

    public string SmallIcon { get; init; } = "";

    public string LargeIcon { get; init; } = "";

    public bool AlertsOnce { get; init; }

    public bool GoesWhenTapped { get; init; }

    /// <summary>The class of the screen that a tap opens.</summary>
    public string Opens { get; init; } = "";
}
