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
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 8 && shelf.HasRoom(width) && (best < 0 || shelf.Height < _shelves[best].Height))
                best = i;
        }

        if (best < 0)
            best = OpenShelf(height);
        return best < 0 || width > Atlas.PageSize ? null : (_shelves[best].Take(width, owner), _shelves[best].Top);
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

    /// <summary>Shelves that become empty grow together, so that there is room for larger pictures again.</summary>
    internal void Free(float x, float y)
    {
        var at = FindShelf(y);
        if (at < 0)
            return;

        _shelves[at].Free((int)(x * Atlas.PageSize));
        if (!_shelves[at].IsEmpty)
            return;

        var last = at;
        while (at > 0 && _shelves[at - 1].IsEmpty)
            at--;
        while (last + 1 < _shelves.Count && _shelves[last + 1].IsEmpty)
            last++;
        var (top, end) = (_shelves[at].Top, _shelves[last].Top + _shelves[last].Height);
        _shelves.RemoveRange(at, last - at + 1);
        if (end == UsedHeight)
            UsedHeight = top;
        else
            _shelves.Insert(at, new Shelf(top, end - top));
    }

    internal Picture? OwnerAt(float x, float y) => FindShelf(y) is >= 0 and var shelf ? _shelves[shelf].OwnerAt((int)(x * Atlas.PageSize)) : null;

    internal void CollectOwners(HashSet<Picture> into)
    {
        foreach (var shelf in _shelves)
            shelf.CollectOwners(into);
    }

    /// <summary>Takes a part of an empty shelf, or the next free rows of the page; -1 if neither is high enough.</summary>
    private int OpenShelf(int height)
    {
        for (var i = 0; i < _shelves.Count; i++)
        {
            if (!_shelves[i].IsEmpty || _shelves[i].Height < height)
                continue;

            var (top, left) = (_shelves[i].Top, _shelves[i].Height - height);
            _shelves[i] = new Shelf(top, height);
            if (left > 0)
                _shelves.Insert(i + 1, new Shelf(top + height, left));
            return i;
        }

        if (UsedHeight + height > Atlas.PageSize)
            return -1;

        _shelves.Add(new Shelf(UsedHeight, height));
        UsedHeight += height;
        return _shelves.Count - 1;
    }

    private int FindShelf(float y)
    {
        var row = (int)(y * Atlas.PageSize);
        for (var i = 0; i < _shelves.Count; i++)
            if (row < _shelves[i].Top + _shelves[i].Height)
                return i;
        return -1;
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

        public bool IsEmpty => _slots.TrueForAll(static slot => slot.IsFree);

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

        public void CollectOwners(HashSet<Picture> into)
        {
            foreach (var slot in _slots)
                if (slot.Owner is not null)
                    into.Add(slot.Owner);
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
