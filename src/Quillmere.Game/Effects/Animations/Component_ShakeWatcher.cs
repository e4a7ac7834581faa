using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>
/// Tells how far its object was shaken in this frame. The camera adds that to its own way, so that a shake never stops it.
/// </summary>
public sealed class Component_ShakeWatcher : Component
{
    private Vector2 _lastPlace;

    public Vector2 ShakeAmountThisFrame { get; private set; }

    private Vector2 Place => new(SceneObject.LocalPosition.X, SceneObject.LocalPosition.Y);

    protected override void OnStart() => _lastPlace = Place;

    protected override void OnStep()
    {
        ShakeAmountThisFrame = Place - _lastPlace;
        _lastPlace = Place;
    }
}
