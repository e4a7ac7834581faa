using Quillmere.Engine;

namespace Quillmere.Progress;

public static partial class HWEventManager
{
    /// <summary>None without an event.</summary>
    [Pending]
    public static HWEventCustomData? customEventData => null;
}
