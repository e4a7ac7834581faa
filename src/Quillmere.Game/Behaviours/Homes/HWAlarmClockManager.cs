using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Hands out the clocks that wake dragons early.</summary>
public static partial class HWAlarmClockManager
{
    [Pending]
    public static void OnEnterHome() { }
}
