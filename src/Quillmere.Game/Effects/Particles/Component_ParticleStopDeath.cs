using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Particles;

namespace Quillmere.Effects;

/// <summary>Stops an effect when the board object dies to which it belongs; particles that are out live on.</summary>
public sealed class Component_ParticleStopDeath : Component
{
    private DrawnObject? _owner;

    protected override void OnStart() => _owner = SceneObject.Top.FindBelow<DrawnObject>();

    protected override void OnStep()
    {
        if (_owner.IsAlive() && !_owner.IsDying())
            return;

        SceneObject.Get<ParticleSystem>()?.Stop();
        Enabled = false;
    }
}
