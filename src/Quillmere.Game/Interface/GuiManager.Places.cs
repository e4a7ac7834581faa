using System.Drawing;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Interface;

// Between the interface, the screen in pixels and the world. Heights grow upwards in all three.
public sealed partial class GuiManager
{
    /// <summary>Brings the 1440 units of the interface into a world two units high.</summary>
    public static readonly Vector3 k_View_UIRootScale = new(UiRoot.Scale, UiRoot.Scale, 1);

    /// <summary>The object that carries the whole interface; missing, it is reported.</summary>
    public static SceneObject? UIRoot => FindRoot()?.SceneObject;

    public static CameraView? UICamera => FindRoot()?.Camera;

    public static bool Aspect16x9 => GameLoader.UseAspect16x9;

    public static bool Aspect4x3 => GameLoader.UseAspect4x3;

    public static float DPI => Stage.Current.Screen.DotsPerInch;

    /// <summary>The point of the world that lies behind a part of the interface.</summary>
    public static Vector3 GetWorldPositionOfGUI(SceneObject guiObject) => Behind(guiObject, CameraManager.Camera);

    /// <summary>The part of the world that a part of the interface hides.</summary>
    public static (Vector2 Middle, Vector2 Size) GetWorldAreaOfGUI(Renderer part)
    {
        if (UICamera is not { } uiCamera || CameraManager.Camera is not { } camera)
            return default;

        var box = part.Bounds;
        var (low, high) = (ToBoard(box.Min), ToBoard(box.Max));
        return ((low + high) / 2, high - low);

        Vector2 ToBoard(Vector3 corner) => camera.ScreenToWorld(uiCamera.WorldToScreen(new Vector2(corner.X, corner.Y)));
    }

    /// <summary>Where the camera of the effects has to show something, so that it lies over a part of the interface.</summary>
    public static Vector3 GetUIParticleWorldSpacePositionOfGUI(SceneObject guiObject) => Behind(guiObject, CameraManager.UIVFX_Camera);

    public static Vector3 GetScreenCenterInScreenSpace() => new(Stage.Current.Screen.Size / 2, 0);

    public static Vector3 GetScreenCenterInWorldSpace() => ToWorld(Stage.Current.Screen.Size / 2);

    /// <summary>A part of the screen in whole pixels, from the lower left corner.</summary>
    public static Rectangle GetScreenSpaceRectByRatio(float ratioStartX, float ratioStartY, float ratioEndX, float ratioEndY)
    {
        var screen = Stage.Current.Screen;
        return new Rectangle(
            (int)(screen.Width * ratioStartX),
            (int)(screen.Height * ratioStartY),
            (int)(screen.Width * (ratioEndX - ratioStartX)),
            (int)(screen.Height * (ratioEndY - ratioStartY)));
    }

    /// <summary>The same in the world. It begins at its upper edge, so its height is negative.</summary>
    public static RectangleF GetWorldSpaceRectOfScreenByRatio(float ratioStartX, float ratioStartY, float ratioEndX, float ratioEndY)
    {
        var pixels = GetScreenSpaceRectByRatio(ratioStartX, ratioStartY, ratioEndX, ratioEndY);
        var start = ToWorld(new Vector2(pixels.X, pixels.Y + pixels.Height));
        var end = ToWorld(new Vector2(pixels.X + pixels.Width, pixels.Y));
        return new RectangleF(start.X, start.Y, end.X - start.X, end.Y - start.Y);
    }

    /// <summary>A box of that size in the middle of the screen; too large, it begins at the edge.</summary>
    public static Rectangle GetScreenSpaceRectOfSize(int pixelWidth, int pixelHeight)
    {
        var screen = Stage.Current.Screen;
        return new Rectangle(Math.Max(0, (screen.Width - pixelWidth) / 2), Math.Max(0, (screen.Height - pixelHeight) / 2), pixelWidth,
            pixelHeight);
    }

    public static float GuiPixelsToScreenPixels(float guiPixels) =>
        UICamera is { } camera ? camera.WorldToScreen(new Vector2(guiPixels, 0)).X * k_View_UIRootScale.X : 0;

    /// <summary>Lets a backdrop reach a little beyond the edges of a panel.</summary>
    public static void StretchBackdropSpriteAcrossScreen(Widget backdrop, SceneObject transformToAnchorTo)
    {
        const float Overhang = 5;
        backdrop.ResetAnchors();
        backdrop.AnchorTo = transformToAnchorTo;
        (backdrop.LeftEdge, backdrop.RightEdge) = (new Edge(0, -Overhang), new Edge(1, Overhang));
        (backdrop.BottomEdge, backdrop.TopEdge) = (new Edge(0, -Overhang), new Edge(1, Overhang));
        backdrop.UpdateAnchors();
    }

    private static UiRoot? FindRoot()
    {
        if (Stage.Current.Widgets.Root is { } root)
            return root;

        Reports.Error("An instance of UIRoot is needed in the scene, but there is none.");
        return null;
    }

    private static Vector3 Behind(SceneObject guiObject, CameraView? camera)
    {
        if (UICamera is not { } uiCamera || camera is null)
            return Vector3.Zero;

        var place = guiObject.Position;
        return new Vector3(camera.ScreenToWorld(uiCamera.WorldToScreen(new Vector2(place.X, place.Y))), 0);
    }

    private static Vector3 ToWorld(Vector2 pixel) =>
        CameraManager.Camera is { } camera ? new Vector3(camera.ScreenToWorld(pixel), 0) : Vector3.Zero;
}
