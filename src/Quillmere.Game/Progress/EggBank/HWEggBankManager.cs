using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>Keeps up to six jeweled eggs until the player buys what is in them.</summary>
public static partial class HWEggBankManager
{
    public const int MaxEggs = 6;

    /// <summary>In the order in which they came.</summary>
    public static List<HWEggBankItemDefinition> CollectedEggs { get; } = [];

    /// <summary>False when the bank is full.</summary>
    [Pending]
    public static bool AddEgg(bool updateInstantly) => false;

    /// <summary>Tells everybody who shows the bank.</summary>
    [Pending]
    public static void ConfirmUpdate() { }

    [Pending]
    public static bool IsFull() => false;

    public static int GetCollectedEggsCount() => CollectedEggs.Count;

    public static HWEggBankItemDefinition? GetEggAt(int index) => index < CollectedEggs.Count ? CollectedEggs[index] : null;

    /// <summary>Names of things that are gone are left out.</summary>
    public static void LoadEggsFromSaveData(List<string> names)
    {
        CollectedEggs.Clear();
        if (names.Count > MaxEggs)
            Reports.Error($"[EggBank] Tried to load more than MaxEggs from save data, count={names.Count}");
        foreach (var name in names.Take(MaxEggs).Where(MatchObjectDefinition.Definitions.ContainsKey))
            CollectedEggs.Add(new HWEggBankItemDefinition(name));
    }

    internal static void Reset() => CollectedEggs.Clear();

    [Pending]
    public static bool IsFeatureActive() => false;
}
