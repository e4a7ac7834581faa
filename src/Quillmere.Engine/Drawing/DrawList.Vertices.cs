using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quillmere.Engine.Drawing;

/// <summary>From quads in an object's own space to vertices in the world.</summary>
public sealed partial class DrawList
{
    private readonly Clipper _clipper = new();

    /// <summary>Writes a renderer's quads from quad <paramref name="first"/> on and answers how many there are.</summary>
    private int Write(Renderer renderer, int first)
    {
        var brush = new Brush(renderer.Colour.WithAlpha(renderer.Colour.A * renderer.ShownOpacity), renderer.SharedMaterial);
        if (brush.IsClear)
            return 0;

        var quads = renderer.Filled.Items;
        var world = renderer.SceneObject.World;
        if (renderer.Clip is not null)
            return WriteClipped(renderer, quads, world, brush, first);

        Reserve(first + quads.Length);
        var vertices = _vertices.AsSpan(first * 4, quads.Length * 4);
        for (var i = 0; i < quads.Length; i++)
            Put(quads[i], vertices.Slice(i * 4, 4), world, brush);
        return quads.Length;
    }

    private int WriteClipped(Renderer renderer, ReadOnlySpan<Quad> quads, in Matrix4x4 world, Brush brush, int first)
    {
        var count = 0;
        Span<Vertex> whole = stackalloc Vertex[4];
        foreach (ref readonly var quad in quads)
        {
            Put(quad, whole, world, brush);
            var parts = _clipper.Clip(whole, renderer.Clip!);
            Reserve(first + count + parts.Length / 4);
            parts.CopyTo(_vertices.AsSpan((first + count) * 4));
            count += parts.Length / 4;
        }

        return count;
    }

    private static void Put(in Quad quad, Span<Vertex> into, in Matrix4x4 world, Brush brush)
    {
        var along = new Vector2(world.M11, world.M12);
        var up = new Vector2(world.M21, world.M22);
        var origin = new Vector2(world.M41, world.M42);
        var region = quad.Region;
        var (left, right) = (region.Page + region.Left, region.Page + region.Right);
        var top = brush.Dip(quad.Top);
        var bottom = quad.Bottom == quad.Top ? top : brush.Dip(quad.Bottom);

        into[0] = new Vertex(Place(quad.TopLeft), new Vector2(left, region.Top), top, brush.Tone);
        into[1] = new Vertex(Place(quad.TopRight), new Vector2(right, region.Top), top, brush.Tone);
        into[2] = new Vertex(Place(quad.BottomRight), new Vector2(right, region.Bottom), bottom, brush.Tone);
        into[3] = new Vertex(Place(quad.BottomLeft), new Vector2(left, region.Bottom), bottom, brush.Tone);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        Vector2 Place(Vector2 corner) => origin + along * corner.X + up * corner.Y;
    }

    /// <summary>Turns the colours of quads into those of vertices.</summary>
    private readonly struct Brush(Colour colour, Material material)
    {
        private readonly Vector4 _colour = new(colour.R, colour.G, colour.B, colour.A);
        private readonly uint _mask = material.Additive ? 0x00ff_ffff : 0xffff_ffff;

        public readonly uint Tone = material.Tone;

        public bool IsClear => _colour.W <= 0;

        public uint Dip(Colour colour)
        {
            var mixed = Unsafe.BitCast<Colour, Vector4>(colour) * _colour;
            mixed = Vector4.Clamp(mixed * new Vector4(mixed.W, mixed.W, mixed.W, 1), Vector4.Zero, Vector4.One) * 255 + new Vector4(.5f);
            return ((uint)mixed.X | (uint)mixed.Y << 8 | (uint)mixed.Z << 16 | (uint)mixed.W << 24) & _mask;
        }
    }
}
