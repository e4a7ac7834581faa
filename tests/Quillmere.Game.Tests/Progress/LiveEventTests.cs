/*
 * Tests the timed event as a player meets it: points, rewards, the progress bar, dialogs, offers,
 * reminders and what the clock does to them. Nearly all tests drive a ScreenStage, which holds or
 * enters the event, taps widgets by name and runs simulated time. Points come from tapped dots or
 * straight through HWEventManager, whose static state the record and the screen share, so an event
 * must be held before the record is touched. Rewards earned in the event's level wait in the saved
 * take-home list, while those earned in the camp land on its board.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.DevTools;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Tests.Progress;

public class LiveEventTests
{
    private const string Count = "EventProgressBar/Count";

    /// <summary>
    /// Asks the manager at each use, so a test sees the present record even after the event is held
    /// again. Without a current event the first member access fails.
    /// </summary>
    private static SaveData_Event Record => HWEventManager.GetEventSaveDataForCurrentEvent()!;

    /// <summary>
    /// Loads the saved list at each use and gives its names in stored order; no saved list counts
    /// as an empty one.
    /// </summary>
    private static IEnumerable<string> ToTakeHome =>
        HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.Select(static reward => reward.m_prefabName) ?? [];

    /// <summary>
    /// The dots are worth 139 and 1, together 140 points. The first reward takes 40 and the second
    /// 80 more, which leaves 20 of the 140 that the third needs.
    /// </summary>
    [Test]
    public void TappedDotsFillTheBarWhichStopsForEachReward()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        Assert.That((stage.Shows("Bar_Energy"), stage.Shows("EventSideButton"), stage.Shows("CountdownClock")),
            Is.EqualTo((false, false, true)));

        stage.Put("Event_Dot_5").ConfirmedTap();
        stage.Put("Event_Dot_1").ConfirmedTap();
        // Both rewards are in the save before the bar has told of either; the loop then meets
        // their dialogs one by one, in the same order.
        Assert.That(ToTakeHome, Is.EqualTo((string[])["Dragon_Paper_0", "Treasure_Chest_2"]));
        foreach (var reward in ToTakeHome)
        {
            stage.WaitUntil(() => stage.Shows("FocalFrame"));
            stage.Run(seconds: 2);
            Assert.That(stage.Read("Body"), Does.Contain(MatchObjectDefinition.Definitions[reward]!.Name));
            stage.Tap("Okay");
        }

        stage.Settle();
        Assert.That((stage.Read(Count), PopupManager.ModalDialogs.Count), Is.EqualTo(("20/140", 0)));
    }

    /// <summary>
    /// The last step runs from 3000 to 3800 points. The first dot fills the bar but brings neither
    /// dialog nor reward, the second makes 3801 and brings both, and the third adds nothing.
    /// </summary>
    [Test]
    public void TheLastRewardIsToldOfWhenItIsGivenAndThenNothingCounts()
    {
        using var stage = new ScreenStage();
        stage.HoldEvent();
        Record.m_eventProgress = 3799;
        stage.Enter(Sneezing.Level);

        TapDot();
        Assert.That((stage.Read(Count), stage.Shows("FocalFrame"), ToTakeHome.Count()), Is.EqualTo(("800/800", false, 0)));
        TapDot();
        stage.Tap("Okay");
        TapDot();

        Assert.That((stage.Read(Count), stage.Shows("FocalFrame"), Record.m_eventProgress), Is.EqualTo(("800/800", false, 3801)));
        Assert.That(ToTakeHome, Is.EqualTo((string[])["Dragon_Paper_2_Root"]));
        Assert.That(Component_View_EventBar.Instance.progressIndicators.Select(static dot => dot.PictureName),
            Is.EqualTo(Enumerable.Repeat("step-dot?done", 9).Append("star-full")));

        void TapDot()
        {
            stage.Put("Event_Dot_1").ConfirmedTap();
            stage.Run(seconds: 3);
        }
    }

    /// <summary>
    /// Without the server's time even a match of five earns nothing, and with it a plain match
    /// still earns nothing. Only the last two actions pay, 8 points together towards the first
    /// reward's 40.
    /// </summary>
    [Test]
    public void AnActionEarnsOnlyWithTheServersTimeAndByEveryRuleThatFits()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        var (bell, reed) = (stage.Put("Dreamflower_2"), stage.Put("Event_Reed_1"));
        var reward = HWEventManager.eventDefinition!.GetActionReward()!;
        reward.Multipliers = [.. reward.Multipliers, new() { PrefabName = "Event_Reed_1", CurrencyMultiplier = 3 }];

        GameActionHandler.RegisterAction(GameActionTypeID.Match5Plus, bell);
        HWServices.GetTimerService().MarkRemoteTimeClear();
        GameActionHandler.RegisterAction(GameActionTypeID.Match, bell);
        Assert.That(Record.m_eventProgress, Is.Zero);

        GameActionHandler.RegisterAction(GameActionTypeID.Match5Plus, bell);
        GameActionHandler.RegisterAction(GameActionTypeID.Match5Plus, reed);
        stage.Run(seconds: 3);
        Assert.That(stage.Read(Count), Is.EqualTo("8/40"));
        stage.WaitUntil(static () => HWSaveLoad.LoadPlayerData()!.eventsData.Single().m_eventProgress == 8); // saved without leaving
    }

    /// <summary>
    /// 4000 points pass the last threshold of 3800 in one go. The prizes belong to the camp, so the
    /// level's fogs and goals must not react to them.
    /// </summary>
    [Test]
    public void ADragonThatIsWonForTheCampLiftsNoFogAndMeetsNoGoalOfTheLevel()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();

        HWEventManager.RecieveEventCurrency(4000, 0, 0);
        stage.Settle();

        // Not.Empty matters here: with no fog areas, All.False alone would pass without checking
        // anything.
        Assert.That(Board.Instance.m_fogMap.FogAreas.Values.Select(static fog => fog.m_fogGoal!.Complete), Is.Not.Empty.And.All.False);
        Assert.That(DrawnObject.CurrentLevel!.Data.GoalsCompleteInAllChains, Is.Zero, "the first asks for that very dragon");
    }

    /// <summary>
    /// The increases are shown out of order, 45 to 46 before 0 to 45. A bar that simply jumped to
    /// 46 would pass the reward at 40 in silence; here its dialog appears and the second reward is
    /// next.
    /// </summary>
    [Test]
    public void PointsThatOvertakeOthersPassOverNoReward()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();

        HWEventManager.ShowIncrease(45, 46);
        HWEventManager.ShowIncrease(0, 45);
        stage.WaitUntil(() => stage.Shows("FocalFrame"));

        Assert.That(Component_View_EventBar.Instance.nextReward.PrefabNameOfDrawnObject, Is.EqualTo("Treasure_Chest_2"));
    }

    [Test]
    public void FromTheSecondGoalOnTheGuideCheers()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();

        Assert.That((bool[])[IsCheeredAfterAGoal(), IsCheeredAfterAGoal()], Is.EqualTo((bool[])[false, true]));
        Assert.That(stage.Read("ProgressFill/Count"), Is.EqualTo("2/9"));

        // Completes the goal whose index equals the number already complete, which is the next in
        // the chain, so each call moves the level on by one. The array above evaluates its calls
        // from left to right.
        bool IsCheeredAfterAGoal()
        {
            ConsoleCommands.SkipQuestFromChain(DrawnObject.CurrentLevel!.Data.GoalsCompleteInAllChains);
            stage.Run(seconds: 4);
            return stage.Shows("ModalFinalEventMissionReward/Okay");
        }
    }

    /// <summary>
    /// A null here stands for the usual picture: a name that the game cannot show leaves the
    /// backdrop as it was.
    /// </summary>
    [TestCase("water?noon", "water?noon")]
    [TestCase("newer-than-the-game", null)]
    [TestCase("water?deep=\"/><image", null)]
    public void AnEventMayBringItsOwnBackdropWhileItRuns(string named, string? shown)
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        var water = stage.Find<Mirror>()!;
        var usual = water.Picture.Name;

        HWEventManager.customEventData!.event_backdrop_sprite_name = named;
        InLevel_UIEventHandler.Instance.UpdateEventUIState(force: true);
        Assert.That(water.Picture.Name, Is.EqualTo(shown ?? usual));

        // Seven days on the event is over, and the screen puts the usual picture back by itself
        // within little more than a second.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(7));
        stage.Run(seconds: 1.1f);
        Assert.That(water.Picture.Name, Is.EqualTo(usual));
    }

    /// <summary>
    /// The record is saved with an impossible total and one reward id where ten belong. When the
    /// same event arrives after the restart, the total counts from zero, so 40 points make 40, and
    /// the first reward is given once.
    /// </summary>
    [Test]
    public void ADamagedRecordIsMendedAndTheEventGoesOn()
    {
        using var stage = new ScreenStage();
        stage.HoldEvent();
        var document = HWEventManager.eventDefinition!.liveEventRO;
        (Record.m_eventProgress, Record.m_rewardIds) = (int.MinValue, ["Dragon_Paper_0"]);
        HWEventManager.SavePlayer();

        stage.Restart();
        stage.Begin();
        HWEventManager.OnEventSuccess(document);
        HWEventManager.RecieveEventCurrency(40, 0, 0);

        Assert.That((Record.m_eventProgress, Record.m_rewardIds!.Length), Is.EqualTo((40, 10)));
        Assert.That(ToTakeHome, Is.EqualTo((string[])["Dragon_Paper_0"]));
    }

    /// <summary>
    /// Each case gives the hours left, then the hours from now at which reminders fire. With 49
    /// left the one reminder comes after 1, when 48 remain; with 12 left there is none.
    /// </summary>
    [TestCase(49, 1)]
    [TestCase(36, 1, 24)]
    [TestCase(12)]
    [TestCase(-36, 24)]
    public void RemindersGoByTheDaysThatAreLeft(double hoursLeft, params int[] afterHours)
    {
        using var stage = new ScreenStage();
        var schedule = (NotificationSchedule)Device.Current.Notifications;
        schedule.CancelAll();

        stage.HoldEvent(hoursLeft);
        if (hoursLeft < 0)
            stage.HoldEvent(hoursLeft); // an ended event is believed the second time

        Assert.That(schedule.Scheduled.Select(reminder => (reminder.FireTime - stage.Clock.LocalNow).TotalHours), Is.EqualTo(afterHours));
    }

    [Test]
    public void InTheCampRewardsLandOnTheBoard()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.HoldEvent();

        HWEventManager.RecieveEventCurrency(40, 0, 0);
        stage.Settle();

        Assert.That((Camping.All("Dragon_Paper_0").Count, ToTakeHome.Count()), Is.EqualTo((1, 0)));
    }

    /// <summary>
    /// The thresholds must be exceeded, not just met: equal to the healed cells they show neither
    /// button, one lower they open both. The shop waits for the open dialog to close, and does not
    /// open itself again when the level is entered anew.
    /// </summary>
    [Test]
    public void HealedLandOpensTheTinsOnceAndThenTheShop()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        var (custom, healed) = (HWEventManager.customEventData!, Board.Instance.GetHealedCellCount());
        custom.gacha_unlock_threshold = custom.shop_unlock_threshold = healed;
        stage.Run(seconds: 1.1f);
        Assert.That((stage.Shows("GachaButton"), stage.Shows("UberShopButton")), Is.EqualTo((false, false)));

        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        custom.gacha_unlock_threshold = custom.shop_unlock_threshold = healed - 1;
        stage.Run(seconds: 2);
        stage.Tap("Dialogs/Okay"); // the tins wait for it
        stage.Tap("ModalGachaShop/Close");
        stage.Go(Place.Map);
        stage.Enter(Sneezing.Level);
        stage.Run(seconds: 2);

        Assert.That((stage.Shows("GachaButton"), stage.Shows("UberShopButton")), Is.EqualTo((true, true)));
        Assert.That(PopupManager.ModalDialogs, Is.Empty);
    }

    [Test]
    public void AnEventThatEndsSendsThePlayerToTheMap()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();

        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(7));
        stage.Run(seconds: 3);
        Assert.That(PopupManager.ModalDialogs, Has.Count.EqualTo(1));
        stage.Tap("Okay");
        stage.WaitUntil(static () => Game.InWorld);
        stage.Run(seconds: 2);

        Assert.That(stage.Shows("EventSideButton"), Is.False);
        Assert.That(HWEventManager.AreAnyEventsUnderway(), Is.False);
    }

    /// <summary>
    /// The event still runs six days after it is entered, but not after seven. The clock moves
    /// while the player is on the map, so the back key must go by the present time.
    /// </summary>
    [TestCase(6, true)]
    [TestCase(7, false)]
    public void TheBackKeyLeadsIntoTheEventOnlyWhileItRuns(int daysLater, bool returns)
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        InLevel_UIEventHandler.Instance.Modal_LevelOptions.Event_WorldButtonPressed();
        stage.WaitUntil(static () => Game.InWorld && !Game.IsChangingScenes);
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(daysLater));

        AndroidBackPathItem.AndroidBackButtonPressed();
        stage.WaitUntil(static () => !Game.IsChangingScenes);

        Assert.That(Game.InAnEventArea, Is.EqualTo(returns));
    }

    /// <summary>
    /// A power of zero demands nothing, so the first case asks for the account alone and the second
    /// for both. The dialog still shows the rewards, but its button leaves the player on the map.
    /// </summary>
    [TestCase(false, 0, "Log in")]
    [TestCase(false, 7, "log in on the map and gather 7")]
    [TestCase(true, 7, "needs 7")]
    public void TheDialogSaysWhatIsMissingAndLetsNobodyElseIn(bool hasAccount, int power, string missing)
    {
        using var stage = new ScreenStage();
        stage.HoldEvent();
        stage.Run(seconds: 1.1f);
        (LoginManager.IsLoginedState, HWEventManager.customEventData!.dragon_power_threshold) = (hasAccount, power);

        stage.Tap("EventSideButton");
        stage.Tap("Disc2");
        Assert.That(stage.Read("EntryRequirementLabel"), Does.Contain(missing));
        Assert.That(stage.Read("CurrentRewardNameLabel"), Does.Contain(MatchObjectDefinition.Definitions["Treasure_Chest_2"]!.Name));
        stage.Tap("Okay");

        Assert.That(Game.InWorld);
    }

    /// <summary>
    /// Four tiers end at 40 + 80 + 140 + 220 = 480 points, so 479 deserves neither offer. At 3800
    /// there is no tier left to sell, and only the doubling remains.
    /// </summary>
    [TestCase(479, false, false)]
    [TestCase(480, true, true)]
    [TestCase(3800, false, true)]
    public void FourTiersDeserveTheLastOffers(int total, bool upsell, bool doubling)
    {
        using var stage = new ScreenStage();
        stage.HoldEvent(hours: 1);
        Record.m_eventProgress = total;
        var timers = HWServices.GetTimerService();
        timers.MarkRemoteTimeClear();
        Assert.That(HWEventManager.ShouldShowEventDoublePopup(), Is.Null, "while it runs");
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(2));

        Assert.That((HWEventManager.ShouldShowUpSellPopup() is not null, HWEventManager.ShouldShowEventDoublePopup() is not null),
            Is.EqualTo((upsell, doubling)));
        // An offer that is not deserved ends up marked as seen, while a deserved one stays unseen.
        // The check made while the event was running must not leave that mark, or the doubling
        // would be lost.
        Assert.That((Record.m_hasUserSeenEventUpSellPopup, Record.m_hasUserSeenDoubleOffer), Is.EqualTo((!upsell, !doubling)));
        timers.MarkRemoteTimeDirty();
        Assert.That(HWEventManager.ShouldShowEventDoublePopup(), Is.Null, "without the server's time");
    }

    /// <summary>
    /// Holding the event again must update the one saved record, not add a second, on which Single
    /// would fail. The 50 points stay and the end moves to the new time.
    /// </summary>
    [Test]
    public void AnEventThatIsHeldAgainKeepsThePlayersPoints()
    {
        using var stage = new ScreenStage();
        stage.HoldEvent(hours: 1);
        HWEventManager.RecieveEventCurrency(50, 0, 0);

        stage.HoldEvent(hours: 2);

        HWSaveLoad.SaveNow();
        var saved = HWSaveLoad.LoadPlayerData()!.eventsData.Single();
        Assert.That((saved.m_eventProgress, saved.m_timeOfEventEnd),
            Is.EqualTo((50, HWEventManager.eventDefinition!.GetEventEndTimeEpoch())));
    }

    /// <summary>
    /// Back at the first hour, one dot turns 45 points into 46, which is 6 into the second step of
    /// 80. The reward at 40 is neither announced nor given again.
    /// </summary>
    [Test]
    public void AClockThatIsSetBackOrForwardRestsTheEventAndPaysNothingTwice()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();
        var (now, button) = (stage.Clock.UtcNow, InLevel_UIEventHandler.Instance.IdleEventButton);
        HWEventManager.RecieveEventCurrency(45, 0, 0);

        SetClock(hours: -1.5);
        Assert.That((stage.Shows("EventProgressBar"), button.Button.IsActiveInScene), Is.EqualTo((false, true)));
        // The start is 1.5 hours away, less the second or so that SetClock runs, so the whole
        // minutes come to 29.
        Assert.That(button.Label.Text, Does.Contain("1 hour, 29 min"));

        SetClock(hours: 200);
        stage.Tap("IdleEventButton/Button");
        Assert.That((button.Label.Text, button.Rays.Active), Is.EqualTo(("", false)));
        Assert.That(stage.Read("Body"), Does.Contain("is over"));
        stage.Tap("Okay");

        SetClock(hours: 1);
        stage.Put("Event_Dot_1").ConfirmedTap();
        stage.Run(seconds: 3);
        Assert.That((stage.Read(Count), button.Button.Active, stage.Shows("FocalFrame")), Is.EqualTo(("6/80", false, false)));
        Assert.That(ToTakeHome, Is.EqualTo((string[])["Dragon_Paper_0"]));

        // Counts from the fixed moment of entry, so that calls do not add up, and then gives the
        // screen time to notice.
        void SetClock(double hours)
        {
            stage.Clock.SetUtcNow(now.AddHours(hours));
            stage.Run(seconds: 1.1f);
        }
    }

    /// <summary>
    /// The row takes its name from the chain that the given first object belongs to, not from the
    /// reward's own id.
    /// </summary>
    [TestCase("EventCurrency", "Event_Dot_1")]
    [TestCase("SoftCurrency", "Magic_Coin_1_Root")]
    public void ARowNamesCurrenciesByTheirChain(string reward, string first)
    {
        using var stage = new ScreenStage();
        stage.HoldEvent();
        var row = stage.Templates.Create("EventMissionRewardRow", stage.Find<UiRoot>()!.SceneObject)!
            .Get<Modal_FinalEventMissionReward_Item>()!;

        row.SetItem(new HWEventRewardItem { PrefabName = reward, Amount = 30, isInCamp = true, isInEventLevel = true });

        Assert.That((row.ItemName.Text, row.ItemAmount.Text), Is.EqualTo((MatchObjectDefinition.Definitions[first]!.ChainName, "+30")));
        Assert.That((row.DoubleBadge.Active, row.CampBadge.Active), Is.EqualTo((true, false)));
    }

    /// <summary>
    /// One second after midnight on day 20, the reminder that ends on day 20 is over and the one
    /// from day 21 has not begun. Two of the four remain and each call uses one up, so the third
    /// finds none.
    /// </summary>
    [Test]
    public void EachReminderIsShownOnceAndOneAtATime()
    {
        using var stage = new GameStage();
        stage.Clock.SetUtcNow(new DateTime(2027, 3, 20, 0, 0, 1, DateTimeKind.Utc));
        var reminders = stage.AddObject().Add<EventReminderOfflineUsers>();
        reminders.eventReminders = [Days("ends today", 1, 20), Days("to come", 21, 25), Days("first", 20, 21), Days("second", 1, 25)];

        Assert.That(Enumerable.Range(0, 3).Select(_ => reminders.CanShowEventReminder()).ToArray(),
            Is.EqualTo((bool[])[true, true, false]));

        static EventReminder Days(string name, int from, int until) =>
            new() { eventName = name, startYear = 2027, startMonth = 3, startDay = from, EndYear = 2027, EndMonth = 3, EndDay = until };
    }
}
