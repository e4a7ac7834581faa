using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmere.Engine.Drawing;

/// <summary>One corner of a quad as the graphics card reads it, 24 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 texture, uint colour, uint tone)
{
    /// <summary>The tone that changes nothing.</summary>
    public const uint PlainTone = 0x0080_8000;

    /// <summary>In the space of the camera that shows the quad: world units or widget units.</summary>
    public Vector2 Position = position;

    /// <summary>The place on the atlas from 0 to 1, with the page's number added to x.</summary>
    public Vector2 Texture = texture;

    /// <summary>Four bytes R, G, B, A, premultiplied; opacity 0 with colour makes the quad add light.</summary>
    public uint Colour = colour;

    /// <summary>Four bytes: hue turn (0 none), saturation and value (128 is 1), white flash (0 none).</summary>
    public uint Tone = tone;
}
