namespace Quillmere.Backend.Push;

/// <summary>Messages that reach the player while the game is closed.</summary>
public interface IPushNotification
{
    void Register();

    bool IsRegistered();

    bool IsAvailable();

    bool HasPermission();

    /// <summary>The last token received, or none.</summary>
    string? GetToken();
}
