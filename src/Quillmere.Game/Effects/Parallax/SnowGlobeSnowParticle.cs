/*
 * Moves one flake in the local units of its globe. SnowGlobeSnowSystem steps its flakes once a
 * frame, after it has settled WasShaken for that frame. UpdateSnow then takes a new velocity if
 * there was a shake, adds gravity, moves the flake and undoes the move at the rim. The random
 * numbers come from the system's Dice, so a flake needs a system above it.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>A flake that sinks in its globe and bounces off the rim.</summary>
public sealed class SnowGlobeSnowParticle : Component
{
    public const float m_velocityCap = 2;
    public const float k_turnMax = 0.2f;
    public const float k_gravity = -0.001f;

    public static readonly RangeF m_velocityDamp = new(0, 0.05f);
    public static readonly RangeF m_velocityDampHitWall = new(0.3f, 0.6f);
    public static readonly RangeF k_velocityAmp = new(10, 50);

    private Vector2 _turn;
    private Vector2 _previousPosition;

    public SnowGlobeSnowSystem SnowSystem { get; private set; } = null!;

    public Vector2 m_velocity { get; private set; }

    public Vector2 LocalPosition
    {
        get => Globals.Vec2(SceneObject.LocalPosition);
        private set => SceneObject.LocalPosition = new Vector3(value, 0);
    }

    protected override void OnCreate()
    {
        // Must come first, because both random calls below draw from its Dice.
        SnowSystem = SceneObject.FindAbove<SnowGlobeSnowSystem>()!;
        _previousPosition = LocalPosition;
        RandomizeVelocity();
        ChangeTurn();
    }

    public void RandomizeVelocity() => m_velocity = RandomUpTo(m_velocityCap);

    public void ChangeTurn() => _turn = RandomUpTo(k_turnMax);

    /// <summary>The globe calls it in every frame.</summary>
    public void UpdateSnow()
    {
        CheckForMovement();
        m_velocity += new Vector2(0, k_gravity * Stage.Clock.Delta);
        ApplyVelocity();
        StayInBounds();
        // Stored only after the bounds check, which falls back to it; stored sooner, it would be
        // the very place outside the rim that the flake has to leave.
        _previousPosition = LocalPosition;
    }

    public void CheckForMovement()
    {
        if (SnowSystem.WasShaken)
            m_velocity = RandomUpTo(m_velocityCap) * RandomIn(k_velocityAmp);
    }

    public void ApplyVelocity()
    {
        var seconds = Stage.Clock.Delta;
        LocalPosition += m_velocity;
        // The clamp works on each axis and comes after the first move, so a velocity from a shake,
        // up to 2 * 50 = 100 on an axis, acts at full size for one move only.
        m_velocity = Vector2.Clamp(m_velocity * (1 - RandomIn(m_velocityDamp) * seconds), new Vector2(-m_velocityCap),
            new Vector2(m_velocityCap));
        LocalPosition += m_velocity * seconds;
    }

    public void StayInBounds()
    {
        const float ChanceOfNewTurn = 0.97f;
        if (LocalPosition.Length() < SnowSystem.GlobeRadius)
            return;

        LocalPosition = _previousPosition;
        m_velocity *= -RandomIn(m_velocityDampHitWall) * Stage.Clock.Delta;
        ApplyTurn();
        // About 97 of 100 bounces choose a new turn. It counts from the next bounce on, as
        // ApplyTurn has already run for this one.
        if (SnowSystem.Dice.NextSingle() < ChanceOfNewTurn)
            ChangeTurn();
    }

    public void ApplyTurn() => m_velocity += _turn * Stage.Clock.Delta;

    /// <summary>
    /// Draws each axis by itself between -most and most: with most at 2, draws of 0.75 and 0 give
    /// 0.75 * 4 - 2 = 1 and 0 * 4 - 2 = -2.
    /// </summary>
    private Vector2 RandomUpTo(float most) =>
        new Vector2(SnowSystem.Dice.NextSingle(), SnowSystem.Dice.NextSingle()) * (2 * most) - new Vector2(most);

    private float RandomIn(RangeF range) => range.GetValueAtPercentOfRange(SnowSystem.Dice.NextSingle());
}
