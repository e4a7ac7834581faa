using Quillmere.Engine;

namespace Quillmere.Levels;

/// <summary>The chest for taking things home, while a tower still sits on it.</summary>
public sealed class Component_LevelLootChest_InWorld : Component
{
    /// <summary>The smoke around it.</summary>
    public SceneObject? fx;
}
