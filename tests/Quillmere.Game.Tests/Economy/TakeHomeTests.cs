/*
 * Plays won levels through to the presents the player takes home, and checks what is offered,
 * paid, saved and unpacked in the camp. A test makes a ScreenStage first, since the level, the
 * menu's cards, the gems and the saves are reached through statics. Some tests call the draw or
 * the odds directly; others win a level, some by way of Open, press cards and leave. What was
 * saved is then read back with LoadBringHomeData or looked for in the camp.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.Economy;

public class TakeHomeTests
{
    private static Level Level => Game.Instance!.CurrentLevel!;

    private static int Gems => Currencies.GetCurrencyAmount(CurrencyID.Premium);

    /// <summary>
    /// Each row fills exactly as many places as allowed. With mostFree at -1, four places and no
    /// nests give egg, coins and first for nothing, then one thing of the board. At 1 only the egg
    /// is free and the board fills the other two places; at 0 not even the egg is free.
    /// </summary>
    [TestCase(3, -1, 1, "free egg, free coins, exalted")]
    [TestCase(4, -1, 1, "free egg, free coins, exalted, elite")]
    [TestCase(4, -1, 0, "free egg, free coins, free first, board")]
    [TestCase(3, 1, 0, "free egg, board, board")]
    [TestCase(2, 0, 0, "egg, board")]
    public void TheOfferKeepsToWhatStarsAndLevelAllow(int allowed, int mostFree, float chanceOfNests, string offer)
    {
        using var stage = new ScreenStage(Place.Level);
        (Globals.k_rareEggChance, LevelData.k_chanceOfFreeEggChest, Globals.k_pickAndChoose_ChanceOfBasicEggIfNotFree) = (0, 0, 1);
        // At 1 both nests are certain and at 0 neither comes, which takes luck out of the expected
        // text. The exalted nest goes first, so with three places the elite one is left out.
        Globals.k_pickAndChoose_EliteNestChance = Globals.k_pickAndChoose_ExaltedNestChance = chanceOfNests;
        var level = LevelDataManager.LevelData[Winning.LevelWithRewards]!;
        (level.MaxFreeLoot, level.TimedChests_BasicSize, level.PremiumReward) = (mostFree, null, null);

        var entries = TakeHomeOffer.Draw(level, allowed, DrawnObject.GetCanBringHomeList());
        Assert.That(string.Join(", ", entries.Select(entry => (entry.IsFree ? "free " : "") + Name(entry))), Is.EqualTo(offer));

        // An entry that matches no known reward gives its prefab name, which then shows in the
        // failure message.
        string Name(TakeHomeOffer.Entry entry) => entry.Thing is not null ? "board"
            : entry.Kind == level.FreeRewardEgg ? "egg"
            : entry.Kind == level.FreeCoin1 ? "coins"
            : entry.Kind == level.ExaltedReward_Nest ? "exalted"
            : entry.Kind == level.EliteReward_Nest ? "elite"
            : entry.Kind == level.FreeReward_Chance1 ? "first" : entry.Kind.PrefabName;
    }

    [Test]
    public void ADragonOfTheBoardIsAlwaysAmongWhatItOffers()
    {
        using var stage = new ScreenStage(Place.Level);
        var dragon = Winning.Add("Dragon_Crimson_1_Root");
        stage.Step();
        var level = LevelDataManager.LevelData[Winning.LevelWithRewards]!;
        // The draw is random, hence the twenty rounds. Find takes the first entry that comes from
        // the board, so the dragon must lead these and not merely be among them.
        for (var round = 0; round < 20; round++)
            Assert.That(TakeHomeOffer.Draw(level, 7, DrawnObject.GetCanBringHomeList()).Find(static entry =>
                entry.Thing is not null)!.Thing,
                Is.SameAs(dragon));
    }

    [Test]
    public void TheRowStaysWhereItIsWhenACardIsPicked()
    {
        using var stage = Open();
        stage.Settle();
        var cards = Component_View_BringHomeMenu.View_MenuItems;
        var places = cards.ConvertAll(static card => card.SceneObject.Position);
        foreach (var card in cards.Where(static card => card.m_free))
            card.Event_Pressed();
        stage.Settle();
        Assert.That(cards.Exists(static card => card.m_selected));
        Assert.That(cards.ConvertAll(static card => card.SceneObject.Position), Is.EqualTo(places));
    }

    [Test]
    public void GemsMoveWithEachPickAndThePicksArriveInTheCamp()
    {
        using var stage = Open();
        var level = Level;
        var paid = Component_View_BringHomeMenu.View_MenuItems.Find(static item => item is { Price: > 0, m_victoryChestCollected: false })!;
        var free = Component_View_BringHomeMenu.View_MenuItems.Find(static item => item.m_free)!;
        // Leaves one gem less than the price: with 100 gems and a price of 30 it takes 71, and 29
        // remain.
        Currencies.Charge(CurrencyID.Premium, Gems - paid.Price + 1);
        Press(paid);
        Assert.That((paid.m_selected, Game.IsModalShowingInLevel), Is.EqualTo((false, true)), "one gem too few");
        stage.Strike(Key.Back);
        stage.Settle();
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That(Component_View_BringHomeMenu.IsOpen, "the key has only closed the notice, and the shop for gems that it led to");

        Currencies.Credit(CurrencyID.Premium, 1);
        Press(paid);
        Assert.That(Gems, Is.Zero);
        // Pressing a picked card again gives it back for its full price; the third press buys it
        // once more, so that it goes home.
        Press(paid);
        Assert.That(Gems, Is.EqualTo(paid.Price));
        Press(paid);
        Press(free);
        // Something waits in the save before the picks are added, so the count below is made up of
        // this chest, the paid thing and the free card's m_count.
        SaveLoad.AddItemToSavedBringHomeRewards("Treasure_Chest");
        stage.Tap("Book/Done");
        stage.WaitUntilLeft(level);
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData, Has.Count.EqualTo(2 + free.m_count), "what waited already stays");

        stage.Go(Place.Camp);
        Assert.That(DrawnObject.GetAllDrawnObjects().Count(thing => thing.m_customLootBundle?.Count == 2 + free.m_count), Is.EqualTo(1));

        void Press(Component_View_BringHomeMenuItem item)
        {
            item.Event_Pressed();
            stage.Settle();
        }
    }

    [Test]
    public void TheBackKeyIsAsGoodAsDoneWhileWhoClosesTheGameGetsAllPresents([Values] bool closes)
    {
        using var stage = Open();
        var (level, gems) = (Level, Gems);
        var paid = Component_View_BringHomeMenu.View_MenuItems.Find(static item => item is { Price: > 0, m_victoryChestCollected: false })!;
        var price = paid.Price;
        // A free card can stand for several things, so counts are summed and not cards. With free
        // cards of 1 and 2, closing the game saves 4 things, the paid one included, while the back
        // key saves just the paid one.
        var presents = Component_View_BringHomeMenu.View_MenuItems.Sum(static item => item.m_free ? item.m_count : 0);
        paid.Event_Pressed();
        if (closes)
        {
            stage.Restart();
            stage.Begin();
        }
        else
        {
            stage.Strike(Key.Back);
            stage.WaitUntilLeft(level);
        }

        Assert.That((Gems, HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData.Count), Is.EqualTo((gems - price, closes ? 1 + presents : 1)));
        Assert.That(LevelDataManager.LevelData[level.ID]!.TimesWon, Is.EqualTo(1));
    }

    /// <summary>It gives a gem at each of three taps, and may fall with the last star, when the win has been saved already.</summary>
    [Test]
    public void AWishGoesHomeAsItIsHoweverThePlayerLeaves([Values("closed", "killed", "done")] string game, [Values(0, 1, 3)] int taps)
    {
        // Not a using declaration, because such a variable can't be assigned again and the killed
        // game replaces its stage. The using block further down disposes the one that is left.
        var stage = new ScreenStage(place: null);
        stage.RepeatExactly(); // no save waits for the disk
        stage.Begin();
        stage.Enter(Winning.LevelWithRewards);
        var level = Level;
        var wish = taps > 0 ? stage.Put(PrefabDB.kPrefabName_PurpleStar) : null;
        level.SetState(LevelStateID.Complete);
        stage.Run(seconds: 0.5f);
        // The win's own gifts are noted for the comparison at the end. The wish is left out
        // because its taps still change.
        var luck = GoingHome().FindAll(static thing => thing.Kind != PrefabDB.kPrefabName_PurpleStar);

        wish ??= stage.Put(PrefabDB.kPrefabName_PurpleStar);
        var gems = Gems;
        HWSaveLoad.AutoSaveLevel();
        stage.Run(seconds: 0.5f);
        for (var tap = 0; tap < taps; tap++)
        {
            wish.Tapped();
            stage.Run(seconds: 0.5f);
            Camping.All("Premium_1_Root").ForEach(static gem => gem.Tapped());
            stage.Run(seconds: 0.5f);
        }

        HWSaveLoad.AutoSaveLevel();
        stage.Run(seconds: 0.5f);
        Assert.That(Gems, Is.EqualTo(gems + taps));
        if (game == "done")
        {
            stage.WinUpToTally();
            stage.Tap("Win_AllScoreContainer/Okay");
            // After three taps no such card is there, hence the null check. Nothing else is
            // picked, so the win's own gifts are dropped from what is expected.
            Component_View_BringHomeMenu.View_MenuItems.Find(static item => item.m_drawnObjectDef.ForceIntoTakeHomeList)?.Event_Pressed();
            stage.Strike(Key.Back);
            stage.WaitUntilLeft(level);
            luck = [];
        }
        else if (game == "closed")
        {
            stage.Restart();
            stage.Begin();
        }
        else
        {
            // Taken before Dispose, so that the next stage starts from what the running game had
            // saved and not from an orderly end.
            var disk = DiskImage.Take();
            stage.Dispose();
            stage = disk.Open();
            stage.Begin();
        }

        using (stage)
        {
            Assert.That(Gems, Is.EqualTo(gems + taps));
            // One tap leaves a wish with 2 taps to go beside the gifts; after three it is used up
            // and adds nothing. The order of the things doesn't matter.
            Assert.That(GoingHome(), Is.EquivalentTo(taps < 3 ? [.. luck, (PrefabDB.kPrefabName_PurpleStar, 3 - taps)] : luck));
        }

        static List<(string Kind, int Taps)> GoingHome() =>
            HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.ConvertAll(static thing => (thing.m_prefabName, thing.m_tapsLeft)) ?? [];
    }

    [TestCase(0.45f)]
    [TestCase(-0.45f)]
    public void WhoTapsOnAtOnwardNeitherPicksNorLeavesAPresent(float above)
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter(Winning.LevelWithRewards);
        (Level.Data.PremiumReward, Level.Data.PremiumRewardChance) = (MatchObjectDefinition.Definitions["Treasure_Chest_3"], 1);
        stage.WinAndTapOn(aside: 0, above);
        Assert.That((Component_View_BringHomeMenu.IsOpen, Component_View_BringHomeMenu.s_numSelected), Is.EqualTo((true, 0)));
    }

    [Test]
    public void ThePresentsOfAWinEarnNoStar()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter(Winning.LevelWithRewards);
        // The free coin is swapped for the very thing that a Create goal counts, so a present that
        // was counted would show in TimesDoneSoFar.
        var goal = Level.Data.ActiveStarGoals.Find(static goal => goal.GoalType == GameActionTypeID.Create)!;
        (Level.Data.FreeCoin1, Level.Data.MaxFreeLoot) = (MatchObjectDefinition.Definitions[goal.PrefabName], -1);
        Level.SetState(LevelStateID.Complete);
        stage.Run(seconds: 1);
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData.Exists(gift => gift.m_prefabName == goal.PrefabName));
        Assert.That(goal.TimesDoneSoFar, Is.Zero);
    }

    [Test]
    public void AHamperFliesToAFreeSlotOrElseIsBoughtLikeTheRest([Values] bool hasRoom)
    {
        using var stage = new ScreenStage(Place.Level);
        // Fills the slots when there is to be no room; with room the condition ends the loop at
        // once.
        for (var i = 0; i < VictoryChestManager.chestCount && !hasRoom; i++)
            VictoryChestManager.AddNewChestToInventory("Hamper_T2");
        stage.EnterLevelWithHamper();
        var (level, gems) = (Level, Gems);
        stage.Win();
        stage.Run(seconds: 1.5f);
        var card = Component_View_BringHomeMenu.View_MenuItems[0];
        Assert.That((stage.Shows("VictoryChests"), stage.Shows("CollectedNote")), Is.EqualTo((true, hasRoom)));

        stage.Tap(card.SceneObject);
        stage.Tap("Book/Done");
        stage.WaitUntilLeft(level);
        var saved = HWSaveLoad.LoadPlayerData()!.victoryChestsInventory
            .Count(chest => chest.m_chestPrefabName == card.m_drawnObjectDef.PrefabName);
        // Compares the hampers in slots, the things to take home and the gems spent. With room the
        // tap on the card costs nothing and adds nothing to take home; without room it buys the
        // hamper at OnTapGemCost.
        Assert.That((saved, HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.Count ?? 0, gems - Gems),
            Is.EqualTo(hasRoom ? (1, 0, 0) : (0, 1, card.m_drawnObjectDef.OnTapGemCost)));
    }

    [Test]
    public void WhatNeedsLessRoomComesOutOfThePresentFirst()
    {
        using var stage = new ScreenStage();
        foreach (var kind in new[] { "Dreamflower_8", "Treasure_Chest", "Dragon_Crimson_1_Root", "Dreamflower_1" })
            SaveLoad.AddItemToSavedBringHomeRewards(kind);
        stage.Go(Place.Camp);

        var present = DrawnObject.CategoryObjects[CategoryID.LootOrbs]![0].CustomLootBundle;
        Assert.That(Enumerable.Range(0, present.Count).Select(present.GetPrefabAtIndex),
            Is.EqualTo(["Dragon_Crimson_1_Root", "Treasure_Chest", "Dreamflower_1", "Dreamflower_8"]));
    }

    [Test]
    public void TheOddsOfATableAreToldEntryByEntry()
    {
        using var stage = new ScreenStage(Place.Level);
        var table = LootTable.GetLoot_CreateIfNecessary("Loot_DeathToLife_Trees1_1x1");
        Assert.That(LootOdds.GetTableLines(table, 1).Select(static line => line.Split(' ')[0]), Is.EqualTo((string[])["20.0%", "80.0%"]));

        var gacha = new LiveEventGachaTierRO
        {
            MinRewards = 1,
            MaxRewards = 3,
            Items = [new() { RewardId = "LifeTree_1", Weight = 4 }, new() { RewardId = "LifeTree_2", Weight = 4 }],
        };
        // Equal weights give each item one half per draw. Two draws, the middle of 1 and 3, miss
        // it with 1/2 · 1/2 = 1/4, which leaves 75%.
        Assert.That(LootOdds.GetGachaLootInfo(gacha).Split('\n')[^2..], Has.All.StartWith("75.0%"));
    }

    /// <summary>
    /// Wins a level and leaves the menu open; the caller disposes the stage. The level must be
    /// entered before its data can be reached, and a premium reward with chance 1 must be set
    /// before the win, so that a card with a price is there to find.
    /// </summary>
    private static ScreenStage Open()
    {
        var stage = new ScreenStage(Place.Level);
        stage.Enter(Winning.LevelWithRewards);
        Level.Data.PremiumReward = MatchObjectDefinition.Definitions["Treasure_Chest_3"];
        Level.Data.PremiumRewardChance = 1;
        stage.Win();
        return stage;
    }
}
