using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quillmere.Engine.Drawing;

/// <summary>One square texture, filled in shelves from the top.</summary>
public sealed class AtlasPage
{
    private readonly uint[] _pixels = new uint[Atlas.PageSize * Atlas.PageSize];
    private readonly List<Shelf> _shelves = [];
    private int _firstChanged = int.MaxValue;
    private int _lastChanged = -1;

    internal AtlasPage(bool isFirst)
    {
        if (!isFirst)
            return;

        // The corner of the first page is white and the block beside it clear; see Region.
        Place(16, 8);
        for (var y = 0; y < 8; y++)
            _pixels.AsSpan(y * Atlas.PageSize, 8).Fill(uint.MaxValue);
        MarkRows(0, 8);
    }

    /// <summary>Premultiplied RGBA, row by row from the top.</summary>
    public ReadOnlySpan<uint> Pixels => _pixels;

    /// <summary>The rows from the top that hold anything.</summary>
    public int UsedHeight { get; private set; }

    /// <summary>Grows with every change of the pixels.</summary>
    public int Version { get; private set; }

    /// <summary>Answers once which rows have changed since the last call, for whoever keeps a copy on the graphics card.</summary>
    public bool TakeChangedRows(out int first, out int count)
    {
        (first, count) = (_firstChanged, _lastChanged - _firstChanged + 1);
        (_firstChanged, _lastChanged) = (int.MaxValue, -1);
        return count > 0;
    }

    /// <summary>Finds room for a rectangle: on the shelf that fits best, or on a new one.</summary>
    internal (int X, int Y)? Place(int width, int height)
    {
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            if (shelf.Height >= height && shelf.Height <= height * 5 / 4 + 8 && shelf.Used + width <= Atlas.PageSize
                && (best < 0 || shelf.Height < _shelves[best].Height))
                best = i;
        }

        if (best < 0)
        {
            if (width > Atlas.PageSize || UsedHeight + height > Atlas.PageSize)
                return null;

            best = _shelves.Count;
            _shelves.Add(new Shelf(UsedHeight, height, 0));
            UsedHeight += height;
        }

        var place = _shelves[best];
        _shelves[best] = place with { Used = place.Used + width };
        return (place.Used, place.Top);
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

    private void MarkRows(int first, int count)
    {
        _firstChanged = Math.Min(_firstChanged, first);
        _lastChanged = Math.Max(_lastChanged, first + count - 1);
        Version++;
    }

    private readonly record struct Shelf(int Top, int Height, int Used);
}
