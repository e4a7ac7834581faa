using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Keeps three objects of a scene at hand.</summary>
public sealed class ObjectHolder : Component
{
    public SceneObject? first;
    public SceneObject? second;
    public SceneObject? third;
}
