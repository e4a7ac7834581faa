using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Tests.Market;

namespace Quillmere.Tests.Features;

/// <summary>Short cuts to the end of the event and of the picnic.</summary>
internal static class EventEnding
{
    public const string EventLevel = "Level_Event_Sneeze";

    /// <summary>In a camp that has grown enough, while the event runs.</summary>
    public static Shopper JoinEvent()
    {
        var shopper = new Shopper();
        shopper.Stage.GrowUp();
        return shopper;
    }

    public static void EndEvent(this Shopper shopper, int points)
    {
        HWEventManager.GetEventSaveDataForCurrentEvent()!.m_eventProgress = points;
        shopper.Stage.Go(Place.Map);
        shopper.Stage.Clock.SetUtcNow(shopper.Stage.Clock.UtcNow.AddDays(8));
        shopper.Stage.VisitCamp();
    }

    public static void EndPicnic(this ScreenStage stage, int points)
    {
        stage.GrowUp();
        Visiting.Picnic.IncreasePoints(points);
        Visiting.Picnic.PlayerData.UnpaidSteps = 0;
        Visiting.Picnic.SaveData();
        stage.Go(Place.Map);
        stage.Clock.SetUtcNow(new DateTime(2037, 1, 3, 12, 0, 0, DateTimeKind.Utc));
        stage.VisitCamp();
    }

    /// <summary>By way of the map; leaves what opens by itself only if it is one of the last offers.</summary>
    public static void VisitCamp(this ScreenStage stage)
    {
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        stage.WaitUntil(() => !stage.Http.ReachesLoopback || HWEventManager.IsEventLoaded());
        stage.Run(seconds: 4); // Rivu arrives first
        stage.Settle();
        while (Visiting.OnTop is var type and not (PopupType.None or PopupType.SpinDoubleReward or PopupType.EventEndOffer))
        {
            UIController.Current!.CheckAndClosePopup(type);
            stage.Settle(); // they come one after the other
        }
    }
}
