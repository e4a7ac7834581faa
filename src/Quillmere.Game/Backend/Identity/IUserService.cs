namespace Quillmere.Backend.Identity;

/// <summary>Who the player is to our servers.</summary>
public interface IUserService
{
    string GetUserID();

    /// <summary>The advertising id; empty when the player allows none.</summary>
    string GetIDFA();

    /// <summary>Whether this is the first run since the installation.</summary>
    bool IsFirstInstall();

    string GetDeviceID();
}
