using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Sends events in small numbers.</summary>
public static partial class EngineCustomEventSender
{
    [Pending]
    public static void Application_UnSuspended() { }
}
