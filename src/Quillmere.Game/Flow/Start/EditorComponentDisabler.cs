using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Removes components that only help while a scene is made, and then itself.</summary>
public sealed class EditorComponentDisabler : Component
{
    public List<Component> m_componentsToDisable = [];

    protected override void OnStart()
    {
        if (m_componentsToDisable.Count == 0)
            ErrorSink.Report("EditorComponentDisabler had no component to disable.");
        foreach (var component in m_componentsToDisable)
            component.Destroy();
        Destroy();
    }
}
