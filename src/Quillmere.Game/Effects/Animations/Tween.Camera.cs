using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Flow;

namespace Quillmere.Effects;

// Shakes of the camera, and the black that hides the world.
public static partial class Tween
{
    private const float FadeDepth = -9;

    private static CameraFade? _fade;

    public static void ShakeCamera() => ShakeCamera(1);

    public static void ShakeCamera(float scale) => ShakeCamera(0.05f * scale, 0.5f * scale);

    public static void ShakeCamera(float amount, float seconds) =>
        Shake(CameraManager.Camera?.SceneObject, new Vector3(amount, amount, 0), seconds);

    public static void ShakeCamera_LandKilled() => ShakeCamera(0.05f, 1);

    public static void ShakeCamera_Defeated() => ShakeCamera(0.12f, 5);

    /// <summary>For what lands on the board from above.</summary>
    public static void ShakeCamera_VerticalImpact(float amount = 0.075f)
    {
        var target = CameraManager.ShakeHandler?.SceneObject;
        if (target is null)
            ErrorSink.Report(
                "Trying to shake a camera that doesn't have a shake handler. It's best to only shake a camera's shake target, "
                + "otherwise the shake will stop all normal camera movement.");
        Shake(target ?? CameraManager.Camera?.SceneObject, new Vector3(0, amount, 0), 0.5f);
    }

    /// <summary>The black goes with its scene; the next fade makes a new one.</summary>
    public static void TryAddCameraFadeObject()
    {
        if (!_fade.IsAlive())
            _fade = new SceneObject("Camera Fade") { Position = new Vector3(0, 0, FadeDepth) }.Add<CameraFade>();
    }

    public static void FadeCameraOut(float seconds) => FadeCamera(1, seconds);

    /// <summary>Begins with black, whatever was seen before.</summary>
    public static void FadeCameraIn(float seconds)
    {
        TryAddCameraFadeObject();
        _fade!.Opacity = 1;
        FadeCamera(0, seconds);
    }

    internal static void Reset() => _fade = null;

    private static void FadeCamera(float opacity, float seconds)
    {
        TryAddCameraFadeObject();
        Motions.FadeTo(_fade!.SceneObject, opacity, new Pace(seconds));
    }

    /// <summary>In the world, so that the camera still follows and glides meanwhile.</summary>
    internal static void Shake(SceneObject? camera, Vector3 amount, float seconds)
    {
        if (camera.IsAlive())
            Motions.ShakePosition(camera, amount, new Pace(seconds));
    }
}
