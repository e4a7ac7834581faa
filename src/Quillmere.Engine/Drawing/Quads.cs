using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmere.Engine.Drawing;

/// <summary>A textured four-cornered shape in the space of the renderer that draws it; its colour may run from top to bottom.</summary>
public record struct Quad(Region Region, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight, Vector2 BottomLeft, Colour Top,
    Colour Bottom);

/// <summary>What a renderer draws, in drawing order. The list is kept and refilled, so that a frame allocates nothing.</summary>
public sealed class Quads
{
    /// <summary>Most renderers draw one quad: it lies here, so that sprites need no array.</summary>
    private Quad _only;
    private Quad[]? _items;

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Items => _items is null ? MemoryMarshal.CreateReadOnlySpan(ref _only, Count) : _items.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(in Quad quad)
    {
        if (_items is null && Count == 0)
        {
            _only = quad;
            Count = 1;
            return;
        }

        _items ??= [_only, default, default, default];
        if (Count == _items.Length)
            Array.Resize(ref _items, Count * 2);
        _items[Count++] = quad;
    }

    public void Add(Region region, float left, float bottom, float right, float top, Colour colour) => Add(new Quad(
        region, new Vector2(left, top), new Vector2(right, top), new Vector2(right, bottom), new Vector2(left, bottom), colour, colour));

    /// <summary>The lowest and the highest corner of all quads; both zero when there are none.</summary>
    public (Vector2 Low, Vector2 High) Measure()
    {
        if (Count == 0)
            return default;

        var (low, high) = (Items[0].TopLeft, Items[0].TopLeft);
        foreach (ref readonly var quad in Items)
        {
            low = Vector2.Min(Vector2.Min(low, quad.TopLeft), Vector2.Min(quad.TopRight, Vector2.Min(quad.BottomRight, quad.BottomLeft)));
            high = Vector2.Max(Vector2.Max(high, quad.TopLeft), Vector2.Max(quad.TopRight, Vector2.Max(quad.BottomRight, quad.BottomLeft)));
        }

        return (low, high);
    }
}
