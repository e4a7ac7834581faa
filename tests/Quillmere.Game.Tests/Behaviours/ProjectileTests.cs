/*
 * Follows a projectile launcher from taking a target through loading, firing and reloading until
 * it is off again. Arm creates a dragon with known timings, a test gives its launcher one or both
 * bells as targets, and the effects are read from the bells' health, the launcher's state, the
 * projectile on the stage and the reported messages. With the default values a cycle takes three
 * seconds, two before the shot and one to reload, and the waiting times in the tests are chosen
 * around that.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class ProjectileTests
{
    /// <summary>
    /// The bells stand at (3, 0) and (3, 1), the last text line being row 0.
    /// </summary>
    private const string Bells = ". . . b\n. . . b";

    [Test]
    public void ABurstIsFiredAfterAPauseAndThenTheLauncherReloads()
    {
        using var stage = new BoardStage(Bells);
        var (launcher, bell) = (Arm(stage, bullets: 3), stage[3, 0]!);
        // Four hits of 5 take 20, so with 100 the bell outlives the burst and the first shot of
        // the next one.
        bell.HP = 100;
        var (began, hits) = (stage.Clock.Time, new List<double>());

        launcher.StartShootingAt(bell);
        // Each round waits until the health falls below the value remembered before it, so the
        // bell going from 100 to 95, 90, 85 and 80 gives four times.
        for (var life = bell.HP; hits.Count < 4; life = bell.HP)
        {
            stage.RunUntil(() => bell.HP < life);
            hits.Add(stage.Clock.Time - began);
        }

        Assert.That(hits[0], Is.InRange(2, 3), "the pause and the flight");
        // After Skip(1) the index i points at the hit before time, so the differences are gaps
        // between neighbours. Two are the delay within the burst, and the third is one second of
        // reloading plus two of waiting.
        Assert.That(hits.Skip(1).Select((time, i) => time - hits[i]), Is.EqualTo(new[] { 0.2, 0.2, 1 + 2 }).Within(0.12));
        Assert.That(bell.HP, Is.EqualTo(100 - 4 * 5));
    }

    /// <summary>
    /// After one second of the two the shot already exists but is not fired. Stopping once must be
    /// enough to turn the launcher off, although the target was given twice, and the waiting shot
    /// must go with it.
    /// </summary>
    [Test]
    public void ATargetCountsOnceAndWithoutOneTheLoadedShotIsThrownAway()
    {
        using var stage = new BoardStage(Bells);
        var (launcher, bell) = (Arm(stage), stage[3, 0]!);

        launcher.StartShootingAt(bell);
        launcher.StartShootingAt(bell);
        stage.Run(seconds: 1);
        Assert.That(stage.Find<Component_Projectile>(), Is.Not.Null);
        launcher.StopShootingAt(bell);
        stage.Step();

        Assert.That((launcher.State, stage.Find<Component_Projectile>() is null), Is.EqualTo((ProjectileLauncherStateID.Off, true)));
        // Single also fails if a second message was reported.
        Assert.That(stage.Reported.Single(), Does.StartWith("Trying to target something that's already a target: "));
    }

    /// <summary>
    /// Several seeds are tried so that the result does not hang on one random sequence.
    /// </summary>
    [Test]
    public void AShotWhoseTargetIsGoneGoesToAnother([Range(1, 4)] int seed)
    {
        using var stage = new BoardStage(Bells, seed: seed);
        var (launcher, gone, other) = (Arm(stage), stage[3, 0]!, stage[3, 1]!);
        launcher.StartShootingAt(gone);
        launcher.StartShootingAt(other);
        stage.Run(seconds: 1);

        gone.DestroyDrawnObject();
        // The loaded shot is due about one second from now and the next one only after four, so
        // the limit of 2.5 seconds proves that the loaded shot itself changed its target.
        stage.RunUntil(() => other.Killed, atMostSeconds: 2.5f);
        stage.Run(seconds: 4);

        Assert.That(launcher.State, Is.EqualTo(ProjectileLauncherStateID.Off));
    }

    [Test]
    public void AShotThatNeverArrivesIsGoneAfterAMinute()
    {
        using var stage = new BoardStage(Bells);
        var (launcher, bell) = (Arm(stage, speed: 0), stage[3, 0]!);
        launcher.StartShootingAt(bell);
        // Reloading means that the shot has left. StopShooting then has to leave it alone, unlike
        // a shot that is still waiting.
        stage.RunUntil(() => launcher.State == ProjectileLauncherStateID.Reloading);
        launcher.StopShooting();

        stage.Run(seconds: 59);
        Assert.That(stage.Find<Component_Projectile>(), Is.Not.Null);
        stage.Run(seconds: 2);
        Assert.That((stage.Find<Component_Projectile>() is null, bell.Killed), Is.EqualTo((true, false)));
    }

    [Test]
    public void AShotDoesNotBreakWhatIsMerging()
    {
        using var stage = new BoardStage(Bells);
        var (launcher, bell) = (Arm(stage), stage[3, 0]!);
        launcher.StartShootingAt(bell);
        bell.SetMatchState(MatchStateID.ReservedForMatch);

        // Four seconds cover the pause and the flight, which together take less than three, so the
        // shot has had its chance to hit.
        stage.Run(seconds: 4);

        Assert.That(bell.HP, Is.EqualTo(bell.Definition.StartingHP));
    }

    /// <summary>
    /// Covers a prefab that cannot be created and one that lacks the needed component. Five seconds
    /// exceed a whole cycle, so a launcher that kept its target and tried again would report a
    /// second time.
    /// </summary>
    [TestCase("Nothing", "can't be created")]
    [TestCase("Loot_Orb_1_Root", "needs a Component_Projectile")]
    public void AKindThatIsNoShotIsReportedOnceAndLeavesNothingBehind(string kind, string complaint)
    {
        using var stage = new BoardStage(Bells);
        var launcher = Arm(stage, shot: kind);
        // Counted after Arm so that the dragon is included and only leftovers of the failed shot
        // would change the number.
        var things = DrawnObject.GetAllDrawnObjects().Count;

        launcher.StartShootingAt(stage[3, 0]!);
        stage.Run(seconds: 5);

        Assert.That(stage.Reported, Has.One.Contains(complaint));
        Assert.That((launcher.HasTargets, DrawnObject.GetAllDrawnObjects().Count), Is.EqualTo((false, things)));
    }

    /// <summary>A dragon without ideas of its own, whose shots wait two seconds, do five damage and take a second to reload.</summary>
    private static Component_ProjectileLauncher Arm(BoardStage stage, int bullets = 1, int speed = 6, string shot = "Puff")
    {
        // The definition is replaced before the dragon is created, and anew for every call, so
        // each test gets its own values. A deviation of 0 makes the two seconds exact.
        MatchObjectDefinition.Definitions["Dragon_Crimson_1_Root"]!.ProjectileDef_BasicAttack = new(SheetRow.Of(
            $"Projectile ID=Test; Prefab={shot}; Move Speed={speed}; Bullets per Shot={bullets}; Multishot Delay=0.2; Reload Seconds=1; "
            + "Seconds to Fire=2; Seconds to Fire Deviation=0; Damage per Hit=5; Hit Effect Prefab=; "
            + "SFX - Chamber=; SFX - Loop=; SFX - Shoot=; SFX - Hit="));
        Monster.Cheat_AllAutonomyOn = false;
        return EnemyTests.Put<Monster>(stage, "Dragon_Crimson_1_Root").m_projectileLauncher!;
    }
}
