using Quillmere.Core;

namespace Quillmere.Effects;

/// <summary>The idle animation of an icon, a label or a decoration. Unlike that of board objects it gives way to nothing.</summary>
public sealed class Component_GameObjBaseAnimTween : IdleAnimation
{
    private Timer? _delay;
    private bool _isPlaying;

    protected override void OnStart() => CacheOwnerAndDoSetupIfNeeded();

    protected override void OnStep()
    {
        if (!IsAnimationOn)
            return;

        if (_delay is { Going: true })
            _delay.Update(Stage.Clock.Delta);
        else if (!_isPlaying)
            StartAnim();
    }

    /// <summary>Without a longest wait the animation begins at once.</summary>
    public void CacheOwnerAndDoSetupIfNeeded()
    {
        if (m_randomAnimDelayMax > 0)
            _delay ??= new Timer(0, m_randomAnimDelayMax);
    }

    public override void StartAnim()
    {
        CacheOwnerAndDoSetupIfNeeded();
        _isPlaying = true;
        StartTweens(SceneObject, SceneObject, SceneObject);
        _delay?.Reset();
    }

    public override void StopAnim()
    {
        _isPlaying = false;
        Stage.Motions.StopNamed(SceneObject, AnimationName);
        _delay?.Reset();
    }

    public UberBounds GetMovementBounds() => BoundsFrom(SceneObject.LocalPosition);
}
