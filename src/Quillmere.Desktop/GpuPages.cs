using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>The atlas on the graphics card, one texture a page.</summary>
internal sealed unsafe class GpuPages : IDisposable
{
    /// <summary>Frames between a change and new smaller copies: while pictures arrive, making them each time would cost more than it shows.</summary>
    private const int FramesToSettle = 15;

    private readonly List<Page> _pages = [];

    /// <summary>Brings changes over and binds every page to the texture slot of its number.</summary>
    public void Bind(Atlas atlas)
    {
        for (; _pages.Count > atlas.Pages.Count; _pages.RemoveAt(_pages.Count - 1))
            Rlgl.UnloadTexture(_pages[^1].Texture);
        for (var i = 0; i < atlas.Pages.Count; i++)
        {
            Rlgl.ActiveTextureSlot(i); // first: an upload unbinds what the slot holds
            if (i == _pages.Count)
                _pages.Add(new Page());
            Update(_pages[i], atlas.Pages[i]);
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
        if (page.Texture == 0)
            page.Texture = Rlgl.LoadTexture(null, Atlas.PageSize, Atlas.PageSize, PixelFormat.UncompressedR8G8B8A8, 1);
        while (source.TakePatch() is { } patch)
        {
            using (patch)
                fixed (uint* pixels = patch.Pixels)
                    Rlgl.UpdateTexture(page.Texture, patch.X, patch.Y, patch.Width, patch.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
            page.Age = 0;
        }

        if (page.Age == 0)
            SetFilter(page, smallerCopies: false); // they lack what has just come, and small pictures would vanish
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
