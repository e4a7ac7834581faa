using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>One square texture, filled in shelves from the top.</summary>
public sealed class AtlasPage
{
    private const int WhiteCorner = 8;

    private readonly uint[] _pixels = new uint[Atlas.PageSize * Atlas.PageSize];
    private readonly List<Shelf> _shelves = [];
    private int _firstChanged = int.MaxValue;
    private int _lastChanged = -1;

    internal AtlasPage(bool hasWhiteCorner)
    {
        if (!hasWhiteCorner)
            return;

        Place(WhiteCorner, WhiteCorner, null);
        for (var y = 0; y < WhiteCorner; y++)
            _pixels.AsSpan(y * Atlas.PageSize, WhiteCorner).Fill(uint.MaxValue);
        MarkRows(0, WhiteCorner);
    }

    /// <summary>Premultiplied RGBA, row by row from the top.</summary>
    public ReadOnlySpan<uint> Pixels => _pixels;

    /// <summary>The rows from the top that hold anything.</summary>
    public int UsedHeight { get; private set; }

    /// <summary>Grows with every change of the pixels.</summary>
    public int Version { get; private set; }

    internal uint[] Texels => _pixels;

    /// <summary>Answers once which rows have changed since the last call, for whoever keeps a copy on the graphics card.</summary>
    public bool TakeChangedRows(out int first, out int count)
    {
        (first, count) = (_firstChanged, _lastChanged - _firstChanged + 1);
        (_firstChanged, _lastChanged) = (int.MaxValue, -1);
        return count > 0;
    }

    /// <summary>Finds room for a rectangle: on the shelf that fits best, or on a new one.</summary>
    internal (int X, int Y)? Place(int width, int height, Picture? owner)
    {
        Shelf? best = null;
        foreach (var shelf in _shelves)
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 8 && shelf.HasRoom(width) && !(best?.Height <= shelf.Height))
                best = shelf;

        if (best is null)
        {
            if (width > Atlas.PageSize || UsedHeight + height > Atlas.PageSize)
                return null;

            _shelves.Add(best = new Shelf(UsedHeight, height));
            UsedHeight += height;
        }

        return (best.Take(width, owner), best.Top);
    }

    /// <summary>Copies a picture and repeats its outermost pixels around it.</summary>
    internal void Copy(SKBitmap picture, int x, int y)
    {
        var source = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var stride = picture.RowBytes / 4;
        for (var row = -Atlas.Border; row < picture.Height + Atlas.Border; row++)
        {
            var from = source.Slice(Math.Clamp(row, 0, picture.Height - 1) * stride, picture.Width);
            var to = _pixels.AsSpan((y + row) * Atlas.PageSize + x - Atlas.Border, picture.Width + 2 * Atlas.Border);
            to[..Atlas.Border].Fill(from[0]);
            from.CopyTo(to[Atlas.Border..]);
            to[^Atlas.Border..].Fill(from[^1]);
        }

        MarkRows(y - Atlas.Border, picture.Height + 2 * Atlas.Border);
    }

    internal void Free(float x, float y) => ShelfAt(y)?.Free((int)(x * Atlas.PageSize));

    internal Picture? OwnerAt(float x, float y) => ShelfAt(y)?.OwnerAt((int)(x * Atlas.PageSize));

    private Shelf? ShelfAt(float y)
    {
        var row = (int)(y * Atlas.PageSize);
        foreach (var shelf in _shelves)
            if (row < shelf.Top + shelf.Height)
                return shelf;
        return null;
    }

    private void MarkRows(int first, int count)
    {
        _firstChanged = Math.Min(_firstChanged, first);
        _lastChanged = Math.Max(_lastChanged, first + count - 1);
        Version++;
    }

    /// <summary>A row of places, from the left without gaps.</summary>
    private sealed class Shelf(int top, int height)
    {
        private readonly List<Slot> _slots = [];
        private int _used;

        public int Top => top;

        public int Height => height;

        public bool HasRoom(int width) => _used + width <= Atlas.PageSize || FindFree(width) >= 0;

        public int Take(int width, Picture? owner)
        {
            var free = FindFree(width);
            if (free >= 0)
            {
                _slots[free] = _slots[free] with { Owner = owner, IsFree = false };
                return _slots[free].X;
            }

            _slots.Add(new Slot(_used, width, owner, IsFree: false));
            _used += width;
            return _used - width;
        }

        public void Free(int x)
        {
            if (Find(x) is >= 0 and var slot)
                _slots[slot] = _slots[slot] with { Owner = null, IsFree = true };
        }

        public Picture? OwnerAt(int x) => Find(x) is >= 0 and var slot ? _slots[slot].Owner : null;

        private int FindFree(int width)
        {
            for (var i = 0; i < _slots.Count; i++)
                if (_slots[i].IsFree && _slots[i].Width >= width && _slots[i].Width <= width * 5 / 4 + 8)
                    return i;
            return -1;
        }

        private int Find(int x)
        {
            for (var i = 0; i < _slots.Count; i++)
                if (x < _slots[i].X + _slots[i].Width)
                    return i;
            return -1;
        }
    }

    private readonly record struct Slot(int X, int Width, Picture? Owner, bool IsFree);
}
