using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>
/// Lets a small thing burst out in any direction and then draws it to a target, ever faster. What happens there is its owner's business.
/// </summary>
public sealed class Component_BurstToTarget : Component
{
    public static readonly RangeF k_burstVelocityComponentRange = new(-2, 2);
    public const float k_hitTargetTolerance = 0.05f;
    public const float k_accel = 10;
    public const float k_maxSpeed = 4;

    /// <summary>
    /// The share of the speed past the target that is lost in a second; without it, many a thing would circle round a near target for ever.
    /// </summary>
    private const float Steering = 2;

    private DrawnObject? _owner;
    private SceneObject? _target;
    private Vector2 _velocity;
    private float _acceleration;
    private float _maxSpeed;

    protected override void OnStep()
    {
        if (Game.IsSimulationPaused)
            return;

        if (_owner is null)
        {
            ErrorSink.Report("Component_BurstToTarget was never initialized.");
            return;
        }

        if (!_target.IsAlive() || !_owner.m_root.IsAlive())
            return;

        var seconds = Stage.Clock.Delta;
        // Depth is only the order of drawing: it must not slow the flight up the board.
        var way = Globals.Vec2(_target.Position) - _owner.Position2D;
        var distance = way.Length();
        if (distance > 1e-5f)
        {
            var ahead = way / distance;
            var past = _velocity - ahead * Vector2.Dot(_velocity, ahead);
            _velocity += ahead * (_acceleration * seconds) - past * (Steering * seconds);
        }

        var speed = _velocity.Length();
        if (speed > _maxSpeed)
            _velocity *= _maxSpeed / speed;
        _owner.MoveRootPosition(_velocity * seconds);
    }

    public void Init(SceneObject? burstTarget, Vector3 startPosition) =>
        Init(burstTarget, startPosition, k_burstVelocityComponentRange.Min, k_burstVelocityComponentRange.Max, k_accel, k_maxSpeed);

    /// <param name="burstTarget">Without one the object waits for <see cref="SetNewTarget"/>.</param>
    /// <param name="startPosition">In the world.</param>
    /// <param name="burstVelocityVariationMin">The first speed along each axis is drawn from here ...</param>
    /// <param name="burstVelocityVariationMax">... to here.</param>
    /// <param name="acceleration">Towards the target.</param>
    /// <param name="maxSpeed">Units a second.</param>
    public void Init(SceneObject? burstTarget, Vector3 startPosition, float burstVelocityVariationMin, float burstVelocityVariationMax,
        float acceleration, float maxSpeed)
    {
        if (burstTarget.IsAlive())
            _target = burstTarget;
        else
            ErrorSink.Report("BurstToTarget Component got a null cell as a target in Init()");

        _owner = SceneObject.Get<DrawnObject>();
        _owner?.SetRootPosition(startPosition.X, startPosition.Y, startPosition.Z);
        (_acceleration, _maxSpeed) = (acceleration, maxSpeed);
        _velocity = new Vector2(Draw(), Draw());

        float Draw() => Globals.Random(burstVelocityVariationMin, burstVelocityVariationMax);
    }

    public void SetNewTarget(SceneObject? target)
    {
        if (target.IsAlive())
            _target = target;
        else
            ErrorSink.Report("BurstToTarget Component got null as a target in SetNewTarget()");
    }

    /// <summary>The next step would reach it.</summary>
    public bool ReachedTarget() => _target.IsAlive() && _owner?.m_root.OrNone() is { } root
        && Globals.DistanceBetween(root, _target) < _velocity.Length() * Stage.Clock.Delta + k_hitTargetTolerance;
}
