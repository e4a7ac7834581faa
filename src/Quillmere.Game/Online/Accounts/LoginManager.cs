using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

/// <summary>The player's account.</summary>
public static partial class LoginManager
{
    public static string UserId => Preferences.Current.GetText("_usernameSelf") is { Length: > 0 } name ? name : Device.Current.UniqueId;

    /// <summary>Sends the save when it is time for it.</summary>
    [Pending]
    public static void VirsualUpdatePlayerByLoadScene() { }

    /// <summary>Without the address of a server nothing leads to one.</summary>
    [Pending]
    public static bool HasServer => false;

    [Pending]
    public static void CloudButtonOnClick() { }

    /// <summary>Hands over the looks of the cloud button.</summary>
    [Pending]
    public static void InitUIState(
        SceneObject connected, SceneObject disconnected, SceneObject syncFailed, SceneObject spinner, SceneObject? support,
            SceneObject? rate)
    { }
}
