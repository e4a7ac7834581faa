using System.Numerics;

namespace Quillmere.Engine.Particles;

/// <summary>One spark, leaf or star, in the space in which its system moves.</summary>
internal struct Particle
{
    public Vector2 Position;
    public Vector2 Velocity;
    public float Age;
    public float Life;
    public float Size;
    public float Angle;
    public float Spin;
    public Colour Colour;
    public int Picture;
}
