using Quillmere.Backend.GameServers;
using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Sells chests of chance during a live event.</summary>
public static partial class HWGachaManager
{
    /// <summary>None until an event has been accepted.</summary>
    [Pending]
    public static LiveEventGachaRO? gachaDefinition => null;

    [Pending]
    public static void SetGachaDefinition(LiveEventRO record) { }

    [Pending]
    public static void SetGachaUnlockPeriod(TimeSpan span) { }
}
