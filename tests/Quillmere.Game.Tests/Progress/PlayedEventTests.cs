/*
 * Checks how the event's level opens and how far an hour of play gets in it. One test enters with
 * the guide on; the other lets a DotCollector play by the stage's clock, writes a progress line at
 * intervals and finally holds the land, the tier and the free cells against fixed limits. The
 * private members below feed that line from the board's present state.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Tests.Progress;

/// <summary>
/// Plays the event's level and prints what was reached: tune it by that. For longer or slower play:
/// <c>dotnet test ... -- TestRunParameters.Parameter(name="minutes", value="240")</c>, likewise "pace" (seconds a move) and "seed".
/// </summary>
public class PlayedEventTests
{
    /// <summary>
    /// On a bool, Values runs the test once for each value. Both settings are made before the level
    /// is entered, because the tips are expected as soon as it opens.
    /// </summary>
    [Test]
    public void TheGuideExplainsTheLevelWhicheverSheetOfTipsIsUsedAndBothFogsShowTheirFaces([Values] bool withTowers)
    {
        using var stage = new ScreenStage();
        (Game.TutorialOn, Game.Instance!.player.isTarnwellEnabled) = (true, withTowers);

        stage.EnterEvent();

        Assert.That(TomeTip.AnyTutorialShowing());
        Assert.That(Board.Instance.m_fogMap.FogAreas.Values.Count(static fog => fog.Get<DrawnObject>()!.m_root!.Active), Is.EqualTo(2));
    }

    [Test, Category("Long")]
    public void AnHourWakesTheWholeBookAndBringsHalfTheTiers()
    {
        using var stage = new ScreenStage(seed: TestContext.Parameters.Get("seed", 1));
        stage.EnterEvent();
        var player = new DotCollector(stage, (float)TestContext.Parameters.Get("pace", 3.0));
        var start = stage.Clock.Time;
        // Reports every 5 minutes up to the hour and every 30 after it: 55, 60, 90, 120. Each mark
        // is counted from the start, so a move that overruns one does not delay the next.
        for (var minute = 5; minute <= TestContext.Parameters.Get("minutes", 60); minute += minute < 60 ? 5 : 30)
        {
            player.PlayUntil(() => stage.Clock.Time - start >= minute * 60);
            TestContext.Out.WriteLine($"Minute {minute,3}: {player.Moves,4} moves, {Describe()}");
        }

        Assert.That(Board.Instance.DeadCells, Is.Empty);
        Assert.That(HWEventManager.GetPlayerEventLevel()!.level, Is.GreaterThanOrEqualTo(5));
        Assert.That(FreeCells, Is.GreaterThan(20), "the dragons bring no more than can be cleared");
    }

    private static int FreeCells => Board.Instance.AllCells.Count(static cell => cell.EmptyAndAlive);

    /// <summary>
    /// Gives the kind that fills the most cells, together with their number. At least one cell must
    /// be occupied, since MaxBy throws on an empty sequence of pairs.
    /// </summary>
    private static string Commonest => Board.Instance.AllCells.Where(static cell => cell.Occupied)
        .CountBy(static cell => cell.Occupant!.Definition.PrefabName).MaxBy(static kind => kind.Value).ToString();

    private static string Describe() =>
        $"{HWEventManager.GetCurrentEventCurrency(),4} points, {Board.Instance.LivingCells.Count,3} awake of "
        + $"{Board.Instance.AllCells.Count}, power {DrawnObject.TotalDragonPower} in {Monster.NumMonsters} dragons, goals "
        + $"{string.Join(' ', DrawnObject.CurrentLevel!.Data.ActiveStarGoals.Select(static goal => goal.LocalID))}, reeds "
        + $"{Count("Event_Reed_", 4)}, pepper {Count("Event_Pepper_", 3)}, hankies {Count("Event_Hanky_", 5)}, "
        + $"dots {Count("Event_Dot_", 6)}, {FreeCells} free, most: {Commonest}";

    /// <summary>
    /// Counts a chain tier by tier, so four tiers may read "3/0/1/2". Things without a cell, or
    /// anchored on a dead one, are left out.
    /// </summary>
    private static string Count(string chain, int tiers) => string.Join('/', Enumerable.Range(1, tiers).Select(tier =>
        Camping.All(chain + tier).Count(static thing => thing.m_metaCell?.Anchor is { Dead: false })));
}
