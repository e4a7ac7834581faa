using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>A textured rectangle in the space of the renderer that draws it; its colour may run from top to bottom.</summary>
public record struct Quad(Region Region, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight, Vector2 BottomLeft, Colour Top, Colour Bottom);

/// <summary>What a renderer draws, in drawing order. The list is kept and refilled, so that a frame allocates nothing.</summary>
public sealed class Quads
{
    private Quad[] _items = new Quad[1];

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Items => _items.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(in Quad quad)
    {
        if (Count == _items.Length)
            Array.Resize(ref _items, Count * 2);
        _items[Count++] = quad;
    }

    public void Add(Region region, float left, float bottom, float right, float top, Colour colour) => Add(new Quad(
        region, new Vector2(left, top), new Vector2(right, top), new Vector2(right, bottom), new Vector2(left, bottom), colour, colour));
}
