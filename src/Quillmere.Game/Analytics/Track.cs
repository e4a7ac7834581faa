/*
 * Gives the game fixed calls for level loads and results, gem spending, purchases and tutorial
 * steps. The event methods have empty bodies, so calling them records nothing and changes no
 * state, and they need no particular order. Their signatures still settle which values a caller
 * has to have at hand, such as the minutes of a won, lost or reset level. GetDrawnObjDisplayName
 * is the exception: it returns the definition's name as it stands.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Levels;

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
    public static void SpendGems_SpeedUpSleep(int amount) { }

    [Pending]
    public static void PurchasedStoreOrBuildItem(string prefabName, int cost, CurrencyID currency) { }

    [Pending]
    public static void TutorialStepComplete(string tipID) { }

    [Pending]
    public static void LevelWin_Time(LevelData level, int minutes) { }

    [Pending]
    public static void LevelWin_Points(LevelData level, int points) { }

    [Pending]
    public static void LevelWin_FirstTime(LevelData level) { }

    [Pending]
    public static void LevelLose(LevelData level, int minutes) { }

    [Pending]
    public static void LevelReset(LevelData level, int minutes) { }

    [Pending]
    public static string GetDrawnObjDisplayName(MatchObjectDefinition definition) => definition.Name;
}
