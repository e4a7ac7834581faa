using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Boards;

// The object's nodes, and how they are at rest: animations start from there and come back to it.
public partial class DrawnObject
{
    /// <summary>The smallest size to which use shrinks an object.</summary>
    public const float k_MIN_SHRINK_SCALE_FROM_TAP_AND_HARVEST = 0.5f;

    /// <summary>The child of the root that carries the object; animations move it, not the root.</summary>
    public SceneObject? m_localPositionAnimTarget { get; set; }

    /// <summary>The scale to which the object returns after animations; it shrinks as the object is used up.</summary>
    public Vector3 m_restingScale { get; set; } = Vector3.One;

    public Vector3 m_originalScale { get; set; } = Vector3.One;

    public Vector3 m_originalPosition { get; set; }

    /// <summary>Degrees.</summary>
    public Vector3 m_originalRotation { get; set; }

    /// <summary>From the root up to the top of the picture.</summary>
    public float m_originalHeightOffsetToTop { get; set; }

    public int m_originalSortingLayerID { get; set; }

    public int m_lastHarvestTapChargeTotalForShrink { get; set; }

    public SceneObject? LocalPositionAnimTarget => m_localPositionAnimTarget;

    /// <summary>No animation holds the object away from its place, scale or rotation.</summary>
    public bool AtOriginalLocalTransform
    {
        get
        {
            if (m_localPositionAnimTarget is null)
            {
                ErrorSink.Report(
                    this + " was supposed to have a valid m_localPositionAnimTarget as all DrawnObjects do, but it didn't have one. "
                    + "Maybe this object was re-parented improperly.");
                return true;
            }

            var turned = SceneObject.LocalAngles - m_originalRotation;
            return IsNear(m_localPositionAnimTarget.LocalPosition, m_originalPosition) && IsNear(SceneObject.LocalScale, m_restingScale)
                && IsWhole(turned.X) && IsWhole(turned.Y) && IsWhole(turned.Z);

            static bool IsNear(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < ShortestWay * ShortestWay;
            static bool IsWhole(float turn) => MathF.Abs(MathF.IEEERemainder(turn, 360)) < 0.1f;
        }
    }

    public void RestoreLocalPositionScaleRotation()
    {
        RestoreLocalScale();
        RestoreLocalRotation();
        m_localPositionAnimTarget!.LocalPosition = m_originalPosition;
        if (_matchState != MatchStateID.DrawOnly && SceneObject.LocalPosition.LengthSquared() >= ShortestWay * ShortestWay)
            Reports.Warning("Drawn Object's local position is non-zero: " + this);
    }

    public void RestoreLocalRotation() => SceneObject.LocalAngles = m_originalRotation;

    public void RestoreLocalScale() => SceneObject.LocalScale = m_restingScale;

    public void ScaleRestingScale(float scaleAmount) => m_restingScale *= scaleAmount;

    public void SetLocalScaleToXOnLargestSide(float largestSideTargetSize) =>
        Globals.SetLocalScaleToXOnLargestSide(SceneObject, largestSideTargetSize);

    /// <summary>Objects that shrink as they are tapped or harvested take the size for what is left.</summary>
    public void RefreshShrinkScaleFromTapOrHarvest()
    {
        var shrinksWithTaps = Definition.TapBehavior is { ShrinkOnTap: true };
        if (IsOnlyShown || _matchState == MatchStateID.BeingCarried || !shrinksWithTaps && !Definition.ShrinkWithHarvest)
            return;

        if (m_startingHarvestCharges == 0 && m_startingTaps == 0)
        {
            ErrorSink.Report(
                $"Requesting RefreshShrink due to harvest or tap, but {this} has no starting number of taps or harvest charges recorded.");
            return;
        }

        var (left, total) = (0, 0);
        if (Definition.ShrinkWithHarvest && m_startingHarvestCharges > 0)
            (left, total) = (m_harvestChargesLeft, m_startingHarvestCharges);
        if (shrinksWithTaps && m_startingTaps > 0)
            (left, total) = (left + m_tapsLeft, total + m_startingTaps);
        if (left == m_lastHarvestTapChargeTotalForShrink)
            return;

        m_lastHarvestTapChargeTotalForShrink = left;
        var factor = k_MIN_SHRINK_SCALE_FROM_TAP_AND_HARVEST + (1 - k_MIN_SHRINK_SCALE_FROM_TAP_AND_HARVEST) * left / total;
        m_restingScale = m_originalScale * new Vector3(factor, factor, 1);
        Tween.EaseBackToOriginalScale(this);
    }

    /// <summary>Puts the animation target between the root and the object's own node, and notes how the object looks at rest.</summary>
    protected override void OnCreate()
    {
        if (!isActive)
            return;

        m_baseAnimComponent = Get<Component_BaseAnimTween>();
        Constructible = Get<Component_Constructible>();
        WorkableComponent = Get<WorkableOn>();
        if (m_root is null)
        {
            if (SceneObject.Parent is not null)
                ErrorSink.Report($"{this}: ERROR>> Root needs to be set in the editor on the DrawnObject component. "
                    + "Drag the root object into the root field.");
            m_root = PutBetween("Root");
        }

        m_localPositionAnimTarget = PutBetween("PosAnimTarget");
        m_originalPosition = m_localPositionAnimTarget.LocalPosition;
        m_restingScale = m_originalScale = SceneObject.LocalScale;
        m_originalRotation = SceneObject.LocalAngles;
        if (Renderer is { } renderer)
        {
            m_originalSortingLayerID = renderer.SortingLayerId;
            m_originalHeightOffsetToTop = renderer.Bounds.Max.Y - Y;
        }

        DrawnObjectCalculator.AddDrawnObject(this);
    }

    /// <summary>A new node where the object's own node is, which becomes its child.</summary>
    private SceneObject PutBetween(string name)
    {
        var node = new SceneObject(name, SceneObject.Parent) { Layer = SceneObject.Layer, LocalPosition = SceneObject.LocalPosition };
        SceneObject.SetParent(node, keepPlace: false);
        SceneObject.LocalPosition = Vector3.Zero;
        return node;
    }
}
