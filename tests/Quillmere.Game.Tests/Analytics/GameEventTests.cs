/*
 * Checks which analytics events the game sends and how their lines are written. A test sets up a
 * stage, installs a Recorder that collects each event as a line of text, then plays on the board
 * or calls the senders directly. Short replaces the block of fields that change from run to run
 * with COMMON, so that the rest can be compared word for word. Two tests record no events and look
 * at the counters of a visit and at the listeners of a statistic instead.
 */
using System.Linq;
using System.Text.RegularExpressions;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Economy;
using Quillmere.Tests.Backend;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Analytics;

public partial class GameEventTests
{
    [Test]
    public void OnlyAMergeOfUncommonThingsIsReported()
    {
        // Both rows hold two things of a kind and a third one apart, so each drag makes a merge of
        // three. Single fails unless exactly one of the two is reported.
        using var stage = new BoardStage("w w . w\n. . . .\ns s . s");
        var recorder = Recorder.Install();

        stage.Drag((3, 0), (1, 0));
        stage.Run(seconds: 1);
        stage.Drag((3, 2), (1, 2));
        stage.Run(seconds: 1);

        Assert.That(
            Short(recorder.Events.Single(static line => line.StartsWith("merge", StringComparison.Ordinal))),
            Does.Match(
                @"^merge level=\w* count=3 combo=0 COMMON item=\S* item_level=4 "
                + @"item_fid=\S* item_iid=\d+ item_id=Dreamflower_4 item_co=\d$"));
    }

    [Test]
    public void AVisitCountsSecondsMovesAndCredits()
    {
        using var stage = new BoardStage("s . . .");
        stage.AddObject().Add<CalculateAttribLevel>();

        stage.Drag((0, 0), (2, 0));
        Currencies.Credit(CurrencyID.Emblems, 100, EnumEconEarnType.COLLECT, null);
        Currencies.Credit(CurrencyID.Emblems, 100, EnumEconEarnType.COLLECT, null);
        stage.Run(seconds: 3.5f);

        // Two credits of 100 count as 2, not 200, and 3.5 seconds as 3 full ones.
        Assert.That((LevelUtils.Stats.movesCount, LevelUtils.Stats.coinsEarned, CalculateAttribLevel.Seconds), Is.EqualTo((1, 2, 3)));
    }

    [Test]
    public void BuildersGiveTheirKeysInOrder()
    {
        using var stage = new BoardStage("s");
        var recorder = Recorder.Install();

        HWAnalyticsHelper.SendEconSpendEvent(CurrencyID.Life, EnumEconSpendType.BUY_BUNDLE, "L", null, 9, 4, "Thing", "Things");
        HWAnalyticsHelper.SendEconEarnEvent(
            CurrencyID.Premium, EnumEconEarnType.CRM_GIFT_REDEEM, "L", null, 0, 5, offer: new() { Id = "o" });
        // Four objects go in, but the line has keys for the first three.
        HWAnalyticsHelper.SendEventOverDoubleEvent("spin", [7, 8, 9, 10], 12, 1, 170);
        // Each list is written as position:count without the zeros, so 0, 2, 1 becomes 1:2,2:1,
        // and a name with nothing but zeros is left out.
        HWAnalyticsHelper.SendDragonBookEvent(new Dictionary<string, List<int>> { ["Kite"] = [0, 2, 1], ["Grass"] = [0] });
        HWAnalyticsHelper.SendStoreFunnelIAPEvent("iap", "fail", null, "map");
        // The chest's name comes out in lower case.
        HWAnalyticsHelper.SendTimedBundleEvent("timed_bundle", "click", "Chest_1", 1.5);

        Assert.That(recorder.Events.Select(Short), Is.EqualTo(new[]
        {
            "econ_spend currency=hearts type= level=L amount=4 COMMON "
            + "item=Thing item_level=-1 item_fid=Things item_iid=-1 item_id= item_co=-1",
            "econ_earn currency=gem type=redeemed_code redeemed_code=none amount=5 COMMON item_id=o",
            "event_double_popup step=spin spin_number=1 amount=170 total_objects=12 COMMON object_1=7 object_2=8 object_3=9",
            "dragon_book Kite=1:2,2:1 COMMON",
            "store_funnel store_type=iap type=fail screen=map COMMON item= item_level=-1 item_fid= item_iid=-1",
            "offers offer_type=timed_bundle step=click chest_id=chest_1 chest_cooldown=1.5 COMMON",
        }));
    }

    [Test]
    public void EveryBuilderSendsOneEventFromTheBarestArguments()
    {
        using var stage = new ScreenStage();
        var recorder = Recorder.Install();

        // Senders are found by their name, so a new public Send method is tested without being
        // added here. Invoke fills in no defaults, so optional parameters need a value too.
        var methods = typeof(HWAnalyticsHelper).GetMethods();
        foreach (var builder in methods.Where(static method => method.Name.StartsWith("Send", StringComparison.Ordinal)))
        {
            // Cleared for each builder, so that the count is its own.
            recorder.Events.Clear();
            builder.Invoke(null, [.. builder.GetParameters().Select(static parameter => Barest(parameter.ParameterType))]);
            Assert.That(recorder.Events, Has.Count.EqualTo(1), builder.Name);
        }

        // Strings are empty, the dictionary has no entries, value types have their default and
        // LevelStats is newly made; whatever else a builder takes is null.
        static object? Barest(Type type) =>
            type == typeof(string) ? ""
            : type == typeof(IReadOnlyDictionary<string, List<int>>) ? new Dictionary<string, List<int>>()
            : type.IsValueType || type == typeof(LevelStats) ? Activator.CreateInstance(type) : null;
    }

    [Test]
    public void EachMilestoneIsSentOnceAndOnlyInItsTime()
    {
        using var stage = new GameStage();
        stage.StartServices();
        var recorder = Recorder.Install();
        InnerMetrics.Init(null);

        AdjustEvents.OnLaunch();
        // The challenge level must not count as the level itself; the plain name in the next line
        // sends the event.
        AdjustEvents.OnLevelComplete("Level_Grove_7_Challenge1");
        AdjustEvents.OnLevelComplete("Level_Grove_7");
        // Six chests give one event, and the seventh, opened after the clock has moved on, adds
        // none.
        for (var i = 0; i < 6; i++)
            AdjustEvents.OnChestOpenedWithGem();
        // The first launch came on day 0 and sent nothing. After 7.5 days the next launch sends
        // the event of day 7, and the one after it stays silent.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddDays(7.5));
        AdjustEvents.OnChestOpenedWithGem();
        AdjustEvents.OnLaunch();
        AdjustEvents.OnLaunch();
        InnerMetrics.NumPurchasesMade = 2;
        AdjustEvents.OnPurchase();

        Assert.That(recorder.Events, Is.EqualTo(new[] { "event_level_30_complete", "event_chest_open5plus", "event_day_7" }));
    }

    [Test]
    public void AStatisticTellsItsListenersOfEachChange()
    {
        var (stats, heard) = (new GameStatsService(), new List<object>());
        // Set before anyone listens, so the 1 itself is not heard, but later sums build on it: 1 +
        // 2 = 3, then 5. The change of y concerns another name and is not heard either.
        stats.Update("x", 1);
        stats.TrackStat("x", (_, value) => heard.Add(value));

        stats.Increment("x", 2);
        stats.Increment("y", 2);
        stats.Increment("x", 2);

        Assert.That(heard, Is.EqualTo(new[] { 3, 5 }));
    }

    /// <summary>
    /// A line whose common fields are missing or in another order doesn't match and stays as it is,
    /// so the comparison with COMMON fails; the tests thereby check these fields too.
    /// </summary>
    private static string Short(string line) => CommonFields().Replace(line, "COMMON");

    /// <summary>
    /// The timestamp must have exactly 18 digits, while fps and the two event variables may be
    /// empty.
    /// </summary>
    [System.Text.RegularExpressions.GeneratedRegex(
        @"d_power=\d+ q_stars=\d+ total_stars=\d+ ms_timestamp=\d{18} fps=\S* chalice_amount=\d+ gem_amount=\d+ "
        + @"gold_amount=\d+ stone_amount=\d+ orbisel_event_main_var=\S* orbisel_event_data_var=\S*")]
    private static partial Regex CommonFields();
}
