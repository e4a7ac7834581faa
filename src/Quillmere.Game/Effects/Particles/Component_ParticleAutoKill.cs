using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Particles;
using Quillmere.Engine.Widgets;

namespace Quillmere.Effects;

/// <summary>Removes an effect when its last particle is gone, or when its time is up.</summary>
public sealed class Component_ParticleAutoKill : Component
{
    /// <summary>Ends the effect after <see cref="m_timeToLive"/> even while it still throws particles.</summary>
    public bool m_useTimeout;

    /// <summary>Seconds.</summary>
    public float m_timeToLive = 10;

    /// <summary>The effect is not meant for icons in the interface.</summary>
    public bool m_RemoveImmediatelyInUI;

    private readonly List<ParticleSystem> _systems = [];

    protected override void OnStart()
    {
        SceneObject.CollectBelow(_systems, includeInactive: true);
        if (_systems.Count == 0)
            ErrorSink.Report(
                "Component_ParticleAutoKill tried to get the ParticleSystem components on this object, but couldn't find any.");
        if (m_RemoveImmediatelyInUI && SceneObject.Top.Has<UiRoot>())
            SceneObject.Destroy();
    }

    protected override void OnStep()
    {
        if (!AnyIsAlive() || (m_useTimeout && m_timeToLive < 0))
            SceneObject.Destroy();
        m_timeToLive -= Stage.Clock.Delta;
    }

    private bool AnyIsAlive()
    {
        foreach (var system in _systems)
            if (system.IsPlaying || system.Count > 0)
                return true;
        return false;
    }
}
