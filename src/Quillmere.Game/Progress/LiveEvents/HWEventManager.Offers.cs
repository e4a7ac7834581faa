using Quillmere.Engine;

namespace Quillmere.Progress;

public static partial class HWEventManager
{
    /// <summary>Growing stronger in the camp may bring an offer.</summary>
    [Pending]
    public static void OnDragonPowerChanged(int previous, int current) { }
}
