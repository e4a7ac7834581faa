/*
 * Copies the key and two flags from the preferences when it is built, and answers from memory
 * after that. UpdateAuthorization changes memory and preferences together, Reset clears both, and
 * ResetUser deletes the stored values alone, so an instance that exists goes on with what it has
 * read.
 */
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

/// <summary>Keeps the authorization key from run to run.</summary>
public sealed class UserModuleDataService
{
    public const string KEY_AUTHORIZATIONKEY = "NETWORKUSER_AUTHORIZATIONKEY_NEW";
    public const string KEY_ISREGISTER = "NETWORKUSER_ISREGISTER";
    public const string KEY_ISNEWUSER = "NETWORKUSER_ISNEWUSER";

    public string AuthorizationKey { get; private set; } = Preferences.Current.GetText(KEY_AUTHORIZATIONKEY) ?? "";

    public bool IsRegistered { get; private set; } = ReadFlag(KEY_ISREGISTER, missing: false);

    public bool IsNewUser { get; private set; } = ReadFlag(KEY_ISNEWUSER, missing: true);

    /// <summary>Logs the next run out; this one keeps its key.</summary>
    public static void ResetUser()
    {
        DeleteKeys();
        NetworkLogger.LogWarning("User has been log-out.");
    }

    public void UpdateAuthorization(string authorizationKey, bool isRegisterd)
    {
        (AuthorizationKey, IsRegistered) = (authorizationKey, isRegisterd);
        Preferences.Current.SetText(KEY_AUTHORIZATIONKEY, authorizationKey);
        Preferences.Current.SetText(KEY_ISREGISTER, isRegisterd.ToString());
        Preferences.Current.Save();
    }

    public void Reset()
    {
        DeleteKeys();
        (AuthorizationKey, IsRegistered, IsNewUser) = ("", false, true);
    }

    /// <summary>
    /// A missing entry is replaced by the default's own text, such as "True" for IsNewUser, which
    /// then parses like a stored one. Text that is no bool gives false, even where the default is
    /// true.
    /// </summary>
    private static bool ReadFlag(string key, bool missing) =>
        bool.TryParse(Preferences.Current.GetText(key, missing.ToString()), out var flag) && flag;

    private static void DeleteKeys()
    {
        Preferences.Current.Delete(KEY_AUTHORIZATIONKEY);
        Preferences.Current.Delete(KEY_ISREGISTER);
        Preferences.Current.Delete(KEY_ISNEWUSER);
    }
}
