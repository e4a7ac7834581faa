using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Flow;

/// <summary>Zooms out when the window gets narrower and in when it widens again, so that as much of the island stays in sight.</summary>
public sealed class ViewFitter : Component
{
    private const float FourToThree = 4f / 3;

    private float _widening;

    /// <summary>How much further out than on a wide screen the level is seen on this one.</summary>
    public static float WideningFor(LevelData level)
    {
        if (!GuiManager.Aspect4x3)
            return 1;

        var atFourToThree = level is { HasStartCameraVars: true, StartZoom4x3Override: > 0 }
            ? level.StartZoom4x3Override / level.StartCameraVars.Z
            : LevelData.StartZoomMultiplierIf4x3;
        return atFourToThree * Math.Max(1, FourToThree / Engine.Stage.Current.Screen.Aspect);
    }

    protected override void OnStep()
    {
        if (Game.GameState != GameStateID.InLevel || Game.Instance?.CurrentLevel is not { } level
            || CameraManager.Instance is not { } camera)
            return;

        var widening = WideningFor(level.Data);
        if (_widening > 0 && widening != _widening)
            camera.Zoom = Math.Clamp(camera.Zoom * widening / _widening, camera.zoomMin, camera.zoomMax);
        _widening = widening;
    }
}
