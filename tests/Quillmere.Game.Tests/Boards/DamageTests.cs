/*
 * Checks hit points and what follows when they run out: dying, vanishing at once, being replaced,
 * and the bar that shows them. The target's definition is changed after the board has been built,
 * so its HP is set by hand along with StartingHP.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;

namespace Quillmere.Tests.Boards;

public class DamageTests
{
    /// <summary>
    /// With 5 hit points, a blow of 0.0005 is too small to count, 4.995 leaves 0.005 and that is
    /// taken as 0, and 9 stops at 0 instead of going to -4.
    /// </summary>
    [TestCase(0.0005f, 5f, false)]
    [TestCase(2f, 3f, false)]
    [TestCase(4.995f, 0f, true, Description = "as good as nothing is nothing")]
    [TestCase(9f, 0f, true)]
    public void DamageKillsWhenNoHitPointsAreLeft(float damage, float left, bool dies)
    {
        using var stage = new BoardStage(". s .");
        var target = stage[1, 0]!;
        target.Definition.StartingHP = 5;
        target.HP = 5;

        Assert.That(target.DoDamage(damage), Is.EqualTo(dies));
        Assert.That((target.HP, target.IsDying()), Is.EqualTo((left, dies)));
        Assert.That(target.DoDamage(1), Is.False.Or.EqualTo(!dies && left <= 1), "the dead don't die again");
    }

    [Test]
    public void WhoCannotShrinkGoesAtOnce()
    {
        using var stage = new BoardStage(". s .");
        var target = stage[1, 0]!;
        (target.Definition.StartingHP, target.HP) = (1, 1);
        // A thing reserved for a match cannot go through the dying state, so it passes straight to
        // Death and frees its cell without a frame.
        target.SetMatchState(MatchStateID.ReservedForMatch);

        target.DoDamage(1);

        Assert.That((target.State, stage[1, 0]), Is.EqualTo((MatchStateID.Death, (DrawnObject?)null)));
    }

    /// <summary>
    /// A larger replacement is not placed, yet the old thing is gone all the same, so nothing is
    /// left.
    /// </summary>
    [TestCase("Dreamflower_8", "Dreamflower_4", "w")]
    [TestCase("Dreamflower_1", "Dreamflower_8", "")]
    [TestCase("Dreamflower_1", "LifeTree_1", "t")]
    [Expects("larger grid footprint")]
    public void ReplacementsNeverTakeMoreRoom(string before, string after, string left)
    {
        using var stage = new BoardStage("""
            . . . .
            . . . .
            """);
        var old = DrawnObject.CreateInFreeCell(before, null, false, false)!;
        stage.Step();

        old.DestroyAndReplaceWith(MatchObjectDefinition.Definitions[after]!, wasConstructed: false);
        stage.Run(seconds: 1);

        // Only letters are kept, so a thing that covers several cells counts once.
        Assert.That(string.Concat(stage.Map.Where(char.IsAsciiLetter)), Is.EqualTo(left));
    }

    [Test]
    public void AReplacementForWhatIsHeldOverAnotherThingTakesAFreeCell()
    {
        using var stage = new BoardStage("s t .");
        var seed = Board.Instance.GetCell(0, 0)!.Occupant!;
        // The flower is made to hover over the tree's cell. Its replacement must not go there, and
        // the tree has to survive.
        seed.m_targetMetaCell = Board.Instance.GetCell(1, 0)!.Occupant!.m_metaCell;

        seed.DestroyAndReplaceWith(MatchObjectDefinition.Definitions["Dreamflower_2"]!, wasConstructed: false);
        stage.Run(seconds: 1);

        Assert.That(stage.Map.Where(char.IsAsciiLetter), Is.EquivalentTo("pt"));
    }

    [Test]
    public void HitPointsShowUntilSomeSecondsAfterTheLastHit()
    {
        using var stage = new BoardStage(". s .");
        var target = stage[1, 0]!;
        (target.Definition.StartingHP, target.HP) = (5, 5);

        target.DoDamage(4.5f);
        stage.Run(seconds: 5);
        // The second hit starts the waiting time again: ten seconds after the first the bar is
        // still there. It shows 5 - 4.5 - 0.1 = 0.4 points, and 0.4 / 5 = 0.08.
        target.DoDamage(0.1f);
        stage.Run(seconds: 5);
        Assert.That(target.GetProgressBar()!.ProgressBarSlider!.Value, Is.EqualTo(0.08f).Within(0.001f));
        Assert.That(target.GetProgressBar()!.OptionalLabel!.Text, Does.StartWith("١/٥ "), "who lives has at least one point");

        // By now 6.1 seconds have passed since the last hit, and the bar is gone.
        stage.Run(seconds: 1.1f);
        Assert.That(target.GetProgressBar(), Is.Null);
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }
}
