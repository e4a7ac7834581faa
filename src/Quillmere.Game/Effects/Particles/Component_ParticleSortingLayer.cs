/*
 * Copies one layer name and order to the particle systems below its object, inactive ones
 * included. It does so once, in OnCreate, so systems added later and later changes to the two
 * fields are not picked up.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Particles;

namespace Quillmere.Effects;

/// <summary>Puts all particles of an effect on one sorting layer.</summary>
public sealed class Component_ParticleSortingLayer : Component
{
    public string m_sortingLayerName = SortingLayers.Default;
    public int m_orderInLayer;

    protected override void OnCreate()
    {
        var systems = SceneObject.GetAllBelow<ParticleSystem>(includeInactive: true);
        // Only reports; the loop below then has nothing to do.
        if (systems.Count == 0)
            ErrorSink.Report(
                $"There is a Component_ParticleSortingLayer on {SceneObject.Name} but no particle systems were found as children.");
        foreach (var system in systems)
            (system.SortingLayer, system.SortingOrder) = (m_sortingLayerName, m_orderInLayer);
    }
}
