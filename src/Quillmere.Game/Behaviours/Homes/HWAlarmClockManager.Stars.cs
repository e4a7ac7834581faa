using Quillmere.Engine;

namespace Quillmere.Behaviours;

public static partial class HWAlarmClockManager
{
    /// <summary>Some numbers of stars in the camp bring a clock.</summary>
    [Pending]
    public static void OnStarCountUpdated() { }
}
