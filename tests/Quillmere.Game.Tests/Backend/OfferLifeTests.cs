/*
 * Tests the life of an offer: its arrival in the camp, countdown, expiry, cooldown, late pictures
 * and reporting. Time is driven in two ways: stage.Run lets seconds pass in the game, while
 * setting the stage's clock jumps over minutes, days or a year. Stored offers and cooldowns are
 * written as JSON into the services' database, and LoadOffers then reads them.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.Offers;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Services;
using Quillmere.StandIns;
using Quillmere.Tests.Analytics;
using Quillmere.Tests.Economy;
using SkiaSharp;

namespace Quillmere.Tests.Backend;

public class OfferLifeTests
{
    /// <summary>
    /// Looked up at each use, because each test builds its own stage.
    /// </summary>
    private static ICRMOfferManagementService Service => HWServices.GetCRMOfferService();

    [Test]
    public void AnOfferComesWithTheCampCountsDownEndsAndStaysAwayForItsCooldown()
    {
        var platform = new OfferPlatform { IsOpen = true, Offer = { Duration = 6 } };
        using var world = new OutsideWorld(null, platform);
        using var stage = new ScreenStage(place: null);
        world.Connect(stage);
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        var dialog = InLevel_UIEventHandler.Instance.ModalCRMOffer!;
        Assert.That(dialog.IsShowingOffer(), Is.True);

        stage.Run(seconds: 2);
        // About 4 of the 6 seconds are left after 2; the range allows for the time that entering
        // the camp took.
        Assert.That(Service.GetOffers().Single().RemainingTime, Is.InRange(1, 4));
        stage.Run(seconds: 5);
        Assert.That((dialog.IsShowingOffer(), Service.GetOffers().Count), Is.EqualTo((false, 0)));

        // The jumps add up: nothing comes after 59 minutes, and the offer is back after 61, so the
        // cooldown lies around an hour.
        Assert.That((OffersAfter(minutes: 59), OffersAfter(minutes: 2)), Is.EqualTo((0, 1)));

        int OffersAfter(int minutes)
        {
            // The clock alone brings no offer. The request asks for one, and the short run gives
            // the answer time to arrive.
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddMinutes(minutes));
            HWCRMOfferHelper.RequestCampEntryOffer();
            stage.Run(seconds: 0.2f);
            return Service.GetOffers().Count;
        }
    }

    /// <summary>Meanwhile a download has replaced the game, or the payment for the same offer has come.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void AnOfferWhosePictureComesLateJoinsTheOthersUnlessItWasBought(bool isBought)
    {
        using var stage = new ScreenStage(Place.Camp);
        using var drawn = new SKBitmap(6, 4);
        using var file = drawn.Encode(SKEncodedImageFormat.Png, 100);
        stage.Http.Answer = _ => new HttpAnswer(200, file.ToArray());
        stage.RepeatExactly();
        var running = OfferSamples.MakeOffer("gem");
        var late = new EFCRMOffer
        {
            Id = "late",
            BundleId = running.BundleId,
            OfferedItems = running.OfferedItems,
            ImageLink = "https://example.org/kite.png",
        };

        // The offer needs its picture first, and none can come until the stage runs. The purchase
        // and the forgetting below therefore both happen while the download is pending.
        Service.MakeNewOffer(late);
        if (isBought)
            Service.OnOfferPurchased(late.Id);
        Service.ForgetOffers();
        stage.Run(seconds: 0.5f);

        // The running offer is found in both cases. The late one joins it only if it was not
        // bought, since otherwise it would be offered again after payment.
        Assert.That((Service.GetOfferWithID(running.Id), Service.GetOfferWithID(late.Id)),
            Is.EqualTo((running, isBought ? null : late)));
    }

    [Test]
    public void OffersThatEndedMeanwhileAndHoldOutsAreReportedOnceEach()
    {
        using var stage = new ScreenStage(Place.Camp);
        var recorder = Recorder.Install();
        // These offers have no duration and began a day ago, so all three have ended by the time
        // they are loaded.
        var ended = "abc".Select(id => new EFCRMOffer { Id = $"{id}", StartDate = stage.Clock.UtcNow.AddDays(-1) });
        HWServices.GetDB().SetString("crm_offers", Json.Write(ended), flush: false);

        for (var i = 0; i < 2; i++)
        {
            Service.LoadOffers();
            // An offer without bundle or items has nothing to show and counts as a holdout.
            Service.MakeNewOffer(new EFCRMOffer { Id = "nothing" });
        }

        // Two rounds over three ended offers give three reports, not six, and the repeated holdout
        // gives one, not two.
        Assert.That(recorder.Events, Has.Exactly(3).Contains("step=expired"));
        Assert.That(recorder.Events, Has.One.Contains("step=holdout"));
    }

    /// <summary>Each visit to the camp reads both anew.</summary>
    [Test]
    public void AnOfferAndACooldownThatBeganWhileTheClockWasAheadEndInTheirTime()
    {
        using var stage = new ScreenStage(Place.Camp);
        // The start and the cooldown's date lie a year ahead, as if stored under a wrong clock.
        // Taken literally, neither would be over for a year.
        var (day, ahead) = (TimeSpan.FromDays(1), stage.Clock.UtcNow.AddYears(1));
        Store("crm_offers", new EFCRMOffer[] { new() { Id = "running", Duration = day, StartDate = ahead } });
        Store("historic_crm_offers_v2", new Dictionary<string, HistoricOffer> { ["ended"] = new() { showCounter = 1, expireDate = ahead } });

        Assert.That(OffersAfter(days: 0), Is.EqualTo((true, false)));
        Assert.That(OffersAfter(days: 0.6), Is.EqualTo((true, false)));
        // After 0.6 + 0.6 = 1.2 days both periods of one day are over: the running offer is gone
        // and the other may come again. At 0.6 days neither had changed.
        Assert.That(OffersAfter(days: 0.6), Is.EqualTo((false, true)));

        static void Store<T>(string key, T record) => HWServices.GetDB().SetString(key, Json.Write(record), flush: false);

        (bool IsRunning, bool HasComeBack) OffersAfter(double days)
        {
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(days));
            Service.LoadOffers();
            // The history counts one showing and two are allowed, so only the cooldown of 86400
            // seconds can hold this offer back.
            Service.MakeNewOffer(new EFCRMOffer
            {
                Id = "ended",
                BundleId = "crm_offer_picnic",
                OfferedItems = [new() { ItemId = "Treasure_Chest_3", Amount = 1 }],
                ShowCount = 2,
                CooldownAfterPrevious = (int)day.TotalSeconds,
            });
            return (Service.GetOfferWithID("running") is not null, Service.GetOfferWithID("ended") is not null);
        }
    }
}
