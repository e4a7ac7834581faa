using System.Linq;
using System.Text.Json.Nodes;
using Quillmere.Boards;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Tests;

/// <summary>Short cuts into the event "The Great Sneeze", without a server.</summary>
public static class Sneezing
{
    public const string Level = "Level_Event_Sneeze";
    public const string Dragon = "Dragon_Paper_2_Root";

    public static Component_View_ModalEventTimedOffer OfferDialog =>
        InLevel_UIEventHandler.Instance.SceneObject.GetAllBelow<Component_View_ModalEventTimedOffer>(includeInactive: true).Single();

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
        OfferDialog.Show(HWEventManager.eventDefinition!, HWTimedEventOfferManager.GetCurrentOffer()!, "40,000");
        stage.Settle();
    }

    /// <summary>What a tin or a bubble holds.</summary>
    public static List<string> Contents(this DrawnObject box) =>
        [.. box.CustomLootBundle.PrefabLoot, .. box.CustomLootBundle.InstanceLoot.Select(static thing => thing.m_prefabName)];
}
