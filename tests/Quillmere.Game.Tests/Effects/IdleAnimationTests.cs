/*
 * Checks the idle sway and tremble that components give to a thing at rest. AddSway puts one on
 * the egg from EggTests; the tests then run time, call Tween to stop, return, disable or enable
 * it, and read the offset of m_localPositionAnimTarget. Two tests use plain scene objects instead,
 * which aren't board objects.
 */
using System.Numerics;
using NUnit.Framework;
using Quillmere.Effects;

namespace Quillmere.Tests.Effects;

public class IdleAnimationTests : EggTests
{
    [Test]
    public void AnObjectAtRestBeginsToSwayAndGivesWayToEverythingElse()
    {
        var sway = AddSway(s => (s.m_TweenPosY, s.m_animTimePos, s.m_TweenScale, s.m_animTimeScale) = (0.2f, 1, 2, 1));
        _stage.Run(2.9f);
        Assert.That(Height, Is.Zero);
        _stage.Run(1);
        Assert.That(Height, Is.GreaterThan(0.1f));
        Assert.That(_egg.SceneObject.LocalScale, Is.EqualTo(Vector3.One), "sizes belong to others");

        Tween.StopBaseAnims(_egg);
        var left = Height;
        // Longer than the rest of about 3 s that came before the first sway, so it shows that
        // stopping alone doesn't let it begin again.
        _stage.Run(5);
        Assert.That(Height, Is.EqualTo(left), "nobody has brought it back to its place");

        Tween.EaseBackToOriginalPosition(_egg);
        _stage.Run(4.5f);
        Assert.That(Height, Is.GreaterThan(0.1f));

        Tween.DisableBaseAnims(_egg);
        _egg.RestoreLocalPositionScaleRotation();
        _stage.Run(5);
        Assert.That(Height, Is.Zero);
        Tween.EnableBaseAnims(_egg);
        _stage.Run(3.5f);
        Assert.That((Height > 0, sway.IsAnimationStopped()), Is.EqualTo((true, false)));
    }

    [Test]
    public void NowAndThenItTrembles()
    {
        AddSway(s => (s.m_jitterAmount, s.m_jitterDelayRange) = (new Vector2(0.05f, 0), new Vector2(2, 4)));
        _stage.Run(3.1f);
        var (trembling, tremors) = (false, 0);
        for (var i = 0; i < 60 * 20; i++)
        {
            _stage.Step();
            var isTrembling = _egg.m_localPositionAnimTarget!.LocalPosition.X != 0;
            tremors += isTrembling && !trembling ? 1 : 0;
            trembling = isTrembling;
        }

        // 20 s with a pause of 2 to 4 s between tremors gives 20 / 4 = 5 to 20 / 2 = 10.
        Assert.That(tremors, Is.InRange(5, 10));
    }

    [Test]
    public void ADecorationSwaysAtOnceAndPulses()
    {
        var icon = _stage.AddObject();
        var sway = icon.Add<Component_GameObjBaseAnimTween>(s =>
            (s.m_TweenPosX, s.m_animTimePos, s.m_TweenScale, s.m_animTimeScale) = (-0.2f, 1, 1.5f, 1));
        var bounds = sway.GetMovementBounds();
        _stage.Run(1);

        // The bounds reach from the resting place to the farthest one; after the 1 s of
        // m_animTimePos the icon is at that end.
        Assert.That((bounds.Left, bounds.Right), Is.EqualTo((-0.2f, 0f)));
        Assert.That((icon.LocalPosition.X, icon.LocalScale.X), Is.EqualTo((-0.2f, 1.5f)));
    }

    [Test]
    public void AnIconStaysWhereItsSwayWouldTakeIt()
    {
        AddSway(s => (s.m_TweenPosX, s.m_TweenPosY, s.m_randomAnimDelayMax) = (-0.2f, 0.1f, 100));
        _egg.SceneObject.Add<Component_LocalPositionFixer>();
        _stage.Run(0.2f);
        _egg.m_localPositionAnimTarget!.LocalPosition = new Vector3(3, 3, 3);
        _stage.Step();

        // The sway spans -0.2 to 0 across and 0 to 0.1 up, so a 3 is cut to 0 and to 0.1; depth is
        // left alone.
        Assert.That(_egg.m_localPositionAnimTarget.LocalPosition, Is.EqualTo(new Vector3(0, 0.1f, 3)));
    }

    [Test]
    public void OnlyBoardObjectsCanHaveTheIdleAnimationOfOne()
    {
        var thing = _stage.AddObject("Lamp");
        thing.Add<Component_BaseAnimTween>();
        _stage.Run(0.1f);

        Assert.That(_stage.Reported, Is.EqualTo(new[] { "Tried to add a Component_BaseAnimTween to a non-DrawnObject: Lamp" }));
        Assert.That(thing.Has<Component_BaseAnimTween>(), Is.False);
    }

    private float Height => _egg.m_localPositionAnimTarget!.LocalPosition.Y;

    /// <summary>
    /// Also stored in m_baseAnimComponent, because the Tween calls are given only the egg.
    /// </summary>
    private Component_BaseAnimTween AddSway(Action<Component_BaseAnimTween> fill) => _egg.m_baseAnimComponent = _egg.SceneObject.Add(fill);
}
