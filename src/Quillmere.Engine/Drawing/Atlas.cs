using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>The pages on which all pictures and glyphs lie, so that few draw calls can show them all. Main thread only.</summary>
public sealed class Atlas
{
    public const int PageSize = 4096;

    public const int MostPages = 8;

    /// <summary>A page and its smaller copies, down to an eighth: so far a picture's border keeps its neighbours away.</summary>
    public const int MipLevels = 4;

    /// <summary>The edge of each picture goes on this far around it.</summary>
    public const int Border = 4;

    /// <summary>From here on pages hold nothing but close-ups, and go with them.</summary>
    internal const int FirstForCloseUps = 5;

    private readonly AtlasPage?[] _pages = new AtlasPage?[MostPages];

    public Atlas() => _pages[0] = new AtlasPage(this, RowsForGlyphs(0), hasWhiteCorner: true);

    public static Atlas Shared { get; } = new();

    /// <summary>None where nothing lies.</summary>
    public IReadOnlyList<AtlasPage?> Pages => _pages;

    /// <summary>Grows when pictures have got another place.</summary>
    public int Version { get; private set; }

    internal static Range ForCloseUps => FirstForCloseUps..;

    internal static Range ForAllElse => ..FirstForCloseUps;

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
            page?.HandOver();
    }

    public void LeaveCard()
    {
        IsOnCard = false;
        foreach (var page in _pages)
            page?.DropPatches();
    }

    /// <summary>Copies premultiplied RGBA pixels onto a page and answers where they lie.</summary>
    public Region Add(SKBitmap pixels, object? owner = null)
    {
        using var patch = Patch.Of(pixels);
        if (TryAdd(patch, owner, ForAllElse, mayBeginPage: true) is { } region)
            return region;

        Reports.ErrorOnce("The atlas is full.");
        return new Region(MostPages, 0, 0, 0, 0);
    }

    /// <summary>None when these pages have no room. Otherwise the page takes the pixels.</summary>
    internal Region? TryAdd(Patch picture, object? owner, Range pages, bool mayBeginPage)
    {
        var (first, count) = pages.GetOffsetAndLength(MostPages);
        for (var i = first; i < first + count; i++)
        {
            if (_pages[i] is null && !mayBeginPage)
                continue;

            _pages[i] ??= new AtlasPage(this, RowsForGlyphs(i));
            if (_pages[i]!.TryAdd(picture, owner) is not var (x, y))
                continue;

            const float Share = 1f / PageSize;
            var (left, right) = ((x + Border) * Share, (x + picture.Width - Border) * Share);
            return new Region(i, left, (y + Border) * Share, right, (y + picture.Height - Border) * Share);
        }

        return null;
    }

    /// <summary>Whether a picture of that size would find a place on pages that are there.</summary>
    internal bool HasGap(int width, int height, Range pages)
    {
        foreach (var page in _pages.AsSpan(pages))
            if (page?.HasGap(width, height) is true)
                return true;
        return false;
    }

    /// <summary>Lets others have the place of a picture.</summary>
    public void Free(Region region)
    {
        if (region.Page < MostPages)
            _pages[region.Page]?.Free(region);
    }

    /// <summary>False for the imaginary page of a picture that isn't painted yet.</summary>
    public bool HasPage(int page) => page < MostPages && _pages[page] is not null;

    internal bool HasAny(Range pages) => _pages.AsSpan(pages).ContainsAnyExcept((AtlasPage?)null);

    /// <summary>The picture or glyph that lies at a point of a page, from 0 to 1.</summary>
    internal object? OwnerAt(int page, float x, float y) => page < MostPages ? _pages[page]?.OwnerAt(x, y) : null;

    /// <summary>Every page costs memory, and time for each pixel that is drawn.</summary>
    internal void DropEmptyPages(Range pages)
    {
        foreach (ref var page in _pages.AsSpan(pages))
        {
            if (page is not { IsEmpty: true })
                continue;

            page.DropPatches();
            page = null;
        }
    }

    /// <summary>Has everyone who shows a picture take its region again.</summary>
    internal void TellChange() => Version++;

    /// <summary>Pictures leave so many rows to glyphs, which can't make room for themselves.</summary>
    private static int RowsForGlyphs(int page) => page switch
    {
        0 => 256,
        FirstForCloseUps - 1 => PageSize / 2,
        _ => 0,
    };
}
