namespace Quillmere.Backend.Identity;

/// <summary>The identities of this installation. An id of a game platform can be assigned once.</summary>
public interface IIDService
{
    /// <summary>The player's id.</summary>
    string GetNimbrelUserID();

    /// <summary>Our own id of this device.</summary>
    string? GetHWDeviceID();

    bool AssignGameCenterID(string id);

    string? GetGameCenterID();

    bool AssignGooglePlayID(string id);

    string? GetGooglePlayID();

    bool AssignAmazonID(string id);

    string? GetAmazonID();

    string GetNativeDeviceID();

    string GetIDFA();

    /// <summary>Does nothing: no provider is ever asked.</summary>
    void RegisterIDProvider(IIDProvider provider);

    /// <summary>Always none.</summary>
    string? GetID(string key);
}
