using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>The parts of a glass case.</summary>
public sealed class ProgressionDupe : Component
{
    public Renderer glass = null!;
    public Renderer cracks = null!;

    /// <summary>Holds the shards.</summary>
    public SceneObject explosionParent = null!;
}
