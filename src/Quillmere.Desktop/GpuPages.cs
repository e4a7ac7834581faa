using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>The atlas on the graphics card, one texture a page.</summary>
internal sealed unsafe class GpuPages : IDisposable
{
    /// <summary>Frames between a change and new smaller copies: while pictures arrive, making them each time would cost more than it shows.</summary>
    private const int FramesToSettle = 15;

    private readonly List<Page> _pages = [];

    public int Count => _pages.Count;

    /// <summary>Brings changed rows over and binds every page to the texture slot of its number.</summary>
    public void Bind(Atlas atlas)
    {
        for (var i = 0; i < atlas.Pages.Count; i++)
        {
            if (i == _pages.Count)
                _pages.Add(new Page());
            Update(_pages[i], atlas.Pages[i]);
            Rlgl.ActiveTextureSlot(i);
            Rlgl.EnableTexture(_pages[i].Texture);
        }
    }

    public void Unbind()
    {
        for (var i = _pages.Count - 1; i >= 0; i--)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.DisableTexture();
        }
    }

    public void Dispose()
    {
        foreach (var page in _pages)
            Rlgl.UnloadTexture(page.Texture);
        _pages.Clear();
    }

    private static void Update(Page page, AtlasPage source)
    {
        var changed = source.TakeChangedRows(out var first, out var count);
        if (page.Texture == 0)
        {
            fixed (uint* pixels = source.Pixels)
                page.Texture = Rlgl.LoadTexture(pixels, Atlas.PageSize, Atlas.PageSize, PixelFormat.UncompressedR8G8B8A8, 1);
            SetFilter(page, smallerCopies: false);
            page.Age = 0;
        }
        else if (changed)
        {
            fixed (uint* pixels = source.Pixels.Slice(first * Atlas.PageSize, count * Atlas.PageSize))
                Rlgl.UpdateTexture(page.Texture, 0, first, Atlas.PageSize, count, PixelFormat.UncompressedR8G8B8A8, pixels);
            SetFilter(page, smallerCopies: false); // they lack what has just come, and small pictures would vanish
            page.Age = 0;
        }

        if (page.Age++ != FramesToSettle)
            return;

        var levels = 0;
        Rlgl.GenTextureMipmaps(page.Texture, Atlas.PageSize, Atlas.PageSize, PixelFormat.UncompressedR8G8B8A8, &levels);
        SetFilter(page, smallerCopies: true);
    }

    private static void SetFilter(Page page, bool smallerCopies)
    {
        Rlgl.TextureParameters(page.Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(page.Texture, Rlgl.TEXTURE_MIN_FILTER, smallerCopies ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(page.Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(page.Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    private sealed class Page
    {
        public uint Texture;
        public int Age;
    }
}
