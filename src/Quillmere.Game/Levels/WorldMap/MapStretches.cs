using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>
/// The map is many screens long. Of the stretches below this object only those near the camera are painted, drawn and moved.
/// </summary>
public sealed class MapStretches : Component
{
    /// <summary>
    /// How far beyond the edge of the screen the middle of a stretch may lie. There it is painted before the player gets to it.
    /// </summary>
    public float Reach = 6;

    protected override void OnLateStep()
    {
        if (CameraManager.Camera is not { View: var (low, high) })
            return;

        var stretches = SceneObject.Children;
        for (var i = 0; i < stretches.Count; i++)
        {
            var x = stretches[i].Position.X;
            stretches[i].Active = x > low.X - Reach && x < high.X + Reach;
        }
    }
}
