using System.Numerics;
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// The panel that fills the screen: 1440 units high and as wide as the window, seen by a camera of its own over the world.
/// </summary>
public sealed class UiRoot : Panel
{
    public const float ContentHeight = 1440;

    /// <summary>Two world units are the height of the screen.</summary>
    public const float Scale = 2 / ContentHeight;

    /// <summary>The layer that the camera of the widgets shows and that of the world does not.</summary>
    public const int UiLayer = 5;

    /// <summary>A window narrower than 4 to 3 shrinks the content instead of cutting its sides off.</summary>
    private const float LeastWidth = ContentHeight * 4 / 3;

    private const int OverlayLayer = 8;

    private int _screenSeen = -1;

    /// <summary>A second screen over that of the scene, on a layer and with a camera of its own: for what outlives scenes.</summary>
    public bool IsOverlay { get; set; }

    public CameraView Camera { get; private set; } = null!;

    protected override Vector2 NaturalSize
    {
        get
        {
            var aspect = Stage.Screen.Aspect;
            return new Vector2(MathF.Max(ContentHeight * aspect, LeastWidth), MathF.Max(ContentHeight, LeastWidth / aspect));
        }
    }

    protected override void OnEnable()
    {
        if (IsOverlay)
            SceneObject.SetLayer(OverlayLayer);
        else
            SceneObject.Layer = UiLayer;
        SceneObject.LocalScale = new Vector3(Scale, Scale, 1);
        Camera = SceneObject.FindBelow<CameraView>(includeInactive: true) ?? MakeCamera();
        Stage.Widgets.Screens.Add(this);
        if (!IsOverlay)
            Stage.Widgets.Root = this;
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stage.Widgets.Screens.Remove(this);
        if (Stage.Widgets.Root == this)
            Stage.Widgets.Root = null;
    }

    /// <summary>Takes over the shape of the window.</summary>
    internal void FitScreen()
    {
        if (_screenSeen == Stage.Screen.Version)
            return;

        _screenSeen = Stage.Screen.Version;
        Camera.HalfHeight = NaturalSize.Y / ContentHeight;
        OnResize();
    }

    private CameraView MakeCamera() => new SceneObject("UI Camera", SceneObject) { Layer = SceneObject.Layer }.Add<CameraView>(camera =>
    {
        camera.CullingMask = 1 << SceneObject.Layer;
        camera.Order = IsOverlay ? 300 : 100;
        camera.HalfHeight = 1;
    });
}
