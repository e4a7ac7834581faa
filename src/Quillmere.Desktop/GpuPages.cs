using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>The atlas on the graphics card, one texture for each page that holds anything.</summary>
internal sealed unsafe class GpuPages : IDisposable
{
    private readonly (uint Name, int Copy)[] _textures = new (uint, int)[Atlas.MostPages];

    /// <summary>Brings changes over.</summary>
    public void Update(Atlas atlas)
    {
        for (var i = 0; i < _textures.Length; i++)
        {
            if (atlas.Pages[i] is not { } page)
            {
                Unload(i);
                continue;
            }

            if (page.TakePatch() is not { } patch)
                continue;

            if (_textures[i].Name == 0)
                _textures[i] = (CreateTexture(), 0);
            Rlgl.EnableTexture(_textures[i].Name);
            for (; patch is not null; patch = page.TakePatch())
                Upload(patch, level: 0);
        }
    }

    /// <summary>Has a page, or one of its smaller copies, read by what is drawn next.</summary>
    public void Bind(int page, int copy)
    {
        var (texture, copyBefore) = _textures[page];
        Rlgl.EnableTexture(texture);
        if (copy == copyBefore)
            return;

        OpenGl.TexParameteri(OpenGl.Texture2D, OpenGl.TextureBaseLevel, copy);
        _textures[page] = (texture, copy);
    }

    public void Dispose()
    {
        for (var i = 0; i < _textures.Length; i++)
            Unload(i);
    }

    private void Unload(int page)
    {
        if (_textures[page].Name != 0)
            Rlgl.UnloadTexture(_textures[page].Name);
        _textures[page] = default;
    }

    /// <summary>
    /// Whoever draws says which copy is read, so the filter needs none of them. It does while the texture gets its size, or the driver
    /// makes it twice: first without them.
    /// </summary>
    private static uint CreateTexture()
    {
        var texture = Rlgl.LoadTexture(null, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.EnableTexture(texture);

        // All of them, or it counts as incomplete, though only the first are ever read.
        for (var level = 0; Atlas.PageSize >> level > 0; level++)
        {
            var size = Atlas.PageSize >> level;
            OpenGl.TexImage2D(OpenGl.Texture2D, level, OpenGl.Rgba8, size, size, 0, OpenGl.Rgba, OpenGl.UnsignedByte, null);
        }

        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        return texture;
    }

    /// <summary>With its smaller copies. Having those of a whole page made stops the game for half a second without a card.</summary>
    private void Upload(Patch patch, int level)
    {
        using (patch)
        {
            fixed (uint* pixels = patch.Pixels)
                OpenGl.TexSubImage2D(
                    OpenGl.Texture2D, level, patch.X, patch.Y, patch.Width, patch.Height, OpenGl.Rgba, OpenGl.UnsignedByte, pixels);
            if (level + 1 < Atlas.MipLevels)
                Upload(patch.Half, level + 1);
        }
    }
}
