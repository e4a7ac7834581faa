using System.Numerics;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Keeps an object as large on the screen as it was, however near the camera is.</summary>
public sealed class Component_MaintainScale : Component
{
    private Vector3 _originalScale;

    protected override void OnStart() => _originalScale = SceneObject.LocalScale;

    protected override void OnLateStep()
    {
        if (CameraManager.Instance is { } camera)
            SceneObject.LocalScale = _originalScale * camera.ZoomCounteractionScale;
    }

    /// <summary>Changes nothing: the scale of the first frame counts.</summary>
    public void SetNewScale(Vector3 newScale) => _ = newScale;
}
