using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>What designers want to know about play.</summary>
public static partial class Track
{
    [Pending]
    public static void LevelLoadSuccessful(string levelID) { }

    [Pending]
    public static void ErrorLoadingLevel(string levelID) { }

    [Pending]
    public static void SpendGems(string location, int amount, string thing) { }

    [Pending]
    public static void SpendGems_UnlockChest(int amount) { }

    [Pending]
    public static void SpendGems_RefillChalices(int amount) { }

    [Pending]
    public static void SpendGems_SpeedUpBuild(int amount) { }

    [Pending]
    public static void TutorialStepComplete(string tipID) { }
}
