/*
 * Plays the board's ready-made motions on two eggs and checks their transforms, or the number of
 * motions still running, after a given time. The static methods of ObjectAnim start a motion and
 * the stage's Run carries it on. Leaning and jolting move m_localPositionAnimTarget, while scaling
 * works on the scene object or on m_root, so each test looks at the part that its motion changes.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Effects;

public class ObjectAnimTests
{
    private ObjectStage _stage = null!;
    private DrawnObject _egg = null!;
    private DrawnObject _other = null!;

    [SetUp]
    public void Start()
    {
        _stage = new ObjectStage();
        ObjectStage.Define("Egg");
        (_egg, _other) = (_stage.Create("Egg"), _stage.Create("Egg"));
        // The eggs stand apart so that a lean from one to the other has a direction.
        _other.SetRootPosition(3, 0);
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void APartnerLeansTowardsTheMergeAndComesBack()
    {
        ObjectAnim.PlayPotentialMatch(_egg, _other, targetCell: null);
        _stage.Run(0.5f);
        // The partner stands at x = 3 and the other egg at 0, so leaning towards it gives a
        // negative offset.
        Assert.That(_other.m_localPositionAnimTarget!.LocalPosition.X, Is.EqualTo(-0.4f).Within(1e-3));
        Assert.That(_other.SceneObject.LocalScale.X, Is.EqualTo(1.15f).Within(1e-3));

        ObjectAnim.StopPotentialMatch(_other);
        _stage.Run(0.3f);
        Assert.That(_other.AtOriginalLocalTransform);
        // Being back in place is not enough: a motion still attached to the object could move it
        // again later.
        Assert.That(_stage.Motions.Count(_other.SceneObject), Is.Zero);
    }

    [Test]
    public void APartnerAtTheVeryPlaceOnlyPulses()
    {
        // The way between the eggs now has no length, and normalising a zero vector yields NaN.
        // The lean must come out as exactly zero while the pulse still plays.
        _other.SetRootPosition(_egg.Position2D);
        ObjectAnim.PlayPotentialMatch(_egg, _other, targetCell: null);
        _stage.Run(0.4f);

        Assert.That(_other.m_localPositionAnimTarget!.LocalPosition, Is.EqualTo(Vector3.Zero));
        Assert.That(_other.SceneObject.LocalScale.X, Is.GreaterThan(1.1f));
    }

    [Test]
    public void TheFirstScaleAnimationWins()
    {
        ObjectAnim.PlayNewObjectAppear(_egg);
        ObjectAnim.PlayGrabbed(_egg);
        // All three calls want to animate the same scale. Running side by side they would
        // overwrite each other in every frame, so a single motion may remain.
        ObjectAnim.PlayHitBoundary(_egg);

        Assert.That(_stage.Motions.Count(_egg.SceneObject), Is.EqualTo(1));
    }

    [TestCase(0f, 0.3f)]
    [TestCase(2f, 1.1f)]
    public void ACarriedThingGrowsBackAtOnceOnlyWhileItIsStillBeingPickedUp(float secondsCarried, float secondsToGrow)
    {
        _egg.SceneObject.LocalScale = new Vector3(0.5f, 0.5f, 1);
        // Keeping the scale of 0.5 as the start leaves something to grow back from. With 0 seconds
        // carried this motion is still running when the drop comes, and growing back then takes
        // 0.3 seconds instead of 1.1.
        ObjectAnim.PlayNewObjectAppear(_egg, resetToRestingScaleFirst: false);
        _stage.Run(secondsCarried);
        ObjectAnim.PlayDropFromCarry_ScaleUpOnly(_egg);

        _stage.Run(secondsToGrow - 0.2f);
        Assert.That(_egg.SceneObject.LocalScale.X, Is.Not.EqualTo(1));
        _stage.Run(0.2f);
        // Compared without a tolerance: the motion has to end on the resting scale itself, not
        // close to it.
        Assert.That(_egg.SceneObject.LocalScale.X, Is.EqualTo(1));
    }

    [Test]
    public void AnEnemyGrowsOutOfTheGround()
    {
        ObjectAnim.PlayNewEnemyAppear(_egg);
        // No step has run yet, so the flat starting scale must be set by the call itself, or the
        // enemy would be seen at full size first.
        Assert.That(_egg.m_root!.LocalScale, Is.EqualTo(new Vector3(0.7f, 0, 1)));
        _stage.Run(0.65f);
        Assert.That(_egg.m_root.LocalScale, Is.EqualTo(Vector3.One));
    }

    [Test]
    public void TwoHitsInARowGiveOneJolt()
    {
        ObjectAnim.PlayObjectHitByProjectile(_egg);
        _stage.Step();
        ObjectAnim.PlayObjectHitByProjectile(_egg);

        Assert.That(_stage.Motions.Count(_egg.m_localPositionAnimTarget!), Is.EqualTo(1));
    }

    /// <summary>Whatever the board plays on an object that is destroyed meanwhile ends quietly.</summary>
    [Test]
    public void AnimationsEndWithTheirObject()
    {
        _egg.DestroyDrawnObject_Immediate();
        _other.DestroyDrawnObject_Immediate();
        // The step lets the destruction complete, so that the calls below meet objects that are
        // really gone.
        _stage.Step();

        ObjectAnim.PlayPotentialMatch(_egg, _other, null);
        ObjectAnim.StopPotentialMatch(_other);
        ObjectAnim.PlayDropFromCarry(_egg, default);
        ObjectAnim.PlayDieFromTimeout(_egg);
        ObjectAnim.PlayGrabbed(_egg);
        ObjectAnim.PlayNewObjectAppear(_egg);
        ObjectAnim.PlayNewEnemyAppear(_egg);
        ObjectAnim.PlayPushed(_egg, null);
        ObjectAnim.PlayObjectTargettedByEnemy(_egg);
        ObjectAnim.Stop_ObjectTargettedByEnemy(_egg);
        ObjectAnim.PlayObjectHitByProjectile(_egg);
        ObjectAnim.PlayBeingFiredProjectile(_egg, _other);
        ObjectAnim.PlayTapBehaviorJitter(_egg);
        Flasher.FlashWhite(_egg);
        // A whole second passes so that delayed parts of the motions would run too, and show up as
        // errors if they touched the dead eggs.
        _stage.Run(1);

        Assert.That(_stage.Motions.Count(_egg.SceneObject), Is.Zero);
        Assert.That(_stage.Errors.Concat(_stage.Reported), Is.Empty);
    }
}
