using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>
/// Moves a layer with the camera or against it, so that it seems far or near. Its children can come round again, without end.
/// </summary>
public sealed class ParallaxLayer : Component
{
    /// <summary>The region in which children stay is so much larger than what they span.</summary>
    public const float k_wrapBuffer = 12;

    /// <summary>While the camera is there, the layer lies where it was put.</summary>
    public SceneObject? m_cameraOriginPoint;

    public ParallaxTypeID m_parallaxType;

    /// <summary>Of a background: 0 is fixed in the world, 1 fixed to the camera.</summary>
    public float m_movementFactor;

    public bool m_lockX;
    public bool m_lockY;
    public bool m_wrapX;
    public bool m_wrapY;

    // Children come round only while the region lies within these limits of the world.
    public bool m_limitWrappingToRegionX;
    public float m_wrapLimitLeft;
    public float m_wrapLimitRight;
    public bool m_limitWrappingToRegionY;
    public float m_wrapLimitBottom;
    public float m_wrapLimitTop;

    private Bounds _region;
    private Vector3 _start;

    public enum ParallaxTypeID { Background, Foreground }

    public bool OkayToWrap_FromLeft => AllowsX(_region.Max.X);

    public bool OkayToWrap_FromRight => AllowsX(_region.Min.X);

    public bool OkayToWrap_FromBottom => AllowsY(_region.Max.Y);

    public bool OkayToWrap_FromTop => AllowsY(_region.Min.Y);

    protected override void OnStart()
    {
        if (m_cameraOriginPoint is null)
        {
            ErrorSink.Report($"Parallax Layer's Origin Point is not set. ({SceneObject.Name})");
            Destroy();
            return;
        }

        _start = SceneObject.LocalPosition;
        SetUpBounds();
    }

    protected override void OnLateStep()
    {
        if (m_cameraOriginPoint is null || CameraManager.Camera?.SceneObject.Position is not { } camera)
            return;

        var share = m_parallaxType == ParallaxTypeID.Foreground ? -m_movementFactor : m_movementFactor;
        var way = (camera - m_cameraOriginPoint.Position) * share;
        SceneObject.LocalPosition = _start + new Vector3(m_lockX ? 0 : way.X, m_lockY ? 0 : way.Y, 0);
        if (!m_wrapX && !m_wrapY)
            return;

        _region = Bounds.Around(camera, _region.Size);
        for (var i = 0; i < SceneObject.Children.Count; i++)
        {
            var child = SceneObject.Children[i];
            child.LocalPosition += new Vector3(
                m_wrapX ? WayBack(child.Position.X, _region.Min.X, _region.Max.X, OkayToWrap_FromLeft, OkayToWrap_FromRight) : 0,
                m_wrapY ? WayBack(child.Position.Y, _region.Min.Y, _region.Max.Y, OkayToWrap_FromBottom, OkayToWrap_FromTop) : 0,
                0);
        }
    }

    public void SetUpBounds()
    {
        if (SceneObject.Children is not [var first, ..])
        {
            m_wrapX = m_wrapY = false;
            return;
        }

        var span = new Bounds(first.Position, first.Position);
        foreach (var child in SceneObject.Children)
            span = span.Including(child.Position);
        _region = Bounds.Around(span.Centre, span.Size + new Vector3(k_wrapBuffer));
    }

    /// <summary>As many whole lengths of the region as bring a place back into it.</summary>
    private static float WayBack(float place, float low, float high, bool fromBelow, bool fromAbove)
    {
        var length = high - low;
        return place < low && fromBelow ? (MathF.Floor((low - place) / length) + 1) * length
            : place > high && fromAbove ? (MathF.Floor((place - high) / length) + 1) * -length
            : 0;
    }

    private bool AllowsX(float edge) => !m_limitWrappingToRegionX || (edge >= m_wrapLimitLeft && edge <= m_wrapLimitRight);

    private bool AllowsY(float edge) => !m_limitWrappingToRegionY || (edge >= m_wrapLimitBottom && edge <= m_wrapLimitTop);
}
