using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Interface;

/// <summary>A tip for the player, told once.</summary>
public sealed partial class TomeTip
{
    /// <summary>Reads up to 5000 rows; the state becomes 1 when all are read.</summary>
    [Pending]
    public static void LoadTips(ref int loadState, ref float scriptLoadPercent) => (loadState, scriptLoadPercent) = (1, 1);

    /// <summary>Drops the sheets.</summary>
    [Pending]
    public static void CleanUpAfterLoad() { }

    /// <summary>Every tip can be told again.</summary>
    [Pending]
    public static void ResetAllProgress() { }

    [Pending]
    public static void InitFromSaveData(SaveData_Tutorial record) { }
}
