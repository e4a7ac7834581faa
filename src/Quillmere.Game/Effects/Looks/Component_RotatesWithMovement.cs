using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>Turns a creature like a page, so that it looks where it goes or at a target.</summary>
public sealed class Component_RotatesWithMovement : Component
{
    private DrawnObject? _drawnObject;
    private Vector3 _unflipped;
    private float _previousX;

    public FacingDirectionID m_facing { get; private set; }

    /// <summary>Off, no new turn begins; one that has begun goes on to its end.</summary>
    public new bool Enabled { get; set; } = true;

    /// <summary>The creature keeps looking at it.</summary>
    public DrawnObject? FlipTarget { get; set; }

    public bool InTheMiddleOfAFlip => m_facing.IsTurning();

    /// <summary>Looks the other way, until it moves.</summary>
    public void TurnRound()
    {
        if (Enabled && !InTheMiddleOfAFlip)
            m_facing = m_facing == FacingDirectionID.Right ? FacingDirectionID.FlippingLeft : FacingDirectionID.FlippingRight;
    }

    protected override void OnStart()
    {
        _drawnObject = SceneObject.Get<DrawnObject>();
        _unflipped = SceneObject.LocalAngles;
        _previousX = _drawnObject?.X ?? 0;
    }

    protected override void OnLateStep()
    {
        if (!_drawnObject.IsAlive())
            return;

        FlipTarget = FlipTarget.OrNone();
        if (Enabled && _drawnObject.ShouldCheckForSpriteFlip())
            m_facing = m_facing.Towards(FlipTarget is null ? _drawnObject.X - _previousX : FlipTarget.X - _drawnObject.X);
        if (InTheMiddleOfAFlip)
            Turn(_drawnObject);
        _previousX = _drawnObject.X;
    }

    private void Turn(DrawnObject creature)
    {
        m_facing = m_facing.Turn(SceneObject, _unflipped);

        // From now on this is how the creature stands at rest, or its idle animation would wait until it looks back.
        if (!InTheMiddleOfAFlip)
            creature.m_originalRotation = SceneObject.LocalAngles;
    }
}
