using System.Numerics;

namespace Quillmere.Flow;

// The camera zooms to where the mouse or the fingers are, and no nearer or further than the place allows.
public sealed partial class CameraManager
{
    // The limits of the zoom. The world map has only one.
    internal const float OnMap = 3;
    internal const float Nearest = 1;
    internal const float Furthest = 12;
    internal const float FurthestInScorePuzzle = 4.72f;

    public float zoomMin;
    public float zoomMax;

    /// <summary>Half the height of the picture in world units.</summary>
    public float Zoom
    {
        get => _camera?.HalfHeight ?? 0;
        set => _camera?.HalfHeight = value;
    }

    /// <summary>The zoom with which the scene began.</summary>
    public float StartingZoom { get; private set; }

    /// <summary>Keeps a thing as large on the screen as it was at first.</summary>
    public float ZoomCounteractionScale => Zoom / StartingZoom;

    /// <summary>Applies this frame's zoom, if there is any.</summary>
    public void CheckForZoom()
    {
        const float SharePerUnit = 10 * 0.12f;
        var units = InputManager.ZoomUnits;
        if (units == 0)
        {
            InputManager.ZoomSkipped();
            return;
        }

        var pointer = InputManager.MouseFingerPosition;
        var under = ToWorld(pointer);
        InputManager.PreZoom();
        var wanted = Zoom - units * Zoom * SharePerUnit;
        Zoom = wanted < zoomMin ? zoomMin : wanted > zoomMax ? zoomMax : wanted;
        InputManager.PostZoom();

        // What the mouse points at stays under it. A locked view would drift by that, and the player couldn't bring it back.
        if (!InputManager.ZoomTouch_IsZooming && !LockedToHorizontal && !isLocked)
            SceneObject.Position += new Vector3(under - ToWorld(pointer), 0);
    }
}
