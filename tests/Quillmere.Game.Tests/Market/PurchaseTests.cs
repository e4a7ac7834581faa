using System.IO;
using System.Linq;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Market.Purchasing;
using Quillmere.Market.Stores;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Logging;
using Quillmere.StandIns;
using Quillmere.Tests.Economy;
using Quillmere.Tests.Saves;

namespace Quillmere.Tests.Market;

[Category("Long")]
public class PurchaseTests
{
    /// <summary>
    /// The "small" pack brings one of these besides its 275 gems, so counting them shows whether
    /// goods other than currency arrive exactly once.
    /// </summary>
    private const string Nest = "Dragon_Grass_Nest";

    [Test]
    public void ATapOnAPackPaysOutOnceAndIsValidated()
    {
        // With no answer set, the store leaves the decision to its own page, which is why the test
        // has to tap StandIn/Buy later.
        using var shopper = new Shopper(prepare: static shopper => shopper.Store.Answer = null);
        var (gems, nests) = (Shopper.Gems, Camping.All(Nest).Count);

        shopper.Stage.Tap("Bar_Premium");
        shopper.Stage.Tap("small/Buy");
        shopper.Stage.Picture("Store-StandIn");
        shopper.Stage.Strike(Key.Back);
        shopper.Stage.Settle();
        Assert.That(shopper.Stage.Shows("PremiumMenu_Menu/Close"), "the key is not for the shop below");
        shopper.Stage.Tap("StandIn/Buy");
        shopper.Rest();

        Assert.That(shopper.Stage.Read("BodyText"), Does.Contain("275"));
        Assert.That((InnerMetrics.NumPurchasesMade, InnerMetrics.GemsPurchased), Is.EqualTo((2, 275)));
        Assert.That(Shopper.Records, Is.EqualTo([PurchaseState.Validated]));
        // Only after the restart are the goods counted: a payout that was not saved would give too
        // little, one repeated at the start too much.
        shopper.Restart();
        Assert.That((Shopper.Gems - gems, Camping.All(Nest).Count - nests), Is.EqualTo((275, 1)));
    }

    /// <summary>
    /// Each outcome must leave the gems unchanged at first. After the restart a pending payment has
    /// gone through and brings the 100 gems of "tiny", while a cancelled or failed one still brings
    /// nothing.
    /// </summary>
    [TestCase(Store.Outcome.Cancel, 0)]
    [TestCase(Store.Outcome.Fail, 0)]
    [TestCase(Store.Outcome.Pending, 100)]
    public void OnlyWhatWasPaidComesAfterARestart(Store.Outcome outcome, int gain)
    {
        using var shopper = new Shopper(Place.Map, shopper => shopper.Store.Answer = outcome);
        var gems = Shopper.Gems;

        shopper.Buy("tiny");
        Assert.That(Shopper.Gems, Is.EqualTo(gems));
        shopper.Restart(Place.Map);

        Assert.That(Shopper.Gems - gems, Is.EqualTo(gain));
    }

    /// <summary>
    /// The three products are an ordinary pack, the islet and the season pass, which is bought
    /// through a method of its own. Each must recognise a payment that is still open.
    /// </summary>
    [TestCase("tiny")]
    [TestCase("premium_land")]
    [TestCase(ShopsManager.SeasonPass)]
    public void WhoTriesAgainWhileAPaymentIsOnItsWayPaysOnce(string product)
    {
        using var shopper = new Shopper(Place.Map, static shopper => shopper.Store.Answer = Store.Outcome.Pending);
        Buy();
        Assert.That(shopper.Stage.Read("Title"), Is.EqualTo("The bank is still thinking"));
        shopper.Stage.Tap("Okay");

        // From here the store would sell at once, so a second order would show as a second
        // payment. One payment and nothing held means that the new attempt settled the old one.
        shopper.Store.Answer = Store.Outcome.Buy;
        Buy();

        Assert.That((shopper.Store.Payments, shopper.Store.Held.Count), Is.EqualTo((1, 0)));

        void Buy()
        {
            if (product == ShopsManager.SeasonPass)
                PurchaseManager.instance.BuySeasonPass(product, static () => { }, null);
            else
                Billing.TryMakePurchase(Shopper.Pack(product), "test");
            shopper.Rest();
        }
    }

    /// <summary>Disk and store are copied at every line of the market's log and in every frame; each copy is a killed game.</summary>
    [TestCase(false, false)]
    [TestCase(true, false)]
    [TestCase(false, true)]
    public void AGameThatIsKilledAtAnyStepLosesNothing(bool isBoardFull, bool isServerGone)
    {
        // Held payments are kept as JSON text because the store's list goes on changing after the
        // copy. IsPaid tells whether the player is owed the goods in that state.
        var kills = new List<(DiskImage Disk, string Held, bool IsPaid)>();
        int gems, nests;
        using (var shopper = new Shopper(prepare: Prepare))
        {
            // Fills the board until Place finds no room, so that the nest has to be delivered in
            // another way. Nests also counts those in loot orbs.
            while (isBoardFull && Delivery.Place("Dreamflower_1", allowLootOrb: false) is not null)
                shopper.Stage.Step();
            (gems, nests) = (Shopper.Gems, Nests());
            // The starting state goes to disk before anything is bought, so even the earliest copy
            // opens with the same gems and nests as the baseline.
            HWSaveLoad.SaveCamp(Game.Instance!.CurrentLevel!);
            HWSaveLoad.SaveEssentials();

            var seen = new HashSet<string>();
            Reports.Written += OnLine;
            ShopsManager.instance!.MarketManager.OnSuccess += (_, _) =>
            {
                Kill(); // between the goods and their record, where nothing is logged
                return Task.FromResult(true);
            };
            Billing.TryMakePurchase(Shopper.Pack("small"), "test");
            // The copy is taken before each step, so the state right after the call is caught
            // before any frame has passed.
            for (var frame = 0; frame < 5; frame++, shopper.Stage.Step())
                Kill();
            shopper.Rest();
            // Reports.Written is not tied to this shopper, so the handler must be taken off, or it
            // would go on copying during the later games. The last Kill catches the settled state.
            Reports.Written -= OnLine;
            Kill();

            void OnLine(ReportLevel level, string text, Exception? exception)
            {
                if (text.StartsWith("cat:mrk", StringComparison.Ordinal))
                    Kill();
            }

            void Kill()
            {
                // A state is known by the number of held payments, the record states and whether
                // the gems have come. One held payment with no record and no gems gives "1
                // False"; a later step with the same key adds no copy.
                var (held, records, hasGoods) = (shopper.Store.Held, Shopper.Records, Shopper.Gems > gems);
                // A payment counts as made once either the store holds it or the game has a record
                // of it. Before that, a killed game owes the player nothing.
                if (seen.Add($"{held.Count} {string.Join(' ', records)} {hasGoods}"))
                    kills.Add((DiskImage.Take(), Json.Write(held), held.Count + records.Count > 0));
            }
        }

        // The exact count guards the test itself: if a step were no longer caught, the loop below
        // would check less and still pass. With the server gone there is one state fewer.
        Assert.That(kills, Has.Count.EqualTo(isServerGone ? 7 : 8));
        foreach (var (disk, held, isPaid) in kills)
        {
            // Opens the copied disk as a new game whose store remembers just what it held at that
            // moment. The payments are put back in prepare, so that they are there when the game
            // starts.
            using var again = new Shopper(stage: disk.Open(), prepare: shopper =>
            {
                Prepare(shopper);
                shopper.Store.Held.AddRange(Json.Read<List<PurchaseResult>>(held)!);
            });
            var once = isPaid ? 1 : 0;
            // An unpaid copy must give 0 gems and 0 nests, a paid one 275 and 1, whether the goods
            // had already been saved or must be handed out now.
            Assert.That((Shopper.Gems - gems, Nests() - nests), Is.EqualTo((275 * once, once)));
            Assert.That(again.Store.Held, Is.Empty);
        }

        void Prepare(Shopper shopper)
        {
            // Serves the first game and each reopened one; creating a folder that already exists
            // does nothing, so the copied files stay.
            Directory.CreateDirectory(DataFolder.Path);
            Preferences.Current = HWSaveLoad.OpenPreferences(); // they are saved with the goods
            shopper.Server.Mood = _ => isServerGone ? Trouble.Break : Trouble.None;
        }
    }

    [Test]
    [Expects("could not be", "Save operation failed")]
    public void AsLongAsTheDiskIsFullTheStoreRemembersThePayment()
    {
        using var shopper = new Shopper();
        var gems = Shopper.Gems;
        HWSaveLoad.SaveNow(); // or the disk fills in the midst of a save
        // Each file change that passes through this hook now fails as on a full disk, until the
        // hook is set to null again.
        HWFileHandler.Changing = static path => throw new IOException($"No space left on device for {path}");
        shopper.Buy("tiny");
        // The player sees the 100 gems at once, but the store must go on holding the payment: if
        // the game ended now, only the store would still know of it.
        Assert.That((Shopper.Gems - gems, shopper.Store.Held.Count), Is.EqualTo((100, 1)));

        HWFileHandler.Changing = null;
        // Six seconds pass with the disk working again. The held payment must then be settled
        // without a restart, and the gems stay at 100, so the goods are not given twice.
        shopper.Stage.Run(seconds: 6);
        shopper.Rest();
        Assert.That((Shopper.Gems - gems, shopper.Store.Held.Count), Is.EqualTo((100, 0)));
    }

    [Test]
    public void APassThatIsPaidWhileAnotherRunsWaitsForItsEnd()
    {
        using var shopper = new Shopper(Place.Map);
        shopper.Buy("dailypass1");
        shopper.Buy("dailypass1");
        // The first pass is running and validated; the second is recorded, but stays at None
        // because it must not start over the first.
        Assert.That(Shopper.Records, Is.EqualTo([PurchaseState.Validated, PurchaseState.None]));

        DailyPass.Debug_SetDaysLeft(0);
        // With the store's memory empty, the second pass can come only from the game's own record.
        shopper.Store.Held.Clear(); // as a gateway, which remembers nothing
        HWSaveLoad.SaveEssentials();
        shopper.Restart(Place.Map);

        // The first pass was set to 0 days, so 29 days left can come only from the second one
        // having begun.
        Assert.That(DailyPass.Instance!.DaysLeftToCollect, Is.EqualTo(29));
    }

    [Test]
    public void AnOfferOfTheServerIsHandedOutEvenAfterARestartAndItsEnd()
    {
        using var shopper = new Shopper(prepare: static shopper => shopper.Store.Answer = Store.Outcome.Pending);
        var nests = Nests();
        var offer = OfferSamples.MakeOffer("toman");
        shopper.Stage.Settle();

        shopper.Stage.Tap("ModalCRMOffer/Buy");
        Assert.That(HWServices.GetCRMOfferService().GetPendingPurchaseOffer(), Is.Null);
        // The offer ends while its payment is still open. The two nests must come all the same, so
        // the handout may not depend on the offer still being for sale.
        HWServices.GetCRMOfferService().ExpireOffer(offer.Id);
        shopper.Restart();

        Assert.That(Nests() - nests, Is.EqualTo(2));
    }

    [Test]
    public void AnOfferThatIsPaidByTheTimeTheMapOpensIsNoLongerForSale()
    {
        using var shopper = new Shopper(Place.Map, static shopper => shopper.Store.Answer = Store.Outcome.Pending);
        OfferSamples.MakeOffer("toman");
        shopper.Stage.Settle();
        shopper.Stage.Tap("ModalCRMOffer/Buy");

        // The game restarts on the map, and the payment is consumed there. Going to the camp
        // afterwards must not put the paid offer on sale again.
        shopper.Restart(Place.Map);
        Assert.That(Shopper.Records, Is.EqualTo([PurchaseState.Consumed]));
        shopper.Stage.Go(Place.Camp);

        Assert.That(HWServices.GetCRMOfferService().GetOffers(), Is.Empty);
    }

    [Test]
    public void ARoosterIsHiredForGood()
    {
        using var shopper = new Shopper();
        OfferSamples.Rooster(shopper.Stage);
        shopper.Stage.Settle();

        shopper.Stage.Tap("TimedBonusModal/Buy");
        // The reduction is read after a restart, so 15 shows that the hired rooster was saved and
        // not merely applied to the running game.
        shopper.Restart();

        Assert.That(HWAlarmClockManager.totalSleepReduction, Is.EqualTo(15));
    }

    [Test]
    public void AnIsletIsOpenedByItsPurchase()
    {
        using var shopper = new Shopper();
        // Opens the islet's panel with its goal complete; the purchase is then made from the
        // panel's own button and not through Billing directly.
        InLevel_UIEventHandler.Instance.TryShowPremiumLandFogGoalInfoPanel(isGoalComplete: true, "premium_land");
        shopper.Stage.Settle();

        shopper.Stage.Tap("PurchaseButton");
        shopper.Restart();

        Assert.That((ShopSaveManager.DidPurchasePremiumLand, InnerMetrics.NumPurchasesMade), Is.EqualTo((true, 1)));
    }

    [Test]
    public void AnIsletThatComesWhileItsPanelIsOpenIsNotPaidForAgain()
    {
        using var shopper = new Shopper(prepare: static shopper => shopper.Store.Answer = Store.Outcome.Pending);
        shopper.Buy("premium_land");
        shopper.Stage.Tap("Okay");
        InLevel_UIEventHandler.Instance.TryShowPremiumLandFogGoalInfoPanel(isGoalComplete: true, "premium_land");
        // Hands out the pending islet while its panel is still open. The panel was built when the
        // islet was not yet owned, so its button can still be tapped.
        Errand.Start(ShopsManager.instance!.MarketManager.RewardDeferredPurchases());
        shopper.Rest();

        shopper.Store.Answer = Store.Outcome.Buy;
        shopper.Stage.Tap("PurchaseButton");
        shopper.Rest();

        // The store was ready to sell again, so a button that trusted the panel's old state would
        // raise Payments to 2.
        Assert.That((ShopSaveManager.DidPurchasePremiumLand, shopper.Store.Payments), Is.EqualTo((true, 1)));
    }

    [Test]
    [Expects("can't be used")]
    public void ADamagedStoreOfPurchasesIsKeptAsideAndStopsNothing()
    {
        using var shopper = new Shopper(Place.Map);
        shopper.Buy("tiny");
        var gems = Shopper.Gems;
        // The file is found by its content, so the test does not depend on its name; Single throws
        // if there is none or more than one. The text put in is cut off and cannot be read as
        // JSON.
        File.WriteAllText(Directory.GetFiles(DataFolder.Path).Single(static file => File.ReadAllText(file).Contains("PurchaseToken")),
            "[{");

        shopper.Restart(Place.Map);
        shopper.Buy("tiny");

        // The gems were read after the first purchase, so 100 stands for the second alone: the
        // damage neither repeats the old payout nor blocks a new one.
        Assert.That(Shopper.Gems - gems, Is.EqualTo(100));
        Assert.That(Directory.GetFiles(DataFolder.Path, "*.damaged").Select(File.ReadAllText), Has.Some.EqualTo("[{"));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void TheGatewayDecidesWhetherItWasPaidAndNoSecretIsLogged(bool pays)
    {
        using var shopper = new Shopper(Place.Map, SellThroughGateway);
        var gems = Shopper.Gems;

        shopper.Buy("tiny");
        // The last part of the page's address is the key under which the gateway knows this
        // payment.
        var authority = shopper.Stage.Find<WebView>()!.Url.Split('/')[^1];
        // When pays is false, Pay is not called at all; otherwise it must succeed. Done is tapped
        // in both cases, so closing the page proves nothing and only the gateway's word brings
        // gems.
        Assert.That(!pays || shopper.World.Get<PaymentGateway>().Pay(authority));
        shopper.Stage.Tap("Done");
        shopper.Stage.Run(0.5f);
        shopper.Rest();

        Assert.That(Shopper.Gems - gems, Is.EqualTo(pays ? 100 : 0));
        Assert.That(Shopper.Records, Is.EqualTo(pays ? [PurchaseState.RewardReceived] : Array.Empty<PurchaseState>()));
        // An unpaid order leaves no record and so no token. The authority then takes its place,
        // which gives the check below a value to look for in both cases.
        var token = new PurchaseLogger().GetAll().FirstOrDefault()?.PurchaseToken ?? authority;
        Assert.That(
            File.ReadAllText(Path.Combine(DataFolder.Path, "MarketLogs")),
            Does.Contain("Verification").And.Not.Contain("5995").And.Not.Contain(authority).And.Not.Contain(token)
                .And.Not.Contain("0000-0000"));
    }

    [Test]
    public void ASecondTapBeforeTheStoreAnswersOrdersNothingMore()
    {
        using var shopper = new Shopper(Place.Map, SellThroughGateway);
        shopper.Stage.Tap("Bar_Premium");
        // While answers are held back, the first order is still under way when the second pack is
        // tapped. Once they are let go, only one payment page may have opened.
        shopper.Stage.Http.HoldBack();

        shopper.Stage.Tap("tiny/Buy");
        shopper.Stage.Step();
        shopper.Stage.Tap("small/Buy");
        shopper.Stage.Step();
        shopper.Stage.Http.LetGo();
        shopper.Rest();

        Assert.That(shopper.Stage.Roots.SelectMany(static root => root.GetAllBelow<WebView>()).Count(), Is.EqualTo(1));
    }

    [TestCase(true, false, 100)]
    [TestCase(true, true, 100)]
    [TestCase(false, false, 0)]
    [TestCase(false, true, 0)]
    public void APaymentWhoseEndWasNotHeardIsAskedAboutAtTheNextStart(bool pays, bool comesBack, int gain)
    {
        using var shopper = new Shopper(Place.Map, SellThroughGateway);
        var (gems, gateway) = (Shopper.Gems, shopper.World.Get<PaymentGateway>());
        shopper.Buy("tiny");
        Assert.That(!pays || gateway.Pay(shopper.Stage.Find<WebView>()!.Url.Split('/')[^1]));
        // With comesBack, the player closes the page but the gateway's answer is lost; without it,
        // the game ends with the page still open. Both must leave the payment unsettled rather
        // than refused.
        if (comesBack)
        {
            gateway.LosesItsAnswers = true;
            shopper.Stage.Tap("Done");
            shopper.Stage.Run(0.5f);
            shopper.Rest();
            gateway.LosesItsAnswers = false;
        }

        Assert.That(Shopper.Gems, Is.EqualTo(gems));
        shopper.Restart(Place.Map);
        // The restart before this falls within the time the bank is allowed; the one after it has
        // to bring a decision: 100 gems if paid, 0 if not.
        Date(Clock.Current.UtcNow.AddDays(3)); // until then the bank may take its time
        shopper.Restart(Place.Map);

        Assert.That(Shopper.Gems - gems, Is.EqualTo(gain));
        _ = HWSaveLoad.localManager; // comes when the last save is done
        // No file may still begin as a list of orders: once decided, the open order must be gone
        // from the disk, also when it was never paid.
        Assert.That(Directory.GetFiles(DataFolder.Path).Select(File.ReadAllText), Has.None.StartWith("[{\"ProductId"));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void APageThatIsClosedBeforeTheBankHasFinishedLeavesThePaymentOpen(bool isGatewayBusy)
    {
        using var shopper = new Shopper(Place.Map, SellThroughGateway);
        var (gems, gateway) = (Shopper.Gems, shopper.World.Get<PaymentGateway>());
        shopper.Buy("tiny");
        var authority = shopper.Stage.Find<WebView>()!.Url.Split('/')[^1];

        // Covers two ways of not knowing yet: a gateway that is busy, and one that answers while
        // the payment has not been made. Neither may be taken as a refusal.
        gateway.IsBusy = isGatewayBusy;
        shopper.Stage.Tap("Done");
        shopper.Stage.Run(0.5f);
        shopper.Rest();
        Assert.That(shopper.Stage.Read("Title"), Is.EqualTo("The bank is still thinking"));
        shopper.Stage.Tap("Okay");
        gateway.Pay(authority);
        gateway.IsBusy = false;
        // No tap and no restart follows; within 61 seconds the game must ask about the payment
        // again by itself.
        shopper.Stage.Run(seconds: 61);
        shopper.Rest();

        Assert.That(Shopper.Gems - gems, Is.EqualTo(100));
    }

    [Test]
    public void WhoTriesAgainJustWhenTheGameAsksAboutThePaymentPaysOnce()
    {
        using var shopper = new Shopper(Place.Map, SellThroughGateway);
        var gems = Shopper.Gems;
        shopper.Buy("tiny");
        var authority = shopper.Stage.Find<WebView>()!.Url.Split('/')[^1];
        shopper.Stage.Tap("Done");
        shopper.Stage.Run(0.5f);
        shopper.Rest();
        shopper.Stage.Tap("Okay");
        shopper.World.Get<PaymentGateway>().Pay(authority);

        // The errand is started and not awaited, so the game's own question and the new purchase
        // of the same product meet over one payment. The gems must come once and no new page may
        // open.
        Errand.Start(ShopsManager.instance!.MarketManager.RewardDeferredPurchases());
        shopper.Buy("tiny");

        Assert.That((Shopper.Gems - gems, shopper.Stage.Find<WebView>()), Is.EqualTo((100, (WebView?)null)));
    }

    /// <summary>
    /// Each case enters by a different method, because the lock has to hold in all four. The last
    /// one also expects a "bought failed" report.
    /// </summary>
    [TestCase("spring offer")]
    [TestCase("season")]
    [TestCase("event offer")]
    [TestCase("hamper"), Expects("bought failed")]
    public void WithThePurchaseLockOnNoScreenTakesMoney(string what)
    {
        using var shopper = new Shopper(Place.Map);
        Game.NoPurchaseModeOn = true;

        switch (what)
        {
            case "spring offer":
                PurchaseManager.instance.BuyOfferQuiz();
                break;
            case "season":
                PurchaseManager.instance.BuySeasonPass(ShopsManager.SeasonPass, null, null);
                break;
            case "event offer":
                Billing.TryMakePurchase(PremiumCurrencyPackDefinition.Definitionevent_offer!, "Time");
                break;
            default:
                PurchaseManager.instance.BuyEventOffer(ShopsManager.EventOffer, null, null);
                break;
        }

        shopper.Rest();
        Assert.That((shopper.Store.Payments, shopper.Stage.Read("Title")), Is.EqualTo((0, "Purchases are off")));
    }

    [Test]
    public void TheSeasonsPassIsOnTheDiskBeforeItsRecordSaysSo()
    {
        using var shopper = new Shopper(Place.Map);
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder.Path, "settings")).FullName;
        var before = Preferences.Current;
        // For the length of the purchase, the preferences point to a folder of their own, so what
        // the callback writes can be looked up there alone.
        Preferences.Current = new Preferences(folder);

        PurchaseManager.instance.BuySeasonPass(ShopsManager.SeasonPass, static () => Preferences.Current.SetInt("pass", 1), null);
        // There is no Rest before this line, so callback, save and record must all be done when
        // BuySeasonPass returns.
        Preferences.Current = before;

        Assert.That(Shopper.Records, Is.EqualTo([PurchaseState.Consumed]));
        // A new Preferences object reads the folder afresh. Had the value been set only in memory,
        // it would be missing here although the record already says Consumed.
        Assert.That(new Preferences(folder).GetInt("pass"), Is.EqualTo(1));
    }

    [Test]
    public void WhoLikesTheGameIsLedToTheStoreAndNotAskedAgain()
    {
        using var shopper = new Shopper(Place.Map);
        Game.Instance!.ShowPreRateDialog();
        shopper.Stage.Settle();
        shopper.Stage.Tap("Confirm");
        shopper.Stage.Settle();
        // Five stars have four gaps, so the first and last must be more than 4 * 128 = 512 apart.
        var stars = shopper.Stage.Widget("Star5").LocalPosition.X - shopper.Stage.Widget("Star1").LocalPosition.X;
        Assert.That(stars, Is.GreaterThan(4 * 128), "stars that pop in must not lie on each other");

        shopper.Stage.Tap("Rate");

        Assert.That(shopper.Store.RatingsAskedFor, Is.EqualTo(1));
        Assert.That(shopper.Stage.Read("Title"), Is.EqualTo("Thank you!"));
        // A finished level is a moment at which the question could come up again; after rating,
        // the panel and its button must both stay off.
        WorldMap_UIEventHandler.LevelEnd_CheckRateUs(12);
        Assert.That((WorldMap_UIEventHandler.CanShowRateUsPanel, WorldMap_UIEventHandler.Instance.RateButtonObj.Active),
            Is.EqualTo((false, false)));
    }

    [Test]
    public void ACompensationThatNothingMatchesBlocksNoOther()
    {
        using var shopper = new Shopper(prepare: static shopper =>
            shopper.Server.State.Compensations.AddRange([new("1", ShopsManager.EventOffer), new("2", "unheard_of"), new("3", "season")]));
        shopper.Stage.Tap("ErrorPopup/Okay");
        shopper.Rest();

        // Entry 1 could not be handed out and stays with the server, while 2 and 3 behind it are
        // dealt with and gone.
        Assert.That(shopper.Server.State.Compensations.Select(static entry => entry.Id), Is.EqualTo(["1"]));
    }

    [Test]
    public void ARefusedCompensationIsOfferedAtEachVisitAndHoldsBackNoOther()
    {
        // The server refuses to release the first entry, while the second is an ordinary one for
        // the same product.
        using var shopper = new Shopper(prepare: static shopper =>
            shopper.Server.State.Compensations.AddRange([new(GameServer.Withdrawn, "tiny"), new("2", "tiny")]));
        var gems = Shopper.Gems;
        ClaimRefused();
        shopper.Stage.Tap("PurchaseRecoveryPopup/ClaimButton");
        shopper.Rest();
        Assert.That(Shopper.Gems - gems, Is.EqualTo(100));

        // The refused entry is offered again at the next start. Only when the server no longer
        // lists it does the popup stay away, and the gems remain at the 100 of the good entry.
        shopper.Restart();
        ClaimRefused();
        shopper.Server.State.Compensations.Clear();
        shopper.Restart();
        Assert.That((shopper.Stage.Shows("PurchaseRecoveryPopup"), Shopper.Gems - gems), Is.EqualTo((false, 100)));

        void ClaimRefused()
        {
            shopper.Stage.Tap("PurchaseRecoveryPopup/ClaimButton");
            shopper.Rest();
            shopper.Stage.Tap("ErrorPopup/Okay");
        }
    }

    [Test]
    public void ACompensationWhoseAnswerWasLostStillComesOnce()
    {
        using var shopper = new Shopper(prepare: static shopper => shopper.Server.State.Compensations.Add(new("1", "tiny")));
        var gems = Shopper.Gems;
        // Only the reply to the claim is lost; other calls go through. The game therefore cannot
        // tell whether the server took note of it.
        shopper.Server.Mood = static call => call.Operation == APIType.SendCompensationRespones ? Trouble.LoseAnswer : Trouble.None;
        shopper.Stage.Tap("PurchaseRecoveryPopup/ClaimButton");
        shopper.Rest();
        shopper.Server.Mood = static _ => Trouble.None;

        // The first visit offers the entry again and it is claimed; the second must show no popup.
        // The total stays at 100, however often it was claimed.
        for (var visit = 0; visit < 2; visit++)
        {
            shopper.Restart();
            if (visit == 0)
                shopper.Stage.Tap("PurchaseRecoveryPopup/ClaimButton");
            shopper.Rest();
        }

        Assert.That((shopper.Stage.Shows("PurchaseRecoveryPopup"), Shopper.Gems - gems), Is.EqualTo((false, 100)));
    }

    /// <param name="before">Seconds until the film begins.</param>
    /// <param name="length">Its own, in seconds.</param>
    /// <param name="isWatched">To its end.</param>
    /// <param name="isMissed">The player is told that there is none.</param>
    [TestCase(0, 5, true, false)]
    [TestCase(0, 5, false, false)]
    [TestCase(0, 12, true, false)]
    [TestCase(3, 12, true, false)]
    [TestCase(8, 12, true, true)]
    [TestCase(float.PositiveInfinity, 0, false, true)]
    public void AVideoGivesEnergyAtItsEndAndIsMissedOnlyIfItDoesNotBegin(float before, float length, bool isWatched, bool isMissed)
    {
        using var shopper = WatchVideo(before, length);
        var energy = Currencies.GetCurrencyAmount(CurrencyID.Energy);
        shopper.Stage.Picture("Video-StandIn");
        // Only a film that is already running can be closed early. In the case with an endless
        // wait there is nothing to close.
        if (before == 0 && !isWatched)
            shopper.Stage.Tap("StandIn/Close");
        // The cover lies over the game just as long as the film has not begun.
        Assert.That(shopper.Stage.Shows("BlackScreen"), Is.EqualTo(before > 0));
        // After 6 seconds the cover is gone in every case. A film due at 3 seconds has begun, but
        // one due at 8 has not, so the player is told there is none.
        shopper.Stage.Run(6);
        Assert.That((shopper.Stage.Shows("BlackScreen"), IsMissed()), Is.EqualTo((false, isMissed)));
        // Makes 24 seconds in all, enough for the longest case, 8 + 12 = 20. There the late film
        // still gives its energy, and the reward popup takes the place of the message.
        shopper.Stage.Run(18);

        Assert.That((Currencies.GetCurrencyAmount(CurrencyID.Energy) - energy, shopper.Stage.Shows("ModalGotChaliceWithVideo"), IsMissed()),
            Is.EqualTo((isWatched ? 1 : 0, isWatched, isMissed && !isWatched)));

        bool IsMissed() => shopper.Stage.Shows("Dialogs/Body") && shopper.Stage.Read("Dialogs/Body") == "Not available right now.";
    }

    [Test]
    public void AVideoThatBeginsOnceThePlayerHasGoneOnStillGivesEnergy()
    {
        using var shopper = WatchVideo(before: 20, length: 5);
        shopper.Stage.Run(2);
        Assert.That(Component_View_IsModal.AreAnyPopupsShowing(), "the back key leads nowhere from under the cover");
        // Six seconds have now passed without a film, so the message is up and can be dismissed,
        // long before the film begins at 20.
        shopper.Stage.Run(4);
        shopper.Stage.Tap("Okay");
        shopper.Stage.Go(Place.Camp);
        PopupManager.Show("ModalCoins", PopupAdditionMode.STACK);
        var energy = Currencies.GetCurrencyAmount(CurrencyID.Energy);

        // The energy is given as soon as the film ends, but its popup must wait until ModalCoins
        // has been closed with the back key.
        shopper.Stage.WaitUntil(() => Currencies.GetCurrencyAmount(CurrencyID.Energy) == energy + 1);
        shopper.Stage.Run(1);

        Assert.That(shopper.Stage.Shows("ModalCoins"), "what is open there may come only once");
        shopper.Stage.Strike(Key.Back);
        shopper.Stage.WaitUntil(() => shopper.Stage.Shows("ModalGotChaliceWithVideo"));
    }

    [Test]
    public void TheSpringOfferIsSoldOnce()
    {
        using var shopper = new Shopper(Place.Map, static _ => Date(new DateTime(2027, 3, 22, 12, 0, 0, DateTimeKind.Utc)));
        var gems = Shopper.Gems;

        PurchaseManager.premiumPackOffer!.BundleItems.Clear();
        shopper.Stage.Tap("SpringButton");
        Assert.That(shopper.Stage.Read("Left/Time"), Is.EqualTo("2 days"));
        shopper.Stage.Tap("SpringOffer/Buy");
        // The restart shows that the sale was saved: the 400 gems are there once, and the offer
        // and its button do not return.
        shopper.Restart(Place.Map);

        Assert.That((Shopper.Gems - gems, PurchaseManager.EnableQuizPack, shopper.Stage.Shows("SpringButton")),
            Is.EqualTo((400, false, false)));
    }

    [Test]
    public void TheSpringOfferComesToWhoHasPlayedIntoSpring()
    {
        using var shopper = new Shopper(Place.Map, static _ => Date(new DateTime(2027, 3, 17, 12, 0, 0, DateTimeKind.Utc)));
        shopper.Stage.Go(Place.Camp);
        Assert.That(shopper.Stage.Shows("SpringButton"), Is.False);

        Date(new DateTime(2027, 3, 18, 12, 0, 0, DateTimeKind.Utc));
        // The player stays in the camp while the date passes from 17 to 18 March; the button must
        // appear by itself within 2.5 seconds.
        shopper.Stage.Run(2.5f);

        Assert.That(shopper.Stage.Shows("SpringButton"), Is.True);
    }

    /// <summary>
    /// Works only while the current clock is a TestClock; with another one the cast throws.
    /// </summary>
    private static void Date(DateTime now) => ((TestClock)Clock.Current).SetUtcNow(now);

    /// <summary>On the board, in bubbles, and on their way home.</summary>
    private static int Nests() => Camping.All(Nest).Count
        + Stage.Current.Roots.SelectMany(static root => root.GetAllBelow<LootOrb>())
            .Sum(static orb => orb.Get<DrawnObject>()!.CustomLootBundle.GetLootListPrefabNames().Count(static kind => kind == Nest));

    private static Shopper WatchVideo(float before, float length)
    {
        var shopper = new Shopper(Place.Map);
        (shopper.World.Get<Videos>().SecondsBefore, shopper.World.Get<Videos>().Seconds) = (before, length);
        // Spends all the energy there is, so the film's single unit shows as a clear gain.
        Currencies.Charge(CurrencyID.Energy, Currencies.GetCurrencyAmount(CurrencyID.Energy));
        shopper.Stage.Run(1.2f);
        shopper.Stage.Tap("VideoButton");
        // Confirms the dialog that asks for the film; the caller gets the shopper back with the
        // film requested and its wait running.
        shopper.Stage.Tap("Okay");
        return shopper;
    }

    /// <summary>
    /// Passed as prepare, so that the market type and the device are both set for the game that is
    /// about to start.
    /// </summary>
    private static void SellThroughGateway(Shopper shopper) =>
        (shopper.Store.Type, Device.Current) = (MarketType.Zarinpal_Web, new LocalDevice());

    private sealed class LocalDevice : TestDevice
    {
        public override string TimeZoneName => "+0330";
    }
}
