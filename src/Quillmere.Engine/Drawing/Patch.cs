using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>New pixels for a rectangle of a page. They lie outside the managed heap, which would be slow to give so much back.</summary>
public sealed unsafe class Patch : IDisposable
{
    private void* _pixels;
    private Patch? _half;

    public Patch(int x, int y, int width, int height)
    {
        (X, Y, Width, Height) = (x, y, width, height);
        _pixels = NativeMemory.Alloc((nuint)(width * height), sizeof(uint));
    }

    private Patch(int x, int y, Patch from)
    {
        (X, Y, Width, Height) = (x, y, from.Width, from.Height);
        (_half, from._half) = (from._half?.MoveTo(x / 2, y / 2), null);
        _pixels = from._pixels;
        from._pixels = null;
    }

    public int X { get; }

    public int Y { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The same on the next smaller copy of the page, made when it is first asked for; it goes with this one.</summary>
    public Patch Half => _half ??= Halve();

    public Span<uint> Pixels => new(_pixels, _pixels is null ? 0 : Width * Height);

    /// <summary>
    /// Copies a picture, repeats its outermost pixels around it, and makes the smaller copies, too. It takes milliseconds, which the thread
    /// that paints can spare and a frame can't.
    /// </summary>
    public static Patch Of(SKBitmap picture)
    {
        if (picture.ColorType != SKColorType.Rgba8888)
            throw new ArgumentException("The atlas takes RGBA pixels of 8 bits.", nameof(picture));

        var source = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var stride = picture.RowBytes / 4;
        var patch = new Patch(0, 0, picture.Width + 2 * Atlas.Border, picture.Height + 2 * Atlas.Border);
        for (var row = -Atlas.Border; row < picture.Height + Atlas.Border; row++)
        {
            var from = source.Slice(Math.Clamp(row, 0, picture.Height - 1) * stride, picture.Width);
            var to = patch.Row(row + Atlas.Border);
            to[..Atlas.Border].Fill(from[0]);
            from.CopyTo(to[Atlas.Border..]);
            to[^Atlas.Border..].Fill(from[^1]);
        }

        for (var (copy, level) = (patch, 1); level < Atlas.MipLevels; level++)
            copy = copy.Half;
        return patch;
    }

    public Span<uint> Row(int row) => Pixels.Slice(row * Width, Width);

    /// <summary>Gives its pixels to a patch at another place, and has none any more.</summary>
    public Patch MoveTo(int x, int y) => new(x, y, from: this);

    public void Dispose()
    {
        NativeMemory.Free(_pixels);
        _pixels = null;
        _half?.Dispose();
    }

    /// <summary>Adds two of the four bytes at a time, with room for their sums between them.</summary>
    internal static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Even = 0x00ff00ff;
        var low = ((a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002) >> 2 & Even;
        var high = ((a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002) >> 2 & Even;
        return low | high << 8;
    }

    /// <summary>An odd last row or column counts twice.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // its first calls, at the start of the game, are its longest
    private Patch Halve()
    {
        var half = new Patch(X / 2, Y / 2, (Width + 1) / 2, (Height + 1) / 2);
        for (var row = 0; row < Height; row += 2)
        {
            Span<uint> upper = Row(row), lower = Row(Math.Min(row + 1, Height - 1)), to = half.Row(row / 2);
            for (var left = 0; left < Width; left += 2)
            {
                var right = Math.Min(left + 1, Width - 1);
                to[left / 2] = Mean(upper[left], upper[right], lower[left], lower[right]);
            }
        }

        return half;
    }
}
