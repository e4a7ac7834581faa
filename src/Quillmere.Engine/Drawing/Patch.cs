using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmere.Engine.Drawing;

/// <summary>New pixels for a rectangle of a page. They lie outside the managed heap, which would be slow to give so much back.</summary>
public sealed unsafe class Patch(int x, int y, int width, int height) : IDisposable
{
    private void* _pixels = NativeMemory.Alloc((nuint)(width * height), sizeof(uint));

    public int X => x;

    public int Y => y;

    public int Width => width;

    public int Height => height;

    public Span<uint> Pixels => new(_pixels, _pixels is null ? 0 : width * height);

    public Span<uint> Row(int row) => Pixels.Slice(row * width, width);

    /// <summary>The same on the next smaller copy of the page. An odd last row or column counts twice.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // its first calls, at the start of the game, are its longest
    public Patch Halved()
    {
        var half = new Patch(x / 2, y / 2, (width + 1) / 2, (height + 1) / 2);
        for (var row = 0; row < height; row += 2)
        {
            Span<uint> upper = Row(row), lower = Row(Math.Min(row + 1, height - 1)), to = half.Row(row / 2);
            for (var left = 0; left < width; left += 2)
            {
                var right = Math.Min(left + 1, width - 1);
                to[left / 2] = Mean(upper[left], upper[right], lower[left], lower[right]);
            }
        }

        return half;
    }

    public void Dispose()
    {
        NativeMemory.Free(_pixels);
        _pixels = null;
    }

    /// <summary>Adds two of the four bytes at a time, with room for their sums between them.</summary>
    internal static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Even = 0x00ff00ff;
        var low = ((a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002) >> 2 & Even;
        var high = ((a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002) >> 2 & Even;
        return low | high << 8;
    }
}
