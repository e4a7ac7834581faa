/*
 * Checks how dead land is healed, what it shows meanwhile and where surplus healing goes. The
 * second text given to BoardStage sets the level of death for each cell, with a dot for living
 * land. HitByLifeParticle only takes the healing in; the cell wakes some time later, so the tests
 * run the stage before they look at Dead. Level 10 is black ink, which sparks cannot heal and
 * which answers them with a short notice. Several tests need AddHud before the first hit or touch,
 * because they look for that notice or for the bar.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class DeadLandTests
{
    [Test]
    public void LandWakesWithWhatStandsOnItWhenItsBarHasShownThatItIsHealed()
    {
        using var stage = new BoardStage("s .", land: "1 .");
        stage.AddHud();
        var (cell, sleeper) = (stage.Board.GetCell(0, 0)!, stage[0, 0]!);
        var grey = ColoursOf(sleeper);

        cell.DeathComponent!.HitByLifeParticle(strength: 1, itemLevel: 1);
        stage.Run(seconds: Component_FilledWithDeath.k_secondsForHPChange + 0.1f);
        // Level 1 has one hit point, so nothing is left to heal, yet the land stays dead while its
        // bar still shows the change.
        Assert.That((cell.Dead, cell.DeathComponent.NeedsMoreHealing, cell.DeathComponent.isShowingInfoPopup),
            Is.EqualTo((true, false, true)));

        stage.Run(seconds: 0.8f);
        // Land and sleeper have to wake together, and the score comes with them.
        Assert.That((cell.Dead, sleeper.Dead, stage.Level.Points), Is.EqualTo((false, false, 3)));
        Assert.That(ColoursOf(sleeper), Is.Not.EqualTo(grey));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);

        static (float, float) ColoursOf(DrawnObject obj) =>
            obj.Get<SpriteRenderer>()!.SharedMaterial is var look ? (look.Saturation, look.Value) : default;
    }

    [TestCase(2.5f, 0, true, TestName = "Half a point is left: the land counts as healed but sleeps on")]
    [TestCase(3, 0, false, TestName = "Just enough")]
    [TestCase(5, 2, false, TestName = "What is too much flies on")]
    public void ASparkHealsWhatItsStrengthAllows(float strength, int newSparks, bool staysDead)
    {
        using var stage = new BoardStage(". .", land: "2 5");
        // The statistics are static, so they are cleared before the one healed tile is counted.
        LevelUtils.levelStats.Reset();
        var cell = stage.Board.GetCell(0, 0)!;

        cell.DeathComponent!.HitByLifeParticle(strength, itemLevel: 1);
        Assert.That(cell.DeathComponent.DeadEnoughToSave(), Is.False);
        // Land that wakes ends the wait by itself. Where half a point is left that never happens,
        // and the wait ends when the component has switched itself off.
        stage.RunUntil(() => !cell.Dead || staysDead && cell.DeathComponent is { Enabled: false });

        // Level 2 has 3 hit points. 2.5 leaves half a point, so the cell stays dead but is counted
        // as healed; 3 is just enough; 5 leaves 2, which fly on as two sparks towards the other
        // dead cell.
        Assert.That((cell.Dead, LevelUtils.levelStats.noOfTilesHealedByHearts), Is.EqualTo((staysDead, 1)));
        stage.Step(); // sparks are counted from their first frame on
        Assert.That(DrawnObject.GetObjectCountOfType(Kind("Life_Particle_1_Root")), Is.EqualTo(newSparks));
    }

    [Test]
    public void WhatSeveralSparksBringTooMuchFliesOnTogether()
    {
        using var stage = new BoardStage(". .", land: "2 5");
        var cell = stage.Board.GetCell(0, 0)!;
        foreach (var strength in (float[])[5, 4])
            cell.DeathComponent!.HitByLifeParticle(strength, itemLevel: 1);
        stage.RunUntil(() => !cell.Dead);
        stage.Step(); // sparks are counted from their first frame on
        // The sum of strengths is compared and not the number of sparks, since one spark may carry
        // more than one point.
        Assert.That(DrawnObject.CategoryObjects[CategoryID.LifeParticles]!.Sum(static spark => spark.Strength), Is.EqualTo(5 + 4 - 3));
    }

    [Test]
    public void WhereTooManySparksFlyOneCarriesAllThatIsLeft()
    {
        using var stage = new BoardStage(". .", land: "1 5");
        // Fills the list with 39 empty entries, so that the sky looks crowded without 39 real
        // sparks being made. The 100 points left over after the first hit point would otherwise
        // need many more.
        DrawnObject.CategoryObjects.Add(CategoryID.LifeParticles, [.. Enumerable.Repeat<DrawnObject>(null!, 39)]);

        stage.Board.GetCell(0, 0)!.DeathComponent!.HitByLifeParticle(strength: 101, itemLevel: 1);
        stage.RunUntil(() => DrawnObject.GetObjectCountOfType(Kind("Life_Particle_Dynamic_Root")) > 0);

        Assert.That(DrawnObject.DrawnObjectLists[Kind("Life_Particle_Dynamic_Root")]!.Single().Strength, Is.EqualTo(100));
    }

    /// <summary>Levels 1 to 5 have 1, 3, 9, 27 and 81 hit points.</summary>
    [TestCase(10, 3)]
    [TestCase(18, 2)]
    [TestCase(24, 1)]
    [TestCase(26, 1)]
    public void TheLessIsLeftToHealTheLessDeadItLooks(float strength, int level)
    {
        using var stage = new BoardStage(". .", land: "4 .");
        var death = stage.Board.GetCell(0, 0)!.DeathComponent!;
        death.HitByLifeParticle(strength, itemLevel: 1);
        stage.Run(seconds: 2);

        // Level 4 starts with 27 points. After 10 the remaining 17 look like level 3, after 18 the
        // remaining 9 like level 2, and after 24 the remaining 3 like level 1. Having exactly the
        // points of a level thus already gives the look of the one below, but never less than 1.
        Assert.That(death.DeadLevel.Level, Is.EqualTo(level));
        Assert.That(death.GetSaveDataObject().m_HP_Target, Is.EqualTo(27 - (int)strength));
    }

    [Test]
    public void NothingShowsHowMuchIsHealedOfLandThatNothingHeals()
    {
        using var stage = new BoardStage(". .");
        stage.AddHud();
        stage.Board.GetCell(0, 0)!.MakeDead(10);
        var death = stage.Board.GetCell(0, 0)!.DeathComponent!;

        death.TryShowMeterFromPlayerTouch();
        Assert.That((death.IsImmune, death.isShowingInfoPopup), Is.EqualTo((true, false)));
        // The touch brings up the notice and not the bar, as a bar would promise that sparks can
        // help.
        Assert.That(stage.Board.SceneObject.GetAllBelow<Component_Detachable>(), Has.Count.EqualTo(1));

        // Being immune holds only against sparks; this kind of healing wakes even level 10.
        death.HitByInfiniteHeal();
        stage.Run(seconds: 1);
        Assert.That(stage.Board.GetCell(0, 0)!.Dead, Is.False);
    }

    [Test]
    public void BlackInkSaysSoForAMomentAndStaysBlack([Values] bool isTouched)
    {
        using var stage = new BoardStage(". .");
        stage.AddHud();
        stage.Board.GetCell(0, 0)!.MakeDead(10);
        var death = stage.Board.GetCell(0, 0)!.DeathComponent!;

        if (isTouched)
            death.TryShowMeterFromPlayerTouch();
        else
            death.HitByLifeParticle(strength: 1, itemLevel: 1);
        // Touch and spark take different ways to the same single notice, which is gone again four
        // seconds later.
        Assert.That(stage.Board.SceneObject.GetAllBelow<Component_Detachable>(), Has.Count.EqualTo(1));
        stage.Run(seconds: 4);

        Assert.That(stage.Board.SceneObject.GetAllBelow<Component_Detachable>(), Is.Empty);
        Assert.That(death.GetSaveDataObject().m_deadLevel, Is.EqualTo(10));
    }

    [Test]
    public void LandThatASaveWakesWhileItHealsIsAsGreenAsBefore()
    {
        using var stage = new BoardStage(". .");
        // The colour is taken in the same line as the cell, before MakeDead changes it.
        var (cell, living) = (stage.Board.GetCell(0, 0)!, Colour());
        cell.MakeDead(3);
        cell.DeathComponent!.HitByLifeParticle(strength: 50, itemLevel: 1);
        stage.Run(seconds: 0.2f);
        // 50 points are far more than the 9 of level 3, so the healing is under way after 0.2
        // seconds. Taking the components away now must not leave the land half coloured.
        cell.DeathComponent.RemoveAllDeathComponents();
        stage.Run(seconds: 3);
        Assert.That(Colour(), Is.EqualTo(living));

        object Colour()
        {
            var place = stage.PixelOf((0, 0));
            using var picture = Snapshot.Of(stage, stage.Screen.Width, stage.Screen.Height);
            // Looks 15 pixels beside the middle of the cell. The picture counts its rows from the
            // other end than the screen does, hence the height less Y.
            return picture.Pixels.GetPixel((int)place.X - 15, stage.Screen.Height - (int)place.Y);
        }
    }

    [Test]
    public void EachCellSaysThatSparksDrownInIt()
    {
        using var stage = new BoardStage(". .");
        stage.AddHud();
        foreach (var cell in stage.Board.AllCells)
        {
            cell.MakeDead(10);
            cell.DeathComponent!.HitByLifeParticle(strength: 1, itemLevel: 1);
        }

        // A notice over one cell must not keep the neighbour from showing its own.
        Assert.That(stage.Board.SceneObject.GetAllBelow<Component_Detachable>(), Has.Count.EqualTo(2));
    }

    [Test]
    public void AFingerThatStaysOnInkIsToldOnce()
    {
        using var stage = new BoardStage(". .");
        stage.AddHud();
        stage.Board.GetCell(0, 0)!.MakeDead(10);
        // The finger is never lifted, so the touch goes on for many frames, and still only one
        // notice may come.
        stage.Press(stage.PixelOf((0, 0)));
        stage.Run(seconds: 0.3f);
        Assert.That(stage.Board.SceneObject.GetAllBelow<Component_Detachable>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void LandOfAnUnknownLevelGivesItselfUp()
    {
        using var stage = new BoardStage(". .");
        var death = stage.AddObject("lost").Add<Component_FilledWithDeath>();
        death.InitDeadLevel(11, death.SceneObject, giveRevivalScore: true);
        stage.Step();
        stage.Step();

        Assert.That(death.IsDestroyed);
        // Each One asks for exactly one matching report, so the two reports have to be different:
        // one names the level, the other the object it was attached to.
        Assert.That(stage.Reported, Has.Count.EqualTo(2).And.One.Contains("dead level value of 11").And.One.EndsWith("attached to: lost"));
    }

    [Test]
    public void DeadLandThatNothingHappensToTakesNoSteps()
    {
        using var stage = new BoardStage("s .", land: "1 1");
        stage.Run(seconds: 1);

        // A component that is switched off gets no update each frame. This keeps boards with much
        // dead land cheap, and holds for the cells as well as for what sleeps on them.
        Assert.That(stage.Board.DeadCells.ConvertAll(cell => cell.DeathComponent!.Enabled), Has.All.False);
        Assert.That(stage[0, 0]!.DeathComponent!.Enabled, Is.False);
    }

    /// <summary>
    /// The ! checks nothing when the test runs, so the name has to be one that Definitions knows.
    /// </summary>
    private static MatchObjectDefinition Kind(string name) => MatchObjectDefinition.Definitions[name]!;
}
