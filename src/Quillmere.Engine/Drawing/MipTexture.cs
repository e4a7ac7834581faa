using System.Numerics;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace Quillmere.Engine.Drawing;

/// <summary>The atlas as a graphics card reads it: mixed from four texels, and from smaller copies where it is shown small.</summary>
internal sealed class MipTexture
{
    private static readonly ConditionalWeakTable<AtlasPage, Copies> _known = [];

    private readonly uint[][]?[] _pages = new uint[Atlas.MostPages][][];

    public MipTexture(Atlas atlas)
    {
        for (var i = 0; i < _pages.Length; i++)
            if (atlas.Pages[i] is { } page)
                _pages[i] = _known.GetValue(page, static _ => new Copies()).For(page);
    }

    /// <param name="page">The number of the page.</param>
    /// <param name="place">On the page, 0 to 1.</param>
    /// <param name="level">The copy to read, see <see cref="PixelColours.MipLevel"/>; between two of them both are mixed.</param>
    public Vector4 Sample(int page, Vector2 place, float level)
    {
        if (page >= _pages.Length || _pages[page] is not { } copies)
            return Vector4.Zero; // a picture that is not painted yet

        level = Math.Min(level, Atlas.MipLevels - 1);
        var (whole, part) = ((int)level, level - (int)level);
        var fine = Sample(copies[whole], Atlas.PageSize >> whole, place);
        return part == 0 ? fine : Vector4.Lerp(fine, Sample(copies[whole + 1], Atlas.PageSize >> (whole + 1), place), part);
    }

    private static Vector4 Sample(uint[] texels, int size, Vector2 place)
    {
        place = place * size - new Vector2(.5f);
        var (left, top) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var (x, y) = (place.X - left, place.Y - top);
        var upper = Vector4.Lerp(At(left, top), At(left + 1, top), x);
        var lower = Vector4.Lerp(At(left, top + 1), At(left + 1, top + 1), x);
        return Vector4.Lerp(upper, lower, y);

        Vector4 At(int column, int row)
        {
            var texel = Math.Clamp(row, 0, size - 1) * size + Math.Clamp(column, 0, size - 1);
            return Rasteriser.Unpack(texel < texels.Length ? texels[texel] : 0);
        }
    }

    /// <summary>The smaller copies of one page, made again when the page has changed. They reach as far down as the page is used.</summary>
    private sealed class Copies
    {
        private readonly uint[][] _levels = new uint[Atlas.MipLevels][];
        private int _version = -1;

        public uint[][] For(AtlasPage page)
        {
            if (_version == page.Version)
                return _levels;

            _version = page.Version;
            _levels[0] = page.Texels;
            for (var level = 1; level < Atlas.MipLevels; level++)
                _levels[level] = Halve(_levels[level - 1], Atlas.PageSize >> level, page.UsedHeight >> level);
            return _levels;
        }

        private static uint[] Halve(uint[] from, int width, int height)
        {
            var half = new uint[width * height];
            Parallel.For(0, height, y =>
            {
                for (var x = 0; x < width; x++)
                {
                    var at = y * 4 * width + x * 2;
                    half[y * width + x] = Patch.Mean(from[at], from[at + 1], from[at + 2 * width], from[at + 2 * width + 1]);
                }
            });
            return half;
        }
    }
}
