/*
 * Checks that particle effects end when they should, on their own, by a timeout, with their owner
 * or because there are too many of them. Effects come from the stage's templates, from
 * ParticleManager or from the helpers AddLoop and AddLimited, and most checks need a step first,
 * since removal shows up there. CriticalMassRemoval keeps its counts from one effect to the next
 * until SceneChangeCleanup, so effects added earlier influence later ones.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Particles;
using Quillmere.Engine.Widgets;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Effects;

public class ParticleTests
{
    private const string Loop = "ParticleRoot_TileDeadeningInProgress";

    private ObjectStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new ObjectStage();

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>All effects that the game names: those without a loop end by themselves, and soon.</summary>
    [Test]
    public void AnEffectThatHasEndedLeavesNothingBehind()
    {
        // Collects the string constants of PrefabDB by reflection, so a newly named effect is
        // tested without a change here. Distinct is needed because two constants may hold the same
        // name. A constant of another type would make the cast throw.
        var names = typeof(PrefabDB).GetFields().Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!)
            .Where(name => name.StartsWith("ParticleRoot_", StringComparison.Ordinal)).Distinct().ToArray();
        var effects = Array.ConvertAll(names, name => _stage.Templates.Create(name)!);
        // One looping system anywhere below is enough to leave an effect out. ToArray settles the
        // choice before time passes; evaluated later, it would question effects that have already
        // been destroyed.
        var once = effects.Where(effect => !effect.GetAllBelow<ParticleSystem>().Exists(system => system.Loop)).ToArray();
        _stage.Run(4);

        // The two minimum counts keep the test from passing on an empty or nearly empty list.
        Assert.That(names, Has.Length.AtLeast(40));
        Assert.That(once, Has.Length.AtLeast(30));
        Assert.That(once.Where(effect => effect.IsAlive()), Is.Empty);
        Assert.That(_stage.Errors.Concat(_stage.Reported), Is.Empty);
    }

    [Test]
    public void ManyThingsAtOnePlaceShareOneFlourish()
    {
        var effects = new[]
        {
            Vector3.Zero, new Vector3(0.1f, 0, 0), new Vector3(5, 0, 0),
        }.Select(place => _stage.Templates.Create("ParticleRoot_MatchLow", place)!).ToArray();
        _stage.Step();
        // The second effect is 0.1 away from the first and is cut from 5 particle systems to 1,
        // while the third, 5 units away, keeps all of its own.
        Assert.That(effects.Select(effect => effect.GetAllBelow<ParticleSystem>().Count), Is.EqualTo(new[] { 5, 1, 5 }));
        Assert.That(_stage.Templates.Create("ParticleRoot_MatchLow")!.GetAllBelow<ParticleSystem>(), Has.Count.EqualTo(5),
            "a moment later there is another");
    }

    [Test]
    public void TheRehearsalLeavesOnlyTheManagers()
    {
        using var stage = new GameStage();
        Rehearsal.Play();
        stage.Run(3);

        // Order and number count in this comparison, so a single object left over from the
        // rehearsal makes it fail.
        Assert.That(stage.Roots.Select(top => top.Components[0].GetType()),
            Is.EqualTo(new[] { typeof(FloatingTextManager), typeof(AudioManager) }));
        Assert.That(stage.Errors.Concat(stage.Reported), Is.Empty);
    }

    [Test]
    public void AnEffectEndsInTimeAndNeverShowsInTheInterface()
    {
        var root = new SceneObject("Interface");
        root.Add<UiRoot>();
        var (inTime, inInterface) = (AddLoop(), AddLoop());
        inTime.Add<Component_ParticleAutoKill>(kill => (kill.m_useTimeout, kill.m_timeToLive) = (true, 2));
        inInterface.Add<Component_ParticleAutoKill>(kill => kill.m_RemoveImmediatelyInUI = true);
        // The parent is set before the first step, so the effect is already part of the interface
        // when it is first checked there.
        inInterface.SetParent(root);

        _stage.Step();
        Assert.That(inInterface.IsAlive(), Is.False);
        // One frame and 1.9 seconds stay just below the limit of 2 seconds; the 0.2 that follow go
        // beyond it.
        _stage.Run(1.9f);
        Assert.That(inTime.IsAlive());
        _stage.Run(0.2f);
        Assert.That(inTime.IsAlive(), Is.False);
    }

    [Test]
    public void AnEffectStopsWhenItsOwnerDies()
    {
        ObjectStage.Define("Egg");
        var egg = _stage.Create("Egg");
        var effect = AddLoop();
        effect.Add<Component_ParticleStopDeath>();
        // The effect hangs below the egg's root, which ties it to the owner whose match state it
        // has to watch.
        effect.SetParent(egg.m_root);
        _stage.Run(0.5f);
        Assert.That(effect.Get<ParticleSystem>()!.IsPlaying);

        egg.SetMatchState(MatchStateID.Dying);
        _stage.Step();
        _stage.Step();
        // The emission stops, but the object itself stays and can still be asked.
        Assert.That(effect.Get<ParticleSystem>()!.IsPlaying, Is.False);
    }

    [Test]
    public void ALoopRunsOncePerObjectUntilItIsTakenAway()
    {
        ObjectStage.Define("Egg");
        var egg = _stage.Create("Egg");
        var first = ParticleManager.AddLoopedParticlesTo(Loop, egg);
        // A second request hands back the running effect and reports the duplicate. That one
        // report is the 1 in the counts checked below.
        Assert.That(ParticleManager.AddLoopedParticlesTo(Loop, egg), Is.SameAs(first));
        Assert.That(_stage.Reported, Has.One.StartsWith("Trying to add duplicate particle system"));
        Assert.That(first!.Parent, Is.SameAs(egg.m_root));

        ParticleManager.RemoveLoopedParticlesFrom(Loop, egg, showErrorsIfParticlesNotThere: true);
        // The effect has already been removed, and with the flag off the second removal has to
        // stay quiet.
        ParticleManager.RemoveLoopedParticlesFrom(Loop, egg, showErrorsIfParticlesNotThere: false);
        _stage.Step();
        Assert.That((first.IsAlive(), _stage.Reported.Count), Is.EqualTo((false, 1)));

        // Here the object dies first, and takes the effect along.
        ParticleManager.AddLoopedParticlesTo(Loop, egg);
        egg.DestroyDrawnObject_Immediate();
        _stage.Step();
        // Even with the flag on, nothing is reported when the object itself is gone, so the totals
        // stay at one report and no error.
        ParticleManager.RemoveLoopedParticlesFrom(Loop, egg, showErrorsIfParticlesNotThere: true);
        _stage.Step();
        Assert.That((_stage.Reported.Count, _stage.Errors.Count), Is.EqualTo((1, 0)));
    }

    /// <summary>
    /// The kinds differ in what happens at the limit. For MiscParticles 15 remain untouched, but
    /// the sixteenth clears them all, the earlier ones included. ChestParticles keep the first 16
    /// and lose just the surplus, so 18 leave 16.
    /// </summary>
    [TestCase(MassRemovalTypeID.MiscParticles, 15, 15)]
    [TestCase(MassRemovalTypeID.MiscParticles, 16, 0)]
    [TestCase(MassRemovalTypeID.MiscParticles, 18, 0)]
    [TestCase(MassRemovalTypeID.ChestParticles, 16, 16)]
    [TestCase(MassRemovalTypeID.ChestParticles, 18, 16)]
    [TestCase(MassRemovalTypeID.OrbFloatingAnim, 18, 0)]
    public void TooManyEffectsOfAKindAreCut(MassRemovalTypeID type, int added, int left)
    {
        // ToArray creates the effects once, before the step. Left lazy, the sequence would add new
        // ones each time it was counted.
        var effects = Enumerable.Range(0, added).Select(_ => AddLimited(type)).ToArray();
        _stage.Step();
        Assert.That(effects.Count(IsThere), Is.EqualTo(left));

        CriticalMassRemoval.SceneChangeCleanup();
        var next = AddLimited(type);
        _stage.Step();
        Assert.That(IsThere(next), "the next scene begins afresh");

        // Some kinds may lose the whole object and others just the swaying component, so an effect
        // counts as untouched only if both are alive.
        static bool IsThere((SceneObject Effect, Component Sway) effect) => effect.Effect.IsAlive() && effect.Sway.IsAlive();
    }

    [Test]
    public void EffectsThatAreOverMakeRoomForOthers()
    {
        // Forty effects are far more than the limit of 16, but one at a time is alive. The test
        // fails if ended effects are still counted.
        for (var i = 0; i < 40; i++)
        {
            var (effect, _) = AddLimited(MassRemovalTypeID.MiscParticles);
            _stage.Step();
            Assert.That(effect.IsAlive());
            effect.Destroy();
            _stage.Step();
        }
    }

    private SceneObject AddLoop()
    {
        var effect = _stage.AddObject();
        effect.Add<ParticleSystem>(system => (system.Loop, system.Rate) = (true, 20));
        return effect;
    }

    private (SceneObject Effect, Component Sway) AddLimited(MassRemovalTypeID type)
    {
        var effect = _stage.AddObject();
        var sway = effect.Add<Component_GameObjBaseAnimTween>();
        // The limiter is given both the object and one component as candidates for removal; the
        // kind decides which of them goes.
        effect.Add<CriticalMassRemoval>(limit =>
            (limit.m_removalType, limit.m_objectToRemoveForOptimization, limit.m_componentToRemoveForOptimization) = (type, effect, sway));
        return (effect, sway);
    }
}
