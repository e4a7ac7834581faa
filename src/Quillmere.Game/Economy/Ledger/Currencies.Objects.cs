using System.Linq;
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
    /// In the camp they come in an orb; from elsewhere they are taken home. What is less than the smallest thing is lost.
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

        var things = SplitIntoThings(amount, type == CurrencyID.Emblems ? CategoryID.Coins : CategoryID.StoneBricks);
        if (things.Count == 0)
            return;

        if (Game.InAHomeArea && !Game.IsChangingScenes) // a camp that is being left has been saved already
            DropInOrb(things);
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

    private static void DropInOrb(List<string> things)
    {
        if (LootOrb.Create(things[0]) is not { } thing || thing.Get<LootOrb>() is not { } orb)
            return;

        foreach (var name in things.Skip(1))
            orb.AddTreasure(name);
        thing.SetRootPosition(orb.FindRoomBesideOthers(Globals.Vec2(Globals.GetScreenCenter_WorldSpace())));
        thing.UpdateZ(forceUpdate: true);
        thing.MainInitialization(); // else the next orb would not see it there
    }
}
