/*
 * Turns the quads of a draw list into pixels of a new bitmap. Each quad is first cut into two
 * triangles in pixel coordinates, with the slopes of texture place and colour worked out once.
 * Horizontal bands of rows are then filled in parallel, and each band walks the whole triangle
 * list in drawing order, so later quads blend over earlier ones. Bands share the bitmap and the
 * list without locks: no row belongs to two bands, and the list stays unchanged while they run.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using System.Threading.Tasks;
using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>Draws a list of quads on the processor, pixel for pixel as the graphics card would.</summary>
internal static class Rasteriser
{
    private static readonly Vector4 _plainTone = new(0, 1, 1, 0);

    /// <summary>Starts on black, as the window does.</summary>
    public static SKBitmap Draw(DrawList drawing, int width, int height)
    {
        var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        picture.Erase(SKColors.Black);

        var texture = new MipTexture(Atlas.Shared);
        var triangles = Triangles(drawing, width, height);
        // Never more bands than rows. With 8 processors and 720 rows there are 32 bands of 22 or
        // 23 rows, enough to even out busy and empty parts.
        var bands = Math.Min(height, Environment.ProcessorCount * 4);
        Parallel.For(0, bands, band =>
        {
            var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
            // A band's end is the same division as the next one's start, so rounding leaves no gap
            // or overlap.
            var (first, end) = (height * band / bands, height * (band + 1) / bands);
            foreach (ref readonly var triangle in CollectionsMarshal.AsSpan(triangles))
                Fill(triangle, texture, pixels, width, first, end);
        });
        return picture;
    }

    private static List<Triangle> Triangles(DrawList drawing, int width, int height)
    {
        var triangles = new List<Triangle>(drawing.QuadCount * 2);
        foreach (var pass in drawing.Passes)
        {
            var vertices = drawing.Vertices.Slice(pass.First * 4, pass.Count * 4);
            for (var i = 0; i < vertices.Length; i += 4)
            {
                Add(vertices[i], vertices[i + 1], vertices[i + 2], pass.Camera);
                Add(vertices[i], vertices[i + 2], vertices[i + 3], pass.Camera);
            }
        }

        return triangles;

        void Add(in Vertex a, in Vertex b, in Vertex c, in Matrix4x4 camera)
        {
            var triangle = new Triangle(Place(a, camera), Place(b, camera), Place(c, camera), a, b, c);
            if (triangle.IsVisible(width, height))
                triangles.Add(triangle);
        }

        // Maps -1 to 1 onto the picture and turns y over, since rows count downwards: at width
        // 1280, x = 0 becomes 640. There is no division by w, so a perspective camera would not
        // work here.
        Vector2 Place(in Vertex vertex, in Matrix4x4 camera)
        {
            var place = Vector2.Transform(vertex.Position, camera);
            return new Vector2((place.X + 1) / 2 * width, (1 - place.Y) / 2 * height);
        }
    }

    /// <summary>
    /// Fills the rows from <paramref name="first"/> up to <paramref name="end"/>; a pixel counts if its middle lies inside.
    /// </summary>
    private static void Fill(in Triangle triangle, MipTexture texture, Span<uint> pixels, int width, int first, int end)
    {
        // The first row whose middle is at or below the top: 10.5 gives row 10, 10.6 gives row 11.
        // The same rounding for the end leaves a middle exactly on the bottom to the neighbour.
        first = Math.Max(first, (int)Math.Ceiling(triangle.Top - .5));
        end = Math.Min(end, (int)Math.Ceiling(triangle.Bottom - .5));
        for (var y = first; y < end; y++)
        {
            var (left, right) = triangle.Row(y + .5);
            var x = Math.Max(0, (int)Math.Ceiling(left - .5));
            var stop = Math.Min(width, (int)Math.Ceiling(right - .5));
            var row = pixels.Slice(y * width, width);
            for (; x < stop; x++)
            {
                var place = new Vector2(x + .5f, y + .5f);
                var texel = texture.Sample(triangle.Page, triangle.TextureAt(place), triangle.MipLevel);
                if (texel == Vector4.Zero)
                    continue;

                var colour = triangle.ColourAt(place);
                var pixel = triangle.Tone == _plainTone ? texel * colour : PixelColours.Mix(texel, colour, triangle.Tone);
                // Colours are premultiplied, so only the old pixel is weighted. With opacity 0 the
                // old pixel stays whole and light is added, perhaps beyond 1, which Pack cuts off.
                row[x] = Pack(pixel + Unpack(row[x]) * (1 - pixel.W));
            }
        }
    }

    internal static Vector4 Unpack(uint bytes)
    {
        var wide = Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalarUnsafe(bytes).AsByte()));
        return Vector128.ConvertToSingle(wide.AsInt32()).AsVector4() * (1 / 255f);
    }

    /// <summary>
    /// Clamping keeps a channel from spilling into the next one's bits; the added half makes the
    /// cast round, so 0.5 becomes 128.
    /// </summary>
    private static uint Pack(Vector4 colour)
    {
        colour = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(.5f);
        return (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)colour.W << 24;
    }

    /// <summary>Half a quad on the screen. Texture place and colour run evenly over it, so each is a start and two slopes.</summary>
    private readonly struct Triangle
    {
        public readonly int Page;
        public readonly Vector4 Tone;
        public readonly double Top;
        public readonly double Bottom;

        public readonly float MipLevel;

        private readonly Vector2 _a;
        private readonly Vector2 _b;
        private readonly Vector2 _c;
        private readonly Vector2 _texture;
        private readonly Vector2 _textureX;
        private readonly Vector2 _textureY;
        private readonly Vector4 _colour;
        private readonly Vector4 _colourX;
        private readonly Vector4 _colourY;

        public Triangle(Vector2 a, Vector2 b, Vector2 c, in Vertex from, in Vertex second, in Vertex third)
        {
            (_a, _b, _c) = (a, b, c);
            Top = Math.Min(a.Y, Math.Min(b.Y, c.Y));
            Bottom = Math.Max(a.Y, Math.Max(b.Y, c.Y));
            // The right edge of page 3 has x = 4, so the lowest corner tells the page, even when a
            // mirrored picture starts at that edge.
            Page = (int)Math.Min(from.Texture.X, Math.Min(second.Texture.X, third.Texture.X));
            // Read from the first corner only. A byte of 128 comes out as exactly 1, which the
            // comparison with _plainTone needs.
            var tone = Unpack(from.Tone) * 255;
            Tone = new Vector4(tone.X / 256, tone.Y / 128, tone.Z / 128, tone.W / 255);

            var (ab, ac) = (b - a, c - a);
            var area = ab.X * ac.Y - ab.Y * ac.X;
            // Shares of the second and third corner gained per pixel in x and y. With ab = (10, 0)
            // and ac = (0, 20) the area is 200, bx is 0.1 and cy 0.05. The sign of the area
            // cancels out, so either winding works; an area of 0 makes the slopes infinite or NaN.
            var (bx, by, cx, cy) = (ac.Y / area, -ac.X / area, -ab.Y / area, ab.X / area);
            var (toSecond, toThird) = (second.Texture - from.Texture, third.Texture - from.Texture);
            _texture = from.Texture - new Vector2(Page, 0);
            _textureX = toSecond * bx + toThird * cx;
            _textureY = toSecond * by + toThird * cy;
            _colour = Unpack(from.Colour);
            _colourX = (Unpack(second.Colour) - _colour) * bx + (Unpack(third.Colour) - _colour) * cx;
            _colourY = (Unpack(second.Colour) - _colour) * by + (Unpack(third.Colour) - _colour) * cy;
            MipLevel = PixelColours.MipLevel(_textureX * Atlas.PageSize, _textureY * Atlas.PageSize);
        }

        /// <summary>
        /// A level that is not finite rejects the triangle before any pixel is sampled with it.
        /// </summary>
        public bool IsVisible(int width, int height) =>
            float.IsFinite(MipLevel) && Top < height && Bottom > 0 && Math.Min(_a.X, Math.Min(_b.X, _c.X)) < width
                && Math.Max(_a.X, Math.Max(_b.X, _c.X)) > 0;

        public Vector2 TextureAt(Vector2 place) => _texture + _textureX * (place.X - _a.X) + _textureY * (place.Y - _a.Y);

        public Vector4 ColourAt(Vector2 place) => _colour + _colourX * (place.X - _a.X) + _colourY * (place.Y - _a.Y);

        /// <summary>
        /// Where a row enters and leaves. Neighbours get the same number for a common edge, so no pixel is missed or drawn twice.
        /// </summary>
        public (double Left, double Right) Row(double y)
        {
            var (left, right) = (double.MaxValue, double.MinValue);
            Cross(_a, _b);
            Cross(_b, _c);
            Cross(_c, _a);
            return (left, right);

            void Cross(Vector2 from, Vector2 to)
            {
                // Neighbours may walk a common edge in opposite directions; sorting its ends makes
                // both compute the identical number.
                if (from.Y > to.Y)
                    (from, to) = (to, from);
                // The lower end is left out, so a corner between two edges going down counts once.
                // Level edges always return here, which also keeps the division below from meeting
                // zero.
                if (y < from.Y || y >= to.Y)
                    return;

                var x = from.X + (y - from.Y) * ((double)to.X - from.X) / ((double)to.Y - from.Y);
                (left, right) = (Math.Min(left, x), Math.Max(right, x));
            }
        }
    }
}
