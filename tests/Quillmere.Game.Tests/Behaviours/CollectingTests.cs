/*
 * Follows coins, energy and gems from the board into the purse, and checks what happens when the
 * purse has no room. Boards are drawn as text, one sign for each cell, with the last line as row
 * 0. Purse and caps are static, so a test opens its BoardStage first, then brings the purse to the
 * level it needs with Credit and Charge, taps, and lets the stage run. Amounts are compared with
 * the things left on the board, in loot orbs or in the data to bring home, so that nothing is lost
 * or counted twice.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class CollectingTests
{
    [Test]
    public void ACoinCountsAtTheTapAndIsGoneForGood()
    {
        using var stage = new BoardStage("""
            . o .
            """);
        // Kept in a variable because the cell no longer leads to the coin once it has been
        // collected.
        var coin = stage[1, 0]!;

        stage.Tap(stage.PixelOf((1, 0)));
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Emblems), Is.EqualTo(1));
        // The amount is already credited, but the coin may still be on its way. This second tap
        // must not credit it again.
        coin.Tapped();
        stage.Run(seconds: 1);

        Assert.That((Currencies.GetCurrencyAmount(CurrencyID.Emblems), coin.IsAlive()), Is.EqualTo((1, false)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void ACoinThatIsTappedBesideOthersIsNotMergedToo()
    {
        using var stage = new BoardStage("o o . . o");
        stage.AddHud();
        stage.Drag(from: (4, 0), to: (2, 0));
        stage.Press(stage.PixelOf((2, 0)));
        // The coin now lies beside two of its kind and would merge with them when let go. Waiting
        // for this state makes the release below count as a tap on a coin that is still selected,
        // so it is collected and the other two stay.
        stage.RunUntil(() => stage[2, 0]!.State == MatchStateID.PostSwoopStillSelected);
        stage.Release(stage.PixelOf((2, 0)));
        stage.Run(seconds: 2);

        Assert.That((Currencies.GetCurrencyAmount(CurrencyID.Emblems), stage.Map), Is.EqualTo((1, "o o . . .")));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void WhatThePurseCannotTakeStaysOnTheBoard()
    {
        using var stage = new BoardStage("""
            . . . . .
            . . o . o
            """);
        var (coin, late) = (stage[2, 0]!, stage[4, 0]!);
        // The strength belongs to the definition, so it has to be set before the tap. With 495 in
        // a purse that holds 500, 5 of the 14 fit and 9 remain in an overflow coin.
        coin.Definition.Strength = 14;
        Currencies.Credit(CurrencyID.Emblems, 495);

        coin.Tapped();
        stage.Run(seconds: 1);
        var rest = DrawnObject.DrawnObjectLists[MatchObjectDefinition.Definitions["Magic_Coin_Overflow"]!]!.Single();
        Assert.That((Currencies.GetCurrencyAmount(CurrencyID.Emblems), rest.Strength), Is.EqualTo((500, 9)));

        late.Tapped();
        rest.Tapped();
        stage.Run(seconds: 1);
        Assert.That((late.IsAlive(), rest.IsAlive()), Is.EqualTo((true, true)), "the purse is full");
        // Wrapped into an orb, the rest keeps its own value of 9 and does not fall back to that of
        // its kind.
        Assert.That(LootOrb.CreateFromInstance(rest)!.CustomLootBundle.GetSellValueOfLoot(), Is.EqualTo(9));
    }

    [Test]
    public void OnAFullBoardTheCampKeepsWhatThePurseCannotTake([Values] bool isInCamp)
    {
        using var stage = new BoardStage(". .", levelID: isInCamp ? Globals.k_homeLevelID : "Level_Test");
        var pile = MatchObjectDefinition.Definitions["Magic_Coin_4_Root"]!
            .CreateInMetaCell(new MetaCell(stage.Board.GetCell(0, 0)!), isLevelLoad: true)!;
        stage.Step();
        Currencies.Credit(CurrencyID.Emblems, 495);

        pile.Tapped();
        stage.Run(seconds: 1);

        // In the camp the rest waits in a single orb off the grid; in other levels it goes into
        // the data to bring home. Both give names of prefabs, whose strengths add up to the pile's
        // 45 less the 5 that fitted.
        var kept = isInCamp
            ? DrawnObject.OffGridObjects.Single(static thing => thing.SceneObject.Has<LootOrb>()).CustomLootBundle.PrefabLoot
            : HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData.ConvertAll(static thing => thing.m_prefabName);
        Assert.That((Currencies.GetCurrencyAmount(CurrencyID.Emblems), pile.IsAlive()), Is.EqualTo((500, false)));
        Assert.That(kept.Sum(static name => MatchObjectDefinition.Definitions[name]!.Strength), Is.EqualTo(45 - 5));
    }

    [TestCase(0, false)]
    [TestCase(1, true)]
    public void ABottleOfEnergyWaitsUntilThereIsRoom(int missing, bool isTaken)
    {
        using var stage = new BoardStage(". . .");
        Currencies.Credit(CurrencyID.Energy, Currencies.CurrencyCaps[CurrencyID.Energy]);
        // Filled to the cap first, then emptied by 0 or 1. A single missing point is enough for
        // the bottle to be used up, and the purse ends full in both cases.
        Currencies.Charge(CurrencyID.Energy, missing);
        var bottle = DrawnObject.CreateInFreeCell("Energy_1", null, false, false)!;
        stage.Step();

        bottle.Tapped();
        stage.Run(seconds: 1);

        Assert.That((bottle.IsAlive(), Currencies.IsFull(CurrencyID.Energy)), Is.EqualTo((!isTaken, true)));
    }

    [TestCase(DeathReasonID.MasterMatched, 600, 600)]
    [TestCase(DeathReasonID.SlaveMatched, 600, 600)]
    [TestCase(DeathReasonID.Sold, 600, 500)]
    [TestCase(DeathReasonID.Sold, 80, 80)]
    public void ABankMakesRoomAndMergingItCostsNothing(DeathReasonID reason, int held, int left)
    {
        using var stage = new BoardStage("""
            . . .
            . . .
            """);
        var bank = DrawnObject.CreateInFreeCell("GoldStorage_1", null, false, false)!;
        stage.Step();
        Assert.That(Currencies.CurrencyCaps[CurrencyID.Emblems], Is.EqualTo(600));
        Currencies.Credit(CurrencyID.Emblems, held);

        bank.DestroyDrawnObject(reason);
        // Without the bank the cap falls from 600 to 500. Selling it cuts 600 down to 500 and
        // leaves 80 alone, while merging leaves all 600 in the purse, above the cap.
        Assert.That((Currencies.CurrencyCaps[CurrencyID.Emblems], Currencies.GetCurrencyAmount(CurrencyID.Emblems)),
            Is.EqualTo((500, left)));
    }

    [Test]
    public void GemsAlwaysFitAndChargesStopAtNothing()
    {
        using var stage = new BoardStage(".");

        // Zero comes back when nothing was left over, so gems have no cap that 5000 would reach.
        // Charging 6000 then ends at 0, not at -1000.
        Assert.That(Currencies.Credit(CurrencyID.Premium, 5000), Is.Zero);
        Assert.That(Currencies.CanAfford(CurrencyID.Premium, 5000), Is.True);
        Currencies.Charge(CurrencyID.Premium, 6000);
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Premium), Is.Zero);
    }

    [Test]
    public void TheBubblesOutOfAHamperLieBesideEachOther()
    {
        using var stage = new BoardStage("""
            . . . . . . . . .
            . . . . . . . . .
            . . . . . . . . .
            . . . . . . . . .
            . . . . . . . . .
            """);
        var hamper = MatchObjectDefinition.Definitions["Hamper_T3_Big"]!.CreateInMetaCell(new MetaCell(stage.Board.GetCell(4, 2)!),
            isLevelLoad: true)!;
        hamper.MainInitialization();
        stage.Step();

        hamper.Tapped();
        stage.Run(seconds: 2);

        var orbs = DrawnObject.OffGridObjects.FindAll(static thing => thing.SceneObject.Has<LootOrb>());
        var places = orbs.ConvertAll(static orb => orb.Position2D);
        // Makes sure that there are pairs to measure, as the next check would pass with one orb or
        // none.
        Assert.That(places, Has.Count.GreaterThan(3));
        // Skipping the first i + 1 places compares each pair once and no orb with itself: four
        // orbs give 3 + 2 + 1 = 6 distances.
        Assert.That(places.SelectMany((place, i) => places.Skip(i + 1).Select(other => Vector2.Distance(place, other))),
            Is.All.GreaterThan(1.2f)); // as wide as they are

        foreach (var orb in orbs)
            orb.Tapped();
        stage.Run(seconds: 2);
        Assert.That(orbs.Exists(static orb => orb.IsAlive()), Is.False);
        Assert.That(stage.Map.Count('?'), Is.GreaterThan(orbs.Count), "what was in them");
    }
}
