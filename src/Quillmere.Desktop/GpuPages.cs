using System.Runtime.InteropServices;
using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>The atlas on the graphics card, one texture a page.</summary>
internal sealed unsafe class GpuPages : IDisposable
{
    private const uint Texture2D = 0x0DE1, Rgba = 0x1908, UnsignedByte = 0x1401;

    // The window library can't make or change a single one of the smaller copies, so that is asked of OpenGL itself.
    private readonly delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void> _texImage2D =
        (delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void>)Find("glTexImage2D");

    private readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> _texSubImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexSubImage2D");

    private readonly List<uint> _textures = [];

    private static string OpenGL =>
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    /// <summary>Brings changes over and binds every page to the texture slot of its number.</summary>
    public void Bind(Atlas atlas)
    {
        for (; _textures.Count > atlas.Pages.Count; _textures.RemoveAt(_textures.Count - 1))
            Rlgl.UnloadTexture(_textures[^1]);
        for (var i = 0; i < atlas.Pages.Count; i++)
        {
            Rlgl.ActiveTextureSlot(i); // first: making a texture unbinds what the slot holds
            if (i == _textures.Count)
                _textures.Add(CreateTexture());
            Rlgl.EnableTexture(_textures[i]);
            while (atlas.Pages[i].TakePatch() is { } patch)
                Upload(patch, level: 0);
        }
    }

    public void Unbind()
    {
        for (var i = _textures.Count - 1; i >= 0; i--)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.DisableTexture();
        }
    }

    public void Dispose()
    {
        foreach (var texture in _textures)
            Rlgl.UnloadTexture(texture);
        _textures.Clear();
    }

    private static nint Find(string operation) => NativeLibrary.GetExport(NativeLibrary.Load(OpenGL), operation);

    /// <summary>It gets its size after its filter, or the driver makes it twice: first without the smaller copies.</summary>
    private uint CreateTexture()
    {
        const uint Rgba8 = 0x8058;
        var texture = Rlgl.LoadTexture(null, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.EnableTexture(texture);

        // All of them, or it counts as incomplete, though the shader reads only the first.
        for (var level = 0; Atlas.PageSize >> level > 0; level++)
            _texImage2D(Texture2D, level, Rgba8, Atlas.PageSize >> level, Atlas.PageSize >> level, 0, Rgba, UnsignedByte, null);
        return texture;
    }

    /// <summary>With its smaller copies. Having those of a whole page made stops the game for half a second without a card.</summary>
    private void Upload(Patch patch, int level)
    {
        using (patch)
        {
            fixed (uint* pixels = patch.Pixels)
                _texSubImage2D(Texture2D, level, patch.X, patch.Y, patch.Width, patch.Height, Rgba, UnsignedByte, pixels);
            if (level + 1 < Atlas.MipLevels)
                Upload(patch.Halved(), level + 1);
        }
    }
}
