/*
 * Tests the quests of the season and of the portal, along with the boosts and rewards they give.
 * Do reports the actions a quest asks for, with a kind that KindIn finds for its category, and the
 * tests then claim through the managers or the popups. Player records are often written directly
 * to start in the middle of a season or portal. CloseAllFor and Settle let popups and flying
 * rewards finish before the next check, and ComeBackAfter closes and restarts the game with the
 * clock moved on, so what follows depends on the save.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Features;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Features;

[Category("Long")]
public class QuestTests
{
    private static SeasonManager Season => Visiting.Season;

    private static PortalManager Portal => Visiting.Portal;

    [Test]
    public void ASeasonIsPlayedToItsLastStepOverSeveralDays()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        // Runs until no quest is active, with step following the season's own step from zero.
        for (var step = 0; Season.ActiveQuest is { } quest; step++)
        {
            // Only what is still missing is reported, since actions during earlier steps or a
            // restart may already have counted.
            Do(stage, quest.QuestActionTypeID, KindIn(quest.QuestCategoryID[0]), quest.Amount - Season.PlayerSeasonData.LastQuestAmount);
            // Restarts a day later after steps 2, 7, 12 and 17, so progress has to survive saving
            // and a change of day.
            if (step % 5 == 2)
                stage.ComeBackAfter(TimeSpan.FromDays(1));
            stage.CloseAllFor(seconds: 0);
            Assert.That(Season.PlayerSeasonData.ActiveSeasonStep, Is.EqualTo(step + 1));

            var before = Visiting.InOrbs.Count;
            Season.ClaimReward(isRoyal: false, step);
            // The second claim of the same parcel and the royal one without a pass must both give
            // nothing, so the orbs grow by the amount of a single reward.
            Season.ClaimReward(isRoyal: false, step);
            Season.ClaimReward(isRoyal: true, step);
            Assert.That(Visiting.InOrbs.Count - before, Is.EqualTo(Season.CurrentSeason!.GetStepReward(step).Amount));
        }

        stage.Settle();
        Assert.That((Season.PlayerSeasonData.ActiveSeasonStep, stage.Shows("SeasonButton")), Is.EqualTo((20, false)));
    }

    [Test]
    public void AMergeByHandFinishesAStepWhoseParcelIsTakenFromItsTrack()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        // The count starts just short of the goal, so that what the camper makes of the three
        // flowers finishes the step.
        Season.PlayerSeasonData.LastQuestAmount = 14;
        for (var i = 0; i < 3; i++)
            stage.Put("Dreamflower_1");
        new Camper(stage).Play(seconds: 10, secondsPerMove: 1);
        stage.CloseAllFor(seconds: 0);
        stage.Tap("SeasonButton");
        stage.Tap("Free/ClaimButton");
        Assert.That(Visiting.InOrbs, Does.Contain("Magic_Coin_4_Root"));
    }

    [Test]
    public void ThePassRaisesTheCapsUntilTheSeasonEnds()
    {
        using var stage = new ScreenStage(Place.Camp);
        var cap = Currencies.CurrencyCaps[CurrencyID.Stone];
        Season.ActivateSeasonPass(setPanelPos: true);
        stage.GrowUp();
        // Ten times the cap is far more than fits, so the balance shows the raised limit: the old
        // cap and a fifth more, in whole numbers.
        Currencies.Credit(CurrencyID.Stone, 10 * cap);
        Assert.That(Currencies.Stone, Is.EqualTo(cap + cap / 5));

        // The end date itself no longer belongs to the season, so the boost is already gone at
        // that moment.
        stage.Clock.SetUtcNow(Season.CurrentSeason!.EndDate);
        Assert.That(Season.GetSeasonResourceBooster(), Is.Zero);
    }

    [Test]
    public void TheSpeedBoostShortensSleepAndTheEnergyBoostCountsFromTheNextStart()
    {
        using var stage = new ScreenStage(Place.Camp);
        var period = Currencies.k_energyEveryNSeconds;
        // This leftover value must be replaced and not added to: the pass sets 2, and the second
        // parcel adds 3, which gives the 5 percent expected below.
        Season.PlayerSeasonData.SpeedBoost = 40;
        Season.ActivateSeasonPass(setPanelPos: true);
        Season.PlayerSeasonData.ActiveSeasonStep = 2;
        Season.ClaimReward(isRoyal: true, step: 1);
        stage.CloseAllFor(seconds: 0);

        var home = stage.PutSleepers(1);
        Assert.That(home.sleepAppointmentFinishTime!.SecondsLeft, Is.EqualTo(home.SleepSeconds * 0.95).Within(1),
            "2 % with the pass, 3 % from its second parcel");
        // The energy period is worked out at the start of the game, so it takes a restart to
        // change.
        stage.ComeBackAfter(TimeSpan.Zero);
        Assert.That(Currencies.k_energyEveryNSeconds, Is.EqualTo(period * 95 / 100));
    }

    /// <summary>
    /// The boost is 50 percent. Flight and building go 1.5 times as fast and so take 1/1.5 of the
    /// time, whereas a harvest has its time cut by the percentage itself, to one half.
    /// </summary>
    [TestCase(MonsterStateID.Harvest, BeingSubState_UseObjectStateID.EnRoute, 1 / 1.5)]
    [TestCase(MonsterStateID.Harvest, BeingSubState_UseObjectStateID.UsingObject, 0.5)]
    [TestCase(MonsterStateID.Build, BeingSubState_UseObjectStateID.UsingObject, 1 / 1.5)]
    public void TheSpeedBoostShortensFlightHarvestAndBuilding(MonsterStateID job, BeingSubState_UseObjectStateID stretch, double share)
    {
        // Dividing the two durations removes the dragon's own speed and the length of the way, so
        // only the effect of the boost remains.
        Assert.That(Seconds(hasPass: true) / Seconds(hasPass: false), Is.EqualTo(share).Within(0.04));

        // Plays the job in a stage of its own with a fixed seed, so both runs start alike and
        // differ only in the pass. The result is the game time between entering and leaving the
        // measured stretch.
        double Seconds(bool hasPass)
        {
            using var stage = new ScreenStage(Place.Camp, seed: 2); // with others, a second dragon lends a hand
            stage.GrowUp();
            (Season.PlayerSeasonData.IsRoyalActive, Season.PlayerSeasonData.SpeedBoost) = (hasPass, 50);
            var target = stage.Put(job == MonsterStateID.Build ? "Build_Site_1x1" : "Dreamflower_3");
            // A flower has no Constructible, so this applies only to the building site, which gets
            // a building time of six seconds.
            target.Constructible?.Init(
                new BuildMenu_ItemDefinition { ObjectDef = FeatureTexts.KindOf("LifeTree_1")!, BuildTime_Seconds = 6 });
            var dragon = stage.Put(Camping.Dragon).AsMonster!;
            // The dragon starts eight units away, so there is a flight to measure.
            dragon.SetRootPosition(target.Position2D + new Vector2(8, 0));
            if (job == MonsterStateID.Build)
                dragon.InitiateBuildOnReservedObject(target, AutonomyLevelID.Autonomous);
            else
                dragon.InitiateHarvestOnReservedObject(target, AutonomyLevelID.Autonomous);

            stage.WaitUntil(IsAtIt);
            var start = stage.Clock.Time;
            stage.WaitUntil(() => !IsAtIt());
            return stage.Clock.Time - start;

            bool IsAtIt() => dragon.MonsterState == job && dragon.BeingSubState_UseObjectState == stretch;
        }
    }

    [Test]
    public void TheHousewarmingBoxOfTheSeasonBringsTheStarterBundle()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp();
        // The active step is one past the parcel that is claimed, which makes step 11 a finished
        // one.
        Season.PlayerSeasonData.ActiveSeasonStep = 12;
        Season.ClaimReward(isRoyal: false, step: 11);
        stage.CloseAllFor(seconds: 2);
        // The box is recognised by its loot, since its own name is not known here; Single fails if
        // there is none or more than one.
        DrawnObjectCalculator.LevelDrawnObjects.Single(static thing =>
            thing.HasCustomLoot && thing.CustomLootBundle.PrefabLoot.Contains("Starter_Chest")).Tapped();
        stage.CloseAllFor(seconds: 2);
        stage.Touch("Starter_Chest");
        stage.CloseAllFor(seconds: 2);
        // The vault may already stand in the camp or still wait in an orb, so both are counted,
        // and together they must be one.
        Assert.That(Camping.All("Gold_Vault_1").Count + Visiting.InOrbs.Count(static name => name == "Gold_Vault_1"), Is.EqualTo(1));
    }

    [Test]
    public void AQuestToHaveThingsCountsThoseAwakeAnewWithEachThatAppears()
    {
        using var stage = new ScreenStage(Place.Camp);
        Quillmere.Features.Portals.Quest[] parts = [new(QuestCategory.PrefabBase, GameActionTypeID.Have, "Dragon_Crimson_0", default, 5)];
        // A quest of our own is added at the end of the list, and the record below points to it by
        // its index, Count - 1.
        Portal.CurrentPortal!.PortalQuests.Add(new PortalQuest(99, PortalQuestType.And, parts, new("LifeTree_1"), SkipCost: 1));
        try
        {
            var record = Portal.PlayerPortalData;
            (record.ActivePortalQuest, record.LastQuestAmount) = (Portal.CurrentPortal.PortalQuests.Count - 1, [0]);
            stage.Put("Dragon_Crimson_0");
            // Those on grey land and icons do not count. The quest must count all that are awake,
            // not just the egg put out last, and the number must stay below 5 for the quest to
            // remain open.
            var awake = Camping.All("Dragon_Crimson_0").Count(static egg => egg is { Dead: false, IsIcon: false });
            Assert.That((record.LastQuestAmount[0], Portal.QuestComplete), Is.EqualTo((awake, false)));
            Assert.That(Camping.All("Dragon_Crimson_0"), Has.Count.GreaterThan(awake), "others lie on grey land");
        }
        finally
        {
            Portal.CurrentPortal.PortalQuests.RemoveAt(Portal.CurrentPortal.PortalQuests.Count - 1); // all tests share the content
        }
    }

    [Test]
    public void ThePortalIsUpgradedThreeTimesWithTheGameClosedInBetween()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp(grands: 4);
        stage.Touch("Camp_Portal");
        stage.Tap("PortalInfoPopup/Okay");
        for (var level = 0; level < 3; level++)
        {
            // Each finished quest brings one upgrade item, so the loop runs once for each item the
            // step asks for, and the upgrade button must stay hidden until then.
            for (var knobs = Portal.ActiveStep!.UpgradeItem; knobs > 0; knobs--)
            {
                Assert.That(stage.Shows("EnableUpgradeButton"), Is.False);
                var quest = Portal.ActiveQuest;
                // Quests may lag up to two levels behind the portal but never run ahead of it.
                Assert.That(quest.PortalQuestLevel, Is.InRange(level - 2, level));
                stage.CloseAllFor(seconds: 0);
                // A part names either a category, for which any fitting kind will do, or one
                // particular prefab.
                foreach (var part in quest.Quests)
                    Do(stage, part.QuestActionTypeID,
                        part.Category == QuestCategory.CategoryBase ? KindIn(part.QuestCategoryID) : part.QuestPrefabName, part.Amount);
                Portal.OpenPortal();
                stage.Settle();
                stage.Tap("ClaimQuestRewardButton");
                Assert.That(Visiting.InOrbs, Does.Contain(quest.Reward.PrefabName));
                // Claiming must move on to another quest, or the next round would repeat this one.
                Assert.That(Portal.ActiveQuest, Is.Not.SameAs(quest));
                Portal.OpenPortal();
                stage.Settle();
            }

            stage.Tap("EnableUpgradeButton");
            // An upgrade takes time; three hours with the game closed are enough for it to finish.
            stage.ComeBackAfter(TimeSpan.FromHours(3));
            stage.CloseAllFor(seconds: 0);
            Portal.OpenPortal();
            stage.Settle();
        }

        // The portal starts at level 1, so three upgrades make 4. The first season reward then
        // gives 2, as the portal's level also counts for the season's parcels.
        Assert.That((stage.Read("PortalLevelLabel"), Season.CurrentSeason!.GetStepReward(0).Amount), Is.EqualTo(("Level 4", 2)));
    }

    [Test]
    public void AParcelThatWasTakenStillSaysWhatAHigherPortalWouldMakeOfIt()
    {
        using var stage = new ScreenStage(Place.Camp);
        FeatureSamples.SeasonTracks(stage);
        stage.Settle();
        var parcels = stage.Widget("SeasonRewardsPopup").GetAllBelow<UISeasonReward>(includeInactive: false);
        // The first claimed parcel comes from the collected flag that the scene sets; its upgrade
        // button must still react.
        stage.TryTap(parcels.First(static parcel => parcel.claimed.Active).upgradeButton);
        Assert.That(Visiting.OnTop, Is.EqualTo(PopupType.SeasonRewardUpgrade));
    }

    [Test]
    public void InALevelThePortalSendsItsRewardHomeAndOnceCompleteSellsNoSkips()
    {
        using var stage = new ScreenStage(Place.Level);
        var quest = Portal.ActiveQuest;
        // There are no orbs to fill outside the camp, so the reward has to go to the bring-home
        // data in full.
        Portal.ClaimReward(quest, Portal.ActiveStep);
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData, Has.Count.EqualTo(quest.Reward.Amount));
        Assert.That(Visiting.InOrbs, Is.Empty);

        var gems = Currencies.Premium;
        Portal.SkipQuest(quest);
        // A step equal to the number of steps means that the portal is complete, so the second
        // skip must cost nothing and the price is paid just once.
        Portal.PlayerPortalData.PortalStep = Portal.CurrentPortal!.Steps.Count;
        Portal.SkipQuest(quest);
        Assert.That(Currencies.Premium, Is.EqualTo(gems - quest.SkipCost));
    }

    [Test]
    public void AnUndecidedEggBecomesTheOneThatIsPicked()
    {
        using var stage = new ScreenStage(Place.Camp);
        Visiting.Discover("Dragon_Kite_0");
        stage.Put("SeasonDecisionEgg");
        stage.Touch("SeasonDecisionEgg");
        // With one dragon discovered, there is no third choice to offer.
        Assert.That(stage.Shows("Egg3"), Is.False);
        stage.Tap("Egg1");
        stage.Tap("ConfirmButton");
        Assert.That((Camping.All("Dragon_Kite_0").Count, Camping.All("SeasonDecisionEgg").Count), Is.EqualTo((1, 0)));
    }

    /// <summary>
    /// Finds a kind that counts for a category; for ANY a plain flower will do. First throws if no
    /// definition belongs to the category.
    /// </summary>
    private static string KindIn(CategoryID category) => category == CategoryID.ANY
        ? "Dreamflower_1"
        : MatchObjectDefinition.Definitions.Values.First(kind => kind.HasCategory(category)).PrefabName;

    /// <summary>Tells the goals, as the board does.</summary>
    private static void Do(ScreenStage stage, GameActionTypeID action, string kind, int times)
    {
        // An icon stands in for the thing, so a report does not need a real object on the board,
        // and it is destroyed at the end so that it is not left behind.
        var thing = DrawnObject.CreateIcon_ForInWorld(kind)!;
        stage.Run(seconds: 0.05f);
        for (var i = 0; i < times; i++)
        {
            // Healing land concerns a cell and not an object, so both managers are told directly;
            // the other actions go through the handler with the thing.
            if (action == GameActionTypeID.HealLandCell)
            {
                Season.UpdateActiveQuest(action);
                Portal.UpdateActiveQuest(action);
            }
            else
            {
                GameActionHandler.RegisterAction(action, thing);
            }
        }

        thing.DestroyDrawnObject_Immediate();
    }
}
