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

    public void Dispose()
    {
        NativeMemory.Free(_pixels);
        _pixels = null;
    }
}
