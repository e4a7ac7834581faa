using System.Linq;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Progress;

/// <summary>What the bank held when it was bought.</summary>
/// <param name="prefabs">In the order of the bank.</param>
/// <param name="rewardMysteryEgg">It was full.</param>
public readonly record struct HWRoyalEggBankContents(string[] prefabs, bool rewardMysteryEgg);

/// <summary>Keeps up to six jeweled eggs until the player buys what is in them.</summary>
public static class HWEggBankManager
{
    public const int MaxEggs = 6;

    public static event Action? Updated;

    /// <summary>In the order in which they came.</summary>
    public static List<HWEggBankItemDefinition> CollectedEggs { get; } = [];

    public static HWEggBankVariant GetAbTestVariant() => EmberfoldAppConfig.EGG_BANK_DATA;

    public static bool IsFeatureActive() => GetAbTestVariant().isEnabled;

    /// <summary>False when the bank is full.</summary>
    /// <param name="updateInstantly">Else the screens learn of it with <see cref="ConfirmUpdate"/>, when the egg has arrived.</param>
    public static bool AddEgg(bool updateInstantly)
    {
        if (IsFull())
            return false;

        CollectedEggs.Add(new HWEggBankItemDefinition(HWEggBankItemDefinition.InitialEgg));
        if (updateInstantly)
            ConfirmUpdate();
        return true;
    }

    /// <summary>Tells everybody who shows the bank.</summary>
    public static void ConfirmUpdate() => Updated?.Invoke();

    /// <summary>In gems.</summary>
    public static int GetCost()
    {
        var pricing = GetAbTestVariant().pricing;
        return pricing.isFlat ? pricing.value : pricing.value * CollectedEggs.Count;
    }

    /// <summary>Empties the bank. Paying is up to the caller.</summary>
    public static HWRoyalEggBankContents OpenBank()
    {
        var contents = new HWRoyalEggBankContents([.. CollectedEggs.Select(static egg => egg.Name)], CanGetMysteryEgg());
        CollectedEggs.Clear();
        ConfirmUpdate();
        return contents;
    }

    /// <summary>Turns one egg into what was in it.</summary>
    public static void Open(HWEggBankItemDefinition egg, string name)
    {
        egg.Name = name;
        ConfirmUpdate();
    }

    public static int GetCollectedEggsCount() => CollectedEggs.Count;

    public static bool IsFull() => CollectedEggs.Count >= MaxEggs;

    public static bool CanGetMysteryEgg() => IsFull();

    public static int GetRemainingEggCountForMysteryEgg() => MaxEggs - CollectedEggs.Count;

    public static HWEggBankItemDefinition? GetEggAt(int index) => index < CollectedEggs.Count ? CollectedEggs[index] : null;

    /// <summary>The bank must not be empty.</summary>
    public static string GetRandomEggName() => Globals.RandomElement(CollectedEggs)!.Name;

    public static bool HasUnopenedEggs() => CollectedEggs.Exists(static egg => HWEggBankItemDefinition.IsUnopened(egg.Name));

    public static bool HasDecisionEggs() => CollectedEggs.Exists(static egg => HWEggBankItemDefinition.IsDecision(egg.Name));

    /// <summary>Names of things that are gone are left out.</summary>
    public static void LoadEggsFromSaveData(List<string> names)
    {
        CollectedEggs.Clear();
        if (names.Count > MaxEggs)
            Reports.Error($"[EggBank] Tried to load more than MaxEggs from save data, count={names.Count}");
        foreach (var name in names.Take(MaxEggs).Where(MatchObjectDefinition.Definitions.ContainsKey))
            CollectedEggs.Add(new HWEggBankItemDefinition(name));
    }

    internal static void Reset()
    {
        CollectedEggs.Clear();
        Updated = null;
    }
}
