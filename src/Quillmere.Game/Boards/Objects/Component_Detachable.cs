using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>A notice that goes with its object.</summary>
public sealed class Component_Detachable : Component, IDetachable
{
    public void Detach() => SceneObject.Destroy();
}
