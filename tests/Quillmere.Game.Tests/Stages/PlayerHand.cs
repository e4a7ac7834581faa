using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Tests.Flow;

/// <summary>Drives input and camera as the root of the game does, without the rest of the game.</summary>
[StepOrder(-100)]
public sealed class PlayerHand : Component
{
    /// <summary>Adds a camera that shows 16 by 9 units on 1280 by 720 pixels, so that 80 pixels are one unit.</summary>
    public static CameraManager AddTo(GameStage stage)
    {
        stage.Screen.Resize(1280, 720);
        stage.Screen.DotsPerInch = 100;
        var camera = stage.AddObject("camera");
        camera.Position = new(0, 0, -10);
        camera.Add<CameraView>(c => (c.HalfHeight, c.CullingMask) = (4.5f, 1));
        camera.Add<PlayerHand>();
        return camera.Add<CameraManager>(c => (c.zoomMin, c.zoomMax, c.bounds) = (1, 12, Bounds.Around(default, new(40, 40, 1))));
    }

    protected override void OnLateStep()
    {
        if (Game.GameState == GameStateID.InLevel)
            InputManager.LateUpdate_PlayingState();
        else
            InputManager.LateUpdate_WorldMap();
        CameraManager.Instance!.LateUpdate_Custom();
        InputManager.FinalUpdate();
    }
}
