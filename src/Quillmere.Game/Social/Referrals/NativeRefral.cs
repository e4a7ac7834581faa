using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Social;

/// <summary>Brings players back with notifications, and shares with friends.</summary>
public sealed partial class NativeRefral : Component
{
    /// <summary>Another tip or dialog is open: tips about new objects wait.</summary>
    public static bool openedOtherToptips { get; set; }

    /// <summary>The player wants to be told of things while the game is closed.</summary>
    public static bool IsNotification
    {
        get => Preferences.Current.GetInt("IsNotificationLocal", missing: 1) == 1;
        set
        {
            Preferences.Current.SetInt("IsNotificationLocal", value ? 1 : 0);
            Preferences.Current.Save();
        }
    }

    internal static void Reset() => openedOtherToptips = false;
}
