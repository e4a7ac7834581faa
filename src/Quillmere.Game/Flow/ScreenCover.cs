using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Flow;

/// <summary>
/// Keeps the picture of its object just large enough to fill what the camera above it shows, whatever the shape of the screen.
/// </summary>
public sealed class ScreenCover : Component
{
    private int _screenSeen = -1;

    protected override void OnStep()
    {
        if (_screenSeen == Stage.Screen.Version || Get<SpriteRenderer>() is not { Picture: { } picture } sprite
            || SceneObject.FindAbove<CameraView>() is not { } camera)
            return;

        _screenSeen = Stage.Screen.Version;
        var wanted = 2 * camera.HalfHeight * new Vector2(camera.Aspect, 1);
        var size = picture.Size / sprite.PixelsPerUnit;
        var scale = MathF.Max(wanted.X / size.X, wanted.Y / size.Y);
        SceneObject.LocalScale = new Vector3(scale, scale, 1);
    }
}
