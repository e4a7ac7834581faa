/*
 * Checks what a tap on a chest, tree or loot orb hands out, where the loot ends up and when the
 * tapped thing goes away. A test builds a BoardStage from a drawn map, decides the loot through
 * the level's prefix, a replaced TapBehavior or the object's own CustomLootBundle, taps, and then
 * lets frames run before it reads the map again. In these maps c is a Treasure_Chest, l a
 * Beacon_1, s and p are Dreamflower_1 and Dreamflower_2, and t is a LifeTree_1. Cells are given as
 * column and row, with row 0 at the bottom.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class TapTests
{
    [Test]
    public void AChestOpensWithATapAndIsGone()
    {
        using var stage = new BoardStage("""
            . . . .
            . . c .
            . . . .
            """);
        stage.Level.Data.LevelLootPrefix = "Start4_";
        var tapped = new List<string>();
        // The handler hears other actions too, so only Activate adds a name; the target is not
        // read for the rest.
        GameActionHandler.OnAction += (id, target) =>
            tapped.AddRange(id == GameActionTypeID.Activate ? [target.Definition.PrefabName] : []);

        stage.Tap(stage.PixelOf((2, 1)));
        stage.Run(seconds: 2);

        Assert.That((stage.Map.Count(c => c == 'l'), stage.Map.Count(c => c == 'c')), Is.EqualTo((3, 0)));
        Assert.That(tapped, Is.EqualTo(new[] { "Treasure_Chest" }));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void WhatFindsNoRoomComesWithTheNextTap()
    {
        using var stage = new BoardStage("""
            c . s
            . . .
            """);
        stage.Level.Data.LevelLootPrefix = "Start4_";
        var chest = stage[0, 1]!;

        // Six cells less the chest and the flower leave four free, and two of those must stay
        // free, so only two of the three drops come out. The third keeps one tap on the chest and
        // thereby keeps it alive. The count is still 0 here because new objects are not listed
        // before their first frame.
        chest.Tapped();
        Assert.That((DrawnObject.GetObjectCountOfType(Kind("Beacon_1")), chest.m_tapsLeft, chest.IsDying()), Is.EqualTo((0, 1, false)),
            "two cells stay free");
        stage.Run(seconds: 2);
        Assert.That(stage.Map.Count(c => c == 'l'), Is.EqualTo(2));

        // Selling the two drops makes room again. ToArray takes a copy, so that destroying an
        // object cannot disturb the loop over the list.
        foreach (var shard in DrawnObject.DrawnObjectLists[Kind("Beacon_1")]!.ToArray())
            shard.DestroyDrawnObject(DeathReasonID.Sold);
        chest.Tapped();
        stage.Run(seconds: 2);

        Assert.That((stage.Map.Count(c => c == 'l'), chest.IsAlive()), Is.EqualTo((1, false)));
    }

    [Test]
    public void ABubbleSellsForWhatATapHasLeftInIt()
    {
        using var stage = new BoardStage(". . . .", levelID: Globals.k_homeLevelID);
        var orb = LootOrb.Create("LivingStone_3", amount: 3)!;
        stage.Step();
        var price = orb.SellValue;

        // Three stones sell for 42, so 14 apiece. On a board of four cells two go out and two
        // cells stay free, which leaves one stone in the orb and a price of 14.
        orb.Tapped();
        Assert.That((price, orb.CustomLootBundle.Count, orb.SellValue), Is.EqualTo((42, 1, 14)), "two cells stay free");
    }

    [Test]
    public void OrbsHoldTheWholeDropAndTheLastOneTheGifts()
    {
        using var stage = new BoardStage("""
            . . t .
            . . . .
            """);
        var tree = stage[2, 1]!;
        // The behaviour belongs to the definition, so it is swapped there before the tap: twelve
        // flowers by way of orbs, plus two bonus coins.
        tree.Definition.TapBehavior = new OnTapBehaviorDefinition(SheetRow.Of(
            "On Tap: Create=Dreamflower_1; On Tap: Creation Count=12; On Tap: Use Loot Orb=x; OT: Bonus List=; OT: "
                + "Bonus Loot=Magic_Coin_1_Root; OT: Bonus Loot Count=2; "
            + "On Tap: Die=; On Tap: Custom Script=; On Tap: Particles=; On Tap: Audio=; On Tap: Recharge Every N Seconds="));

        tree.Tapped();
        // One frame is needed before the new orbs appear in DrawnObjectLists.
        stage.Step();

        var orbs = DrawnObject.DrawnObjectLists[Kind("Loot_Orb_1_Root")]!.ConvertAll(orb => orb.CustomLootBundle.PrefabLoot);
        Assert.That(orbs.Sum(loot => loot.Count(name => name == "Dreamflower_1")), Is.EqualTo(12));
        // With at most five drops to an orb, twelve need at least three orbs (5 + 5 + 2). The
        // bound is seven because the last orb may hold five drops and the two coins.
        Assert.That(orbs.TrueForAll(loot => loot.Count <= 7) && orbs.Count >= 3, Is.True, "five fit into one, and two gifts");
        Assert.That(orbs.FindAll(loot => loot.Contains("Magic_Coin_1_Root")), Is.EqualTo(new[] { orbs[^1] }));
        Assert.That(orbs[^1].TakeLast(2), Has.All.EqualTo("Magic_Coin_1_Root"));
    }

    [Test]
    public void AnObjectThatHoldsLootGivesThatAndNothingElse()
    {
        using var stage = new BoardStage("""
            . . . . .
            . . c . .
            """);
        var chest = stage[2, 0]!;
        chest.CustomLootBundle.AddLoot("Dreamflower_2");
        chest.CustomLootBundle.AddLoot("LifeTree_1");

        chest.Tapped();
        stage.Run(seconds: 2);

        // Sorting the letters makes the result independent of where things land. Exactly "pt" also
        // proves that the chest is gone and that it added no loot of its own.
        Assert.That(string.Concat(stage.Map.Where(char.IsAsciiLetter).Order()), Is.EqualTo("pt"));
    }

    [Test]
    public void WhatIsNoMereNameIsWrappedUpAndNotLost()
    {
        using var stage = new BoardStage("""
            . . . . .
            . . c . .
            """);
        var holder = stage[2, 0]!;
        holder.CustomLootBundle.AddLoot("Dreamflower_2");
        holder.CustomLootBundle.AddLoot(new SaveData_DrawnObject { m_prefabName = "LifeTree_1" });
        // Loot given by name is set out on the board, while a saved object carries more than a
        // name and travels inside an orb as InstanceLoot. The component is added by hand so that
        // the drop can be called without a tap.
        holder.SceneObject.Add<Component_OnTapBehavior>().Drop_Loot_CustomLootOnly();
        stage.Run(seconds: 2);

        Assert.That(stage.Map.Count(c => c == 'p'), Is.EqualTo(1));
        Assert.That(DrawnObject.DrawnObjectLists[Kind("Loot_Orb_1_Root")]!.Single().CustomLootBundle.InstanceLoot, Has.Count.EqualTo(1));
        Assert.That(holder.IsAlive(), Is.False);
    }

    [TestCase("Level_Home", true)]
    [TestCase("Level_Test", false, TestName = "In levels nothing is locked")]
    public void InTheCampAChestMayHaveToBePaidFor(string level, bool isLocked)
    {
        using var stage = new BoardStage(". . .\n. . .", levelID: level);
        // The price has to be on the shared definition before the chest is created from it.
        Kind("Treasure_Chest").TapBehavior = new OnTapBehaviorDefinition(SheetRow.Of(
            "On Tap: Create=Dreamflower_1; On Tap: Creation Count=1; On Tap: Use Loot Orb=; OT: Bonus List=; On Tap: Die=x; On Tap: "
                + "Custom Script=; "
            + "On Tap: Particles=; On Tap: Audio=; On Tap: Recharge Every N Seconds=; On Tap: Gem Cost=5"));
        var chest = DrawnObject.CreateInFreeCell("Treasure_Chest", null, shakeCameraVerticalImpact: false, allowLootOrb: false)!;
        Currencies.Credit(CurrencyID.Premium, 7);
        stage.Run(seconds: 1);
        Assert.That(chest.m_lock.IsAlive(), Is.EqualTo(isLocked));

        chest.Tapped();
        if (isLocked)
        {
            // In the camp the first tap only opens the purchase dialog. Confirming it takes 5 of
            // the 7 gems and removes the lock but does not open the chest, hence the second tap
            // below.
            Assert.That(chest.IsDying(), Is.False);
            ((ModalConfirmPurchaseDefinition)PopupManager.GetFirstDialogs()!).ConfirmCallback!();
            Assert.That((Currencies.GetCurrencyAmount(CurrencyID.Premium), chest.m_lock.IsAlive()), Is.EqualTo((2, false)));
            chest.Tapped();
        }

        stage.Run(seconds: 2);
        Assert.That((stage.Map.Count(c => c == 's'), chest.IsAlive()), Is.EqualTo((1, false)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    /// <summary>
    /// Returns the shared definition, so a TapBehavior set on it also applies to objects created
    /// afterwards.
    /// </summary>
    private static MatchObjectDefinition Kind(string name) => MatchObjectDefinition.Definitions[name]!;
}
