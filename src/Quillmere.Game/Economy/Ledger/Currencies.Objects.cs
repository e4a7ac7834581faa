using System.Linq;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Economy;

// Coins and stone as things that the player collects in the camp.
public static partial class Currencies
{
    /// <summary>For what a credit of coins or stone has given back. Gems always fit.</summary>
    public static void KeepInCamp(CurrencyID type, int overflow)
    {
        if (overflow > 0)
            CreateCurrencyInCamp(type, overflow);
    }

    /// <summary>
    /// In the camp they come in an orb, with all that lay there in others; from elsewhere they are taken home. What is less than the
    /// smallest thing is lost.
    /// </summary>
    public static void CreateCurrencyInCamp(CurrencyID type, int amount)
    {
        if (amount <= 0)
        {
            ErrorSink.Report($"CreateCurrencyInCamp() has requested value of {amount}");
            return;
        }

        if (type is not (CurrencyID.Emblems or CurrencyID.Stone))
        {
            ErrorSink.Report("Only Coins and Stone are supported by CreateCurrencyInCamp()");
            return;
        }

        var category = type == CurrencyID.Emblems ? CategoryID.Coins : CategoryID.StoneBricks;
        var things = SplitIntoThings(amount, category);
        if (things.Count == 0)
            return;

        if (Game.InAHomeArea && !Game.IsChangingScenes) // a camp that is being left has been saved already
            DropInOrb(things, category);
        else
            things.ForEach(static name => SaveLoad.AddItemToSavedBringHomeRewards(name));
    }

    /// <summary>The one that is worth most without being worth more; of equals the first.</summary>
    public static MatchObjectDefinition? GetCurrencyObjectEqualToOrLessThan(List<MatchObjectDefinition> defs, int amount) =>
        defs.Where(kind => kind.Strength <= amount).MaxBy(static kind => kind.Strength);

    private static List<string> SplitIntoThings(int amount, CategoryID category)
    {
        // What is worth nothing would be handed out for ever.
        var kinds = MatchObjectDefinition.Definitions.Values.Where(kind => kind.HasCategory(category) && kind.Strength >= 1).ToList();
        var things = new List<string>();
        while (GetCurrencyObjectEqualToOrLessThan(kinds, amount) is { } kind)
        {
            things.Add(kind.PrefabName);
            amount -= (int)kind.Strength;
        }

        return things;
    }

    private static void DropInOrb(List<string> things, CategoryID category)
    {
        if (LootOrb.Create(things[0]) is not { } thing || thing.Get<LootOrb>() is not { } orb)
            return;

        foreach (var name in things.Skip(1))
            orb.AddTreasure(name);
        foreach (var older in DrawnObject.OffGridObjects.FindAll(other => IsToBeTakenOver(other, category)))
        {
            orb.AddAllTreasures(older.CustomLootBundle);
            older.DestroyDrawnObject(DeathReasonID.Replaced);
        }

        thing.SetRootPosition(orb.FindRoomBesideOthers(Globals.Vec2(Globals.GetScreenCenter_WorldSpace())));
        thing.UpdateZ(forceUpdate: true);
        thing.MainInitialization(); // else the next orb would not see it there
    }

    /// <summary>An orb at rest with only that in it, unless the wind carries it or its label says from whom it is.</summary>
    private static bool IsToBeTakenOver(DrawnObject thing, CategoryID category) =>
        thing.SceneObject.Has<LootOrb>() && thing.Idle() && thing is { Selected: false, Dead: false, HasLabel: false }
        && !thing.SceneObject.Has<Component_WindCarried>() && thing.CustomLootBundle.HoldsOnly(category);
}
