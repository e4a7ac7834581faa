namespace Quillmere.Engine.Drawing;

/// <summary>Four distances from the edges of a rectangle.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom);
