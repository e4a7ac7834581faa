using System.Numerics;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;

namespace Quillmere.Engine.Testing;

/// <summary>Scripted fingers and keys: they feed the input just as the window does and step the frames that a gesture takes.</summary>
public static class TestFingers
{
    /// <summary>Presses and lifts a finger within three frames.</summary>
    public static void Tap(this TestStage stage, Vector2 at)
    {
        stage.Press(at);
        stage.Step();
        stage.Release(at);
    }

    /// <summary>Taps the middle of an object where the player sees it.</summary>
    public static void Tap(this TestStage stage, SceneObject target) => stage.Tap(PixelOf(stage, target));

    public static void Tap(this TestStage stage, Component target) => stage.Tap(target.SceneObject);

    /// <summary>Where the camera that shows an object has its middle on the screen.</summary>
    public static Vector2 PixelOf(this TestStage stage, SceneObject target)
    {
        stage.Widgets.Settle();
        var point = target.Get<Widget>() is { } box ? target.ToWorld(new Vector3((box.Low + box.High) / 2, 0)) : target.Position;
        foreach (var camera in stage.Drawing.Cameras)
            if (camera.Shows(target))
                return camera.WorldToScreen(new Vector2(point.X, point.Y));
        throw new InvalidOperationException($"No camera shows \"{target}\".");
    }

    public static void Press(this TestStage stage, Vector2 at, int finger = 0)
    {
        stage.Input.FeedTouch(finger, TouchPhase.Began, at);
        stage.Step();
    }

    public static void MoveFinger(this TestStage stage, Vector2 to, int finger = 0)
    {
        stage.Input.FeedTouch(finger, TouchPhase.Moved, to);
        stage.Step();
    }

    public static void Release(this TestStage stage, Vector2 at, int finger = 0)
    {
        stage.Input.FeedTouch(finger, TouchPhase.Ended, at);
        stage.Step();
    }

    /// <summary>Moves a finger in a straight line and lifts it at the end.</summary>
    public static void Drag(this TestStage stage, Vector2 from, Vector2 to, float seconds = 0.2f)
    {
        stage.Press(from);
        var steps = Math.Max(1, (int)MathF.Round(seconds / Engine.Clock.StepSeconds));
        for (var i = 1; i <= steps; i++)
            stage.MoveFinger(Vector2.Lerp(from, to, (float)i / steps));
        stage.Release(to);
    }

    /// <summary>Presses and lets go of a key.</summary>
    public static void Strike(this TestStage stage, Key key)
    {
        stage.Input.FeedKey(key, down: true);
        stage.Step();
        stage.Input.FeedKey(key, down: false);
        stage.Step();
    }

    public static void Type(this TestStage stage, string text)
    {
        stage.Input.FeedText(text);
        stage.Step();
    }
}
