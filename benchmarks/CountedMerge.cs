/*
 * Times what the season, portal, picnic and live event code adds to a merge of five. Milliseconds
 * opens the late camp, holds the event there and points the preferences at a temporary folder.
 * Each round then makes the calls that count a merge, without moving anything on the board.
 * Afterwards the counters must show that the last round was counted, or there is no figure.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Benchmarks;

/// <summary>What the camp's features and a live event add to a merge of five when each counts it and saves its record.</summary>
internal static class CountedMerge
{
    public static double Milliseconds()
    {
        var stage = LateCamp.Open();
        var points = HoldEventInCamp(stage);
        var thing = DrawnObject.CategoryObjects[CategoryID.LifeFlowers]![0];
        var (season, portal, picnic) = (SeasonManager.Instance, PortalManager.Instance, CampAndChillManager.Instance);
        var folder = System.IO.Directory.CreateTempSubdirectory();
        var usual = Preferences.Current;
        Preferences.Current = new Preferences(folder.FullName);
        var milliseconds = Timing.Fastest(() =>
        {
            // Every round starts from zero, so the counters checked at the end hold what one round
            // added, not the sum of 300.
            season.PlayerSeasonData.ActiveSeasonStep = season.PlayerSeasonData.LastQuestAmount = picnic.PlayerData.Points = 0;
            (portal.PlayerPortalData.ActivePortalQuest, portal.PlayerPortalData.LastQuestAmount) = (3, [0]); // any merges of five
            points.m_eventProgress = 0;
            foreach (var action in (ReadOnlySpan<GameActionTypeID>)[GameActionTypeID.Match5Plus, GameActionTypeID.Match])
                GameActionHandler.RegisterAction(action, thing);
            picnic.IncreasePoints(1);
        }, rounds: 300);


        // The temporary store is written and replaced before its folder goes, so that nothing
        // later saves into a deleted one.
        Preferences.Current.Save();
        Preferences.Current = usual;
        folder.Delete(recursive: true);
        return season.PlayerSeasonData.LastQuestAmount == 1 && portal.PlayerPortalData.LastQuestAmount is [1] && points.m_eventProgress == 2
            ? milliseconds
            : throw new InvalidOperationException("The merge was not counted.");
    }

    private static SaveData_Event HoldEventInCamp(Stage stage)
    {
        var document = LiveEventDocument.ReadBuiltIn(stage.Content.Text("Event_Sneeze")!);
        // The custom data names the event's own level ID; with the home level's in its place, the
        // event belongs to the camp.
        document.CustomData = document.CustomData!.Replace(document.ID!, Globals.k_homeLevelID, StringComparison.Ordinal);
        HWEventManager.OnEventSuccess(document);
        HWServices.GetTimerService().MarkRemoteTimeClear();
        return HWEventManager.GetEventSaveDataForCurrentEvent()!;
    }
}
