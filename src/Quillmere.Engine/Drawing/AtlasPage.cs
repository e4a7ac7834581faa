using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>One square texture, filled in shelves from the top.</summary>
public sealed class AtlasPage
{
    private const int WhiteCorner = 8;

    /// <summary>Pictures leave so many rows of the first page to glyphs, which can't make room for themselves.</summary>
    private const int RowsForGlyphs = 256;

    private readonly Atlas _atlas;
    private readonly bool _isFirst;
    private readonly List<Shelf> _shelves = [];
    private readonly Queue<Patch> _patches = new();
    private uint[]? _pixels;

    internal AtlasPage(Atlas atlas, bool isFirst)
    {
        (_atlas, _isFirst) = (atlas, isFirst);
        if (!isFirst)
            return;

        Place(WhiteCorner, WhiteCorner, null);
        var corner = new Patch(0, 0, WhiteCorner, WhiteCorner);
        corner.Pixels.Fill(uint.MaxValue);
        Apply(corner);
    }

    /// <summary>Premultiplied RGBA, row by row from the top; only while the atlas keeps its pixels.</summary>
    public ReadOnlySpan<uint> Pixels => Texels;

    /// <summary>The rows from the top that hold anything.</summary>
    public int UsedHeight { get; private set; }

    /// <summary>Grows with every change of the pixels.</summary>
    public int Version { get; private set; }

    internal uint[] Texels => _pixels ??= new uint[Atlas.PageSize * Atlas.PageSize];

    /// <summary>The next change for the graphics card, which disposes of it; none when it has them all.</summary>
    public Patch? TakePatch() => _patches.TryDequeue(out var patch) ? patch : null;

    /// <summary>Makes all that is on the page one patch, for a graphics card that has nothing of it yet.</summary>
    internal void HandOver()
    {
        DropPatches();
        if (UsedHeight > 0)
        {
            var all = new Patch(0, 0, Atlas.PageSize, UsedHeight);
            Pixels[..all.Pixels.Length].CopyTo(all.Pixels);
            _patches.Enqueue(all);
        }

        if (!_atlas.KeepsPixels)
            _pixels = null;
    }

    internal void DropPatches()
    {
        while (TakePatch() is { } patch)
            patch.Dispose();
    }

    /// <summary>Finds room for a rectangle: on the shelf that fits best, or on a new one.</summary>
    internal (int X, int Y)? Place(int width, int height, Picture? owner)
    {
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 8 && shelf.HasRoom(width)
                && (best < 0 || shelf.Height < _shelves[best].Height))
                best = i;
        }

        if (best < 0)
            best = OpenShelf(height, lastRow: Atlas.PageSize - (_isFirst && owner is not null ? RowsForGlyphs : 0));
        return best < 0 || width > Atlas.PageSize ? null : (_shelves[best].Take(width, owner), _shelves[best].Top);
    }

    /// <summary>Copies a picture and repeats its outermost pixels around it.</summary>
    internal void Copy(SKBitmap picture, int x, int y)
    {
        var source = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        var stride = picture.RowBytes / 4;
        var patch = new Patch(x - Atlas.Border, y - Atlas.Border, picture.Width + 2 * Atlas.Border, picture.Height + 2 * Atlas.Border);
        for (var row = -Atlas.Border; row < picture.Height + Atlas.Border; row++)
        {
            var from = source.Slice(Math.Clamp(row, 0, picture.Height - 1) * stride, picture.Width);
            var to = patch.Row(row + Atlas.Border);
            to[..Atlas.Border].Fill(from[0]);
            from.CopyTo(to[Atlas.Border..]);
            to[^Atlas.Border..].Fill(from[^1]);
        }

        Apply(patch);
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

    internal Picture? OwnerAt(float x, float y) =>
        FindShelf(y) is >= 0 and var shelf ? _shelves[shelf].OwnerAt((int)(x * Atlas.PageSize)) : null;

    internal void CollectOwners(HashSet<Picture> into)
    {
        foreach (var shelf in _shelves)
            shelf.CollectOwners(into);
    }

    /// <summary>Takes a part of an empty shelf, or the next free rows of the page; -1 if neither is high enough.</summary>
    private int OpenShelf(int height, int lastRow)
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

        if (UsedHeight + height > lastRow)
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

    private void Apply(Patch patch)
    {
        Version++;
        for (var row = 0; _atlas.KeepsPixels && row < patch.Height; row++)
            patch.Row(row).CopyTo(Texels.AsSpan((patch.Y + row) * Atlas.PageSize + patch.X));
        if (_atlas.IsOnCard)
            _patches.Enqueue(patch);
        else
            patch.Dispose();
    }

    /// <summary>A row of places, from the left without gaps.</summary>
    private sealed class Shelf(int top, int height)
    {
        private readonly List<Slot> _slots = [];
        private int _used;

        public int Top => top;

        public int Height => height;

        public bool IsEmpty => _slots.Count == 0;

        public bool HasRoom(int width) => _used + width <= Atlas.PageSize || FindFree(width) >= 0;

        public int Take(int width, Picture? owner)
        {
            var free = FindFree(width);
            if (free >= 0)
            {
                var gap = _slots[free];
                _slots[free] = new Slot(gap.X, width, owner, IsFree: false);
                if (gap.Width > width)
                    _slots.Insert(free + 1, gap with { X = gap.X + width, Width = gap.Width - width });
                return gap.X;
            }

            _slots.Add(new Slot(_used, width, owner, IsFree: false));
            _used += width;
            return _used - width;
        }

        public void Free(int x)
        {
            if (Find(x) is not (>= 0 and var slot))
                return;

            _slots[slot] = _slots[slot] with { Owner = null, IsFree = true };
            for (var i = _slots.Count - 1; i > 0; i--)
            {
                if (!_slots[i].IsFree || !_slots[i - 1].IsFree)
                    continue;

                _slots[i - 1] = _slots[i - 1] with { Width = _slots[i - 1].Width + _slots[i].Width };
                _slots.RemoveAt(i);
            }

            if (_slots[^1].IsFree)
            {
                _used = _slots[^1].X;
                _slots.RemoveAt(_slots.Count - 1);
            }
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
                if (_slots[i].IsFree && _slots[i].Width >= width)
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
