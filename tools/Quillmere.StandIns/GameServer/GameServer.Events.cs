using System.Text.Json.Nodes;
using Quillmere.Backend.GameServers;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.StandIns;

public enum EventPhase { Announced, Running, Ended }

// The live event: the game's own document, with dates of the server's.
public sealed partial class GameServer
{
    private const string EventDocument = "Event_Sneeze";
    private const string DragonOnOffer = "Dragon_Paper_2_Root";

    private static readonly TimeSpan _announcedFor = TimeSpan.FromDays(2);
    private static readonly TimeSpan _heldFor = TimeSpan.FromDays(7);
    private static readonly TimeSpan _rememberedFor = TimeSpan.FromDays(3);

    /// <summary>Moves the event when a game connects, unless it is there already. Without, it begins with the first run.</summary>
    public EventPhase? EventIs { get; set; }

    /// <summary>What is sent. A test may change it after connecting, or take it away.</summary>
    public LiveEventRO? Event { get; set; }

    private static long Seconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>None while the event is too far off to be spoken of.</summary>
    private EventPhase? PhaseAt(DateTime now) => (now - State.EventStart) switch
    {
        { } age when age < -_announcedFor || age >= _heldFor + _rememberedFor => null,
        { Ticks: < 0 } => EventPhase.Announced,
        { } age => age < _heldFor ? EventPhase.Running : EventPhase.Ended,
        null => null,
    };

    private void PlanEvent(Stage stage)
    {
        var now = Now;
        if (State.EventStart is null || (EventIs is not null && EventIs != PhaseAt(now)))
        {
            State.EventStart = EventIs switch
            {
                EventPhase.Announced => now + _announcedFor,
                EventPhase.Ended => now - _heldFor - TimeSpan.FromHours(1),
                _ => now,
            };
        }

        var start = State.EventStart.Value;
        Event = LiveEventDocument.ReadBuiltIn(stage.Content.Text(EventDocument)!);
        Event.TeaserStartDateTimestamp = Seconds(start - _announcedFor);
        (Event.StartDateTimestamp, Event.EndDateTimestamp) = (Seconds(start), Seconds(start + _heldFor));
        if (!World.Has<Store>())
            return;

        var custom = JsonNode.Parse(Event.CustomData!)!;
        custom[nameof(HWEventCustomData.event_dragon_id)] = DragonOnOffer;
        Event.CustomData = custom.ToJsonString();
    }

    [Operation(APIType.GetEvent)]
    private HWEventManager.jsonfileclass GetEvent(Call _) =>
        new(Event is not null && PhaseAt(Now) is not null ? GzipClass.Zip(Json.Write(Event)) : null);
}

public sealed partial class ServerState
{
    public DateTime? EventStart;
}
