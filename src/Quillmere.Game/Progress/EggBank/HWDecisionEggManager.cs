using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Flow;

namespace Quillmere.Progress;

/// <summary>The three things that a decision egg offers. They stay the same until one is taken, or the game ends.</summary>
public static class HWDecisionEggManager
{
    private const int MostDraws = 10;

    private static Choice _choice = new();

    /// <summary>Another slot has been selected.</summary>
    public static event Action? Updated { add => _choice.Updated += value; remove => _choice.Updated -= value; }

    /// <summary>The egg of the bank that is being decided.</summary>
    public static HWEggBankItemDefinition? ProcessedEgg { get => _choice.Egg; set => _choice.Egg = value; }

    public static EggContentSlot SelectedSlot => _choice.Selected;

    public static void Select(EggContentSlot slot)
    {
        if (slot == SelectedSlot)
            return;

        _choice.Selected = slot;
        _choice.Updated?.Invoke();
    }

    /// <summary>When ten draws bring nothing acceptable, the last is offered all the same, even if it is none.</summary>
    public static string? GetEgg(EggContentSlot slot)
    {
        if (_choice.EggContentCache.TryGetValue(slot, out var name))
            return name;

        for (var draws = 0; draws < MostDraws && !Acceptable(name); draws++)
            name = GetEggNameForSlot(slot);
        return _choice.EggContentCache[slot] = name;
    }

    public static bool Acceptable(string? name) => name is not null && !_choice.EggContentCache.ContainsValue(name)
        && !HWEggBankItemDefinition.IsUnopened(name) && !HWEggBankItemDefinition.IsDecision(name);

    /// <summary>One draw.</summary>
    public static string? GetEggNameForSlot(EggContentSlot slot)
    {
        var content = HWEggBankItemDropManager.GetEggContent(slot);
        if (content.CopiesAnEgg)
            return HWEggBankManager.GetRandomEggName();

        var kinds = content.GetKinds();
        var bought = kinds.FindAll(static kind => TimesBought(kind) > 0);
        var favourite = content.Selector switch
        {
            SpecialSelector.Purchased => HWEggBankItemDropManager.Draw(bought, static _ => 1),
            SpecialSelector.PurchasedWeighted => HWEggBankItemDropManager.Draw(bought, static kind => TimesBought(kind)),
            _ => null,
        };
        return kinds.Count == 0 ? null : (favourite ?? Globals.RandomElement(kinds)!).PrefabName;
    }

    /// <summary>Turns the egg into what is selected. False when nothing is.</summary>
    public static bool Submit()
    {
        if (SelectedSlot == EggContentSlot.None || ProcessedEgg is null || GetEgg(SelectedSlot) is not { } name)
            return false;

        HWEggBankManager.Open(ProcessedEgg, name);
        _choice.Selected = EggContentSlot.None;
        _choice.EggContentCache.Clear();
        return true;
    }

    internal static void Reset() => _choice = new();

    private static int TimesBought(MatchObjectDefinition kind) => PurchaseHistoryManager.GetPurchaseCount(kind.Name);

    private sealed class Choice
    {
        public readonly Dictionary<EggContentSlot, string?> EggContentCache = [];
        public HWEggBankItemDefinition? Egg;
        public EggContentSlot Selected;
        public Action? Updated;
    }
}
