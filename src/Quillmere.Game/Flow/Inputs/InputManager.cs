using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;

namespace Quillmere.Flow;

/// <summary>The one place where the game reads the player's fingers. The mouse is a finger while its button is down.</summary>
public static partial class InputManager
{
    private static State _state = new();

    /// <summary>Things on the board can be dragged.</summary>
    public static bool allowDrag { get => _state.AllowDrag; set => _state.AllowDrag = value; }

    /// <summary>Fingers on the screen in this frame; one that was lifted just now still counts.</summary>
    public static int m_fingerCount => _state.FingerCount;

    /// <summary>The first finger, else the mouse, in whole pixels from the lower left corner.</summary>
    public static int MouseFingerX => (int)Pointer.X;

    public static int MouseFingerY => (int)Pointer.Y;

    public static Vector2 MouseFingerPosition => new(MouseFingerX, MouseFingerY);

    /// <summary>As a share of the screen.</summary>
    public static float MouseFingerXPercent => MouseFingerX / (float)Stage.Current.Screen.Width;

    public static float MouseFingerYPercent => MouseFingerY / (float)Stage.Current.Screen.Height;

    public static Vector3 MouseFingerPositionWorldSpace => ToWorld(MouseFingerPosition);

    public static float MouseFingerX_WorldSpace => MouseFingerPositionWorldSpace.X;

    public static float MouseFingerY_WorldSpace => MouseFingerPositionWorldSpace.Y;

    public static Vector2 Touch0Position => _state.Touch0.Position;

    public static Vector2 Touch1Position => _state.Touch1.Position;

    // Where the pointer was in the last frame in which it was not the business of a widget.
    public static int LastMouseX => (int)_state.LastPosition.X;

    public static int LastMouseY => (int)_state.LastPosition.Y;

    public static Vector2 LastMouseFingerPosition => _state.LastPosition;

    public static Vector3 LastMousePositionWorldSpace => _state.LastPositionInWorld;

    public static Vector2 MouseFingerFrameDisplacement => MouseFingerPosition - _state.LastPosition;

    /// <summary>The camera follows its opposite while the ground is dragged.</summary>
    public static Vector3 MouseFingerFrameDisplacementWorldSpace =>
        MouseFingerPositionWorldSpace + (ZoomTouch_IsZooming ? _state.PanFromZooming : default) - _state.LastPositionInWorld;

    /// <summary>The thing on the board under the pointer.</summary>
    public static DrawnObject? ObjectUnderCursor
    {
        get
        {
            if (!_state.KnowsObjectUnderCursor)
                (_state.ObjectUnderCursor, _state.KnowsObjectUnderCursor) =
                    (Globals.GetObjectUnderScreenPoint(MouseFingerX, MouseFingerY), true);
            return _state.ObjectUnderCursor.OrNone();
        }
    }

    public static Cell? CellUnderCursor => Board.Instance.GetCell(MouseFingerX_WorldSpace, MouseFingerY_WorldSpace);

    /// <summary>Whatever can be picked under the pointer.</summary>
    public static SceneObject? GameObjectUnderCursor
    {
        get
        {
            if (!_state.KnowsGameObjectUnderCursor)
                (_state.GameObjectUnderCursor, _state.KnowsGameObjectUnderCursor) =
                    (Globals.GetGameObjectUnderScreenPoint(MouseFingerX, MouseFingerY), true);
            return _state.GameObjectUnderCursor.OrNone();
        }
    }

    /// <summary>Also true while the only finger is just being lifted.</summary>
    public static bool MainActionDown => _state.FingerCount == 1 || IsDown(KeyInputID.MainAction);

    public static bool SpacebarDown => IsDown(KeyInputID.Spacebar);

    private static InputState Input => Stage.Current.Input;

    private static Vector2 Pointer => Input.Touches is [var first, ..] ? first.Position : Input.MousePosition;

    public static float ScreenToInches(float pixels) => pixels / Stage.Current.Screen.DotsPerInch;

    public static bool IsDown(KeyInputID key) =>
        key == KeyInputID.Spacebar ? Input.IsHeld(Key.Space) : Input.Touches is [{ IsDown: true }, ..];

    public static bool InputJustPressed(KeyInputID key) =>
        key == KeyInputID.Spacebar ? Input.WasPressed(Key.Space) : Input.Touches is [{ Phase: TouchPhase.Began }, ..];

    public static bool InputJustReleased(KeyInputID key) =>
        key == KeyInputID.Spacebar ? Input.WasReleased(Key.Space) : Input.Touches is [{ IsDown: false }, ..];

    /// <summary>The step in a level: things on the board may be dragged, and things in the world hear of taps.</summary>
    public static void LateUpdate_PlayingState()
    {
        UpdateTouches();
        if (allowDrag)
            MasterObjectMover.Instance.LateUpdate_Custom();
        UpdateGameObjectTaps();
    }

    public static void LateUpdate_WorldMap()
    {
        UpdateTouches();
        UpdateGameObjectTaps();
    }

    /// <summary>Comes after the camera has moved. While a widget has the pointer, the last place in the world stays.</summary>
    public static void FinalUpdate()
    {
        if (View_HasPriority)
            return;

        _state.LastPosition = MouseFingerPosition;
        _state.LastPositionInWorld = MouseFingerPositionWorldSpace;
        _state.KnowsObjectUnderCursor = false;
        _state.KnowsGameObjectUnderCursor = false;
        RememberFingers();
    }

    internal static void Reset() => _state = new State();

    private static Vector3 ToWorld(Vector2 pixel) =>
        CameraManager.Camera is { } camera ? new Vector3(camera.ScreenToWorld(pixel), 0) : default;

    private sealed partial class State
    {
        public bool AllowDrag = true;
        public int FingerCount;
        public Touch Touch0;
        public Touch Touch1;
        public Vector2 LastPosition;
        public Vector3 LastPositionInWorld;

        // Picking is dear and several ask for the same in one frame.
        public DrawnObject? ObjectUnderCursor;
        public bool KnowsObjectUnderCursor;
        public SceneObject? GameObjectUnderCursor;
        public bool KnowsGameObjectUnderCursor;
    }
}
