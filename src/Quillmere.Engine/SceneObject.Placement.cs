using System.Numerics;

namespace Quillmere.Engine;

/// <summary>Where an object is. Angles are degrees: z turns in the picture, y turns a sprite like a page.</summary>
public sealed partial class SceneObject
{
    private Vector3 _localPosition;
    private Vector3 _localAngles;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _worldIsOld = true;

    /// <summary>Grows whenever the object's place in the world may have changed: drawings compare it.</summary>
    public int PlaceVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;

            _localPosition = value;
            Moved();
        }
    }

    public Vector3 LocalAngles
    {
        get => _localAngles;
        set
        {
            if (_localAngles == value)
                return;

            _localAngles = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;

            _localScale = value;
            Moved();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>The sum of the angles from the top down: exact as long as parents turn about one axis.</summary>
    public Vector3 Angles
    {
        get => Parent is null ? _localAngles : Parent.Angles + _localAngles;
        set => LocalAngles = Parent is null ? value : value - Parent.Angles;
    }

    /// <summary>The product of the scales from the top down.</summary>
    public Vector3 Scale
    {
        get => Parent is null ? _localScale : Parent.Scale * _localScale;
        set
        {
            var above = Parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(Share(value.X, above.X), Share(value.Y, above.Y), Share(value.Z, above.Z));

            static float Share(float wanted, float above) => above == 0 ? wanted : wanted / above;
        }
    }

    /// <summary>From the object's own space to the world.</summary>
    public Matrix4x4 World => WorldInPlace;

    /// <summary>The same without a copy of its 64 bytes, for the draw list.</summary>
    internal ref readonly Matrix4x4 WorldInPlace
    {
        get
        {
            if (!_worldIsOld)
                return ref _world;

            _worldIsOld = false;
            if (_localAngles != Vector3.Zero)
                _world = Matrix4x4.CreateScale(_localScale) * Turn(_localAngles) * Matrix4x4.CreateTranslation(
                    _localPosition) * (Parent?.World ?? Matrix4x4.Identity);
            else if (Parent is null)
                Stretch(Matrix4x4.Identity);
            else
                Stretch(Parent.WorldInPlace);
            return ref _world;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : world - World.Translation;

    /// <summary>The rotation by angles in degrees, in the order in which all objects turn.</summary>
    internal static Matrix4x4 Turn(Vector3 angles)
    {
        const float Radians = MathF.PI / 180;
        var turn = Matrix4x4.CreateRotationZ(angles.Z * Radians);
        return angles.X == 0 && angles.Y == 0
            ? turn
            : turn * Matrix4x4.CreateRotationX(angles.X * Radians) * Matrix4x4.CreateRotationY(angles.Y * Radians);
    }

    /// <summary>The product of scale, position and the world above: most objects don't turn, and this runs for all that move.</summary>
    private void Stretch(in Matrix4x4 above)
    {
        _world.X = above.X * _localScale.X;
        _world.Y = above.Y * _localScale.Y;
        _world.Z = above.Z * _localScale.Z;
        _world.W = above.X * _localPosition.X + above.Y * _localPosition.Y + above.Z * _localPosition.Z + above.W;
    }

    private void Moved()
    {
        if (_worldIsOld && PlaceVersion != 0)
            return; // then everything below is old too

        _worldIsOld = true;
        PlaceVersion++;
        foreach (var child in _children)
            child.Moved();
    }
}
