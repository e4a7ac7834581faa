/*
 * Puts a stage into views of a live event: its buttons, overview, track, level display, rewards,
 * goals and reminder. Each sample holds the event or enters its level where it needs one, then
 * adjusts clock, login or progress before opening or settling the view to be shown.
 */
using Quillmere.Online;
using Quillmere.Progress;

namespace Quillmere.Tests.Progress;

public static class LiveEventSamples
{
    [Sample(Place.Map)]
    public static void Announced(ScreenStage stage)
    {
        stage.HoldEvent();
        // Goes back to before the event's start, so the side button opens an event that is still
        // to come.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(-23.5));
        stage.Run(seconds: 1.1f);
        stage.Tap("EventSideButton");
    }

    [Sample(Place.Camp)]
    public static void Buttons(ScreenStage stage)
    {
        stage.HoldEvent(hours: 23.5);
        HWEventManager.AddLevelToStartedList(HWEventManager.eventDefinition!);
        stage.Run(seconds: 1.1f);
    }

    [Sample(Place.Map)]
    public static void WithoutAnAccount(ScreenStage stage)
    {
        stage.HoldEvent();
        stage.Open(EventDialogs.Overview());
    }

    [Sample(Place.Map)]
    public static void Track(ScreenStage stage)
    {
        stage.HoldEvent();
        // Login and points are set before the dialog opens, so it is built with the track;
        // WithoutAnAccount opens the same dialog without them.
        LoginManager.IsLoginedState = true;
        HWEventManager.GetEventSaveDataForCurrentEvent()!.m_eventProgress = 610;
        stage.Open(EventDialogs.Overview());
    }

    [Sample(Place.Map)]
    public static void Hud(ScreenStage stage)
    {
        stage.HoldEvent();
        HWEventManager.GetEventSaveDataForCurrentEvent()!.m_eventProgress = 2700;
        stage.Enter(Sneezing.Level);
        stage.Run(seconds: 1.1f);
    }

    [Sample(Place.Map)]
    public static void BehindASlowClock(ScreenStage stage)
    {
        stage.EnterEvent();
        // The level is entered first and the clock set back afterwards, so the player is inside an
        // event that has not begun by the clock.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(-23.5));
        stage.Run(seconds: 1.1f);
    }

    [Sample(Place.Map)]
    public static void Reward(ScreenStage stage)
    {
        stage.EnterEvent();
        Component_View_EventBar.Instance.ShowRewardReceived("Dragon_Paper_Nest");
        stage.Settle();
    }

    [Sample(Place.Map)]
    public static void Goals(ScreenStage stage)
    {
        stage.EnterEvent();
        stage.Open("ModalFinalEventMissionReward");
    }

    [Sample(Place.Map)]
    public static void Reminder(ScreenStage stage)
    {
        stage.Find<EventReminderOfflineUsers>()!.eventReminderPanel.Show();
        stage.Settle();
    }
}
