using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Saves;

namespace Quillmere.Flow;

/// <summary>Moves the camera that shows the world of a scene.</summary>
public sealed partial class CameraManager : Component
{
    /// <summary>Moved by the shakes of the camera, so that they stay apart from its own way.</summary>
    public Component_ShakeWatcher? m_shakeHandler;

    public CameraStateID State;

    /// <summary>The camera's half height when the scene began.</summary>
    public float StartingZoom;

    /// <summary>On the world map the camera only moves sideways.</summary>
    public bool LockedToHorizontal;

    /// <summary>The player's lock: no drag, no scrolling at the edges, no following.</summary>
    public bool isLocked;

    public float zoomMin;
    public float zoomMax;

    /// <summary>Seconds that the camera glides on after a drag.</summary>
    public float residualDragTime = 2;

    /// <summary>The one of the current scene.</summary>
    [Pending]
    public static CameraManager? Instance => Stage.Current.Find<CameraManager>();

    [Pending]
    public static CameraView? Camera => Stage.Current.Find<CameraView>();

    public static Component_ShakeWatcher? ShakeHandler => Instance?.m_shakeHandler;

    /// <summary>Shows effects that lie over the interface.</summary>
    [Pending]
    public static CameraView? UIVFX_Camera => Camera;

    [Pending]
    public static float X => 0;

    [Pending]
    public static float Y => 0;

    [Pending]
    public static float Z => 0;

    public static Vector2 Position2D => new(X, Y);

    public Vector3 Position => SceneObject.Position;

    /// <summary>Half the height of the picture in world units.</summary>
    [Pending]
    public float Zoom { get; set; }

    /// <summary>Keeps a thing as large on the screen as it was at first.</summary>
    public float ZoomCounteractionScale => Zoom / StartingZoom;

    [Pending]
    public float HorizontalLockYPos => 0;

    [Pending]
    public Vector2 ScreenSizeInWorldCoords => default;

    [Pending]
    public Vector2 ScreenCenterWorldCoords => default;

    public float ScreenWidthHeightFactorInWorldCoords => (ScreenSizeInWorldCoords.X + ScreenSizeInWorldCoords.Y) / 2;

    /// <summary>Where the middle of the picture may rest.</summary>
    public Bounds bounds { get; set; }

    public bool CameraBeingDragged() => State == CameraStateID.Drag;

    public bool CameraInPreDragBuffer() => State == CameraStateID.PreDragBuffer;

    public bool IsUserInputState() => State is CameraStateID.PreDragBuffer or CameraStateID.Drag or CameraStateID.DragResidual;

    [Pending]
    public void SetFollowTarget(DrawnObject? target, bool useGlide) { }

    [Pending]
    public void ClearFollowTarget() { }

    [Pending]
    public void CenterOn(DrawnObject? target) { }

    [Pending]
    public void CenterAt(float worldX, float worldY) { }

    [Pending]
    public void SwoopTo(float worldX, float worldY) { }

    /// <summary>Glides until the point lies in the middle of what the margins leave of the screen.</summary>
    [Pending]
    public void SwoopTo(float worldX, float worldY, int screenLeftXDeltaPx, int screenRightXDeltaPx, int screenBottomYDeltaPx, int screenTopYDeltaPx) { }

    [Pending]
    public void SwoopTo(float worldX, float worldY, Action? onTransitionComplete, float swoopSpeed) { }

    [Pending]
    public void SetCameraCenterOffset(int screenLeftXDeltaPx, int screenRightXDeltaPx, int screenBottomYDeltaPx, int screenTopYDeltaPx) { }

    [Pending]
    public void CheckForZoom() { }

    [Pending]
    public void StayInBounds() { }

    [Pending]
    public SaveData_Camera GetSaveDataObject() => new();

    [Pending]
    public void InitFromSaveData(SaveData_Camera data) { }

    /// <summary>The root of the game calls it between the two steps of the input.</summary>
    [Pending]
    public void LateUpdate_Custom() { }
}
