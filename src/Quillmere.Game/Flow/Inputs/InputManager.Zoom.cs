using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>How much two fingers or the wheel ask the camera to zoom.</summary>
public static partial class InputManager
{
    private const float ZoomPerPinch = 2.5f;
    private const float ZoomPerNotch = 0.1f;

    /// <summary>A notch of the wheel comes in softly: so much of what is left of it in each frame.</summary>
    private const float WheelShare = 0.3f;

    private const float LeastWheel = 0.005f;

    public static bool IsZoomDisabled { get => _state.IsZoomDisabled; set => _state.IsZoomDisabled = value; }

    /// <summary>Two fingers are on the screen, not for the first frame.</summary>
    public static bool ZoomTouch_IsZooming => _state.HadTwoFingers && _state.HasTwoFingers;

    /// <summary>By how many pixels the two went apart in this frame.</summary>
    public static float TouchZoomChange => ZoomTouch_IsZooming ? _state.SeparationChange : 0;

    /// <summary>In pixels.</summary>
    public static Vector2 ZoomTouchCenter => _state.ZoomCentre;

    /// <summary>How much the player zooms in (or, below zero, out) in this frame.</summary>
    public static float ZoomUnits
    {
        get
        {
            if (IsZoomDisabled)
                return 0;

            var screen = Stage.Current.Screen;
            return ZoomTouch_IsZooming
                ? _state.SeparationChange / ((screen.Width + screen.Height) * 0.5f) * ZoomPerPinch
                : _state.Wheel * ZoomPerNotch;
        }
    }

    // The camera calls these around each of its zooms, so that the ground stays under the fingers.
    public static void PreZoom()
    {
        if (_state.HasTwoFingers)
            _state.ZoomCentreInWorld = ToWorld(_state.ZoomCentre);
    }

    public static void PostZoom()
    {
        if (_state.HasTwoFingers)
            _state.PanFromZooming = ToWorld(_state.ZoomCentre) - _state.ZoomCentreInWorld;
    }

    public static void ZoomSkipped() => _state.PanFromZooming = default;

    private static void UpdateTouches()
    {
        var touches = Input.Touches;
        _state.FingerCount = touches.Length;
        if (touches.Length > 0)
            _state.Touch0 = touches[0];
        if (touches.Length > 1)
        {
            _state.Touch1 = touches[1];
            _state.Separation = Vector2.Distance(_state.Touch0.Position, _state.Touch1.Position);
        }

        _state.HasTwoFingers = touches.Length == 2;
        if (_state.HasTwoFingers)
            _state.ZoomCentre = (_state.Touch0.Position + _state.Touch1.Position) / 2;
        if (ZoomTouch_IsZooming)
            _state.SeparationChange = _state.Separation - _state.SeparationBefore;
        UpdateWheel();
        if (DEBUG.PrintInput)
            Reports.Info($"Main action: {MainActionDown}, wheel: {Input.Wheel}, space bar: {SpacebarDown}, zoom: {ZoomUnits}");
        if (DEBUG.PrintMouseCoords)
            Reports.Info($"Pointer: {MouseFingerX}, {MouseFingerY}");
    }

    /// <summary>Over a widget the wheel is for its list.</summary>
    private static void UpdateWheel()
    {
        if (!View_HasPriority)
            _state.WheelLeft += Input.Wheel;
        _state.Wheel = MathF.Abs(_state.WheelLeft) < LeastWheel ? _state.WheelLeft : _state.WheelLeft * WheelShare;
        _state.WheelLeft -= _state.Wheel;
    }

    private static void RememberFingers()
    {
        _state.HadTwoFingers = _state.HasTwoFingers;
        if (_state.FingerCount > 1)
            _state.SeparationBefore = _state.Separation;
    }

    private sealed partial class State
    {
        public bool IsZoomDisabled;
        public bool HadTwoFingers;
        public bool HasTwoFingers;
        public float Separation;
        public float SeparationBefore;
        public float SeparationChange;
        public Vector2 ZoomCentre;
        public Vector3 ZoomCentreInWorld;
        public Vector3 PanFromZooming;
        public float Wheel;
        public float WheelLeft;
    }
}
