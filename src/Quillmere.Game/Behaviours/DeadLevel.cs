using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Behaviours;

/// <summary>How dead land can be.</summary>
public sealed partial class DeadLevel
{
    /// <summary>From 1, the easiest to heal.</summary>
    public int Level;

    /// <summary>The material that all pictures of one hue share at that level.</summary>
    [Pending]
    public static Material GetSharedMaterialForSpriteAtDeadLevel(SpriteRenderer renderer, DeadLevel level) => renderer.SharedMaterial;
}
