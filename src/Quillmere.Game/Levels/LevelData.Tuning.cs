using Quillmere.Core;

namespace Quillmere.Levels;

// What designers tune about the rewards of a win, in the sheet of global values.
public partial class LevelData
{
    /// <summary>Times the good time of a level: its best time before anybody has played it.</summary>
    public static float k_goodTimeMultForDefaultBestTime;

    public static string k_levelProgressReward2 = "";
    public static string k_levelProgressReward3 = "";
    public static int k_baseWinsToReward1;
    public static int k_baseWinsToReward2;
    public static int k_baseWinsToReward3;

    /// <summary>Added to the wins needed after every third reward.</summary>
    public static int k_winRequirementIncrement;

    public static RangeI? k_countRangePerNormalFreeItem;
    public static float k_chanceOfFreeEggChest;
    public static float k_chanceOfFreeEggVaultInsteadOfChest;

    internal static void Reset()
    {
        k_goodTimeMultForDefaultBestTime = k_chanceOfFreeEggChest = k_chanceOfFreeEggVaultInsteadOfChest = 0;
        k_levelProgressReward2 = k_levelProgressReward3 = "";
        k_baseWinsToReward1 = k_baseWinsToReward2 = k_baseWinsToReward3 = k_winRequirementIncrement = 0;
        k_countRangePerNormalFreeItem = null;
    }
}
