using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>Turns a figure in a friend's camp so that it looks where it goes.</summary>
public sealed class HWRotator : Component
{
    private Vector3 _unflipped;
    private float _previousX;

    public FacingDirectionID m_facing { get; private set; }

    /// <summary>Off, no new turn begins; one that has begun goes on to its end.</summary>
    public new bool Enabled { get; set; } = true;

    public bool InTheMiddleOfAFlip => m_facing.IsTurning();

    public void FlipIfNeeded() => m_facing = m_facing.Towards(SceneObject.Position.X - _previousX);

    public void ContinueFlip() => m_facing = m_facing.Turn(SceneObject, _unflipped);

    protected override void OnStart() => (_previousX, _unflipped) = (SceneObject.Position.X, SceneObject.LocalAngles);

    protected override void OnLateStep()
    {
        if (Enabled)
            FlipIfNeeded();
        if (InTheMiddleOfAFlip)
            ContinueFlip();
        _previousX = SceneObject.Position.X;
    }
}
