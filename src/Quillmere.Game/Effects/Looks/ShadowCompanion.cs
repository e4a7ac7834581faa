using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Effects;

/// <summary>A shadow that can be taken away from its object.</summary>
public sealed class ShadowCompanion : Component
{
    protected override void OnStart() => SceneObject.Get<SpriteRenderer>()?.SortingLayer = SortingLayers.Default;

    public void TurnOffShadow() => SceneObject.Active = false;

    public void TurnOnShadow() => SceneObject.Active = true;
}
