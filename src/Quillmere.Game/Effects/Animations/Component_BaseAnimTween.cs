using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>
/// The idle animation of a board object. It gives way to every other animation of the object and begins again by itself, once the object
/// has been at rest for a while.
/// </summary>
public sealed class Component_BaseAnimTween : IdleAnimation
{
    private const string JitterName = "BaseJitter";
    private const float UsualDelay = 3;
    private const int FramesAtRest = 5;

    /// <summary>How far the object trembles now and then.</summary>
    public Vector2 m_jitterAmount;

    /// <summary>The shortest and the longest time between two tremors, in seconds.</summary>
    public Vector2 m_jitterDelayRange;

    /// <summary>Found on the same scene object unless it is set.</summary>
    public DrawnObject? m_owner;

    private Timer? _delay;
    private Timer? _jitter;
    private bool _isJittering;
    private int _framesAtRest;

    protected override void OnCreate() => m_TweenScale = 0; // the size of board objects belongs to other animations

    protected override void OnStart() => CacheOwnerAndDoSetupIfNeeded();

    protected override void OnStep()
    {
        if (!IsAnimationOn || !m_owner.IsAlive())
            return;

        if (!IsAnimationStopped())
        {
            _framesAtRest = 0;
            StepJitter();
        }
        else if (_delay!.Going)
        {
            _delay.Update(Stage.Clock.Delta);
        }
        else if (++_framesAtRest >= FramesAtRest)
        {
            StartAnim();
        }
    }

    public void CacheOwnerAndDoSetupIfNeeded()
    {
        if (_delay is not null)
            return;

        _delay = m_randomAnimDelayMax > 0 ? new Timer(0, m_randomAnimDelayMax) : new Timer(UsualDelay);
        m_owner ??= SceneObject.Get<DrawnObject>();
        if (m_owner is not null)
            return;

        ErrorSink.Report($"Tried to add a Component_BaseAnimTween to a non-DrawnObject: {SceneObject.Name}"
            + (SceneObject.Parent is { } parent ? $"[Parent: {parent.Name}]" : ""));
        Destroy();
    }

    /// <summary>Neither this nor any other animation moves the object, and it is at its place.</summary>
    public bool IsAnimationStopped()
    {
        CacheOwnerAndDoSetupIfNeeded();
        return !_isJittering && Stage.Motions.Count(SceneObject) == 0
            && Stage.Motions.Count(m_owner?.m_localPositionAnimTarget) == 0
            && m_owner?.AtOriginalLocalTransform == true;
    }

    public override void StartAnim()
    {
        CacheOwnerAndDoSetupIfNeeded();
        StartTweens(m_owner?.m_localPositionAnimTarget, SceneObject, m_owner?.m_root);
        if (m_jitterAmount.LengthSquared() >= 1e-10f)
        {
            _jitter ??= new Timer(m_jitterDelayRange.X, m_jitterDelayRange.Y);
            _isJittering = true;
        }

        _delay!.Reset();
    }

    /// <summary>Leaves the object where it is: somebody has to bring it back to its place.</summary>
    public override void StopAnim()
    {
        CacheOwnerAndDoSetupIfNeeded();
        Stage.Motions.StopNamed(m_owner?.m_localPositionAnimTarget, AnimationName);
        Stage.Motions.StopNamed(SceneObject, AnimationName);
        StopJitter();
        _delay!.Reset();
    }

    public override void Retire()
    {
        base.Retire();
        if (m_owner.IsAlive())
            Tween.EaseBackToOriginalEverything(m_owner);
    }

    public void StopJitter()
    {
        _isJittering = false;
        Stage.Motions.StopNamed(m_owner?.m_localPositionAnimTarget, JitterName);
    }

    public UberBounds? GetMovementBounds()
    {
        CacheOwnerAndDoSetupIfNeeded();
        if (m_owner is not null)
            return BoundsFrom(m_owner.m_originalPosition);

        ErrorSink.Report("Trying to get MovementBounds() in a BaseAnimTween that has a null DrawnObject.");
        return null;
    }

    private void StepJitter()
    {
        if (_jitter is null)
            return;

        _jitter.Update(Stage.Clock.Delta);
        if (_jitter.Going)
            return;

        Tween.ShakePosition(m_owner!.m_localPositionAnimTarget, JitterName, m_jitterAmount.X, m_jitterAmount.Y);
        _jitter.Reset();
    }
}
