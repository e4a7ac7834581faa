using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Shows as many eggs as its object has taps left.</summary>
public sealed class Component_Nest : Component
{
    public List<SceneObject> m_eggGameObjectRenderers = [];

    public void Tapped(int tapsLeft) => UpdateEggVisibility(tapsLeft);

    public void UpdateEggVisibility(int count)
    {
        for (var i = 0; i < m_eggGameObjectRenderers.Count; i++)
            m_eggGameObjectRenderers[i].Active = i < count;
    }

    protected override void OnStart()
    {
        if (Get<DrawnObject>() is { HasTapsAvailable: true } owner)
            UpdateEggVisibility(owner.m_tapsLeft);
    }
}
