/*
 * Clips a quad against the four edges of an area, then of each area around it, and splits the
 * remaining polygon into quads. The lists are reused between calls, so one instance serves one
 * call at a time. Corners are read as they stand, so the area's Follow has to come first.
 */
using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>Cuts a quad along the edges of clip areas; what is left becomes quads again.</summary>
internal sealed class Clipper
{
    private readonly List<Vertex> _shape = [];
    private readonly List<Vertex> _cut = [];
    private readonly List<Vertex> _quads = [];

    /// <summary>The part of a quad that lies inside an area and all areas around it; valid until the next call.</summary>
    public ReadOnlySpan<Vertex> Clip(ReadOnlySpan<Vertex> quad, ClipArea area)
    {
        _shape.Clear();
        _shape.AddRange(quad);
        for (var outer = area; outer is not null && _shape.Count > 0; outer = outer.Outer)
            CutBy(outer.Corners);

        _quads.Clear();
        // A fan around the first vertex, two triangles to a quad. Five vertices give 0,1,2,3 and
        // 0,3,4,4, where the repeated last one makes an empty triangle; fewer than three give
        // nothing.
        for (var i = 1; i + 1 < _shape.Count; i += 2)
        {
            _quads.Add(_shape[0]);
            _quads.Add(_shape[i]);
            _quads.Add(_shape[i + 1]);
            _quads.Add(_shape[Math.Min(i + 2, _shape.Count - 1)]);
        }

        return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_quads);
    }

    private void CutBy(ReadOnlySpan<Vector2> corners)
    {
        // A mirrored area has its corners clockwise; flipping the edges keeps the inside at side
        // >= 0.
        var turn = Cross(corners[1] - corners[0], corners[2] - corners[1]) < 0 ? -1 : 1;
        for (var i = 0; i < 4; i++)
        {
            var from = corners[i];
            var edge = (corners[(i + 1) & 3] - from) * turn;
            _cut.Clear();
            for (var k = 0; k < _shape.Count; k++)
            {
                var (here, next) = (_shape[k], _shape[(k + 1) % _shape.Count]);
                var (side, nextSide) = (Cross(edge, here.Position - from), Cross(edge, next.Position - from));
                if (side >= 0)
                    _cut.Add(here);
                // The sides differ in sign here, so the divisor can't be zero: 3 and -1 cut at
                // 0.75 of the way.
                if (side >= 0 != nextSide >= 0)
                    _cut.Add(Between(here, next, side / (side - nextSide)));
            }

            _shape.Clear();
            _shape.AddRange(_cut);
        }
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static Vertex Between(in Vertex from, in Vertex to, float share) => new(
        Vector2.Lerp(from.Position, to.Position, share), Vector2.Lerp(from.Texture, to.Texture, share),
        Mix(from.Colour, to.Colour, share), from.Tone);

    private static uint Mix(uint from, uint to, float share)
    {
        if (from == to)
            return from;

        var mixed = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var (a, b) = (from >> shift & 0xff, to >> shift & 0xff);
            // Subtracts as float, since uint would wrap when b is smaller; .5 rounds to nearest.
            mixed |= (uint)(a + ((float)b - a) * share + .5f) << shift;
        }

        return mixed;
    }
}
