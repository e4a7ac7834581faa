/*
 * Turns renderers' quads into world-space vertices in the shared vertex buffer. Laying out the
 * list goes through Write, which may grow the buffer and reports the number of quads that the run
 * then records. Rewrite and Shift instead overwrite a run where it stands, found by Find through
 * the run table, and refuse when the quads no longer match it. Put does the full conversion, with
 * Place for the corners and Brush for the colours; Shift needs Place alone.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Quillmere.Engine.Drawing;

/// <summary>From quads in an object's own space to vertices in the world.</summary>
public sealed partial class DrawList
{
    private readonly Clipper _clipper = new();

    /// <summary>Writes a renderer's quads from quad <paramref name="first"/> on and answers how many there are.</summary>
    private int Write(Renderer renderer, int first)
    {
        var brush = new Brush(renderer);
        // A clear renderer takes no quads, so its run has a count of 0 and the next renderer
        // starts at the same place.
        if (brush.IsClear)
            return 0;
        if (renderer.Clip is not null)
            return WriteClipped(renderer, brush, first);

        var quads = renderer.Filled.Items;
        // Must come before the span is taken: growing replaces the array, and an earlier span
        // would still point into the old one.
        Reserve(first + quads.Length);
        Put(quads, _vertices.AsSpan(first * 4, quads.Length * 4), renderer.SceneObject.WorldInPlace, brush);
        return quads.Length;
    }

    /// <summary>
    /// Writes quads where they stand already, which saves a second visit to most of what changes; false if they don't fit there.
    /// </summary>
    private bool Rewrite(in Entry entry)
    {
        var brush = new Brush(entry.Renderer);
        var quads = entry.Renderer.Filled.Items;
        var vertices = Find(entry);
        // A renderer that has become clear or empty is refused as well, since Write would give it
        // no vertices at all.
        if (brush.IsClear || quads.Length == 0 || vertices.Length != quads.Length * 4)
            return false;

        Put(quads, vertices, entry.Renderer.SceneObject.WorldInPlace, brush);
        return true;
    }

    /// <summary>Does the same for a renderer that has only moved: colours and pictures stay.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Shift(in Entry entry)
    {
        var quads = entry.Renderer.Filled.Items;
        var vertices = Find(entry);
        // With another number of quads, writing here would run into the neighbouring run or leave
        // old vertices behind. No quads and no vertices count as a match with nothing to do.
        if (vertices.Length != quads.Length * 4)
            return false;

        var place = new Place(entry.SceneObject.WorldInPlace);
        for (var i = 0; i < quads.Length; i++)
        {
            ref readonly var quad = ref quads[i];
            var into = vertices.Slice(i * 4, 4);
            (into[3].Position, into[2].Position) = place.Of(quad.BottomLeft, quad.BottomRight);
            (into[1].Position, into[0].Position) = place.Of(quad.TopRight, quad.TopLeft);
        }

        return true;
    }

    /// <summary>The vertices of a renderer in the last frame; none if they stood in several places or were clipped.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Span<Vertex> Find(in Entry entry)
    {
        // Clipped runs are refused even if their length happens to match, because the callers
        // would put whole, unclipped quads there.
        if (entry.Run == NoRun || entry.Renderer.Clip is not null)
            return default;

        ref readonly var run = ref _runs[entry.Run];
        // The slot may have passed to another renderer or state since the entry noted its number,
        // so serial and stamp must both agree.
        return run.Serial == entry.Serial && run.Stamp == entry.Stamp ? _vertices.AsSpan(run.First * 4, run.Count * 4) : default;
    }

    private int WriteClipped(Renderer renderer, in Brush brush, int first)
    {
        // Counts the quads that come out of clipping, which need not be as many as go in.
        var count = 0;
        var quads = renderer.Filled.Items;
        Span<Vertex> whole = stackalloc Vertex[4];
        for (var i = 0; i < quads.Length; i++)
        {
            Put(quads.Slice(i, 1), whole, renderer.SceneObject.WorldInPlace, brush);
            var parts = _clipper.Clip(whole, renderer.Clip!);
            // Room is made quad by quad, as the number of parts is known only now. With first 10,
            // count 3 and 8 vertices in parts, it reserves 15 quads and copies to vertex 52.
            Reserve(first + count + parts.Length / 4);
            parts.CopyTo(_vertices.AsSpan((first + count) * 4));
            count += parts.Length / 4;
        }

        return count;
    }

    /// <summary>
    /// Expects exactly four vertices of room for each quad; the callers see to that.
    /// </summary>
    private static void Put(ReadOnlySpan<Quad> quads, Span<Vertex> vertices, in Matrix4x4 world, in Brush brush)
    {
        var place = new Place(world);
        for (var i = 0; i < quads.Length; i++)
        {
            ref readonly var quad = ref quads[i];
            // Page and place share one coordinate: page 3 with a left edge of 0.25 gives 3.25.
            var (left, right) = (quad.Region.Page + quad.Region.Left, quad.Region.Page + quad.Region.Right);
            var (top, bottom) = (brush.Dip(quad.Top), brush.Dip(quad.Bottom));
            var into = vertices.Slice(i * 4, 4);
            var (bottomLeft, bottomRight) = place.Of(quad.BottomLeft, quad.BottomRight);
            var (topRight, topLeft) = place.Of(quad.TopRight, quad.TopLeft);
            into[3] = new Vertex(bottomLeft, new Vector2(left, quad.Region.Bottom), bottom, brush.Tone);
            into[2] = new Vertex(bottomRight, new Vector2(right, quad.Region.Bottom), bottom, brush.Tone);
            into[1] = new Vertex(topRight, new Vector2(right, quad.Region.Top), top, brush.Tone);
            into[0] = new Vertex(topLeft, new Vector2(left, quad.Region.Top), top, brush.Tone);
        }
    }

    /// <summary>From an object's own plane to the plane of the picture; two corners at once, for this runs for all that moves.</summary>
    private readonly struct Place(in Matrix4x4 world)
    {
        /// <summary>
        /// Each vector holds x, y, x, y, one pair for each corner. Depth is dropped.
        /// </summary>
        private readonly Vector128<float> _origin = Vector128.Create(world.M41, world.M42, world.M41, world.M42);
        private readonly Vector128<float> _along = Vector128.Create(world.M11, world.M12, world.M11, world.M12);
        private readonly Vector128<float> _up = Vector128.Create(world.M21, world.M22, world.M21, world.M22);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public (Vector2 First, Vector2 Second) Of(Vector2 first, Vector2 second)
        {
            var corners = Vector128.Create(first.X, first.Y, second.X, second.Y);
            // Origin plus x times the first matrix row plus y times the second: with scale 2 and
            // origin (10, 5), corner (1, 3) lands on (12, 11).
            var placed = _origin + _along * Vector128.Shuffle(corners, Vector128.Create(0, 0, 2, 2))
                + _up * Vector128.Shuffle(corners, Vector128.Create(1, 1, 3, 3));
            // AsVector2 reads the lower two lanes, so the second corner is moved down first.
            return (placed.AsVector2(), Vector128.Shuffle(placed, Vector128.Create(2, 3, 2, 3)).AsVector2());
        }
    }

    /// <summary>Turns the colours of quads into those of vertices.</summary>
    private readonly struct Brush(Colour colour, Material material)
    {
        public readonly uint Tone = material.Tone;

        private readonly Vector128<float> _colour = Vector128.Create(colour.R, colour.G, colour.B, colour.A);
        /// <summary>
        /// Additive clears the alpha byte but keeps the premultiplied colour, so blending adds it
        /// and takes nothing from the screen.
        /// </summary>
        private readonly uint _mask = material.Additive ? 0x00ff_ffff : 0xffff_ffff;

        public Brush(Renderer renderer)
            : this(renderer.Colour.WithAlpha(renderer.Colour.A * renderer.ShownOpacity), renderer.SharedMaterial)
        {
        }

        public bool IsClear => _colour[3] <= 0;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public uint Dip(in Colour colour)
        {
            // Reads the colour's memory as one vector, so Colour must stay four floats in the
            // order R, G, B, A.
            var mixed = Unsafe.As<Colour, Vector128<float>>(ref Unsafe.AsRef(in colour)) * _colour;
            // The last lane becomes 1 so that alpha isn't multiplied by itself when the colours
            // are premultiplied.
            var alpha = Vector128.Shuffle(mixed, Vector128.Create(3, 3, 3, 3)).WithElement(3, 1);
            // Adding a half makes the cut to whole numbers round: 0.5 gives 127.5, then 128.
            // Clamping first keeps each lane within one byte.
            mixed = Vector128.Min(Vector128.Max(mixed * alpha, Vector128<float>.Zero), Vector128<float>.One) * 255 + Vector128.Create(.5f);
            var bytes = Vector128.ConvertToInt32Native(mixed).AsByte();
            // Gathers the low byte of each lane, red lowest and alpha highest, which is where the
            // mask expects it.
            return Vector128.Shuffle(bytes, Vector128.Create((byte)0, 4, 8, 12, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)).AsUInt32()
                .ToScalar() & _mask;
        }
    }
}
