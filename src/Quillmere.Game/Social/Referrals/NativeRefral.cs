using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>Brings players back with notifications, and shares with friends.</summary>
public sealed partial class NativeRefral : Component
{
    /// <summary>Another tip or dialog is open: tips about new objects wait.</summary>
    public static bool openedOtherToptips { get; set; }

    internal static void Reset() => openedOtherToptips = false;
}
