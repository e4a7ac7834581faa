using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>
/// Shows the objects of some layers on the whole screen, without perspective. Several may show one frame, one over the other.
/// </summary>
public sealed class CameraView : Component
{
    /// <summary>From the middle of the screen to its upper edge, in world units.</summary>
    public float HalfHeight { get; set; } = 5;

    /// <summary>Bit n shows the objects whose <see cref="SceneObject.Layer"/> is n.</summary>
    public int CullingMask { get; set; } = -1;

    /// <summary>Cameras with a higher number draw over the others.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            if (IsLive)
                Stage.Drawing.SortCameras();
        }
    }

    /// <summary>Fills the screen before anything is drawn; clear leaves what earlier cameras have shown.</summary>
    public Colour Background { get; set; } = Colour.Clear;

    /// <summary>The player can bring it so near that pictures need larger copies.</summary>
    public bool ComesNear { get; set; }

    public Vector2 PixelSize => Stage.Screen.Size;

    public float Aspect => Stage.Screen.Aspect;

    /// <summary>The part of the world that is on the screen.</summary>
    public (Vector2 Low, Vector2 High) View
    {
        get
        {
            var half = new Vector2(HalfHeight * Aspect, HalfHeight);
            return (Middle - half, Middle + half);
        }
    }

    /// <summary>From the world to the screen, -1 to 1 on both axes.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            var scale = new Vector2(1 / (HalfHeight * Aspect), 1 / HalfHeight);
            return Matrix4x4.CreateScale(scale.X, scale.Y, 0) with { M41 = -Middle.X * scale.X, M42 = -Middle.Y * scale.Y };
        }
    }

    private Vector2 Middle => new(SceneObject.Position.X, SceneObject.Position.Y);

    /// <summary>The world point under a pixel; pixels count from the lower left corner.</summary>
    public Vector2 ScreenToWorld(Vector2 pixel) => Middle + (pixel - PixelSize / 2) * (2 * HalfHeight / PixelSize.Y);

    public Vector2 WorldToScreen(Vector2 point) => PixelSize / 2 + (point - Middle) * (PixelSize.Y / (2 * HalfHeight));

    /// <summary>The share of the screen at which a world point lies, 0 to 1 while it is visible.</summary>
    public Vector2 WorldToShare(Vector2 point) => WorldToScreen(point) / PixelSize;

    public bool Shows(SceneObject sceneObject) => (CullingMask >> (sceneObject.Layer & 31) & 1) != 0;

    protected override void OnEnable() => Stage.Drawing.Add(this);

    protected override void OnDisable() => Stage.Drawing.Remove(this);
}
