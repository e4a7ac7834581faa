using Quillmere.Engine.Drawing;
using SkiaSharp;

namespace Quillmere.Engine.Tests.Drawing;

/// <summary>Fills the first two pages of the atlas with flat strips, so that what is higher needs a third.</summary>
internal sealed class FullPages : IDisposable
{
    private readonly List<Region> _strips = [];

    public FullPages()
    {
        using var strip = new SKBitmap(4000, 16, SKColorType.Rgba8888, SKAlphaType.Premul);
        do
            _strips.Add(Atlas.Shared.Add(strip));
        while (_strips[^1].Page < 2);
    }

    public void Dispose() => _strips.ForEach(Atlas.Shared.Free);
}
