/*
 * Arranges camp scenes for the features: a method gets a ScreenStage, changes player records,
 * objects or visitors on it, and ends with the popup or view that is to be seen. The Sample
 * attribute gives the place, and tests open a scene through SampleTests by a name such as
 * Feature-PicnicLadder, so renaming a method also means changing the test cases that name it. The
 * stage belongs to the caller, and the scenes leave it open. Where a scene writes to a record, it
 * does so before opening the popup.
 */
using System.Numerics;
using Quillmere.Features;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Features.SetOf3;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Features;

internal static class FeatureSamples
{
    [Sample(Place.Camp)]
    public static void Merchant(ScreenStage stage)
    {
        stage.CallMerchant();
        // The handler is called directly, without a tap on the screen, and must have been set by
        // now, so the merchant is called first.
        MagicMerchantManager.OnTap!();
    }

    [Sample(Place.Camp)]
    public static void Parachute(ScreenStage stage)
    {
        stage.Put("Dragon_Kite_0");
        stage.Put("Dragon_Kite_0");
        // The two equal eggs have to lie in the camp before the visit starts, and the visit has to
        // settle before Tap has a handler to call.
        Visiting.Parachute.Visit();
        stage.Settle();
        SetOf3Manager.Tap!();
    }

    [Sample(Place.Camp)]
    public static void Visitors(ScreenStage stage)
    {
        var egg = stage.Put("Dragon_Paper_0");
        Visiting.Parachute.Visit();
        stage.CallMerchant();
        stage.Run(seconds: 15);
        // The merchant is moved to within a few units of the egg, so that centring the camera on
        // the egg shows both.
        Visiting.Merchant.Visitor!.SetRootPosition(egg.Position2D + new Vector2(-3, 1));
        CameraManager.Instance!.CenterOn(egg);
    }

    [Sample(Place.Camp)]
    public static void BreakfastLocked(ScreenStage stage) => stage.Touch("Camp_Plinth");

    [Sample(Place.Camp)]
    public static void Breakfast(ScreenStage stage) => stage.HaveBreakfasted(daysAgo: 1, week: 2, day: 3);

    [Sample(Place.Camp)]
    public static void BreakfastEaten(ScreenStage stage)
    {
        // Zero days ago means that today's breakfast is already eaten when the plinth is touched.
        stage.HaveBreakfasted(daysAgo: 0, week: 2, day: 4);
        stage.Touch("Camp_Plinth");
    }

    [Sample(Place.Camp)]
    public static void BreakfastMissed(ScreenStage stage) => stage.HaveBreakfasted(daysAgo: 3, week: 3, day: 4);

    [Sample(Place.Camp)]
    public static void SeasonBegins(ScreenStage stage) => FeaturePopup.Show<NewSeasonPopup>(PopupType.NewSeason);

    [Sample(Place.Camp)]
    public static void SeasonTracks(ScreenStage stage)
    {
        // QuestTests also runs this scene and looks for a claimed parcel in it, which it gets from
        // the collected flag of step 1.
        Visiting.Season.PlayerSeasonData.ActiveSeasonStep = 3;
        Visiting.Season.PlayerSeasonData.LastQuestAmount = 12;
        Visiting.Season.PlayerSeasonData.IsRewardCollected[1] = true;
        Visiting.Portal.PlayerPortalData.PortalStep = 1;
        Visiting.Season.OpenSeason(setPanelPos: true);
    }

    [Sample(Place.Camp)]
    public static void SeasonPass(ScreenStage stage) => FeaturePopup.Show<SeasonPassPopup>(PopupType.SeasonPass);

    [Sample(Place.Camp)]
    public static void SeasonUpgrade(ScreenStage stage)
    {
        var tiers = Visiting.Season.CurrentSeason!.GetStep(2).Reward;
        Visiting.Season.OpenUpgradeRewardPopup(tiers[0], tiers[1]);
    }

    [Sample(Place.Camp)]
    public static void UndecidedEgg(ScreenStage stage)
    {
        // Three discovered dragons give the popup a choice for Egg2; with only one discovered,
        // QuestTests finds no Egg3. The choice is tapped but not confirmed, so the egg stays
        // undecided.
        Visiting.Discover("Dragon_Kite_0", "Dragon_Paper_0", "Dragon_Friend_0");
        stage.Put("SeasonDecisionEgg");
        stage.Touch("SeasonDecisionEgg");
        stage.Tap("Egg2");
    }

    [Sample(Place.Camp)]
    public static void PortalLocked(ScreenStage stage) => stage.Touch("Camp_Portal");

    [Sample(Place.Camp)]
    public static void PortalInTheCamp(ScreenStage stage)
    {
        stage.GrowUp();
        Visiting.Picnic.IncreasePoints(75);
        stage.CloseAllFor(seconds: 3);
        stage.Touch("Camp_Plinth");
        stage.CloseAllFor(seconds: 0);
    }

    [Sample(Place.Camp)]
    public static void PortalTutorial(ScreenStage stage) => FeaturePopup.Show<PortalTutorial>(PopupType.PortalTutorial)!.Initialize();

    [Sample(Place.Camp)]
    public static void PortalInfo(ScreenStage stage) => FeaturePopup.Show<PortalInfoPopup>(PopupType.PortalInfo);

    [Sample(Place.Camp)]
    public static void PortalQuest(ScreenStage stage)
    {
        // LastQuestAmount is a list with a count for each part of the quest, here 7 for the first
        // and 2 for the second.
        var record = Visiting.Portal.PlayerPortalData;
        (record.ActivePortalQuest, record.LastQuestAmount, record.UpgradeItemAmount) = (2, [7, 2], 2);
        FeaturePopup.Show<PortalPopup>(PopupType.Portal)!.Initialize();
    }

    [Sample(Place.Camp)]
    public static void PortalNotYet(ScreenStage stage) => Visiting.Portal.UpgradePortal(Visiting.Portal.ActiveStep!);

    [Sample(Place.Camp)]
    public static void PortalSkip(ScreenStage stage) =>
        FeaturePopup.Show<SkipPortalQuestPopup>(PopupType.PortalSkipQuest)!.Initialize(Visiting.Portal.ActiveQuest);

    [Sample(Place.Camp)]
    public static void PicnicLocked(ScreenStage stage) => stage.Touch("Camp_Picnic");

    [Sample(Place.Camp)]
    public static void PicnicInTheCamp(ScreenStage stage)
    {
        stage.WakeFeatures();
        CameraManager.Instance!.CenterOn(Camping.All("Camp_Picnic")[0]);
    }

    [Sample(Place.Camp)]
    public static void PicnicBegins(ScreenStage stage) => Visiting.Picnic.OpenPreviewPanel();

    [Sample(Place.Camp)]
    public static void PicnicOver(ScreenStage stage) => FeaturePopup.Show<NoCampAndChillPopup>(PopupType.NoCampAndChill);

    [Sample(Place.Camp)]
    public static void PicnicLadder(ScreenStage stage)
    {
        Visiting.Picnic.IncreasePoints(170);
        Visiting.Picnic.OpenCampAndChillRewards();
    }

    /// <summary>
    /// The first step wants 20 points, as the bar's 14/20 in PicnicTests shows, so this fills it
    /// exactly and earns its reward.
    /// </summary>
    [Sample(Place.Camp)]
    public static void PicnicReward(ScreenStage stage) => Visiting.Picnic.IncreasePoints(20);

    [Sample(Place.Camp)]
    public static void PicnicTins(ScreenStage stage)
    {
        // A tin whose free time was just set shows its price in gems. Bronze is left alone, so the
        // popup shows both states.
        Visiting.Picnic.SetLastTimeCapsuleFree(CapsuleType.Silver);
        Visiting.Picnic.SetLastTimeCapsuleFree(CapsuleType.Diamond);
        Visiting.Picnic.OpenCapsulesPopup();
    }

    [Sample(Place.Camp)]
    public static void PicnicBuyTin(ScreenStage stage) =>
        Visiting.Picnic.OpenConfirmCapsulePurchase(Visiting.Picnic.CampAndChillData!.Capsules[3]);
}
