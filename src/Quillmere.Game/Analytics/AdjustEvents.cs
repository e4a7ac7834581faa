using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>Milestones that the maker's advertisements are measured by.</summary>
public static partial class AdjustEvents
{
    [Pending]
    public static void OnLaunch() { }

    [Pending]
    public static void OnChestOpenedWithGem() { }

    [Pending]
    public static void OnLevelComplete(string levelId) { }

    [Pending]
    public static void OnHomeUnlock() { }
}
