/*
 * Times three analytics events, for a merge, a discovery and an earned coin, sent together in each
 * round. Vendors that keep lines of what they are told are put in place first, and their count
 * shows afterwards whether the events arrived.
 */
using Quillmere.Analytics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Services;
using Quillmere.StandIns;

namespace Quillmere.Benchmarks;

/// <summary>
/// What a merge of three uncommon things tells the analytics, and as much again for a new kind and a coin that it brings.
/// </summary>
internal static class ReportedMerge
{
    public static double Milliseconds()
    {
        using var vendors = new Vendors();
        VendorSdks.Current = VendorSdks.All(vendors);
        _ = LoadedGame.Stage;
        // Here Initialize has to answer false; true is treated as a failure, like analytics that
        // aren't ready.
        if (!HWServices.GetAnalytics().IsReady || AnalyticsManager.Initialize("{}"))
            throw new InvalidOperationException("The analytics are not on.");

        var kind = MatchObjectDefinition.Definitions["Dreamflower_4"];
        var coin = new CurrencyFlowParameters { Currency = CurrencyType.Coin, Amount = 1 };
        var told = vendors.Lines.Count;
        var milliseconds = Timing.Fastest(() =>
        {
            HWAnalyticsHelper.SendMergeEvent("Level_Home", kind, id: 1, count: 3, combo: 0, isHomeLevel: true);
            HWAnalyticsHelper.SendDiscoverEvent("Level_Home", kind, itemId: 2);
            AnalyticsManager.Instance.CurrencyEarnedEvent(AnalyticeInitializing.GetCurrencyParameters(), coin);
        });
        // Without a new line the time would be that of calls that reach nobody, so it is refused.
        return vendors.Lines.Count > told ? milliseconds : throw new InvalidOperationException("No vendor has heard of it.");
    }
}
