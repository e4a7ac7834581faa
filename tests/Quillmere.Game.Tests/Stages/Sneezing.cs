using System.Linq;
using System.Text.Json.Nodes;
using Quillmere.Boards;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Tests;

/// <summary>Short cuts into the event "The Great Sneeze", without a server.</summary>
public static class Sneezing
{
    public const string Level = "Level_Event_Sneeze";
    public const string Dragon = "Dragon_Paper_2_Root";

    /// <summary>The built-in document, open to any camp and with an offer, from now until so many hours have passed.</summary>
    public static void HoldEvent(this ScreenStage stage, double hours = 7 * 24, string dragon = Dragon)
    {
        var record = LiveEventDocument.ReadBuiltIn(stage.Content.Text("Event_Sneeze")!);
        var custom = JsonNode.Parse(record.CustomData!)!;
        (custom["event_dragon_id"], custom["dragon_power_threshold"]) = (dragon, 0);
        record.CustomData = custom.ToJsonString();
        record.StartDateTimestamp = (long)(stage.Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds - 1;
        record.EndDateTimestamp = record.StartDateTimestamp + (long)(hours * 3600);
        HWEventManager.OnEventSuccess(record);
    }

    public static void EnterEvent(this ScreenStage stage)
    {
        stage.HoldEvent();
        stage.Enter(Level);
    }

    public static void ShowOffer(this ScreenStage stage)
    {
        InLevel_UIEventHandler.Instance.OpenEventTimedOffer();
        stage.Settle();
    }

    /// <summary>Opens an offer about an event that ended with so many points.</summary>
    public static SaveData_Event ShowEndOffer(this ScreenStage stage, EventRewardPopupDefinition.Type type, int points)
    {
        stage.HoldEvent();
        var record = HWEventManager.GetEventSaveDataForCurrentEvent()!;
        record.m_eventProgress = points;
        stage.Open(new EventRewardPopupDefinition(type, record));
        return record;
    }

    /// <summary>What a tin or a bubble holds.</summary>
    public static List<string> Contents(this DrawnObject box) =>
        [.. box.CustomLootBundle.PrefabLoot, .. box.CustomLootBundle.InstanceLoot.Select(static thing => thing.m_prefabName)];
}
