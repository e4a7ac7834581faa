using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Flow;

/// <summary>
/// Moves the camera that shows the world of a scene: by the player's hand, after a thing, or to a place. Knows how far one may scroll.
/// </summary>
public sealed partial class CameraManager : Component
{
    /// <summary>Moved by the shakes of the camera, so that they stay apart from its own way.</summary>
    public Component_ShakeWatcher? m_shakeHandler;

    public CameraStateID State;

    /// <summary>On the world map the camera only moves sideways.</summary>
    public bool LockedToHorizontal;

    /// <summary>The player's lock: no drag, no scrolling at the edges, no following.</summary>
    public bool isLocked;

    // What a film gives back when it is over, and a save keeps meanwhile: the place only in a locked view, where the player couldn't.
    public float? LentZoom;
    public Vector3? LentPlace;

    private static CameraManager? _instance;

    private CameraView? _camera;

    /// <summary>The one of the current scene.</summary>
    public static CameraManager? Instance => _instance.OrNone();

    /// <summary>What the player sees the world through.</summary>
    public static CameraView? Camera => Instance?._camera.OrNone();

    public static Component_ShakeWatcher? ShakeHandler => Instance?.m_shakeHandler.OrNone();

    /// <summary>Shows effects that lie over the interface.</summary>
    public static CameraView? UIVFX_Camera => Game.Instance?.UIVFX_Camera.OrNone();

    public static float X => Instance?.Position.X ?? 0;

    public static float Y => Instance?.Position.Y ?? 0;

    public static float Z => Instance?.Position.Z ?? 0;

    public static Vector2 Position2D => new(X, Y);

    public Vector3 Position => SceneObject.Position;

    /// <summary>The only height at which a camera that is locked to the horizontal can be.</summary>
    public float HorizontalLockYPos
    {
        get
        {
            if (LockedToHorizontal)
                return WorldMapManager.bounds.Centre.Y;

            ErrorSink.Report(
                "Trying to get a Horizontal Lock Position for the camera when it's not supposed to be locked to the Horizontal.");
            return Y;
        }
    }

    public Vector2 ScreenSizeInWorldCoords => ToWorld(Stage.Screen.Size) - ToWorld(Vector2.Zero);

    public Vector2 ScreenCenterWorldCoords => ToWorld(Stage.Screen.Size / 2);

    public float ScreenWidthHeightFactorInWorldCoords => (ScreenSizeInWorldCoords.X + ScreenSizeInWorldCoords.Y) / 2;

    /// <summary>How far one may scroll: where the middle of the picture may rest.</summary>
    public Bounds bounds { get; set; }

    public bool CameraBeingDragged() => State == CameraStateID.Drag;

    public bool CameraInPreDragBuffer() => State == CameraStateID.PreDragBuffer;

    public bool IsUserInputState() => State is CameraStateID.PreDragBuffer or CameraStateID.Drag or CameraStateID.DragResidual;

    /// <summary>The root of the game calls it between the two steps of the input.</summary>
    public void LateUpdate_Custom()
    {
        switch (State)
        {
            case CameraStateID.Idle: LateUpdate_Idle(); break;
            case CameraStateID.PreDragBuffer: WaitForDrag(); break;
            case CameraStateID.Drag: Drag(); break;
            case CameraStateID.DragResidual: GlideOn(); break;
            case CameraStateID.GlideToFollowTarget: GlideToTarget(); break;
            case CameraStateID.Follow: Follow(); break;
            case CameraStateID.JumpToObject: JumpToTarget(); break;
            case CameraStateID.JumpToPosition: JumpToPosition(); break;
            case CameraStateID.GlideToPosition: GlideToPosition(); break;
            default: ErrorSink.Report($"Unhandled State in CameraManager LateUpdate_Custom(): {State}"); break;
        }

        CheckForZoom();
        StayInBounds();
        if (DEBUG.CameraDebugCoordsEnabled || DEBUG.CameraDebugStateEnabled)
            ShowForDevelopers();
        if (ShakeHandler is { ShakeAmountThisFrame: var shake })
            SceneObject.Position += new Vector3(shake, 0);
    }

    public void LateUpdate_Idle()
    {
        if (!CheckForDrag())
            ScrollAtEdges();
    }

    /// <summary>Leads a camera back that has left its bounds, a third of the way in each frame.</summary>
    public void StayInBounds()
    {
        const float ShareAFrame = 0.33f;
        const float Depth = -10;
        var (x, y) = (X, Y);
        if (DEBUG.CameraBoundsUnlocked || bounds.Contains(new Vector2(x, y)))
            return;

        x += (Math.Clamp(x, bounds.Min.X, bounds.Max.X) - x) * ShareAFrame;
        y += (Math.Clamp(y, bounds.Min.Y, bounds.Max.Y) - y) * ShareAFrame;
        SceneObject.Position = new Vector3(x, LockedToHorizontal ? HorizontalLockYPos : y, Depth);
        if (State >= CameraStateID.GlideToFollowTarget)
            EndGlide();
    }

    public SaveData_Camera GetSaveDataObject() => new() { m_position = LentPlace ?? Position, m_orthographicSize = LentZoom ?? Zoom };

    /// <summary>A place that is no number is left out: nothing would ever lead the camera back from there.</summary>
    public void InitFromSaveData(SaveData_Camera data)
    {
        const float LeastZoom = 1;
        var place = data.m_position;
        if (float.IsFinite(place.X) && float.IsFinite(place.Y) && float.IsFinite(place.Z))
            SceneObject.Position = place;
        if (float.IsFinite(data.m_orthographicSize))
            Zoom = MathF.Max(data.m_orthographicSize, LeastZoom);
    }

    internal static void Reset() => _instance = null;

    protected override void OnCreate()
    {
        _instance = this;
        _camera = Get<CameraView>();
        if (_camera is null)
            ErrorSink.Record("Camera Manager needs a Camera component set on it.");
        else
            StartingZoom = Zoom;
    }

    private void ShowForDevelopers()
    {
        var (text, state) = Game.InWorld && WorldMap_UIEventHandler.Exists
            ? (WorldMap_UIEventHandler.Instance.Label_Debug_CameraText, WorldMap_UIEventHandler.Instance.Label_Debug_CameraState)
            : Game.InLevelOrHome && InLevel_UIEventHandler.Exists
                ? (InLevel_UIEventHandler.Instance.Label_Debug_CameraText, InLevel_UIEventHandler.Instance.Label_Debug_CameraState)
                : default;
        text?.Text = $"({X:F2}, {Y:F2}) Zoom: {Zoom:F2}";
        state?.Text = "";
    }

    private Vector2 ToWorld(Vector2 pixel) => _camera?.ScreenToWorld(pixel) ?? default;
}
