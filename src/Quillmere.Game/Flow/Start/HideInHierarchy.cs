using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Tells a scene editor to leave an object out of its tree; the game shows it as ever.</summary>
public sealed class HideInHierarchy : Component
{
    public SceneObject? sprites;
}
