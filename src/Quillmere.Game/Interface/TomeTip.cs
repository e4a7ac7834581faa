using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Interface;

/// <summary>A tip for the player, told once.</summary>
public sealed partial class TomeTip
{
    /// <summary>What tells the tip stops all other input until the player has heard it.</summary>
    public bool LockInput;

    /// <summary>What tells the tip goes afterwards.</summary>
    public bool DeleteOnDone;

    public bool ForceEvenIfTutorialIsOff;

    /// <summary>The player has read all of it, now or in a saved game.</summary>
    public bool EverViewed;

    [Pending]
    public static UberDictionary<string, TomeTip> Tips { get; } = new("Tips", nameof(TomeTip));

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
    public static SaveData_Tutorial? GetSaveDataObject() => null;

    [Pending]
    public static void InitFromSaveData(SaveData_Tutorial record) { }
}
