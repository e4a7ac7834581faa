/*
 * Follows the daily quest from the player's second visit to the paid reward, mostly in a camp with
 * a clock the tests can move. CallRivu puts a quest with a fixed wish in place, and the shared
 * Quests manager then collects, expires or rewards it. Items given to the ship travel for a while
 * before they count, so the tests run the stage for chosen times to look before, during and after
 * the flight. ComeBackAfter and the clock stand for the player leaving and for the day running
 * out.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core.Sheets;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Progress;
using static Quillmere.Tests.Collecting;

namespace Quillmere.Tests.Progress;

public class DailyQuestTests
{
    /// <summary>
    /// The columns must stay in step with the rows that
    /// AWishFitsTheLevelsWonAndIsNotRepeatedIfThereIsAnother appends to them, ten values each.
    /// </summary>
    private const string Header = "Quest ID,Level Range,Weight,Requested Item ID,Requested Amount Range,Reward 1 ID,Reward 1 Amount,"
        + "Bonus Chance,Bonus Reward ID,Bonus Reward Amount\n";

    [Test]
    public void RivuComesWithTheSecondVisitAndKeepsHerWishForADay()
    {
        using var stage = new ScreenStage(Place.Camp);
        Assert.That((Quests.IsEnabled(), Quests.IsVisible), Is.EqualTo((false, false)));

        stage.ComeBackAfter(TimeSpan.FromMinutes(1));
        var first = Quests.quest.activeQuestInfo!;
        // A mark of progress, so the comparison below also proves that the collected count
        // outlives the absence.
        first.collectedItemCount = 1;
        Assert.That(ShopSaveManager.SmartTimedShopEntries, Is.Not.Empty);

        stage.ComeBackAfter(TimeSpan.FromHours(23));
        // Compared as JSON because the quest may be another object after the return; equal content
        // is what matters.
        Assert.That(Json.Write(Quests.quest.activeQuestInfo), Is.EqualTo(Json.Write(first)));
        Assert.That(Quests.GetTimeRemaining().TotalHours, Is.EqualTo(1).Within(0.05));

        // 23 and 2 hours make 25 since the quest began, past its 24, so another quest with a count
        // of 0 is expected, and still a single ship.
        stage.ComeBackAfter(TimeSpan.FromHours(2));
        Assert.That(Quests.quest.activeQuestInfo!.questId, Is.Not.EqualTo(first.questId));
        Assert.That((Quests.GetCollectedItemCount(), Camping.All("Rivu_Ship").Count), Is.EqualTo((0, 1)));
    }

    /// <summary>
    /// Each row is an id and a level range. In the first case A and B fit and must alternate, while
    /// C and D do not turn up. In the second just B fits, so it repeats. In the third nothing fits
    /// and the first row is used each time.
    /// </summary>
    [TestCase("A,\"0,1\"|B,\"0,9\"|C,\"1,9\"|D,0", "ABABAB", "BABABA")]
    [TestCase("A,\"5,9\"|B,\"0,9\"", "BBBBBB", "BBBBBB")]
    [TestCase("A,\"5,9\"|B,\"5,9\"", "AAAAAA", "AAAAAA")]
    public void AWishFitsTheLevelsWonAndIsNotRepeatedIfThereIsAnother(string rows, string either, string or)
    {
        using var stage = new ScreenStage();
        // A range such as "0,1" is quoted because it holds a comma. The row A,"0,1" becomes
        // A,"0,1",1,wish,2,Loot_Star,1,0,,0: weight 1, two wished items, one star as reward and no
        // bonus.
        stage.Content.Add(ContentKind.Sheets, "_Test_Wishes",
            Header + string.Concat(rows.Split('|').Select(static row => $"{row},1,{Wish},2,Loot_Star,1,0,,0\n")));
        var quests = new DailyQuestManager();
        quests.allData.Clear();
        quests.allData.AddRange(new ExcelTextDatabase("_Test_Wishes").Rows.Select(static row => new DailyQuestData(row)));
        // The manager keeps a list and a lookup by id, and both need the test rows. Just the list
        // was cleared, so the lookup may still hold other ids.
        quests.allData.ForEach(data => quests.dataById[data.questId] = data);

        // The first pick is random, so both orders are accepted; from then on each pick depends on
        // the one before, which is why six are drawn from one manager.
        Assert.That(string.Concat(Enumerable.Range(0, 6).Select(_ => quests.ChooseNewQuest().questId)), Is.AnyOf(either, or));
    }

    [Test]
    public void RivuNeverPaysWithWhatSheAsksFor()
    {
        using var stage = new ScreenStage();
        foreach (var row in Quests.allData)
            Assert.That(row.rewardLootTable!.GetAllLoots().Concat(row.bonusLootTable!.GetAllLoots()), Has.No.Member(row.requestedItemId));
    }

    /// <summary>
    /// The gift is the smaller of what is wanted and what is there: 6 in camp with 4 wanted leaves
    /// 2, and 2 in camp with 4 wanted leaves none.
    /// </summary>
    [TestCase(4, 6, 4)]
    [TestCase(4, 2, 2)]
    public void PressingTwiceGivesNothingTwiceAndNoMoreThanIsWanted(int wanted, int inCamp, int given)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.CallRivu(wanted, inCamp);

        Quests.CollectAvailableItemsFromCamp();
        stage.Run(seconds: 0.3f);
        // After 0.3 seconds nothing has arrived, so the count is still 0, yet the button is
        // already gone. The second press falls into this gap, where a count of arrivals alone
        // would let the same wish be served twice.
        Assert.That((Quests.GetCollectedItemCount(), Quests.ShouldShowCollectItemsButton), Is.EqualTo((0, false)));
        Quests.CollectAvailableItemsFromCamp();
        stage.Run(seconds: 2);

        Assert.That((Quests.GetCollectedItemCount(), Camping.All(Wish).Count), Is.EqualTo((given, inCamp - given)));
    }

    [Test]
    public void WhatIsStillInTheAirWhenTheGameEndsIsNotLost()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.CallRivu(wanted: 2, inCamp: 2);
        Quests.CollectAvailableItemsFromCamp();
        // Short enough that the items have not been handed over when the player leaves; both must
        // be available in camp again after the return.
        stage.Run(seconds: 0.8f);

        stage.ComeBackAfter(TimeSpan.FromMinutes(1));

        Assert.That(Quests.GetCountOfRequestedItemAvailableInCamp(), Is.EqualTo(2));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void AfterHerDayTheNextFavourComesUnseenAndNothingIsTakenForTheLast(bool gives)
    {
        using var stage = new ScreenStage(Place.Camp);
        var last = stage.CallRivu(wanted: 2, inCamp: 2);
        stage.Clock.SetUtcNow(Quests.GetNextRefreshTime().AddSeconds(1));

        // Giving and tapping the ship are both tried one second too late, and either must bring
        // the next quest instead of acting on the old one.
        if (gives)
            Quests.CollectAvailableItemsFromCamp();
        else
            Quests.OnTap();
        stage.WaitUntil(static () => ScreenStage.HasArrived);
        stage.Run(seconds: 2);

        // Both items are still in camp, the new quest has received nothing, and it is not marked
        // as looked at although the player has just tapped.
        Assert.That((Camping.All(Wish).Count, Quests.GetCollectedItemCount(), Quests.quest.playerHasLookedAtQuest),
            Is.EqualTo((2, 0, false)));
        Assert.That(Quests.quest.activeQuestInfo, Is.Not.SameAs(last));
    }

    [Test]
    public void WhatSheWasGivenInTimeIsRewardedAlsoAfterHerDay()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.CallRivu(wanted: 2, inCamp: 3);
        Quests.CollectAvailableItemsFromCamp();
        // The day ends while two of the three items are in flight. They left in time, so they
        // still complete the quest, and the third must stay in camp: hence the single wish in the
        // last check.
        stage.Clock.SetUtcNow(Quests.GetNextRefreshTime().AddSeconds(1));
        Quests.CollectAvailableItemsFromCamp(); // both are on their way
        stage.WaitUntil(static () => Quests.IsCompleted);

        Quests.OnTap();
        stage.Settle();
        stage.Tap("CollectRewardButton");

        Assert.That((Quests.GetNumOfHelp(), Camping.All("QuestGiver_Rucksack").Count, Camping.All(Wish).Count), Is.EqualTo((1, 1, 1)));
    }

    [Test]
    public void HerSignHidesNoLand()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.CallRivu(wanted: 3, inCamp: 1);
        Quests.OnQuestPopupOpen();
        stage.Settle();

        var button = Quests.GetShip()!.Get<Component_DailyQuest_Ship>()!.progressPopup!.giveNowButton;
        foreach (var part in (SceneObject[])[button, button.Parent!])
        {
            // Low and High are in the widget's own space, so each of the four corners is turned
            // into a world position before the board is asked for a cell there.
            var (low, high) = (part.Get<Widget>()!.Low, part.Get<Widget>()!.High);
            foreach (var corner in (Vector2[])[low, high, new(low.X, high.Y), new(high.X, low.Y)])
            {
                var place = part.ToWorld(new Vector3(corner, 0));
                Assert.That(Board.Instance.GetCell(place.X, place.Y), Is.Null, $"{part.Name} at {place}");
            }
        }
    }

    /// <summary>
    /// A bonus sack needs both a chance that hits and an item to put in it: 100 with LifeTree_2
    /// gives one, while a chance of 0 or an empty item gives none.
    /// </summary>
    [TestCase(100, "LifeTree_2", 1)]
    [TestCase(0, "LifeTree_2", 0)]
    [TestCase(100, "", 0)]
    public void AGrantedWishIsPaidOnceAndTheShipLeaves(int bonusChance, string bonus, int bonusSacks)
    {
        using var stage = new ScreenStage(Place.Camp);
        // The rewards are overwritten with fixed values, so the checks do not depend on the quest
        // that was drawn.
        var quest = stage.CallRivu(wanted: 2, inCamp: 2);
        (quest.rewardedItemId, quest.rewardItemCount, quest.bonusChance, quest.bonusItemId) = ("LifeTree_3", 2, bonusChance, bonus);
        FillBank();
        Quests.OnTap();
        stage.Settle();
        stage.Tap("DailyQuestModal/GiveNowButton");
        stage.WaitUntil(static () => Quests.IsCompleted);
        Quests.OnTap();
        stage.Settle();

        stage.Tap("CollectRewardButton");
        // The button has already completed the quest. This second call must pay nothing more,
        // which Single below and the help count of 1 confirm.
        Quests.CompleteQuest();
        stage.Run(seconds: 2);
        var sack = Camping.All("QuestGiver_Rucksack").Single();
        // The reward sits in the sack until it is tapped, so the two LifeTree_3 and the bonus sack
        // can be counted just after this.
        sack.Definition.TapBehavior!.ActivateTapBehavior(sack);
        stage.Run(seconds: 2);

        var ship = Quests.GetShip()!.Get<Component_DailyQuest_Ship>()!;
        Assert.That((Quests.GetNumOfHelp(), ship.shipRenderer.Enabled, ship.progressPopup is null), Is.EqualTo((1, false, true)));
        Assert.That((Camping.All("LifeTree_3").Count, Camping.All("QuestGiver_Rucksack_Bonus").Count), Is.EqualTo((2, bonusSacks)));
        Assert.That(Camping.All(HWEggBankItemDefinition.InitialEgg), Has.Count.InRange(1, 2));
    }

    [Test]
    public void ASecondShipLeavesAndAClockSetBackStartsTheDayAgain()
    {
        using var stage = new ScreenStage(Place.Camp);
        var quest = stage.CallRivu(wanted: 2, inCamp: 0);
        var ship = Quests.GetShip();
        // With one ship already there, the newcomer has to go and the first one, still held by the
        // test, has to stay.
        Quests.SpawnShip();
        stage.Settle();
        Assert.That(Camping.All(PrefabDB.kPrefabName_DailyQuest_Ship), Is.EqualTo([ship]));

        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(-3));
        // A clock three days back would leave about four days to wait, so the time is cut to zero
        // instead and the scene reloads. The tuple is evaluated left to right: IsChangingScenes is
        // read after GetTimeRemaining.
        Assert.That((Quests.GetTimeRemaining(), Game.IsChangingScenes), Is.EqualTo((TimeSpan.Zero, true)));
        stage.Go(Place.Camp);

        // The same quest object is kept; its 24 hours begin again at the earlier date.
        Assert.That(Quests.quest.activeQuestInfo, Is.SameAs(quest));
        Assert.That(Quests.GetTimeRemaining().TotalHours, Is.EqualTo(24).Within(0.05));
    }
}
