/*
 * Follows the offers around an event and a picnic: the hamper bought for money, the missed prize
 * sold for gems, and the spin that gives prizes again. EventEnding brings a test to the running
 * event or past its end, and a Shopper adds a store whose Answer decides how a purchase goes. The
 * tests then compare the orbs, the gems, the popup on top and what waits to be brought home. Lists
 * are compared with their duplicates, so a reward that comes twice fails as surely as one that is
 * missing.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Features;
using Quillmere.Features.EventEndOffer;
using Quillmere.Features.EventOffer;
using Quillmere.Features.SpinDoubleReward;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.StandIns;
using Quillmere.Tests.Market;

namespace Quillmere.Tests.Features;

[Category("Long")]
public class EventOfferTests
{
    /// <summary>
    /// The part of the hamper meant for the camp. The reed is missing here because it is handed
    /// over in the event's level.
    /// </summary>
    private static readonly string[] _forTheCamp =
        [.. Enumerable.Repeat("Dragon_Paper_Nest", 2), .. Enumerable.Repeat("Premium_3_Root", 5)];

    [Test]
    public void BoughtInTheCampTheReedWaitsForTheEventAndComesOnce()
    {
        using var shopper = EventEnding.JoinEvent();
        var before = Visiting.InOrbs;
        BuyHamper(shopper);
        Assert.That(Visiting.InOrbs, Is.EquivalentTo(before.Concat(_forTheCamp)));
        Assert.That((Visiting.OnTop, shopper.Stage.Shows("EventOfferButton")), Is.EqualTo((PopupType.None, false)));

        shopper.Restart(Place.Level);
        // Both visits expect exactly one reed: the second must neither lose it nor add another.
        for (var visit = 0; visit < 2; visit++)
        {
            shopper.Stage.Enter(EventEnding.EventLevel);
            Assert.That(Visiting.InOrbs, Is.EqualTo(["Event_Reed_3"]));
            Assert.That(shopper.Stage.Shows("EventOfferButton"), Is.False);
            shopper.Stage.Go(Place.Map);
        }
    }

    [Test, Expects("Event offer bought failed")]
    public void BoughtInTheEventAtTheSecondTryTheCampsThingsGoHome()
    {
        using var shopper = EventEnding.JoinEvent();
        shopper.Stage.Enter(EventEnding.EventLevel);
        var waiting = WaitingForTheCamp();
        // The refused purchase comes first, to show that it hands out nothing and leaves the offer
        // open for the second try.
        shopper.Store.Answer = Store.Outcome.Fail;
        BuyHamper(shopper);
        Assert.That((Visiting.InOrbs.Count, UIEventOffer.BoughtOfferId), Is.EqualTo((0, "")));

        shopper.Store.Answer = Store.Outcome.Buy;
        BuyHamper(shopper);
        Assert.That(Visiting.InOrbs, Is.EqualTo(["Event_Reed_3"]));
        // Order counts here: the camp's things are appended behind those that already waited.
        Assert.That(WaitingForTheCamp(), Is.EqualTo(waiting.Concat(_forTheCamp)));

        // Having no saved data counts as an empty list, so the comparison works even if nothing
        // waited before.
        static List<string> WaitingForTheCamp() =>
            HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.ConvertAll(static thing => thing.m_prefabName) ?? [];
    }

    [TestCase(0)]
    [TestCase(8), Expects("Event offer bought failed")]
    public void AHamperWhosePaymentIsHeardOfAfterARestartComesByItself(int daysLater)
    {
        using var shopper = EventEnding.JoinEvent();
        var (stage, before) = (shopper.Stage, Visiting.InOrbs);
        // The amount of 1 left here must be added to and not replaced, which is why 2 are expected
        // at the end.
        UIEventOffer.EventReward = new(RewardType.Event, "Event_Reed_3", 1); // of an earlier event
        shopper.Store.Answer = Store.Outcome.Pending;
        BuyHamper(shopper);

        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(daysLater));
        shopper.Restart();
        // The second restart shows that the purchase isn't delivered again; the orbs would
        // otherwise hold the camp's things twice.
        shopper.Restart();

        Assert.That(Visiting.InOrbs, Is.EquivalentTo(before.Concat(_forTheCamp)));
        Assert.That((UIEventOffer.BoughtOfferId, UIEventOffer.EventReward?.Amount), Is.EqualTo((EventEnding.EventLevel, 2)));
        Assert.That(shopper.Store.Held, Is.Empty);
    }

    [Test]
    public void AfterTheEventTheMissedPrizeIsOfferedOnce()
    {
        using var shopper = EventEnding.JoinEvent();
        var (stage, gems) = (shopper.Stage, Shopper.Gems);
        shopper.EndEvent(points: 640); // half-way through the fifth tier
        var (before, popup) = (Visiting.InOrbs, stage.Find<EventEndOfferPopup>()!);
        Assert.That((popup.progressbar.Width, popup.progressbarForNextReward.Width), Is.EqualTo((665f, 739f)));

        stage.Tap("EventEndOfferPopup/Buy");
        // Index 4 is the fifth tier, the one that the 640 points left unfinished.
        Assert.That(Visiting.InOrbs, Is.EquivalentTo(before.Append(HWEventManager.GetEventRewards()[4])));
        stage.VisitCamp();
        Assert.That((Shopper.Gems, Visiting.OnTop, stage.Shows("EventOfferButton")), Is.EqualTo((gems - 20, PopupType.None, false)));
    }

    /// <summary>A missed one is sold for gems, and might cost more of them than it gives.</summary>
    [Test]
    public void NoPrizeOfEventOrPicnicIsAPileOfGems()
    {
        using var shopper = EventEnding.JoinEvent();
        // Not.Empty is needed because None also holds for an empty list.
        Assert.That(HWEventManager.GetEventRewards().Concat(Visiting.Picnic.CampAndChillData!.Steps.Select(static step => step.RewardPrefabName)),
            Is.Not.Empty.And.None.StartsWith("Premium_"));
    }

    [Test]
    public void WhoWonEveryPrizeSpinsAtRisingPricesAndGetsTheLastThree()
    {
        using var shopper = EventEnding.JoinEvent();
        var stage = shopper.Stage;
        shopper.EndEvent(points: 1_000_000);
        var before = Visiting.InOrbs;

        // The elements are evaluated from left to right, so these are three spins in a row, and
        // the tray read next is that of the third.
        int[] prices = [Pay("Spin"), Pay("Respin"), Pay("Respin")];
        var doubled = Doubled(stage);
        // Leaves a single gem, too little for the next respin at 15, so Pay must find that nothing
        // was spent.
        Currencies.Charge(CurrencyID.Premium, Shopper.Gems - 1);
        Assert.That(Pay("Respin"), Is.Zero);

        // The shop for gems, to which the notice leads, must not lie behind the tray.
        stage.Tap("Okay");
        stage.Tap("PremiumMenu_Menu/Close");
        // The notice and the shop must leave both the price and the doubled prizes as they were.
        Assert.That((stage.Read("Respin/Price/Text"), Doubled(stage).SequenceEqual(doubled)), Is.EqualTo(("15", true)));
        stage.Tap("Collect");

        Assert.That(prices, Is.EqualTo([20, 5, 10]));
        Assert.That(doubled, Has.Count.EqualTo(3));
        Assert.That(Visiting.InOrbs, Is.EquivalentTo(before.Concat(doubled)));

        // Gives the gems that one tap cost, or 0 if it was refused. The three seconds let the spin
        // come to rest before the tray is read.
        int Pay(string button)
        {
            var gems = Shopper.Gems;
            stage.Tap($"SpinDoubleRewardPopup/{button}");
            stage.Run(seconds: 3);
            return gems - Shopper.Gems;
        }
    }

    [TestCase(640, "EventEndOfferPopup/Buy")]
    [TestCase(1_000_000, "SpinDoubleRewardPopup/Spin")]
    public void TheBackKeyClosesTheNoticeAboutGemsAndNotTheOnlyOfferBelowIt(int points, string button)
    {
        using var shopper = EventEnding.JoinEvent();
        var stage = shopper.Stage;
        shopper.EndEvent(points);
        Currencies.Charge(CurrencyID.Premium, Shopper.Gems - 1);
        stage.Tap(button);

        stage.Strike(Key.Back); // leads to the shop for gems
        stage.Settle();
        stage.Tap("tiny/Buy");
        shopper.Rest();
        stage.Strike(Key.Back); // on the thanks for them
        stage.Settle();
        stage.Tap(button);
        // One gem was left, the tiny pack adds 100 and the offer costs 20, which makes 81 in both
        // cases.
        Assert.That(Shopper.Gems, Is.EqualTo(1 + 100 - 20));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void APaidSpinAfterThePicnicIsCollectedHoweverThePlayerLeaves(bool quits)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.EndPicnic(points: 1_000_000);
        var (before, gems) = (Visiting.InOrbs.Count, Currencies.Premium);
        stage.Tap("SpinDoubleRewardPopup/Spin");

        if (quits)
        {
            Quillmere.Features.Inbox.ErrorPopup.Tell("Script/Friend_Generic_Error"); // what lies hidden is not told of the end
            stage.Restart();
            stage.Begin();
            stage.HasFeatures = true;
            stage.VisitCamp();
        }
        else
        {
            stage.Strike(Key.Back);
            stage.Settle();
        }

        // One more visit, so that prizes handed out again would show: exactly three are expected,
        // whether the player quit or pressed Back.
        stage.VisitCamp();
        Assert.That((Currencies.Premium, Visiting.OnTop), Is.EqualTo((gems - 15, PopupType.SpinDoubleReward)), "it is offered again");
        Assert.That(Visiting.InOrbs, Has.Count.EqualTo(before + 3));
    }

    [Test]
    public void AnUnfinishedPicnicOffersItsNextPrizeAndStaysWhenGemsLack()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.EndPicnic(points: 75);
        // Leaves 11 gems, fewer than the prize costs. The tap must take none of them and keep the
        // offer open.
        Currencies.Charge(CurrencyID.Premium, Currencies.Premium - 11);

        Assert.That(stage.Read("SelectedReward/ThingName"), Is.EqualTo(FeatureTexts.NameOf("Dragon_Grass_Nest")));
        stage.Tap("EventEndOfferPopup/Buy");
        Assert.That((Currencies.Premium, Visiting.OnTop), Is.EqualTo((11, PopupType.EventEndOffer)));
    }

    [Test]
    public void LaddersOfOtherLengthsWorkToo()
    {
        using var stage = new ScreenStage(Place.Camp);
        var before = Visiting.InOrbs;
        // Two prizes are fewer than the three that a spin doubles elsewhere, so both are to be
        // given.
        FeaturePopup.Show<SpinDoubleRewardPopup>(PopupType.SpinDoubleReward)!.Initialize(["LifeTree_1", "LifeTree_2"], new());
        stage.Settle();
        stage.Tap("SpinDoubleRewardPopup/Spin");
        stage.Tap("Collect");
        FeaturePopup.Show<EventEndOfferPopup>(PopupType.EventEndOffer)!
            .Initialize([.. Enumerable.Repeat("LifeTree_1", 12), "LifeTree_3"], 12, playerScore: 0, stepScore: 0);
        stage.Settle();
        stage.Tap("EventEndOfferPopup/Buy");

        Assert.That(Visiting.InOrbs, Is.EquivalentTo(before.Concat(["LifeTree_1", "LifeTree_2", "LifeTree_3"])));
    }

    /// <summary>
    /// The Persian word is expected in its joined forms and with its letters in reverse order, so
    /// ordinary typed text would not match it.
    /// </summary>
    [TestCase("en", "40000 toman")]
    [TestCase("fa", " نﺎﻣﻮﺗ ٤٠٠٠٠")]
    public void TheHamperSaysItsPriceWithoutMarksBetweenTheThousands(string language, string price)
    {
        using var stage = new ScreenStage(Place.Camp, language);
        EventOfferSamples.Hamper(stage);
        Assert.That(stage.Read("EventOfferPopup/Buy"), Is.EqualTo(price));
    }

    /// <summary>
    /// The store's Answer has to be set before this call, because the purchase is made and given
    /// time to finish within it.
    /// </summary>
    private static void BuyHamper(Shopper shopper)
    {
        shopper.Stage.Tap("EventOfferButton");
        shopper.Stage.Tap("EventOfferPopup/Buy");
        shopper.Rest();
    }

    /// <summary>
    /// Tells the doubled cells by their label, so the tests depend on the exact text "2 x".
    /// </summary>
    private static List<string> Doubled(ScreenStage stage) => stage.Find<SpinDoubleRewardPopup>()!.cells
        .FindAll(static cell => cell.countLabel.Text == "2 x").ConvertAll(static cell => cell.rewardIcon.PrefabNameOfDrawnObject);
}
