using System.Numerics;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>The snow in a globe, which swirls up while the globe is moved.</summary>
public sealed class SnowGlobeSnowSystem : Component
{
    /// <summary>World units in a frame.</summary>
    public const float m_moveThreshold = 0.02f;

    // At the rim.
    public SceneObject m_sideMarker_left = null!;
    public SceneObject m_sideMarker_right = null!;

    internal readonly Random Dice = Chance.Current.NewGenerator(); // what is only seen must not change what is drawn for the game

    private List<SnowGlobeSnowParticle> _snow = [];
    private Vector2 _previousPosition;

    public bool HasMovement { get; private set; }

    public bool HadMovmentLastFrame { get; private set; }

    /// <summary>Lasts one frame, and comes at most in every other.</summary>
    public bool WasShaken { get; private set; }

    /// <summary>In the globe's own units.</summary>
    public float GlobeRadius { get; private set; }

    public Vector2 Position => Globals.Vec2(SceneObject.Position);

    public float DeltaX => Position.X - _previousPosition.X;

    public float DeltaY => Position.Y - _previousPosition.Y;

    protected override void OnStart()
    {
        _snow = SceneObject.GetAllBelow<SnowGlobeSnowParticle>();
        _previousPosition = Position;
        GlobeRadius = (m_sideMarker_right.LocalPosition.X - m_sideMarker_left.LocalPosition.X) / 2;
    }

    protected override void OnStep()
    {
        CheckForMovement();
        CheckForShake();
        _previousPosition = Position;
        foreach (var flake in _snow)
            flake.UpdateSnow();
    }

    public void CheckForMovement() =>
        (HadMovmentLastFrame, HasMovement) = (HasMovement, MathF.Abs(DeltaX) >= m_moveThreshold || MathF.Abs(DeltaY) >= m_moveThreshold);

    public void CheckForShake() => WasShaken = !WasShaken && HasMovement && HadMovmentLastFrame;
}
