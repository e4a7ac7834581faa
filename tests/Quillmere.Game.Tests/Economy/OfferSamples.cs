/*
 * Brings the game into the states in which its gem shop, daily pass, bundle and offer windows can
 * be looked at. Each sample gets a stage for the place named in its attribute and drives it by
 * taps or by calling the services directly. The offers of the server kind all come from MakeOffer,
 * which registers them and leaves it to the running stage to show them. OfferTests uses several of
 * these methods as set-up, so prices, items and durations here are also numbers that its
 * assertions count on.
 */
using Quillmere.Backend.Offers;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Market.Purchasing;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Tests.Economy;

internal static class OfferSamples
{
    [Sample(Place.Camp)]
    public static void Gems(ScreenStage stage)
    {
        Currencies.Energy = 3;
        stage.Tap("Bar_Premium");
    }

    [Sample(Place.Map)]
    public static void GemsWithFullEnergy(ScreenStage stage)
    {
        stage.Tap("Bar_Premium");
        stage.Tap("Refill");
    }

    [Sample(Place.Map)]
    public static void NoStore(ScreenStage stage)
    {
        stage.Tap("Bar_Premium");
        stage.Tap("small/Buy");
    }

    /// <summary>
    /// Opens the thank-you window by its definition alone, so no purchase runs and no store is
    /// needed.
    /// </summary>
    [Sample(Place.Map)]
    public static void Bought(ScreenStage stage) => stage.Open(new BoughtGemsPopupDefinition(PremiumCurrencyPackDefinition.Find("large")!));

    [Sample(Place.Map)]
    public static void Pass(ScreenStage stage)
    {
        stage.Tap("Bar_Premium");
        stage.Tap("dailypass1/Buy");
    }

    /// <summary>
    /// Reports the pass as purchased directly, which avoids the store that the Pass sample runs
    /// into.
    /// </summary>
    [Sample(Place.Camp)]
    public static void PassDay(ScreenStage stage) => DailyPass.NewDailyPassPurchased(PremiumCurrencyPackDefinition.Find("dailypass1")!);

    [Sample(Place.Camp)]
    public static void Islet(ScreenStage stage) => InLevel_UIEventHandler.Instance.ShowPremiumLand2TimedOffer(isGoalComplete: true);

    [Sample(Place.Camp)]
    public static void Bundle(ScreenStage stage)
    {
        // The timer is started before the dialog is shown. The with expression changes the items
        // on a copy only, so the service's own bundle keeps its contents. Buying the four entries
        // is what ABundleComesInOneChestForItsGems counts.
        HWServices.GetBundleService().StartBundleTimer(BundleService.StarterPack, listen: true);
        InLevel_UIEventHandler.Instance.ShowTimedBundle(HWServices.GetBundleService().GetBundle(BundleService.StarterPack)! with
        {
            BundleItems = [new("Dragon_Crimson_Nest"), new("Dragon_Crimson_Nest"), new("GoldStorage_5"), new("Premium_2_Root")],
        });
    }

    [Sample(Place.Camp)]
    public static void GlassCase(ScreenStage stage)
    {
        // The case is filled before its dialog opens, since it is sold together with what it
        // holds. The lookup by index 0 below needs the case to be in the camp by then.
        Delivery.Place("ProgressionDupe_Case_1x1", allowLootOrb: false)!.CustomLootBundle.AddLoot("Dreamflower_5");
        stage.Settle();
        HWProgressionDupeController.Instance.CustomCall_ProgressionDupeDialogOpen(Camping.All("ProgressionDupe_Case_1x1")[0]);
    }

    [Sample(Place.Camp)]
    public static void Rooster(ScreenStage stage) =>
        InLevel_UIEventHandler.Instance.ShowTimedBonusObjectOffer(new HWAlarmClock("alarm_bonus_1", timeout: 600, discount: 0), 430);

    [Sample(Place.Camp)]
    public static void Server(ScreenStage stage)
    {
        MakeOffer("gem");
        // MakeOffer only hands the offer over; the dialog comes up while the stage runs.
        stage.Run(1.5f);
    }

    [Sample(Place.Camp)]
    public static void ServerWithSixKinds(ScreenStage stage)
    {
        MakeOffer("gem", kinds: 6);
        stage.Run(1.5f);
    }

    [Sample(Place.Map)]
    public static void ServerList(ScreenStage stage)
    {
        MakeOffer("toman");
        stage.Settle();
        // A new offer opens its own dialog first. That has to be closed before the button behind
        // it can open the list.
        stage.Tap("ModalCRMOffer/Close");
        stage.Tap("CrmOfferButton");
        stage.Run(1);
    }

    [Sample(Place.Map)]
    public static void Spring(ScreenStage stage)
    {
        PurchaseManager.instance.Enabled = false; // or it would find that the offer is over
        // With the manager disabled, the remaining time is written into the label by hand.
        OfferQuizManger.instance!._text.Text = HWEventDefinition.FormatTimeSpanWithUnits(TimeSpan.FromDays(3));
        OfferQuizManger.instance.openOfferPanel();
    }

    [Sample(Place.Map)]
    public static void Special(ScreenStage stage) => stage.Templates.Create("SpecialOfferPopUp", stage.Widgets.Root!.SceneObject);

    [Sample(Place.Map)]
    public static void Video(ScreenStage stage) => stage.Open("ModalEarnChaliceWithVideo");

    [Sample(Place.Map)]
    public static void VideoSeen(ScreenStage stage) => stage.Open("ModalGotChaliceWithVideo");

    /// <summary>
    /// Registers an offer and returns the same object that the service received. The kinds are
    /// taken from the front of the list, so they may run from 0 to 6, and 7 would throw. Tests with
    /// two offers need a different id for each.
    /// </summary>
    public static EFCRMOffer MakeOffer(
        string currency, string id = "picnic", bool isOneTime = false, string bundle = "crm_offer_picnic", int kinds = 2)
    {
        // The order counts: with the default of two kinds an offer holds two grass nests and one
        // chest, and OfferTests looks for exactly two new nests.
        OfferItem[] things =
        [
            new() { ItemId = "Dragon_Grass_Nest", Amount = 2 }, new() { ItemId = "Treasure_Chest_3", Amount = 1 },
            new() { ItemId = "Premium_2_Root", Amount = 3 }, new() { ItemId = "LifeTree_2", Amount = 1 },
            new() { ItemId = "GoldStorage_5", Amount = 1 }, new() { ItemId = "Dreamflower_5", Amount = 2 },
        ];
        // The savings of 0.257 are shown as -25%, cut off and not rounded to 26. The price of 300
        // turns 1000 gems into 700, and the two hours are over when a test moves the clock by
        // three.
        var offer = new EFCRMOffer
        {
            Id = id,
            IsOneTime = isOneTime,
            IsShowed = false,
            OfferType = CRMOfferConstants.DragonPowerOffer,
            BundleId = bundle,
            NameTranslations = new() { ["en"] = "A picnic", ["frs"] = "گردش" },
            DescriptionTranslations = new() { ["en"] = "Two nests and a chest.", ["frs"] = "دو آشیانه و یک صندوق." },
            Currency = currency,
            Price = 300,
            Savings = 0.257f,
            Duration = TimeSpan.FromHours(2),
            OfferedItems = [.. things[..kinds]],
        };
        HWServices.GetCRMOfferService().MakeNewOffer(offer);
        return offer;
    }
}
