/*
 * Checks what an event sells beside its level: the timed offer with its dragon, the missed prize,
 * and the spins for a second reward. The offer tests buy through a whole shop, in the level or
 * straight from the offer manager, then look for the goods in bubbles on the board or in the
 * bring-home save. The end-offer tests open a popup at a chosen number of points and tap through
 * it. Their spin checks count the rewards beforehand, read the glowing discs and compare both with
 * what has come since, so the first count must precede the first spin.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.DevTools;
using Quillmere.Economy;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.StandIns;
using Quillmere.Tests.Market;

namespace Quillmere.Tests.Progress;

public class EventOfferTests
{
    private const string Coins = "Magic_Coin_5_Root";
    private const float Spin = 3.5f;

    /// <summary>
    /// Runs its query anew at each use, so it can be read before and after a purchase. A bubble
    /// adds one entry for each thing inside it, which lets duplicates such as the two coins be
    /// checked.
    /// </summary>
    private static IEnumerable<string> InBubbles =>
        DrawnObject.GetAllDrawnObjects().Where(static thing => thing.Get<LootOrb>() is not null).SelectMany(Sneezing.Contents);

    /// <summary>
    /// Without bring-home data this is an empty list, not null, so a test fails on its contents and
    /// not on a crash.
    /// </summary>
    private static IEnumerable<string> TakenHome =>
        HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData.Select(static thing => thing.m_prefabName) ?? [];

    [Test, Category("Long")]
    public void TheOfferBoughtInTheCampGivesEachThingOnce()
    {
        using var shopper = new Shopper();
        var stage = shopper.Stage;
        stage.HoldEvent();
        stage.ShowOffer();
        Assert.That((stage.Read("Dots/Count"), stage.Read("Coins/Count"), stage.Read("DragonLevel")),
            Is.EqualTo(("+300", "+278", "(Level 2)")));

        stage.Tap("EventTimedOfferModal/Buy");
        shopper.Rest();

        Assert.That(HWEventManager.GetCurrentEventCurrency(), Is.EqualTo(300));
        // Compared without regard to order, yet with duplicates: exactly two coins and one dragon
        // must be there.
        Assert.That(InBubbles, Is.EquivalentTo([Coins, Coins, Sneezing.Dragon]));
        Assert.That(Camping.All("Dragon_Paper_Nest"), Has.Count.EqualTo(1), "the third tier");
        Assert.That(ShopSaveManager.DidPurchaseEventTimedOffer("event_timed_offer_" + Sneezing.Level));
    }

    [Test, Category("Long")]
    public void AnOfferThatWasPaidUnheardComesOnceAndIsNotSoldAgain([Values] bool restarts)
    {
        // The store has to be set to leave purchases pending before the shopper buys, so that the
        // payment is held and nothing is handed out yet.
        using var shopper = new Shopper(prepare: static shopper => shopper.Store.Answer = Store.Outcome.Pending);
        var stage = shopper.Stage;
        stage.HoldEvent();
        shopper.Buy("event_offer");
        Assert.That((shopper.Store.Held.Count, InBubbles.Count()), Is.EqualTo((1, 0)));

        shopper.Store.Answer = Store.Outcome.Buy;
        if (restarts)
        {
            // Empties the server's answer about the event, so after the restart the held payment
            // meets a game without an offer and has to wait until HoldEvent supplies one.
            shopper.Server.Tamper = static (call, answer) => call.Operation == APIType.GetEvent ? "{}" : answer;
            shopper.Restart();
            Assert.That(HWTimedEventOfferManager.HasOffer, Is.False);
            stage.HoldEvent(); // the document comes later than the store's answer
            shopper.Rest();
        }
        else
        {
            // Buying again must settle the payment already held: the checks below want one record
            // and one set of goods, not two.
            shopper.Buy("event_offer");
        }

        Assert.That(InBubbles, Is.EquivalentTo([Coins, Coins, Sneezing.Dragon]));
        Assert.That((Shopper.Records.Count, shopper.Store.Held.Count), Is.EqualTo((1, 0)));
    }

    [Test, Category("Long")]
    public void TheOfferShowsItselfOnceWhenLandIsHealedAndItCanBeBought()
    {
        using var shopper = new Shopper(Place.Map);
        var stage = shopper.Stage;
        stage.EnterEvent();
        // With a threshold of 2 the first healed cell is too few. The second reaches it, but
        // purchases are off and then the hand is busy, so the offer stays due and appears after
        // the release without another cell.
        HWEventManager.customEventData!.offer_notification_threshold = 2;
        Assert.That(IsShownAfterHealing(cells: 1), Is.False);

        Game.NoPurchaseModeOn = true;
        Assert.That(IsShownAfterHealing(cells: 1), Is.False);

        Game.NoPurchaseModeOn = false;
        stage.Press(stage.Screen.Size / 2);
        Assert.That(IsShownAfterHealing(cells: 0), Is.False, "the hand is busy");

        stage.Release(stage.Screen.Size / 2);
        Assert.That(IsShownAfterHealing(cells: 0));

        stage.Tap("EventTimedOfferModal/Close");
        stage.Go(Place.Map);
        stage.Enter(Sneezing.Level);
        // Three more cells would pass the threshold again, so this shows that coming back to the
        // level does not bring the offer a second time.
        Assert.That(IsShownAfterHealing(cells: 3), Is.False);

        // Always lets two seconds pass, even for zero cells. Those calls ask whether an offer held
        // back earlier appears once its obstacle is gone.
        bool IsShownAfterHealing(int cells)
        {
            ConsoleCommands.HealTiles(cells);
            stage.Run(seconds: 2);
            return stage.Shows("EventTimedOfferModal/Buy");
        }
    }

    [Test, Category("Long")]
    public void TheOfferBoughtInTheLevelIsTakenHome()
    {
        using var stage = new ScreenStage();
        stage.EnterEvent();

        HWTimedEventOfferManager.OnPurchaseEventOffer(HWEventManager.eventDefinition!);

        // The goods wait in the bring-home save while the player is still in the level. The three
        // tier rewards are listed beside the offer's own coins and dragon.
        Assert.That(TakenHome, Is.EquivalentTo(["Dragon_Paper_0", "Treasure_Chest_2", "Dragon_Paper_Nest", Coins, Coins, Sneezing.Dragon]));
        Assert.That(DrawnObject.CurrentLevel!.FogGoals.Values.Where(static goal => goal.Complete), Is.Empty, "the dragon is not here");

        stage.Go(Place.Camp); // for the first time
        stage.Run(3);
        // Single also demands that the goods arrive in one bubble and not in several.
        var bubble = DrawnObject.GetAllDrawnObjects().Single(static thing => thing.Get<LootOrb>() is not null);
        var offCentre = bubble.SceneObject.Position - GuiManager.GetScreenCenterInWorldSpace();
        // Z is cleared so that only the distance across the board counts, not the depth between
        // the bubble and the view.
        Assert.That((offCentre with { Z = 0 }).Length(), Is.LessThan(3), "its bubble lands in sight");
    }

    [Test, Expects("null event offer")]
    public void AnEventWithoutADragonSellsNothingAndAnOfferGoesWithItsEvent()
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.HoldEvent(dragon: "");
        HWTimedEventOfferManager.OnPurchaseEventOffer(HWEventManager.eventDefinition!);
        Assert.That((HWTimedEventOfferManager.HasOffer, ShopSaveManager.EventTimedOffersPurchased.Count), Is.EqualTo((false, 0)));

        stage.HoldEvent(hours: 1);
        stage.ShowOffer();
        Assert.That(HWServices.GetDB().GetBool("Offer shown for: " + Sneezing.Level, false));
        stage.Run(2);
        Assert.That(stage.Shows("EventTimedOfferModal/Buy"));
        // Moves the clock past the end of the one-hour event. The frames run afterwards give the
        // open window time to notice and close.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow + TimeSpan.FromHours(1));
        stage.Run(1.5f);
        Assert.That(stage.Shows("EventTimedOfferModal/Buy"), Is.False);
    }

    [TestCase(Place.Camp)]
    [TestCase(Place.Level)]
    public void TheMissedPrizeCostsWhatWasMissingAndArrivesInTheCamp(Place place)
    {
        using var stage = new ScreenStage(Place.Camp);
        stage.Go(place);
        var gems = Currencies.Premium;
        // Starts at 1163 points. The purchase must end at 1201, one beyond 1200, so it adds 38
        // points for 6 gems.
        var record = stage.ShowEndOffer(EventRewardPopupDefinition.Type.UPSELL, points: 1200 - 37);
        Assert.That(record.m_hasUserSeenEventUpSellPopup);

        stage.Tap("Buy");
        stage.Tap("Okay");
        // Nothing here sends the player to the camp, so in the level case the game has to make
        // that journey itself before the prize can appear.
        stage.WaitUntil(static () => Game.InAHomeArea && InBubbles.Any());

        Assert.That((gems - Currencies.Premium, record.m_eventProgress), Is.EqualTo((6, 1201)));
        Assert.That(InBubbles, Is.EqualTo(["Dragon_Butterfly_Nest"]));
        Assert.That(PopupManager.ModalDialogs, Is.Empty);
    }

    [Test]
    public void SpinsGrowDearerAndOnlyTheLastOneIsCollected()
    {
        using var stage = new ScreenStage(Place.Camp);
        Currencies.Credit(CurrencyID.Premium, 1000);
        var record = stage.ShowEndOffer(EventRewardPopupDefinition.Type.DOUBLE_REWARD, points: 1200);
        var (before, paid) = (CountOf(record), new List<int>());
        for (var spin = 0; spin < 7; spin++)
        {
            var gems = Currencies.Premium;
            stage.Tap("Spin");
            // A second tap and an early collect must do nothing while the discs turn. Were the
            // second tap charged, the first round would cost 170 + 20 = 190 instead of 170.
            stage.Tap("Spin");
            stage.Tap("CollectButton");
            stage.Run(2);
            paid.Add(gems - Currencies.Premium);
        }

        var won = Glowing(stage);
        stage.Tap("CollectButton");
        // The prizes are announced one after another in tier order, and each needs its own Okay
        // before the next can be read.
        foreach (var tier in won)
        {
            Assert.That(stage.Read("Body"), Does.Contain(OfferTexts.NameOf(record.m_rewardIds![tier])));
            stage.Tap("Okay");
        }

        // After the first spin the price starts at 20 and doubles until it stays at 320. The seven
        // add up to 1110, so the 1000 credited above is not enough without the gems already held.
        Assert.That(paid, Is.EqualTo([170, 20, 40, 80, 160, 320, 320]));
        Assert.That(won, Has.Count.EqualTo(3).And.All.LessThan(6));
        // Seven spins were paid for, yet only the three discs of the last one may have given
        // anything.
        Assert.That(Gained(record, before), Is.EqualTo(won));
        Assert.That(PopupManager.ModalDialogs, Is.Empty);
    }

    [Test]
    public void ASpinOutlastsAQuestionAndAVisitToTheGemShop()
    {
        using var stage = new ScreenStage(Place.Camp);
        var record = stage.ShowEndOffer(EventRewardPopupDefinition.Type.DOUBLE_REWARD, points: 480);
        var before = CountOf(record);
        stage.Tap("Spin");
        stage.Strike(Key.Escape);
        stage.Settle();
        stage.Tap("Decline");
        stage.Run(Spin);
        var won = Glowing(stage);

        // Leaves no gems at all, so the next spin leads to the gem shop. Returning from there must
        // leave the earlier result glowing and still to be collected.
        Currencies.Charge(CurrencyID.Premium, Currencies.Premium);
        stage.Tap("Spin");
        stage.Tap("Okay");
        stage.Tap("PremiumMenu_Menu/Close");
        Assert.That(Glowing(stage), Is.EqualTo(won).And.Count.EqualTo(3));

        stage.Tap("Close");
        stage.Tap("Confirm");
        // One Okay per prize. One left over would keep a dialog open and fail the last check.
        won.ForEach(_ => stage.Tap("Okay"));
        Assert.That(Gained(record, before), Is.EqualTo(won));
        Assert.That(PopupManager.ModalDialogs, Is.Empty);
    }

    [TestCase(false, 0)]
    [TestCase(true, 3)]
    public void ClosingTheWindowCollectsWhatWasPaidFor(bool spins, int prizes)
    {
        using var stage = new ScreenStage(Place.Camp);
        var record = stage.ShowEndOffer(EventRewardPopupDefinition.Type.DOUBLE_REWARD, points: 1200);
        var before = CountOf(record);
        if (spins)
            stage.Tap("Spin");

        // Nothing taps the collect button in this test, so leaving and returning must hand over
        // the three prizes of a paid spin by itself, and nothing when no spin was paid for.
        stage.ComeBackAfter(TimeSpan.Zero);

        Assert.That(Gained(record, before), Has.Count.EqualTo(prizes));
        Assert.That(HWEventManager.userEventData.Single().m_hasUserSeenDoubleOffer);
    }

    /// <summary>
    /// Gives one count per tier, adding what Camping.All finds to what the bubbles hold. Tiers need
    /// different rewards for this: a kind shared by two tiers would raise both counts and look like
    /// two prizes.
    /// </summary>
    private static int[] CountOf(SaveData_Event record) =>
        Array.ConvertAll(record.m_rewardIds!, static kind => Camping.All(kind).Count + InBubbles.Count(held => held == kind));

    /// <summary>A tier for each reward that has come since.</summary>
    private static List<int> Gained(SaveData_Event record, int[] before) =>
        [.. CountOf(record).SelectMany((count, tier) => Enumerable.Repeat(tier, count - before[tier]))];

    /// <summary>
    /// Tiers count from zero but discs from one, so tier 0 is Disc1. The list rises by tier, as
    /// Gained does, and the two can be compared in order.
    /// </summary>
    private static List<int> Glowing(ScreenStage stage) => [.. Enumerable.Range(0, 10).Where(tier => stage.Shows($"Disc{tier + 1}/Halo"))];
}
