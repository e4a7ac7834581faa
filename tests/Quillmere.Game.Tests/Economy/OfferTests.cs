/*
 * Plays through what a player can do with gem packs, the daily pass, timed bundles and server
 * offers, and checks gems, delivered things and visible windows afterwards. Most tests open a
 * stage, let OfferSamples create the offer, settle so that its dialog appears, and then tap. Time
 * is moved through the test clock, after which the stage has to run for the services to notice.
 * Gems, offers and the offer button are reached through static state, so a stage must exist before
 * the helpers are used.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.Tests.Economy;

public class OfferTests
{
    private static int Gems
    {
        get => Currencies.GetCurrencyAmount(CurrencyID.Premium);
        // Credits the difference, so going from 1000 to 300 credits -700. The amount ends at the
        // value whatever the stage began with.
        set => Currencies.Credit(CurrencyID.Premium, value - Gems);
    }

    private static Component_View_CRMOfferButton Button => InLevel_UIEventHandler.Instance.crmOfferButton!;

    /// <summary>
    /// Lists the pack ids in the order of the cards, so a comparison checks sorting as well as
    /// contents.
    /// </summary>
    private static string Cards =>
        string.Join(' ', Component_View_PremiumCurrencyMenu.View_MenuItems.Select(static card => card.m_packDefinition!.EngineID));

    [Test]
    public void WithoutAStoreTheShopShowsItsPacksAndSaysThatNoneCanBeBought()
    {
        using var stage = new ScreenStage(Place.Camp);
        var gems = Gems;
        stage.Tap("UberShopButton");
        stage.Tap("GemTab");
        Assert.That(Cards, Is.EqualTo("tiny small medium large verylarge dailypass1"));

        stage.Tap("tiny/Buy");
        Assert.That(stage.Read("Body"), Does.Contain("not available"));
        Assert.That(Gems, Is.EqualTo(gems));

        stage.Tap("Okay");
        stage.Tap("PremiumMenu_Menu/Close");
        // One counted purchase turns the order round: the dearest pack comes first and the pass
        // moves from the end to the front. The count is changed while the menu is closed, and the
        // next tap on the tab shows the new order.
        InnerMetrics.GemsPurchased++;
        stage.Tap("GemTab");
        Assert.That(Cards, Is.EqualTo("dailypass1 verylarge large medium small tiny"));
    }

    [Test]
    public void ThePassCountsCollectedAndMissedDays()
    {
        using var stage = new ScreenStage();
        var (gems, clock) = (Gems, (TestClock)Clock.Current);
        DailyPass.NewDailyPassPurchased(PremiumCurrencyPackDefinition.Find("dailypass1")!);
        var pass = DailyPass.Instance!;

        // The hours add up, to 1, 47 and 119 after the purchase. Collected, missed and left days
        // always make 30: 1+0+29, 2+0+28 and 3+2+25. The last jump of three days collects one and
        // misses two.
        Assert.That(After(hours: 1), Is.EqualTo((1, 0, 29)));
        Assert.That(After(hours: 46), Is.EqualTo((2, 0, 28)));
        Assert.That(After(hours: 72), Is.EqualTo((3, 2, 25)));
        // Three collected days at 15 gems each; the two missed days pay nothing.
        Assert.That(Gems - gems, Is.EqualTo(45));
        // A second pack does not just add 30 to the 25 days left, which would make 55. The pass
        // now counts from 60 with 59 left.
        DailyPass.CRM_CreditDailyGemPack();
        Assert.That((pass.TotalDaysStartedWith, pass.DaysLeftToCollect), Is.EqualTo((60, 59)));

        (int, int, int) After(int hours)
        {
            clock.SetUtcNow(clock.UtcNow.AddHours(hours));
            pass.TryGiveTodaysGems();
            return (pass.DaysCollected, pass.DaysMissed, pass.DaysLeftToCollect);
        }
    }

    /// <summary>
    /// The bundle costs 550 gems, so the cases lie on both sides of the limit.
    /// </summary>
    [TestCase(549, false)]
    [TestCase(550, true)]
    public void ABundleComesInOneChestForItsGems(int gems, bool isBought)
    {
        using var stage = new ScreenStage(Place.Camp);
        Gems = gems;
        OfferSamples.Bundle(stage);
        stage.Settle();

        stage.Tap("ModalTimedBundle/Buy");

        Assert.That(Gems, Is.EqualTo(isBought ? 0 : gems));
        // Sums over all chests, so a purchase must deliver exactly four things and a refused one
        // none. The timer below goes only with a purchase; after a refusal the bundle stays on
        // offer.
        Assert.That(Camping.All("Chest_Baby_Dragons").Sum(static chest => chest.CustomLootBundle.Count), Is.EqualTo(isBought ? 4 : 0));
        Assert.That(HWServices.GetTimerService().GetTimer(BundleService.StarterPack) is null, Is.EqualTo(isBought));
    }

    [Test]
    public void TheStarterBundleEndsAfterTenMinutes()
    {
        using var stage = new ScreenStage();
        // The clock then jumps by exactly the bundle's 600 seconds. At one second a frame, the run
        // has to contain at least 600 frames.
        HWServices.GetBundleService().StartBundleTimer(BundleService.StarterPack, listen: true);

        ((TestClock)Clock.Current).SetUtcNow(Clock.Current.UtcNow.AddSeconds(600));
        stage.Run(12); // the timers catch up by a second a frame

        Assert.That(BundleService.MarkOf(BundleService.StarterPack, BundleStatus.ACTIVE), Is.EqualTo(BundleStatus.EXPIRED));
    }

    [Test]
    public void AGlassCaseIsBoughtWithWhatItHolds()
    {
        using var stage = new ScreenStage(Place.Camp);
        Gems = 1000;
        OfferSamples.GlassCase(stage);
        stage.Settle();

        stage.Tap("Modal_ProgressionDupeOffer/Buy");

        // The filled case costs 15 gems. It is replaced by its purchased form, which must still
        // hold the flower.
        Assert.That(1000 - Gems, Is.EqualTo(15));
        Assert.That(Camping.All("ProgressionDupe_Case_Purchased_1x1").Single().CustomLootBundle.PrefabLoot, Is.EqualTo(["Dreamflower_5"]));
    }

    /// <summary>
    /// Runs once with the shop already open behind the offer and once without. Either way the
    /// notice leads to the shop, and closing the shop must lead back to the same offer, still
    /// unpaid.
    /// </summary>
    [Test]
    public void AnOfferThatIsTooDearWaitsWhileThePlayerLooksForGems([Values] bool isShopOpenBehindIt)
    {
        using var stage = new ScreenStage(Place.Camp);
        // Counted beforehand, so nests that the camp already has do not matter.
        var nests = Camping.All("Dragon_Grass_Nest").Count;
        OfferSamples.Server(stage);
        Assert.That(stage.Read("Savings"), Is.EqualTo("-25%"));

        if (isShopOpenBehindIt)
            stage.Tap("Bar_Premium");
        stage.Tap("ModalCRMOffer/Buy");
        stage.Tap("Okay");
        // Takes the place of a purchase in the shop and gives exactly the price, so that nothing
        // is left after buying.
        Gems = 300;
        stage.Tap("PremiumMenu_Menu/Close");
        stage.Tap("ModalCRMOffer/Buy");

        Assert.That((Gems, Camping.All("Dragon_Grass_Nest").Count - nests), Is.EqualTo((0, 2)));
        Assert.That(HWServices.GetCRMOfferService().GetOffers(), Is.Empty);
        Assert.That(stage.Shows("CrmOfferButton"), Is.False);
    }

    /// <summary>
    /// An offer that comes once has no button to bring it back, so it would be lost if its dialog
    /// did not return after the notice.
    /// </summary>
    [Test]
    public void AnOfferThatComesOnceIsBackWhenOnePressClosesTheNoticeAndTheShopBehindIt()
    {
        using var stage = new ScreenStage(Place.Camp);
        OfferSamples.MakeOffer("gem", isOneTime: true);
        stage.Settle();
        stage.Tap("Bar_Premium");
        stage.Tap("ModalCRMOffer/Buy");

        // A single key press has to close both the notice and the shop, but not the offer that
        // lies with them.
        stage.Strike(Key.Back);
        stage.Settle();

        Assert.That((stage.Shows("ModalCRMOffer"), stage.Shows("PremiumMenu_Menu")), Is.EqualTo((true, false)));
        Gems = 300;
        stage.Tap("ModalCRMOffer/Buy");
        Assert.That(Gems, Is.Zero);
    }

    /// <summary>
    /// Up to four cards keep their full size. Beyond that they shrink to 4 / kinds: 0.8 for five
    /// and 2/3 for six.
    /// </summary>
    [TestCase(4, 1)]
    [TestCase(5, 0.8f)]
    [TestCase(6, 2 / 3f)]
    public void AllThatAnOfferHoldsLiesOnItsCloth(int kinds, float size)
    {
        using var stage = new ScreenStage(Place.Camp);
        OfferSamples.MakeOffer("gem", kinds: kinds);
        stage.Settle();

        var cloth = stage.Widget("ModalCRMOffer/Well").Get<Widget>()!;
        var cards = stage.Widget("ModalCRMOffer/OfferGrid").Children;
        Assert.That(cards, Has.Count.EqualTo(kinds).And.All.Matches<SceneObject>(IsOnCloth));
        // Divided by the scale of the cloth, so the scale that the whole dialog has on this screen
        // cancels out.
        Assert.That(cards[0].Scale.X / cloth.SceneObject.Scale.X, Is.EqualTo(size).Within(0.01));

        // A card lies inside when the centres are no further apart than half the difference of the
        // scaled widths. With a cloth of 400 and a card of 100 that is 150. Only the horizontal
        // direction is checked.
        bool IsOnCloth(SceneObject? card) => Math.Abs(card!.Position.X - cloth.SceneObject.Position.X)
            <= (cloth.Width * cloth.SceneObject.Scale.X - card.Get<Widget>()!.Width * card.Scale.X) / 2;
    }

    [Test]
    public void TheButtonCountsForTheNextOfferOnceItsOwnIsBought()
    {
        using var stage = WithTwoOffers();
        stage.Tap("ModalCRMOffer/Close");
        // The dialog just closed belonged to kites, yet the button still stands for the first
        // offer.
        Assert.That(Button.m_offer!.Id, Is.EqualTo("picnic"));

        HWServices.GetCRMOfferService().ShowPopup(Button.m_offer, isFirstTime: false, fromShop: true);
        stage.Settle();
        stage.Tap("ModalCRMOffer/Buy");

        // 1000 - 300 gems are left, and the button passes to the offer that remains.
        Assert.That((Gems, Button.m_offer?.Id), Is.EqualTo((700, "kites")));
    }

    /// <summary>
    /// The button does not count an offer that comes once. When picnic ends it has nothing left to
    /// show and goes, while the dialog of kites stays open.
    /// </summary>
    [Test]
    public void TheButtonGoesWithItsOfferThoughOneThatComesOnceIsOnTheScreen()
    {
        using var stage = WithTwoOffers(isSecondOneTime: true);

        HWServices.GetCRMOfferService().ExpireOffer("picnic"); // paid for in the store meanwhile

        Assert.That((stage.Shows("ModalCRMOffer"), stage.Shows("CrmOfferButton")), Is.EqualTo((true, false)));
    }

    [Test]
    public void AnOfferThatComesOnceCanBeBoughtAfterAnotherHasEnded()
    {
        using var stage = WithTwoOffers(isSecondOneTime: true);
        // Three hours are past the two-hour duration of both offers, but only picnic ends: the one
        // that comes once stays until it is bought or closed.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(3));
        stage.Run(seconds: 3);
        Assert.That(HWServices.GetCRMOfferService().GetOffers().Single().Id, Is.EqualTo("kites"));

        stage.Tap("ModalCRMOffer/Buy");

        Assert.That((Gems, HWServices.GetCRMOfferService().GetOffers().Count), Is.EqualTo((700, 0)));
    }

    [Test]
    public void OffersWhoseTimeRunsOutWhileTheComputerSleepsTakeTheirDialogWithThem()
    {
        using var stage = WithTwoOffers();

        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(3));
        // The clock has already jumped; these seconds let the timers notice it and take down the
        // dialog and the button.
        stage.Run(seconds: 3);

        Assert.That((stage.Shows("ModalCRMOffer"), stage.Shows("CrmOfferButton")), Is.EqualTo((false, false)));
    }

    /// <summary>
    /// Both offers sell the same islet under different bundle ids. Buying one costs 300 and marks
    /// the land as purchased, after which the other must not come up.
    /// </summary>
    [Test]
    public void AnIsletThatIsOfferedForGemsIsGivenForThemAndSoldNoSecondTime()
    {
        using var stage = new ScreenStage(Place.Camp);
        Gems = 1000;
        foreach (var bundle in (string[])["crm_premium_land_offer_1_one", "crm_premium_land_offer_1_two"])
        {
            // The ids are not in the pack definitions yet, so each is entered before the offer
            // that names it is made.
            PremiumCurrencyPackDefinition.DefinitionMap.Add(bundle, new PremiumCurrencyPackDefinition { EngineID = bundle });
            OfferSamples.MakeOffer("gem", id: bundle, isOneTime: true, bundle);
        }

        stage.Settle();
        stage.Tap("ModalCRMOffer/Buy");
        stage.Settle();

        Assert.That((Gems, ShopSaveManager.DidPurchasePremiumLand, stage.Shows("ModalCRMOffer")), Is.EqualTo((700, true, false)));
    }

    [Test]
    public void TheListOfOffersClosesWhenItsLastOneEnds()
    {
        using var stage = new ScreenStage();
        OfferSamples.ServerList(stage);

        // The sample leaves the list open with picnic as its only entry, so ending it empties the
        // list.
        HWServices.GetCRMOfferService().ExpireOffer("picnic");
        stage.Run(2);

        Assert.That((stage.Shows("CRMOffer_Menu"), stage.Shows("CrmOfferButton")), Is.EqualTo((false, false)));
    }

    [Test]
    public void TheBabyDragonsComeOnOfferWithEnoughDragonPowerAndGoWithTheirTime()
    {
        using var stage = new ScreenStage(Place.Camp);
        var button = InLevel_UIEventHandler.Instance.Component_View_ManualTimedOffer!;
        // This and the flag below are set first, so that only the dragon power is still missing.
        // The button must stay hidden until the dragon is put down.
        PremiumCurrencyPackDefinition.Find(BundleService.BabyDragons)!.updatedWithRemote = true;
        HWServices.GetDB().SetBool("did_present_baby_dragon_bundle_2", true, flush: false);
        stage.Run(1.1f);
        Assert.That(button.SceneObject.Active, Is.False);

        stage.Put("Dragon_Crimson_4_Root");
        stage.Run(2);
        Assert.That((button.SceneObject.Active, stage.Shows("ModalTimedBundle/Nursery")), Is.EqualTo((true, true)));

        // Comes back after four days, by which time the offer must have ended by itself.
        stage.ComeBackAfter(TimeSpan.FromDays(4));
        stage.Run(2);
        Assert.That(BundleService.MarkOf(BundleService.BabyDragons, BundleStatus.ACTIVE), Is.EqualTo(BundleStatus.EXPIRED));
    }

    [Test]
    public void TheSpecialOfferShowsItsDragonsAndCountsDownToNothing()
    {
        using var stage = new ScreenStage();
        OfferSamples.Special(stage);
        stage.Settle();
        Assert.That((stage.Read("Left/Time"), stage.Read("DiscountPercentage")), Is.EqualTo(("59s", "70%")));
        Assert.That(stage.Widget("Row4").GetAllBelow<DrawnObject>().Select(static icon => icon.Definition.PrefabName),
            Is.EqualTo(["Dragon_Zeus_0", "Dragon_Zeus_1_Root", "Dragon_Zeus_2_Root"]));

        // Leaves half a second and runs for two, to show that the countdown stops at 0s and does
        // not go below.
        stage.Find<SpecialOfferPopUpDataSetter>()!.time = 0.5;
        stage.Find<SpecialOfferPopUpDataSetter>()!.CreateSpecialPopUp();
        stage.Run(2);
        Assert.That(stage.Read("Left/Time"), Is.EqualTo("0s"));

        // Units that are zero in front are left out, but those after the first one shown stay:
        // 3600 seconds give 1h 0m 0s, and one second less gives 59m 59s.
        int[] seconds = [90_000, 3600, 3599];
        Assert.That(seconds.Select(static left => SpecialOfferPopUpDataSetter.FormatTimeSpan(TimeSpan.FromSeconds(left))),
            Is.EqualTo(["1d 1h 0m 0s", "1h 0m 0s", "59m 59s"]));
    }

    /// <summary>
    /// Days are not split off, so 48.5 hours stay 48h 30m. Minutes are shown even when zero, as in
    /// 0m 45s, and a time below zero becomes 0s.
    /// </summary>
    [TestCase(174_600, "48h 30m 0s")]
    [TestCase(45, "0m 45s")]
    [TestCase(-3, "0s")]
    public void TheTimeOfAnOfferCountsInHoursAtMost(int seconds, string text)
    {
        using var stage = new ScreenStage();
        Assert.That(OfferTexts.FormatTimeSpanWithUnits(TimeSpan.FromSeconds(seconds)), Is.EqualTo(text));
    }

    /// <summary>The button shows the first, and the dialog the second.</summary>
    private static ScreenStage WithTwoOffers(bool isSecondOneTime = false)
    {
        var stage = new ScreenStage(Place.Camp);
        Gems = 1000;
        OfferSamples.MakeOffer("gem");
        stage.Settle();
        // The first dialog is closed before the second offer is made, so kites opens its own while
        // the button stays with picnic. The 1000 gems pay for three offers at 300.
        stage.Tap("ModalCRMOffer/Close");
        stage.Settle();
        OfferSamples.MakeOffer("gem", "kites", isSecondOneTime);
        stage.Settle();
        return stage;
    }
}
