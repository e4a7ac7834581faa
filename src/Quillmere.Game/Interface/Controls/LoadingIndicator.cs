using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Turns its object while the player waits.</summary>
public sealed class LoadingIndicator : Component
{
    /// <summary>In degrees a second.</summary>
    public float speed = 200;

    protected override void OnStep() =>
        SceneObject.LocalAngles = SceneObject.LocalAngles with { Z = (SceneObject.LocalAngles.Z + speed * Stage.Clock.Delta) % 360 };
}
