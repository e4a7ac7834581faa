using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>The one place where the game reads the player's fingers and mouse.</summary>
public static partial class InputManager
{
    private static State _state = new();

    /// <summary>Things on the board can be dragged.</summary>
    public static bool allowDrag { get => _state.AllowDrag; set => _state.AllowDrag = value; }

    public static bool IsZoomDisabled { get => _state.IsZoomDisabled; set => _state.IsZoomDisabled = value; }

    /// <summary>Fingers on the screen in this frame.</summary>
    [Pending]
    public static int m_fingerCount => 0;

    /// <summary>In whole pixels, y upwards: the first finger, else the mouse.</summary>
    [Pending]
    public static int MouseFingerX => 0;

    [Pending]
    public static int MouseFingerY => 0;

    public static Vector2 MouseFingerPosition => new(MouseFingerX, MouseFingerY);

    /// <summary>As a share of the screen.</summary>
    public static float MouseFingerXPercent => MouseFingerX / (float)Stage.Current.Screen.Width;

    public static float MouseFingerYPercent => MouseFingerY / (float)Stage.Current.Screen.Height;

    [Pending]
    public static Vector3 MouseFingerPositionWorldSpace => default;

    public static float MouseFingerX_WorldSpace => MouseFingerPositionWorldSpace.X;

    public static float MouseFingerY_WorldSpace => MouseFingerPositionWorldSpace.Y;

    [Pending]
    public static Vector2 Touch0Position => default;

    [Pending]
    public static Vector2 Touch1Position => default;

    // Where the pointer was in the last frame in which no widget had it.
    public static int LastMouseX => (int)LastMouseFingerPosition.X;

    public static int LastMouseY => (int)LastMouseFingerPosition.Y;

    [Pending]
    public static Vector2 LastMouseFingerPosition => default;

    [Pending]
    public static Vector3 LastMousePositionWorldSpace => default;

    public static Vector2 MouseFingerFrameDisplacement => MouseFingerPosition - LastMouseFingerPosition;

    [Pending]
    public static Vector3 MouseFingerFrameDisplacementWorldSpace => default;

    /// <summary>The thing on the board under the pointer.</summary>
    [Pending]
    public static DrawnObject? ObjectUnderCursor => null;

    public static Cell? CellUnderCursor => Board.Instance.GetCell(MouseFingerX_WorldSpace, MouseFingerY_WorldSpace);

    /// <summary>Whatever can be picked under the pointer.</summary>
    [Pending]
    public static SceneObject? GameObjectUnderCursor => null;

    [Pending]
    public static bool MainActionDown => false;

    public static bool SpacebarDown => IsDown(KeyInputID.Spacebar);

    /// <summary>The pointer is the business of a widget and not of the world.</summary>
    [Pending]
    public static bool View_HasPriority => false;

    [Pending]
    public static SceneObject? View_MouseHoveredObject => null;

    [Pending]
    public static SceneObject? View_TouchedObject => null;

    [Pending]
    public static bool ZoomTouch_IsZooming => false;

    /// <summary>By how many pixels two fingers went apart.</summary>
    [Pending]
    public static float TouchZoomChange => 0;

    [Pending]
    public static Vector2 ZoomTouchCenter => default;

    /// <summary>How much the player zooms in (or, below zero, out) in this frame.</summary>
    [Pending]
    public static float ZoomUnits => 0;

    public static float ScreenToInches(float pixels) => pixels / Stage.Current.Screen.DotsPerInch;

    [Pending]
    public static bool IsDown(KeyInputID key) => false;

    [Pending]
    public static bool InputJustPressed(KeyInputID key) => false;

    [Pending]
    public static bool InputJustReleased(KeyInputID key) => false;

    public static bool InCullingMask(int layer, int mask) => (mask >> (layer & 31) & 1) != 0;

    /// <summary>The pointer has gone too far since it was pressed for a tap.</summary>
    [Pending]
    public static bool MouseFingerMovementIsDrag() => false;

    // The camera calls these around each of its zooms, so that the ground stays under the fingers.
    [Pending]
    public static void PreZoom() { }

    [Pending]
    public static void PostZoom() { }

    [Pending]
    public static void ZoomSkipped() { }

    /// <summary>The step in a level.</summary>
    [Pending]
    public static void LateUpdate_PlayingState() { }

    [Pending]
    public static void LateUpdate_WorldMap() { }

    /// <summary>Comes after the camera has moved.</summary>
    [Pending]
    public static void FinalUpdate() { }

    internal static void Reset() => _state = new State();

    private sealed partial class State
    {
        public bool AllowDrag = true;
        public bool IsZoomDisabled;
    }
}
