using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>The pages on which all pictures and glyphs lie, so that one draw call can show them all. Main thread only.</summary>
public sealed class Atlas
{
    public const int PageSize = 4096;

    /// <summary>As many as one shader can read.</summary>
    public const int MostPages = 8;

    /// <summary>Smaller copies of a page that stay free of what lies beside a picture: down to an eighth.</summary>
    public const int MipLevels = 4;

    /// <summary>The edge of each picture goes on this far, so that its blurred border never shows a neighbour.</summary>
    internal const int Border = 4;

    private const int Cell = 1 << (MipLevels - 1);

    private readonly List<AtlasPage> _pages = [];

    public static Atlas Shared { get; } = new();

    public IReadOnlyList<AtlasPage> Pages => _pages;

    /// <summary>Grows when regions that were handed out earlier are no longer right.</summary>
    public int Version { get; internal set; }

    /// <summary>The block after the white one on the first page stays clear.</summary>
    internal static Region EmptyRegion => new(0, 1.5f * Cell / PageSize, .5f * Cell / PageSize, 1.5f * Cell / PageSize, .5f * Cell / PageSize);

    /// <summary>Copies premultiplied RGBA pixels onto a page and answers where they lie.</summary>
    public Region Add(SKBitmap pixels)
    {
        if (pixels.ColorType != SKColorType.Rgba8888)
            throw new ArgumentException("The atlas takes RGBA pixels of 8 bits.", nameof(pixels));

        var (width, height) = (RoundUp(pixels.Width + 2 * Border), RoundUp(pixels.Height + 2 * Border));
        for (var i = 0; i <= _pages.Count; i++)
        {
            if (i == MostPages)
                break;
            if (i == _pages.Count)
                _pages.Add(new AtlasPage(isFirst: i == 0));
            if (_pages[i].Place(width, height) is not var (x, y))
                continue;

            _pages[i].Copy(pixels, x + Border, y + Border);
            const float Share = 1f / PageSize;
            return new Region(i, (x + Border) * Share, (y + Border) * Share, (x + Border + pixels.Width) * Share, (y + Border + pixels.Height) * Share);
        }

        Reports.ErrorOnce($"The atlas is full: {MostPages} pages of {PageSize} pixels are not enough.");
        return Region.Empty;

        static int RoundUp(int pixels) => (pixels + Cell - 1) / Cell * Cell;
    }
}
