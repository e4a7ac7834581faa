using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>The pages on which all pictures and glyphs lie, so that one draw call can show them all. Main thread only.</summary>
public sealed class Atlas
{
    public const int PageSize = 4096;

    /// <summary>As many as one shader can read.</summary>
    public const int MostPages = 8;

    /// <summary>A page and its smaller copies, down to an eighth: so far a picture's border keeps its neighbours away.</summary>
    public const int MipLevels = 4;

    /// <summary>The edge of each picture goes on this far around it.</summary>
    public const int Border = 4;

    private const int Cell = 1 << (MipLevels - 1);

    private readonly List<AtlasPage> _pages = [];

    public Atlas() => _pages.Add(new AtlasPage(this, isFirst: true));

    public static Atlas Shared { get; } = new();

    public IReadOnlyList<AtlasPage> Pages => _pages;

    /// <summary>Grows when pictures have got another place.</summary>
    public int Version { get; private set; }

    /// <summary>Whether the pages have their pixels in memory too, as snapshots need them.</summary>
    internal bool KeepsPixels { get; private set; } = true;

    internal bool IsOnCard { get; private set; }

    /// <summary>From now on the pages hand out patches, the first of which hold all that is there.</summary>
    /// <param name="forGood">
    /// The card has the only copy, which saves 64 MB a page. There can be no snapshot and no other window then.
    /// </param>
    public void MoveToCard(bool forGood)
    {
        (IsOnCard, KeepsPixels) = (true, !forGood);
        foreach (var page in _pages)
            page.HandOver();
    }

    public void LeaveCard()
    {
        IsOnCard = false;
        foreach (var page in _pages)
            page.DropPatches();
    }

    /// <summary>Copies premultiplied RGBA pixels onto a page and answers where they lie.</summary>
    public Region Add(SKBitmap pixels)
    {
        if (TryAdd(pixels, null, MostPages, out var region))
            return region;

        Reports.ErrorOnce($"The atlas is full: {MostPages} pages of {PageSize} pixels are not enough.");
        return new Region(MostPages, 0, 0, 0, 0);
    }

    /// <summary>False when none of the first so many pages has room.</summary>
    internal bool TryAdd(SKBitmap pixels, Picture? owner, int pages, out Region region)
    {
        if (pixels.ColorType != SKColorType.Rgba8888)
            throw new ArgumentException("The atlas takes RGBA pixels of 8 bits.", nameof(pixels));

        var (width, height) = (RoundUp(pixels.Width + 2 * Border), RoundUp(pixels.Height + 2 * Border));
        for (var i = 0; i < pages; i++)
        {
            if (i == _pages.Count)
                _pages.Add(new AtlasPage(this, isFirst: false));
            if (_pages[i].Place(width, height, owner) is not var (x, y))
                continue;

            (x, y) = (x + Border, y + Border);
            _pages[i].Copy(pixels, x, y);
            const float Share = 1f / PageSize;
            region = new Region(i, x * Share, y * Share, (x + pixels.Width) * Share, (y + pixels.Height) * Share);
            return true;
        }

        region = default;
        return false;

        static int RoundUp(int pixels) => (pixels + Cell - 1) / Cell * Cell;
    }

    /// <summary>Lets others have the place of a picture.</summary>
    public void Free(Region region)
    {
        if (region.Page < _pages.Count)
            _pages[region.Page].Free(region.Left, region.Top);
    }

    /// <summary>The picture that lies at a point of a page, from 0 to 1; none for glyphs.</summary>
    internal Picture? OwnerAt(int page, float x, float y) => page < _pages.Count ? _pages[page].OwnerAt(x, y) : null;

    /// <summary>All pictures that have a place.</summary>
    internal HashSet<Picture> FindOwners()
    {
        var owners = new HashSet<Picture>();
        foreach (var page in _pages)
            page.CollectOwners(owners);
        return owners;
    }

    /// <summary>Every page costs memory, and time for each pixel that is drawn.</summary>
    internal void DropEmptyPages()
    {
        for (; _pages[^1].UsedHeight == 0; _pages.RemoveAt(_pages.Count - 1))
            _pages[^1].DropPatches();
    }

    /// <summary>Has everyone who shows a picture take its region again.</summary>
    internal void TellChange() => Version++;
}
