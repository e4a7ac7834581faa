using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Builds the game's events and gives them to the analytics service.</summary>
public static class HWAnalyticsHelper
{
    [Pending]
    public static void SendLoadEvent(string type, int step) { }
}
