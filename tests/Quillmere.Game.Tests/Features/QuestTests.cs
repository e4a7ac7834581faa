using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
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
        for (var step = 0; Season.ActiveQuest is { } quest; step++)
        {
            Do(stage, quest.QuestActionTypeID, KindIn(quest.QuestCategoryID[0]), quest.Amount - Season.PlayerSeasonData.LastQuestAmount);
            if (step % 5 == 2)
                stage.ComeBackAfter(TimeSpan.FromDays(1));
            stage.CloseAllFor(seconds: 0);
            Assert.That(Season.PlayerSeasonData.ActiveSeasonStep, Is.EqualTo(step + 1));

            var before = Visiting.InOrbs.Count;
            Season.ClaimReward(isRoyal: false, step);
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
        Currencies.Credit(CurrencyID.Stone, 10 * cap);
        Assert.That(Currencies.Stone, Is.EqualTo(cap + cap / 5));

        stage.Clock.SetUtcNow(Season.CurrentSeason!.EndDate);
        Assert.That(Season.GetSeasonResourceBooster(), Is.Zero);
    }

    [Test]
    public void ThePortalIsUpgradedThreeTimesWithTheGameClosedInBetween()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.GrowUp(grands: 2);
        stage.Touch("Camp_Portal");
        stage.Tap("PortalInfoPopup/Okay");
        for (var level = 0; level < 3; level++)
        {
            while (!stage.Shows("EnableUpgradeButton"))
            {
                var quest = Portal.ActiveQuest;
                Assert.That(quest.PortalQuestLevel, Is.InRange(level - 2, level));
                stage.CloseAllFor(seconds: 0);
                foreach (var part in quest.Quests)
                    Do(stage, part.QuestActionTypeID, part.QuestPrefabName, part.Amount);
                Portal.OpenPortal();
                stage.Settle();
                stage.Tap("ClaimQuestRewardButton");
                Assert.That(Visiting.InOrbs, Does.Contain(quest.Reward.PrefabName));
                Assert.That(Portal.ActiveQuest, Is.Not.SameAs(quest));
                Portal.OpenPortal();
                stage.Settle();
            }

            stage.Tap("EnableUpgradeButton");
            stage.ComeBackAfter(TimeSpan.FromHours(3));
            stage.CloseAllFor(seconds: 0);
            Portal.OpenPortal();
            stage.Settle();
        }

        Assert.That((stage.Read("PortalLevelLabel"), Season.CurrentSeason!.GetStepReward(0).Amount), Is.EqualTo(("Level 4", 2)));
    }

    [Test]
    public void InALevelThePortalSendsItsRewardHomeAndOnceCompleteSellsNoSkips()
    {
        using var stage = new ScreenStage(Place.Level);
        var quest = Portal.ActiveQuest;
        Portal.ClaimReward(quest, Portal.ActiveStep);
        Assert.That(HWSaveLoad.LoadBringHomeData()!.m_drawnObjectsData, Has.Count.EqualTo(quest.Reward.Amount));
        Assert.That(Visiting.InOrbs, Is.Empty);

        var gems = Currencies.Premium;
        Portal.SkipQuest(quest);
        Portal.PlayerPortalData.PortalStep = 5;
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
        Assert.That(stage.Shows("Egg3"), Is.False);
        stage.Tap("Egg1");
        stage.Tap("ConfirmButton");
        Assert.That((Camping.All("Dragon_Kite_0").Count, Camping.All("SeasonDecisionEgg").Count), Is.EqualTo((1, 0)));
    }

    private static string KindIn(CategoryID category) => category == CategoryID.ANY
        ? "Dreamflower_1"
        : MatchObjectDefinition.Definitions.Values.First(kind => kind.HasCategory(category)).PrefabName;

    /// <summary>Tells the goals, as the board does.</summary>
    private static void Do(ScreenStage stage, GameActionTypeID action, string kind, int times)
    {
        var thing = DrawnObject.CreateIcon_ForInWorld(kind)!;
        stage.Run(seconds: 0.05f);
        for (var i = 0; i < times; i++)
        {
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
