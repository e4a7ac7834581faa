using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>Fills the first pages of the atlas with flat strips, so that what is higher needs another one.</summary>
internal sealed class FullPages : IDisposable
{
    private readonly List<Region> _strips = [];

    /// <param name="pages">So many have no room.</param>
    /// <param name="rowsOfNext">So many rows of the next one are taken, too.</param>
    public FullPages(int pages = 2, int rowsOfNext = 0)
    {
        using var strip = new SKBitmap(4000, 16, SKColorType.Rgba8888, SKAlphaType.Premul);
        do
            _strips.Add(Atlas.Shared.Add(strip));
        while (_strips[^1].Page < pages || Atlas.Shared.Pages[pages].UsedHeight < rowsOfNext);
    }

    public void Dispose() => _strips.ForEach(Atlas.Shared.Free);
}
