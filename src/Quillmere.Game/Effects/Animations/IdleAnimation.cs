using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>An endless sway, turn or pulse that templates set up. Each part of it is left out while its amount is 0.</summary>
public abstract class IdleAnimation : Component
{
    protected const string AnimationName = "BaseAnimTween";

    /// <summary>The longest wait before the animation begins, in seconds; each time another one is drawn.</summary>
    public float m_randomAnimDelayMax;

    // The sway: seconds one way, and how far.
    public float m_animTimePos;
    public float m_TweenPosY;
    public float m_TweenPosX;
    public TweenEaseID m_PosEase = TweenEaseID.EaseInOutQuad;

    // The turn: seconds one way, and degrees.
    public float m_animTimeRot;
    public float m_TweenRot;
    public TweenLoopID m_RotLoop = TweenLoopID.PingPong;
    public TweenEaseID m_RotEase = TweenEaseID.EaseInOutQuad;

    // The pulse: seconds one way, and the factor of the size.
    public float m_animTimeScale;
    public float m_TweenScale;

    /// <summary>Larger things sway further.</summary>
    public bool m_pullOverallMovementScaleFactorFromRoot;

    protected bool IsAnimationOn { get; private set; } = true;

    protected bool Sways => m_TweenPosX != 0 || m_TweenPosY != 0;

    public abstract void StartAnim();

    public abstract void StopAnim();

    public void EnableAnim() => IsAnimationOn = true;

    public void DisableAnim()
    {
        if (!IsAnimationOn)
            return;

        StopAnim();
        IsAnimationOn = false;
    }

    /// <summary>Ends the animation for good.</summary>
    public virtual void Retire()
    {
        DisableAnim();
        Destroy();
    }

    /// <param name="swaying">What the sway moves.</param>
    /// <param name="turning">What turns and pulses.</param>
    /// <param name="root">Its scale is that of the sway, if wanted.</param>
    protected void StartTweens(SceneObject? swaying, SceneObject turning, SceneObject? root)
    {
        if (Sways)
        {
            var factor = m_pullOverallMovementScaleFactorFromRoot ? root?.LocalScale.X ?? 1 : 1;
            Tween.MoveBy(swaying, AnimationName, m_animTimePos, factor * m_TweenPosX, factor * m_TweenPosY,
                TweenLoopID.PingPong, m_PosEase);
        }

        // Round and round looks right only at an even pace.
        if (m_TweenRot != 0)
            Tween.RotateBy(turning, AnimationName, m_animTimeRot, m_TweenRot, m_RotLoop,
                m_RotLoop == TweenLoopID.Loop ? TweenEaseID.Linear : m_RotEase);
        if (m_TweenScale != 0)
            Tween.ScaleBy(turning, AnimationName, m_animTimeScale, m_TweenScale, TweenLoopID.PingPong, TweenEaseID.EaseInOutQuad);
    }

    /// <summary>The rectangle that the sway covers.</summary>
    protected UberBounds BoundsFrom(Vector3 place) => new(
        place.X + Math.Min(m_TweenPosX, 0), place.X + Math.Max(m_TweenPosX, 0),
        place.Y + Math.Min(m_TweenPosY, 0), place.Y + Math.Max(m_TweenPosY, 0));
}
