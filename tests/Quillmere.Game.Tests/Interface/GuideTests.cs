/*
 * Checks the guide figure of the HUD: its facial expressions and the speech bubbles beside it.
 * Each test adds a HUD to a small board and switches the guide on by hand, then lets stage time
 * pass to see expressions and bubbles end by themselves.
 */
using NUnit.Framework;
using Quillmere.Interface;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Interface;

public class GuideTests
{
    [TestCase("Level_Test", true)]
    [TestCase("Level_Home", false)]
    public void TheGuideShowsOneFeelingAtATimeAndNoneInTheCamp(string level, bool shows)
    {
        using var stage = new BoardStage("s . .", levelID: level);
        var guide = stage.AddHud().zezaHud!;
        guide.SceneObject.Active = true;
        var usualFace = guide.faceSprite.Picture;

        // A chance of 1 makes the change certain. Worried follows while Happy still lasts and must
        // be ignored, so the happy face stays. In the camp no call has an effect, and happyFace
        // equals usualFace.
        guide.SetExpression(HWZezaHud.Expression.Happy, chance: 1);
        var happyFace = guide.faceSprite.Picture;
        guide.SetExpression(HWZezaHud.Expression.Worried, chance: 1);
        Assert.That((happyFace != usualFace, guide.faceSprite.Picture, guide.eyelids.SceneObject.Active),
            Is.EqualTo((shows, happyFace, !shows)));

        stage.Run(seconds: HWZezaHud.K_EXPRESSION_DURATION_MAX + 0.1f);
        Assert.That((guide.faceSprite.Picture, guide.isAnimating), Is.EqualTo((usualFace, false)));
    }

    [Test]
    [Expects("Missing Object in Level")]
    public void ABubbleGoesByItselfAndATapSendsItAwayEarlier()
    {
        using var stage = new BoardStage("s . .");
        var guide = stage.AddHud().zezaHud!;
        guide.SceneObject.Active = true;
        // An empty info hides the line for it instead of showing a blank one.
        guide.ShowGenericBubble("icon-energy", "Text", info: "");
        Assert.That((guide.genericBubble.SceneObject.Active, guide.genericBubble.infoLabel.SceneObject.Active), Is.EqualTo((true, false)));
        stage.Run(seconds: 5.1f);
        Assert.That(guide.genericBubble.SceneObject.Active, Is.False);

        // The unknown name logs the expected error and opens no bubble.
        guide.ShowGoalBubble("Nothing", 3);
        Assert.That(guide.goalBubble.SceneObject.Active, Is.False, "an unknown thing");
        guide.ShowGoalBubble("Dreamflower_2", 3);
        Assert.That(guide.goalBubble.SceneObject.Active);
        guide.OnTapGoalBubble();
        Assert.That(guide.goalBubble.SceneObject.Active, Is.False);
    }
}
