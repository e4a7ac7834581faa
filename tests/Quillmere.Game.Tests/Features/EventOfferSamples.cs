/*
 * Puts the offers for the end of an event on the screen of a camp: the hamper, a missed prize, and
 * the spin before and during its turn. The popups opened directly take their prizes from the
 * picnic's ladder. EventOfferTests also calls Hamper and reads the popup that it leaves open.
 */
using Quillmere.Features;
using Quillmere.Features.EventEndOffer;
using Quillmere.Features.SpinDoubleReward;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Features;

internal static class EventOfferSamples
{
    private static List<string> Ladder => Visiting.Picnic.CampAndChillData!.Steps.ConvertAll(static step => step.RewardPrefabName);

    [Sample(Place.Camp)]
    public static void Hamper(ScreenStage stage)
    {
        stage.HoldEvent();
        Edition.IsInEditor = true; // where the offer shows without a store, too
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        // Set back once the camp has been entered, since the flag is static and would outlast this
        // sample.
        Edition.IsInEditor = false;
        stage.Tap("EventOfferButton");
    }

    [Sample(Place.Camp)]
    public static void MissedPrize(ScreenStage stage) =>
        FeaturePopup.Show<EventEndOfferPopup>(PopupType.EventEndOffer)!.Initialize(Ladder, 6, playerScore: 190, stepScore: 250);

    [Sample(Place.Camp)]
    public static void Spin(ScreenStage stage) => FeaturePopup.Show<SpinDoubleRewardPopup>(PopupType.SpinDoubleReward)!
        .Initialize(Ladder, FeatureData.Load<SpinDoubleRewardData>(SpinDoubleRewardData.OfEvent)!);

    [Sample(Place.Camp)]
    public static void Spun(ScreenStage stage)
    {
        Spin(stage);
        stage.Settle();
        stage.Tap("SpinDoubleRewardPopup/Spin");
        stage.Run(seconds: 1.55f);
    }
}
