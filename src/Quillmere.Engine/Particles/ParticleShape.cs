namespace Quillmere.Engine.Particles;

/// <summary>Where particles start and which way they fly.</summary>
public enum ParticleShape
{
    /// <summary>From one point in all directions.</summary>
    Point,

    /// <summary>From anywhere in an ellipse, away from its middle.</summary>
    Circle,

    /// <summary>From anywhere in a rectangle, upwards.</summary>
    Box,

    /// <summary>Upwards from a line, spread like a fan; with a length also from inside the fan.</summary>
    Cone,
}
