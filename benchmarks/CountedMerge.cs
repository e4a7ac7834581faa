using Quillmere.Boards;
using Quillmere.Engine.Storage;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Progress;

namespace Quillmere.Benchmarks;

/// <summary>What the camp's features add to a merge of five when each of them counts it and saves its record to a real file.</summary>
internal static class CountedMerge
{
    public static double Milliseconds()
    {
        LateCamp.Open();
        var thing = DrawnObject.CategoryObjects[CategoryID.LifeFlowers]![0];
        var (season, portal, picnic) = (SeasonManager.Instance, PortalManager.Instance, CampAndChillManager.Instance);
        var folder = System.IO.Directory.CreateTempSubdirectory();
        var usual = Preferences.Current;
        Preferences.Current = new Preferences(folder.FullName);
        var milliseconds = Timing.Fastest(() =>
        {
            season.PlayerSeasonData.ActiveSeasonStep = season.PlayerSeasonData.LastQuestAmount = picnic.PlayerData.Points = 0;
            (portal.PlayerPortalData.ActivePortalQuest, portal.PlayerPortalData.LastQuestAmount) = (3, [0]); // any merges of five
            foreach (var action in (ReadOnlySpan<GameActionTypeID>)[GameActionTypeID.Match5Plus, GameActionTypeID.Match])
                GameActionHandler.RegisterAction(action, thing);
            picnic.IncreasePoints(1);
        });

        Preferences.Current.Save();
        Preferences.Current = usual;
        folder.Delete(recursive: true);
        return season.PlayerSeasonData.LastQuestAmount == 1 && portal.PlayerPortalData.LastQuestAmount is [1]
            ? milliseconds
            : throw new InvalidOperationException("The merge was not counted.");
    }
}
