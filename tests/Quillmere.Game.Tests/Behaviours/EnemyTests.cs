/*
 * Checks what enemies do once they are on the board: fading cells, breaking bells, letting go of
 * claims, strolling, and being singled out or burst by a dragon. Each test lays out a board from
 * text, sets enemies down with Put and then steps the clock or asks for a state directly. Several
 * change an enemy's definition or a bell's HP, so that chance or an early break does not decide
 * the result.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class EnemyTests
{
    private const string Lawn = ". . . . .\n. . . . .\n. . . . .";
    private const string Garden = ". . . . .\n. . b . .\n. . . . .";

    /// <summary>Something that stands between the cells, after its first frame.</summary>
    internal static T Put<T>(BoardStage stage, string kind, float x = 1, float y = 1) where T : DrawnObject
    {
        // The cast throws if kind makes something other than a T. The position is set before the
        // step, so the first frame already has it.
        var created = (T)DrawnObject.Create(kind)!;
        created.SetRootPosition(Board.MapGridToWorld(x, y));
        stage.Step();
        return created;
    }

    [Test]
    public void ABlotFadesACellAndCalmsDown()
    {
        using var stage = new BoardStage(Lawn);
        var blot = Put<Enemy>(stage, "Rivedir_1_Root");

        stage.RunUntil(() => blot.BeingSubState_InteractingWithCellState == BeingSubState_InteractWithCellID.Interacting,
            atMostSeconds: 120);
        var (cell, began) = (blot.m_targetCell!, stage.Clock.Time);
        Assert.That((blot.m_EyesEvil!.Active, ParticleManager.AttachedParticles.Count > 0), Is.EqualTo((true, true)));

        stage.RunUntil(() => cell.Dead, atMostSeconds: 20);
        // Timed from the moment of interacting, not from when the blot set out, so its walk does
        // not count.
        Assert.That(stage.Clock.Time - began, Is.EqualTo(blot.EnemyDef.KillTile_Seconds).Within(0.1));
        Assert.That((blot.EnemyState, blot.m_EyesEvil.Active), Is.EqualTo((EnemyStateID.Idle, false)));
        Assert.That(ParticleManager.AttachedParticles.Keys, Has.None.Contains("InkSpell"));
    }

    [Test]
    public void APeaShooterKnocksABellIntoThreeOfTheTierBelow()
    {
        using var stage = new BoardStage(Garden);
        var blot = Put<Enemy>(stage, "Rivedir_2_Root");
        var bell = stage[2, 1]!;
        bell.HP = 6; // so that it stands until the blot is there

        Assert.That(blot.TryInitiateEvilAction(EnemyStateID.BreakSomething));
        // Equal ends take chance out of how long it attacks, and 10 s is enough to wear down the
        // bell's 6 HP.
        blot.EnemyDef.SecondsToAttackForRange = new(10, 10);
        stage.RunUntil(() => bell.State == MatchStateID.ReservedByEnemy);
        stage.RunUntil(() => bell.IsDestroyed);
        stage.Step();

        Assert.That(DrawnObject.GetObjectCountOfType(MatchObjectDefinition.Definitions["Dreamflower_2"]!), Is.EqualTo(3));
        Assert.That((blot.EnemyState, blot.m_projectileLauncher!.HasTargets), Is.EqualTo((EnemyStateID.Idle, false)));
    }

    /// <summary>
    /// Room decides the first two cases: five free cells are too few, six are enough. The seed and
    /// the light have six as well, so it is their kind that rules them out.
    /// </summary>
    [TestCase(". . b . . .", false, Description = "five free cells")]
    [TestCase(". . b . . . .", true)]
    [TestCase(". . s . . . .", false, Description = "a seed has no pieces")]
    [TestCase(". . l . . . .", false, Description = "nothing breaks a light")]
    public void OnlyBellsAreBrokenAndOnlyWhereThePiecesHaveRoom(string map, bool breaks)
    {
        using var stage = new BoardStage(map);
        Assert.That(Put<Enemy>(stage, "Rivedir_2_Root", y: 0.5f).TryInitiateEvilAction(EnemyStateID.BreakSomething), Is.EqualTo(breaks));
    }

    [Test]
    public void WhoFindsItsTargetTakenStopsShootingAndLeavesTheClaimAlone()
    {
        using var stage = new BoardStage(Garden);
        var blot = Put<Enemy>(stage, "Rivedir_2_Root");
        var bell = stage[2, 1]!;
        bell.HP = 100;

        blot.TryInitiateEvilAction(EnemyStateID.BreakSomething);
        // No frame has run since the blot chose the bell, so this claim comes before its own. The
        // blot has to give up without clearing it, which is why the bell is still reserved at the
        // end.
        bell.TryClaimForEnemyAction();
        stage.RunUntil(() => blot.EnemyState == EnemyStateID.Idle);

        Assert.That((blot.m_projectileLauncher!.HasTargets, bell.State), Is.EqualTo((false, MatchStateID.ReservedByEnemy)));
    }

    [Test]
    public void AnEnemyThatBurstsLetsGoOfItsBell()
    {
        using var stage = new BoardStage(Garden);
        var blot = Put<Enemy>(stage, "Rivedir_2_Root");
        var bell = stage[2, 1]!;
        bell.HP = 100;
        blot.TryInitiateEvilAction(EnemyStateID.BreakSomething);
        stage.RunUntil(() => bell.State == MatchStateID.ReservedByEnemy);

        // Damage equal to its whole HP kills the blot while its claim stands. With 100 HP the bell
        // outlives the shots, so its state can still be read.
        blot.DoDamage(blot.HP);
        stage.RunUntil(() => blot.IsDestroyed);

        Assert.That((bell.State, Enemy.Enemies.Count), Is.EqualTo((MatchStateID.Idle, 0)));
    }

    [TestCase("Level_Home", false, false, Description = "the camp is safe")]
    [TestCase("Level_Test", true, false, Description = "an event with few cells is safe")]
    [TestCase("Level_Test", false, true, Description = "who only steals does nothing")]
    public void SomeEnemiesOnlyStroll(string levelID, bool isEvent, bool onlySteals)
    {
        using var stage = new BoardStage(Lawn, levelID: levelID);
        stage.Level.Data.EventType = isEvent ? (EventTypeID)1 : default;
        var blot = Put<Enemy>(stage, "Rivedir_1_Root");
        (blot.EnemyDef.Chance_EvilAction, blot.EnemyDef.KillsTiles, blot.EnemyDef.Steals) = (1, !onlySteals, onlySteals);

        // EquivalentTo wants both states seen and no third, over 3,600 steps. With an evil chance
        // of 1, luck cannot be what keeps the blot harmless.
        var seen = new HashSet<EnemyStateID>();
        for (var frame = 0; frame < 60 * 60; frame++, stage.Step())
            seen.Add(blot.EnemyState);

        Assert.That(seen, Is.EquivalentTo(new[] { EnemyStateID.Idle, EnemyStateID.Wander }));
    }

    [Test]
    public void TheWeakestIsTheOldestOfThoseWithLeastLife()
    {
        using var stage = new BoardStage(Lawn);
        // The strongest is put down first, so being oldest is not enough to be picked; age just
        // settles the tie between the two weaker ones.
        var blots = new[] { "Rivedir_2_Root", "Rivedir_1_Root", "Rivedir_1_Root" }.Select(kind => Put<Enemy>(stage, kind)).ToList();
        Assert.That(Enemy.GetEnemyWithLeastLife(), Is.SameAs(blots[1]));

        // No frame runs before the next question, so a killed enemy has to be passed over at once.
        blots[1].DoDamage(100);
        Assert.That(Enemy.GetEnemyWithLeastLife(), Is.SameAs(blots[2]));
    }

    [Test]
    public void ATapSendsOneDragonWhoBurstsTheBlotAndIsFreeAgain()
    {
        using var stage = new BoardStage(Lawn);
        // Dragons that act on their own could attack too, and the count below would not show what
        // the tap did.
        Monster.Cheat_AllAutonomyOn = false;
        var dragons = new[] { 1, 2.5f }.Select(y => Put<Monster>(stage, "Dragon_Crimson_1_Root", x: 4, y)).ToList();
        var blot = Put<Enemy>(stage, "Rivedir_1_Root");

        stage.Tap(CameraManager.Camera!.WorldToScreen(blot.Position2D + new Vector2(0, 0.3f)));
        Assert.That(dragons.Count(static dragon => dragon.MonsterState == MonsterStateID.Attack), Is.EqualTo(1));

        stage.RunUntil(() => blot.IsDestroyed, atMostSeconds: 15);
        // Gives the dragon time to return to Idle and its shot time to disappear.
        stage.Run(seconds: 1);
        Assert.That(dragons.Select(static dragon => dragon.MonsterState), Is.All.EqualTo(MonsterStateID.Idle));
        Assert.That(stage.Find<Component_Projectile>(), Is.Null);
    }
}
