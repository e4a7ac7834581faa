using System.Numerics;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;

namespace Quillmere.Engine.Particles;

/// <summary>How a particle starts, flies and looks.</summary>
public sealed partial class ParticleSystem
{
    private Particle[] _particles = [];

    public ParticleShape Shape { get; set; }

    /// <summary>Width and height of the place where particles start; a point has none.</summary>
    public Vector2 ShapeSize { get; set; } = Vector2.One;

    /// <summary>How far up a cone reaches that throws from its inside.</summary>
    public float ShapeLength { get; set; }

    /// <summary>The opening of a cone in degrees.</summary>
    public float Spread { get; set; } = 30;

    /// <summary>Seconds that a particle lives.</summary>
    public Between Life { get; set; } = 1;

    public Between Speed { get; set; } = 1;

    /// <summary>The width of the picture.</summary>
    public Between Size { get; set; } = 0.2f;

    /// <summary>Degrees, counter-clockwise.</summary>
    public Between Angle { get; set; }

    /// <summary>Degrees a second.</summary>
    public Between Spin { get; set; }

    /// <summary>Pulls down, in units a second for every second; less than nothing lets particles rise.</summary>
    public float Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses in a second, roughly: 5 stops a spark in half a second.</summary>
    public float Drag { get; set; }

    /// <summary>One is drawn for each particle.</summary>
    public List<Colour> StartColours { get; set; } = [Colour.White];

    public Curve SizeOverLife { get; set; } = Curve.One;

    public Gradient ColourOverLife { get; set; } = Gradient.White;

    protected override void Draw(Quads quads)
    {
        if (Pictures.Count == 0)
            return;

        // Particles in the world are led back into the object's space, from which everything is drawn.
        var space = Matrix4x4.Identity;
        if (IsInWorld && !Matrix4x4.Invert(SceneObject.World, out space))
            return;

        for (var i = 0; i < Count; i++)
        {
            ref readonly var particle = ref _particles[i];
            var age = particle.Age / particle.Life;
            var picture = Pictures[particle.Picture % Pictures.Count];
            var (sin, cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
            var half = particle.Size * SizeOverLife.At(age) / 2;
            var right = new Vector2(cos, sin) * half;
            var up = new Vector2(-sin, cos) * (half * picture.Size.Y / picture.Size.X);
            var colour = particle.Colour * ColourOverLife.At(age);
            quads.Add(new Quad(
                picture.Region, Place(particle.Position - right + up), Place(particle.Position + right + up),
                Place(particle.Position + right - up), Place(particle.Position - right - up), colour, colour));
        }

        Vector2 Place(Vector2 point) => Vector2.Transform(point, space);
    }

    private void Throw()
    {
        var (start, way) = Start();
        var (size, speed) = (Size.Draw(_random), Speed.Draw(_random));
        if (IsInWorld)
        {
            start = Vector2.Transform(start, SceneObject.World);
            way = Vector2.TransformNormal(way, SceneObject.World);
            size *= WorldScale;
        }

        if (Count == _particles.Length)
            Array.Resize(ref _particles, Math.Max(8, Count * 2));
        _particles[Count++] = new Particle
        {
            Position = start,
            Velocity = way * speed,
            Life = Math.Max(Life.Draw(_random), 0.001f),
            Size = size,
            Angle = Angle.Draw(_random),
            Spin = Spin.Draw(_random),
            Colour = StartColours.Count == 0 ? Colour.White : StartColours[_random.Next(StartColours.Count)],
            Picture = _random.Next(Math.Max(1, Pictures.Count)),
        };
    }

    private float WorldScale => new Vector2(SceneObject.World.M21, SceneObject.World.M22).Length();

    /// <summary>Where a particle starts and which way it flies, in the object's space.</summary>
    private (Vector2 Start, Vector2 Way) Start()
    {
        switch (Shape)
        {
            case ParticleShape.Circle:
                var way = Way(_random.NextSingle() * 360);
                return (way * MathF.Sqrt(_random.NextSingle()) * ShapeSize / 2, way);

            case ParticleShape.Box:
                return (new Vector2(_random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f) * ShapeSize, Vector2.UnitY);

            case ParticleShape.Cone:
                var side = _random.NextSingle() - 0.5f;
                way = Way(90 - side * Spread);
                return (new Vector2(side * ShapeSize.X, 0) + way * (_random.NextSingle() * ShapeLength), way);

            default:
                return (Vector2.Zero, Way(_random.NextSingle() * 360));
        }

        static Vector2 Way(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            return new Vector2(cos, sin);
        }
    }

    private void Move(float seconds)
    {
        var pull = new Vector2(0, -Gravity * (IsInWorld ? WorldScale : 1) * seconds);
        var keep = MathF.Exp(-Drag * seconds);
        var kept = 0;
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;

            particle.Velocity = particle.Velocity * keep + pull;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (kept != i)
                _particles[kept] = particle;
            kept++;
        }

        Count = kept;
    }
}
