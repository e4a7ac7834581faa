/*
 * Checks when and where the enemy director lets enemies into a level: in timed batches, in
 * onslaught waves, by force, and after a save or a return. The board tests build a BoardStage from
 * a text map, hand it a scenario through Direct, run its clock and read the puddle times that
 * Direct returns. That list goes on filling while the stage runs, so a test clears it to count
 * afresh. The tests on leaving and loading a level use a ScreenStage instead.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class EnemyDirectorTests
{
    private const string Caves = "R . . R\n. . . .";

    // The good time is 100 s.
    private static readonly string _steady = Batches(total: 10, window: "0.1,0.6", size: "1,3");
    /// <summary>
    /// A window of 0 to 100 good times gives the one ordinary batch an interval of 10,000 s, and it
    /// waits for two of them, so the puddles counted in the wave test come from onslaughts.
    /// </summary>
    private static readonly string _waves = Batches(total: 1, window: "0,100", size: "1", level: 2, between: "0.2")
        + "; Onslaught: Lasts For Seconds=12; Onslaught: Num Enemies Range=4; Onslaught: Enemy Count Additional Multiplier Per Wave=0.5";

    [Test]
    public void BatchesBeginAfterTwoIntervalsAndEndWithTheTotal()
    {
        using var stage = new BoardStage(Caves);
        var puddles = Direct(stage, _steady);

        stage.Run(seconds: 150);

        // The window runs from 0.1 to 0.6 of 100 s, which is 50 s. Sizes 1 to 3 average 2, so
        // there are 10 / 2 = 5 batches, 10 s apart, and two intervals make 20 s.
        Assert.That(puddles[0], Is.EqualTo(2 * 50 / (10 / 2) + 0.3).Within(0.2));
        Assert.That((puddles.Count, Enemy.Enemies.Count), Is.EqualTo((10, 10)));
    }

    [Test]
    public void ACrowdCutsBatchesShort()
    {
        using var stage = new BoardStage(Caves);
        // Three batches of 3 share 30 s. One enemy already stands there and the limit is 0, so
        // each batch shrinks to a single puddle: three in place of nine, still 10 s apart.
        var puddles = Direct(stage, Batches(total: 9, window: "0,0.3", size: "3", atMost: 0));
        EnemyTests.Put<Enemy>(stage, "Rivedir_1_Root");

        stage.Run(seconds: 45);

        Assert.That(puddles, Is.EqualTo(new[] { 20.4, 30.7, 41 }).Within(0.3));
    }

    [Test]
    public void WavesGrowAndEndWithTheLastCave()
    {
        using var stage = new BoardStage(Caves);
        var puddles = Direct(stage, _waves);
        var sizes = new List<int>();
        for (var wave = 1; wave <= 3; wave++)
        {
            puddles.Clear();
            stage.Run(seconds: 1);
            stage.RunUntil(() => EnemyDirector.Instance.GetSaveDataObject().m_onslaughtWave > wave, atMostSeconds: 50);
            stage.Step();
            sizes.Add(puddles.Count);
        }

        // Each further wave adds half of the first 4: 4 × 1, 4 × 1.5, 4 × 2.
        Assert.That(sizes, Is.EqualTo(new[] { 4, 6, 8 }));
        Assert.That(Enemy.Enemies.Select(static enemy => enemy.Definition.ItemLevel), Is.All.EqualTo(2));

        puddles.Clear();
        stage[0, 1]!.DestroyDrawnObject();
        stage[3, 1]!.DestroyDrawnObject();
        stage.Run(seconds: 60);
        Assert.That(puddles, Is.Empty);
    }

    [Test]
    public void WithoutCavesOnlyForcedEnemiesComeAndFromTheDeadEdge()
    {
        using var stage = new BoardStage(". . 1\n. . .");
        var puddles = Direct(stage, _steady);
        stage.Run(seconds: 40);
        Assert.That(stage.Reported.Single(), Does.Contain("there are no Rivedir Caves"));
        Assert.That(puddles, Is.Empty);

        EnemyDirector.Instance.ForceAnEnemy();
        stage.RunUntil(static () => Enemy.Enemies.Count == 1, atMostSeconds: 4.1f);
        Assert.That((Enemy.Enemies[0].Position2D, Enemy.Enemies[0].EnemyState),
            Is.EqualTo((stage.Board.GetCell(2, 1)!.Center, EnemyStateID.Spawning)));
    }

    /// <summary>
    /// The first batch is due at about 20.4 s, so a save at 15 s leaves 5.4 s to wait in the second
    /// stage, while a save at 0 s leaves the whole time.
    /// </summary>
    [TestCase(15, 5.4, Description = "it goes on where it was")]
    [TestCase(0, 20.4, Description = "saved before its set-up, it is set up afterwards")]
    [Expects("EnemyDirector is not setup")]
    public void ASavedDirectorSendsItsFirstEnemyInTime(float savedAfter, double seconds)
    {
        SaveData_EnemyDirector saved;
        using (var before = new BoardStage(Caves))
        {
            Direct(before, _steady);
            before.Run(savedAfter);
            saved = EnemyDirector.Instance.GetSaveDataObject();
        }

        using var stage = new BoardStage(Caves);
        var puddles = Direct(stage, _steady);
        EnemyDirector.Instance.InitFromSaveData(saved);
        stage.RunUntil(() => puddles.Count > 0, atMostSeconds: 30);

        Assert.That(puddles[0], Is.EqualTo(seconds).Within(0.3));
        Assert.That((saved.m_onslaughtTimer.m_timeLeft, saved.m_onslaughtTimeRange.m_max), Is.EqualTo((0f, 0f)));
    }

    [Test]
    public void AFightThatIsLeftGoesOnWhenThePlayerComesBack()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter("Level_Outskirts_6");
        // The enemy must be hurt but alive: if they were at full HP, fresh enemies after the
        // restart would look just the same.
        stage.WaitUntil(static () => Enemy.Enemies.Exists(static enemy =>
            enemy.HP < enemy.Definition.StartingHP && !enemy.Killed), seconds: 90);
        var before = Describe();

        stage.Restart();
        stage.Begin();
        stage.Step();

        Assert.That(Describe(), Is.EqualTo(before));

        static string Describe() =>
            string.Join(' ', Enemy.Enemies.Where(static enemy => !enemy.Killed).Select(static enemy => enemy.HP).Order());
    }

    /// <summary>A puddle lies for 5 s, and its enemy takes up to 4 after each return.</summary>
    [Test]
    public void AnEnemyThatWasJustComingComesWhenThePlayerIsBack()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Enter("Level_Outskirts_6");
        DEBUG.EnemiesOff = true;
        EnemyDirector.Instance.ForceAnEnemy();
        // One second a visit is too short for the enemy to come. The loop ends with a return, so
        // the 4 s below are the longest wait that return can ask for.
        for (var visit = 0; visit < 4; visit++)
        {
            stage.Run(seconds: 1);
            Assert.That(Enemy.Enemies, Is.Empty);
            stage.Go(Place.Map);
            stage.Enter("Level_Outskirts_6");
        }

        stage.Run(seconds: 4);
        Assert.That(Enemy.Enemies, Has.Count.EqualTo(1));
    }

    [Test]
    public void ALevelThatIsLeftInItsFirstFrameKnowsItsCaves()
    {
        using var stage = new ScreenStage(Place.Map);
        Game.Instance!.LoadLevel("Level_Outskirts_6");
        stage.WaitUntil(static () => Game.Instance.CurrentLevel is { LoadComplete: true });

        HWSaveLoad.SaveNow();
        var saved = EnemyDirector.Instance.GetSaveDataObject();

        stage.Settle();
        // Is.Positive keeps two zeros from passing as equal.
        Assert.That(saved.m_initialSpawnPointItemLevelTotal,
            Is.Positive.And.EqualTo(DrawnObject.CategoryObjects[CategoryID.RivedirSpawner]!.Sum(static cave => cave.Definition.ItemLevel)));
    }

    /// <summary>
    /// Window ends are shares of the good time, and size is one number or a lowest and a highest.
    /// The default limit of 20 lies above the 18 enemies of three waves and the 10 of _steady, so
    /// crowding matters just where atMost is given.
    /// </summary>
    private static string Batches(int total, string window, string size, int atMost = 20, int level = 1, string between = "") =>
        $"Scenario ID=Test; Total Enemies={total}; Max Concurrent Enemies={atMost}; Enemy Level Range={level}; Spawn Timer Range={window}; "
        + $"Spawn At Once Range={size}; Onslaught: Every Time Range={between}";

    /// <returns>Fills with the seconds at which puddles appear.</returns>
    private static List<double> Direct(BoardStage stage, string scenario)
    {
        stage.Level.Data.EnemyScenario = new(SheetRow.Of(scenario));
        stage.Level.Data.TimeTarget_Good = 100;
        // The chance belongs to the definition, so enemies that spawn later have it too and leave
        // the map alone.
        foreach (var kind in MatchObjectDefinition.Definitions.Values.OfType<EnemyDefinition>())
            kind.Chance_EvilAction = 0;

        var (began, times) = (stage.Clock.Time, new List<double>());
        DrawnObject.OnObjectSpawn += thing =>
        {
            if (thing.SceneObject.Has<EnemySpawnNexus>())
                times.Add(stage.Clock.Time - began);
        };
        // Read for its effect alone, after the scenario, the target time and the handler are in
        // place, so that no puddle goes uncounted.
        _ = EnemyDirector.Instance;
        return times;
    }
}
