/*
 * Stages moments of an event's shop and offers: the tins with and without the free one, the timed
 * offer, and the two end offers, one of them also after a spin.
 */
using Quillmere.Progress;

namespace Quillmere.Tests.Progress;

public static class EventOfferSamples
{
    [Sample(Place.Map)]
    public static void Book(ScreenStage stage) => stage.EnterEvent();

    [Sample(Place.Map)]
    public static void Tins(ScreenStage stage)
    {
        stage.EnterEvent();
        stage.Open("ModalGachaShop");
    }

    [Sample(Place.Map)]
    public static void TinsAfterTheFreeOne(ScreenStage stage)
    {
        stage.EnterEvent();
        // Uses up the free turn before the shop opens, so the small tin shows its price and
        // waiting time.
        HWGachaManager.ResetGachaTimer();
        stage.Open("ModalGachaShop");
    }

    [Sample(Place.Camp)]
    public static void Timed(ScreenStage stage)
    {
        stage.HoldEvent();
        stage.ShowOffer();
    }

    [Sample(Place.Camp)]
    public static void Upsell(ScreenStage stage) => stage.ShowEndOffer(EventRewardPopupDefinition.Type.UPSELL, points: 2100);

    [Sample(Place.Camp)]
    public static void Wheels(ScreenStage stage) => stage.ShowEndOffer(EventRewardPopupDefinition.Type.DOUBLE_REWARD, points: 1300);

    [Sample(Place.Camp)]
    public static void WheelsAfterASpin(ScreenStage stage)
    {
        stage.ShowEndOffer(EventRewardPopupDefinition.Type.DOUBLE_REWARD, points: 3900);
        stage.Tap("Spin");
        // Lets the spin run its full time, so the discs are shown at rest.
        stage.Run(3.5f);
    }
}
