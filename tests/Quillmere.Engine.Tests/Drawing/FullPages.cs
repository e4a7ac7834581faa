using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>Fills the first pages of the atlas with flat strips, so that what is higher needs another one.</summary>
internal sealed class FullPages : IDisposable
{
    private readonly List<Region> _strips = [];

    /// <param name="pages">So many have no room.</param>
    public FullPages(int pages = 2)
    {
        Fill(pages, Atlas.PageSize - 2 * Atlas.Border);
        Fill(pages, 56); // beside what other tests have left
    }

    public void Dispose() => _strips.ForEach(Atlas.Shared.Free);

    private void Fill(int pages, int width)
    {
        using var strip = new SKBitmap(width, 16, SKColorType.Rgba8888, SKAlphaType.Premul);
        var region = Atlas.Shared.Add(strip);
        for (; region.Page < pages; region = Atlas.Shared.Add(strip))
            _strips.Add(region);
        Atlas.Shared.Free(region);
    }
}
