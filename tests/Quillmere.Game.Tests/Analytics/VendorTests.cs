/*
 * Checks which calls the game's analytics make to the outside vendors, in which order and with
 * what data. Connect puts a fresh Vendors behind VendorSdks.Current, where each vendor call
 * becomes one line of JSON. A test then starts the game or a single manager, clears the lines of
 * the start where they would disturb, acts, and compares the rest. The stage is disposed when the
 * test method ends, and the vendors afterwards in the teardown.
 */
using System.Linq;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using NUnit.Framework;
using Quillmere.Analytics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Services;
using Quillmere.StandIns;
using Quillmere.Tests.Backend;

namespace Quillmere.Tests.Analytics;

public class VendorTests
{
    private Vendors _vendors = null!;

    /// <summary>Such as "flurry Login", since it was last asked.</summary>
    private string[] Calls
    {
        // Reading this empties the recorded lines, so a test that also looks into the data of a
        // call must do that first. A second read gives just what came in between.
        get
        {
            string[] calls =
                [.. _vendors.Lines.Select(static line => JsonNode.Parse(line)!).Select(static call => $"{call["vendor"]} {call["call"]}")];
            _vendors.Lines.Clear();
            return calls;
        }
    }

    [TearDown]
    public void Close() => _vendors.Dispose();

    [Test]
    public void AVisitToALevelReachesAllVendorsWithThePlayersBalances()
    {
        using var stage = Connect(new ScreenStage(place: null));
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Level);
        // Entering the level has already produced calls, and the exact list below must begin with
        // the credit.
        _vendors.Lines.Clear();
        AnalyticeInitializing.AddAttribPlayLevel(ScreenStage.SomeLevel);

        // The balance starts at 200, so 5 earned and 2 spent give the 203 gems expected in the
        // report.
        Currencies.Credit(CurrencyID.Premium, 5, EnumEconEarnType.COLLECT, null);
        Currencies.Charge(CurrencyID.Premium, 2, EnumEconSpendType.UNLOCK, null);
        Assert.That((AnalyticeInitializing.GemsEarned, AnalyticeInitializing.GemsSpend), Is.EqualTo((5, 2)));
        VisitReports.FinishLevel(Game.Instance!.CurrentLevel!, ["a", "b"]);

        // The last line is the one for metrix, so the one before it is flurry's Level_End, which
        // holds the details as nested JSON text. It has to be read before Calls clears the lines.
        var end = JsonNode.Parse(_vendors.Lines[^2])!["data"]!;
        Assert.That(
            (string?)end["Currency_parameters"], Does.Match("""^{"Coin":\d+,"Gem":203,"Stone":\d+,"Chalice":\d+,"DragonPower":0}$"""));
        Assert.That((string?)end["Common_Parameters"], Does.Contain("\"SessionIndex\":\"1\"").And.EndWith("\"Platform\":\"Android\"}"));
        Assert.That(
            (string?)end["LevelDetails"], Is.EqualTo("""{"MergesCount":"0","MovesCount":"0","SelectedRewards":"a,b","Score":"0"}"""));
        Assert.That(Calls, Is.EqualTo(new[]
        {
            "firebase earn_virtual_currency", "flurry CurrencyEarned", "firebase spend_virtual_currency", "flurry CurrencySpend",
            "firebase level_end", "flurry Level_End", "metrix exmxe",
        }));
    }

    [Test]
    public void TheFirstVisitToTheCampIsReportedWithWhatItBrought()
    {
        using var stage = Connect(new ScreenStage(place: null));
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Map);
        WorldMapManager.TryEnterLevelAndChargeProperEnergyCost(Globals.k_homeLevelID, addWorldMapToBackStack: true);
        // The home level must have been entered before the camp is opened from it.
        stage.WaitUntil(static () => Game.InAHomeArea);
        stage.Go(Place.Camp);

        Currencies.Credit(CurrencyID.Premium, 5, EnumEconEarnType.COLLECT, null);
        VisitReports.SendCampExit(Game.Instance!.CurrentLevel!);

        Assert.That(_vendors.Lines, Has.Some.Contains("Camp_Enter"));
        // Takes the last exit report, which must count the 5 gems credited since the camp was
        // opened.
        Assert.That(_vendors.Lines.Last(static line => line.Contains("Camp_Exit")), Does.Contain("\"GemsEarned\":\"5\""));
    }

    /// <summary>
    /// All three states report a Payment to each vendor. A click on an item adds add_to_cart, and
    /// success alone adds the purchase and revenue calls.
    /// </summary>
    [TestCase(PaymentState.ShopOpen_1, "firebase Payment, flurry Payment, metrix exmxi")]
    [TestCase(PaymentState.ItemClick_2, "firebase Payment, firebase add_to_cart, flurry Payment, metrix exmxi")]
    [TestCase(PaymentState.Successfull_4,
        "firebase Payment, firebase purchase, flurry Payment, flurry Revenue, flurry LogPayment, metrix exmxi, metrix exmxn")]
    public void OnlyAPaymentThatSucceededIsRevenue(PaymentState state, string calls)
    {
        using var stage = Connect(new GameStage());
        AnalyticsManager.Initialize("{}");
        _vendors.Lines.Clear();

        AnalyticsManager.Instance.PaymentEvent("{}", new PaymentParameters { PackageName = "tiny", State = state, PaymentAmount = 20000 });

        // Both texts must stand in the same line, and in exactly one. A success writes two metrix
        // lines, so the second must not carry an empty PurchaseId as well.
        Assert.That(_vendors.Lines, Has.One.Contains("\"metrix\"").And.Contains("\"PurchaseId\":\"\""));
        Assert.That(string.Join(", ", Calls), Is.EqualTo(calls));
    }

    [TestCase(DependencyStatus.Available, "flurry VisitShop, firebase VisitShop")]
    [TestCase(DependencyStatus.UnavailableMissing, "flurry VisitShop")]
    [Expects("Firebase dependencies")]
    public void ALateVendorMissesWhatCameBeforeAndAFailedOneAll(DependencyStatus status, string calls)
    {
        using var stage = Connect(new GameStage());
        // Keeps the answer of the Firebase check open, so that the login below falls into the time
        // before that vendor is ready.
        var check = new TaskCompletionSource<DependencyStatus>();
        _vendors.Dependencies = check.Task;
        // A second Initialize returns false, as the manager is already set up.
        Assert.That((AnalyticsManager.Initialize("{}"), AnalyticsManager.Initialize("{}")), Is.EqualTo((true, false)));
        AnalyticsManager.Instance.LoginEvent("{}");
        Assert.That(Calls, Has.None.StartsWith("firebase"));

        check.SetResult(status);
        // The step gives the code waiting for the check a frame to go on. The login is not sent
        // later to firebase, and with UnavailableMissing the shop visit does not reach it either.
        stage.Step();
        _vendors.Lines.Clear();
        AnalyticsManager.Instance.VisitShopEvent("{}");

        Assert.That(string.Join(", ", Calls), Is.EqualTo(calls));
    }

    /// <summary>
    /// Two starts at the same moment make the count 2. A third after 2 hours gives 3, while 30
    /// hours later or an hour earlier the count begins again at 1. If the stored time can't be
    /// read, the count goes on, so even after 30 hours it is 3.
    /// </summary>
    [TestCase(2, null, 3)]
    [TestCase(30, null, 1)]
    [TestCase(-1, null, 1)]
    [TestCase(30, "noise", 3)]
    public void StartsAreCountedForADay(int hoursLater, string? storedTime, int index)
    {
        using var stage = Connect(new GameStage());
        Start();
        Start();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(hoursLater));
        if (storedTime is not null)
            Preferences.Current.SetText("lastSession", storedTime);

        Start();

        Assert.That(AnalyticeInitializing.SessionIndex, Is.EqualTo(index));

        void Start()
        {
            stage.AddObject().Add<AnalyticeInitializing>();
            stage.Step();
        }
    }

    [Test]
    public void CustomEventsObeyThePlayerAndBackOffWhenThereAreTooMany()
    {
        using var stage = Connect(new GameStage());
        Track.Disable();
        Track.SpendGems_UnlockChest(3);
        Track.RatingPopUp_RemindMe();
        // While tracking is disabled, nothing reaches a vendor and the reminder isn't counted. The
        // expected letters at the end depend on that, as the loop starts from zero.
        Assert.That((Calls.Length, Preferences.Current.Has("RateLaterCount")), Is.EqualTo((0, false)));

        Track.Enable();
        // From here the engine refuses custom events. Five tracking calls leave three lines: one
        // of the two purchases is not recorded, and a level load is held back until
        // Application_UnSuspended lets sending resume.
        _vendors.RefusesCustomEvents = true;
        Track.SpendGems_UnlockChest(0);
        Track.PurchasedStoreOrBuildItem("Hut", 5, CurrencyID.Emblems);
        Track.PurchasedStoreOrBuildItem("Hut", 5, CurrencyID.Premium);
        Track.LevelLoadSuccessful("skipped");
        EngineCustomEventSender.Application_UnSuspended();
        Track.LevelLoadSuccessful("sent");
        Assert.That(Calls, Is.EqualTo(new[] { "engine Spend_Gems", "engine Premium_Item_Purchase", "engine Level_Load" }));

        var allowed = "";
        for (var i = 0; i < 11; i++)
        {
            Track.RatingPopUp_RemindMe();
            allowed += Track.RateAllowed ? 'y' : 'n';
        }

        // One letter stands for each reminder: asking is not allowed after the first, allowed
        // after the second to the tenth, and not after the eleventh.
        Assert.That(allowed, Is.EqualTo("nyyyyyyyyyn"));
    }

    [Test]
    public void TheAttributionServiceHearsOfMilestonesAndRevenueOnly()
    {
        using var stage = Connect(new GameStage());
        stage.StartServices();
        var service = HWServices.GetAnalytics();
        _vendors.Lines.Clear();

        service.TrackEvent("merge", null);
        service.TrackEvent("event_day_7", null);
        service.TrackRevenue(499, null);
        service.PublishEvent(new AdjustAttributionEvent("ad"));

        // The amount 499 is in cents and arrives as 4.99 dollars. It is the last line because the
        // attribution event after it makes no vendor call.
        Assert.That(_vendors.Lines[^1], Does.Contain("""{"Revenue":4.99,"Currency":"USD"}"""));
        // "merge" is missing here because it is not passed on, so the two calls are the day 7
        // milestone and the revenue.
        Assert.That(Calls, Is.EqualTo(new[] { "adjust exvtav", "adjust exkjqe" }));
        Assert.That(HWServices.GetDB().GetBool("AttributionSent", false), Is.True);
    }

    /// <summary>
    /// The stage passed in is built before this body runs, so the vendors are set after its
    /// constructor and before the test starts any service.
    /// </summary>
    private T Connect<T>(T stage) where T : GameStage
    {
        VendorSdks.Current = VendorSdks.All(_vendors = new Vendors());
        return stage;
    }
}
