using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Tests.Economy;

/// <summary>Two weeks of three visits a day, each a level and a while in the camp. It prints what was reached:
/// tune the camp by that.</summary>
[Category("Long")]
public class FortnightTests
{
    private static readonly int[] _hoursAway = [5, 7, 12];

    private static LevelData Camp => LevelDataManager.LevelData[Globals.k_homeLevelID]!;

    /// <summary>Longer visits: <c>dotnet test ... -- TestRunParameters.Parameter(name="visit", value="600")</c>.</summary>
    private static int SecondsPerVisit => TestContext.Parameters.Get("visit", 120);

    [Test]
    public void APlayerWhoNeverPaysAlwaysHasSomethingToDoAndLosesNothingOvernight()
    {
        using var stage = new ScreenStage(Place.Camp);
        var camper = new Camper(stage);
        var gems = Currencies.Premium;
        for (var day = 1; day <= 14; day++)
        {
            var moves = 0;
            foreach (var hours in _hoursAway)
            {
                var done = camper.Play(SecondsPerVisit, secondsPerMove: 0.5f);
                Assert.That(done, Is.GreaterThan(10), $"Little to do on day {day}.");
                moves += done;
                CloseAndOpen(stage);
                stage.Enter(Winning.NextOnTheRoad.LevelID);
                stage.WinAndTakeGifts();
                stage.ComeBackAfter(TimeSpan.FromHours(hours));
                Assert.That(Component_MonsterHome.GetAllMonsterHomes()?.SelectMany(static home => home.Sleepers) ?? [], Is.Empty,
                    "all have slept");
            }

            TestContext.Out.WriteLine($"Day {day,2}: {moves,4} moves, {Describe()}");
            if (day <= 10)
                Assert.That(Camp.FogGoals.Values.Any(static goal => goal is { GoalType: GameActionTypeID.DragonPower, Complete: false }),
                    $"There is no more land to discover on day {day}.");
        }

        Assert.That(Currencies.Premium, Is.GreaterThanOrEqualTo(gems));
        Assert.That(DrawnObject.TotalDragonPower, Is.GreaterThanOrEqualTo(75), "enough for all fog but the last");
        Assert.That(Collecting.Quests.GetNumOfHelp(), Is.Positive, "Rivu asks for what can be had");
        Assert.That(Camp.GoalsCompleteInAllChains, Is.GreaterThanOrEqualTo(25));
    }

    /// <summary>Compares the moment before the game closes with the first one in the camp after it has opened.</summary>
    private static void CloseAndOpen(ScreenStage stage)
    {
        stage.WaitUntil(static () => DrawnObject.GetAllDrawnObjects().TrueForAll(static thing =>
            thing.State is not (MatchStateID.Matching or MatchStateID.FlyingToUI or MatchStateID.Dying)
                && !thing.SceneObject.Has<Component_LifeParticle>()
                && thing.SceneObject.Get<Component_FogArea>() is not { Enabled: true }) // it lifts a piece at a time
            || Game.IsSimulationPaused, seconds: 60);
        _ = DrawnObject.GetSaveList(); // so that what was made in this very frame counts
        var before = Belongings();
        stage.ComeBackAfter(TimeSpan.Zero);
        Assert.That(Belongings(), Is.EqualTo(before));
    }

    /// <summary>
    /// What does not change by itself within a moment. Under a dialog the level stands still: what flies to its bar has been counted there,
    /// and fog that lifts is as good as gone.
    /// </summary>
    private static string Belongings() => $"{Currencies.Emblems} {Currencies.Stone} {Currencies.Premium} {DrawnObject.TotalDragonPower} "
        + $"{Board.Instance.AllCells.Count + LiftingFog} {ShopSaveManager.PlayerActivatedUnlocks.Count} " + string.Join(' ',
            from like in DrawnObject.DrawnObjectLists
            let count = like.Value.Count(static thing => thing.State != MatchStateID.FlyingToUI)
            where count > 0 && (like.Key.IsEgg || like.Key.IsAMonsterDef || like.Key.ItemLevel > 3 && like.Key.HasChain)
            orderby like.Key.PrefabName
            select $"{like.Key.PrefabName}:{count}");

    private static int LiftingFog =>
        Board.Instance.m_fogMap.FogAreas.Values.Where(static area => area.Enabled).Sum(static area => area.Fog.Count);

    private static string Describe() =>
        $"{LevelDataManager.TotalStarsEarned,3} stars, goals {string.Join(' ', Camp.ActiveStarGoals.Select(static goal => goal.LocalID))}, "
        + $"power {DrawnObject.TotalDragonPower,3} in {Monster.NumMonsters,2} dragons, {Board.Instance.LivingCells.Count,3} green of "
        + $"{Board.Instance.AllCells.Count}, {Currencies.Emblems} coins, {Currencies.Stone} stone, {Currencies.Premium} gems; best house "
        + $"{Best(CategoryID.MonsterHouse)}, dragon {Best(CategoryID.Dragons)}, bell {Best(CategoryID.LifeFlowers)}, "
        + $"carpet {Best(CategoryID.Riches)}, monument {Best(CategoryID.MonsterIdol)}; "
        + $"helped Rivu {Collecting.Quests.GetNumOfHelp()} times";

    private static int Best(CategoryID category) => (DrawnObject.CategoryObjects[category] ?? [])
        .Where(static thing => thing.m_metaCell?.Anchor is not { Dead: true }).Max(static thing => (int?)thing.Definition.ItemLevel) ?? 0;
}
