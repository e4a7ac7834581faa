using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>A drawing from the content folder, painted when it is first shown.</summary>
public sealed class Picture
{
    public string Name { get; internal set; } = "";

    /// <summary>In the drawing's own units, whatever size it was painted at.</summary>
    public Vector2 Size { get; internal set; }

    public Region Region { get; internal set; }
}
