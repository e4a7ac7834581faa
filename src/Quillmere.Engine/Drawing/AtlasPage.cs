using System.Numerics;
using System.Runtime.Intrinsics;

namespace Quillmere.Engine.Drawing;

/// <summary>One square texture, divided into cells. What is added takes the first gap that is large enough.</summary>
public sealed class AtlasPage
{
    /// <summary>Pixels. Smaller copies of the page begin each picture on a pixel of their own.</summary>
    private const int Cell = 1 << (Atlas.MipLevels - 1);

    /// <summary>Cells in a row, and rows.</summary>
    private const int Side = Atlas.PageSize / Cell;

    private readonly Atlas _atlas;
    private readonly int _rowsForGlyphs;
    private readonly Vector512<ulong>[] _taken = new Vector512<ulong>[Side]; // a row each, and a bit for each of its cells
    private readonly object?[] _owners = new object?[Side * Side];
    private readonly Queue<Patch> _patches = new();
    private int _count;
    private uint[]? _pixels;

    internal AtlasPage(Atlas atlas, int rowsForGlyphs, bool hasWhiteCorner = false)
    {
        (_atlas, _rowsForGlyphs) = (atlas, rowsForGlyphs / Cell);
        if (!hasWhiteCorner)
            return;

        Mark(new Place(0, 0, 1, 1), isTaken: true, null);
        var whiteCorner = new Patch(0, 0, Cell, Cell);
        whiteCorner.Pixels.Fill(uint.MaxValue);
        Apply(whiteCorner);
    }

    /// <summary>Premultiplied RGBA, row by row from the top; only while the atlas keeps its pixels.</summary>
    public ReadOnlySpan<uint> Pixels => Texels;

    /// <summary>The rows of pixels from the top that hold anything.</summary>
    public int UsedHeight => (Array.FindLastIndex(_taken, static row => row != Vector512<ulong>.Zero) + 1) * Cell;

    /// <summary>Grows with every change of the pixels.</summary>
    public int Version { get; private set; }

    internal bool IsEmpty => _count == 0;

    internal uint[] Texels => _pixels ??= new uint[Atlas.PageSize * Atlas.PageSize];

    /// <summary>The next change for the graphics card, which disposes of it; none when it has them all.</summary>
    public Patch? TakePatch() => _patches.TryDequeue(out var patch) ? patch : null;

    /// <summary>Makes all that is on the page one patch, for a graphics card that has nothing of it yet.</summary>
    internal void HandOver()
    {
        DropPatches();
        if (!IsEmpty)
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

    /// <summary>Answers on which pixel a picture with its border begins, or none if there is no gap for it.</summary>
    internal (int X, int Y)? TryAdd(Patch picture, object? owner)
    {
        var (width, height) = (CellsFor(picture.Width), CellsFor(picture.Height));
        if (FindGap(width, height, owner is Picture ? Side - _rowsForGlyphs : Side) is not var (column, row))
            return null;

        Mark(new Place(column, row, width, height), isTaken: true, owner);
        Apply(picture.MoveTo(column * Cell, row * Cell));
        return (column * Cell, row * Cell);
    }

    internal bool HasGap(int width, int height) => FindGap(CellsFor(width), CellsFor(height), Side - _rowsForGlyphs) is not null;

    internal void Free(Region region)
    {
        var (x, y) = ((int)(region.Left * Atlas.PageSize) - Atlas.Border, (int)(region.Top * Atlas.PageSize) - Atlas.Border);
        var (endX, endY) = ((int)(region.Right * Atlas.PageSize) + Atlas.Border, (int)(region.Bottom * Atlas.PageSize) + Atlas.Border);
        Mark(new Place(x / Cell, y / Cell, CellsFor(endX - x), CellsFor(endY - y)), isTaken: false, null);
    }

    internal object? OwnerAt(float x, float y) => _owners[(int)(y * Side) * Side + (int)(x * Side)];

    private static int CellsFor(int pixels) => (pixels + Cell - 1) / Cell;

    private (int Column, int Row)? FindGap(int width, int height, int rows)
    {
        for (var top = 0; top + height <= rows;)
        {
            // From below, since a row without a gap rules out all places that reach it.
            var (row, column, taken) = (top + height, 0, Vector512<ulong>.Zero);
            while (row > top && (column = FindGap(taken |= _taken[row - 1], width)) >= 0)
                row--;
            if (row == top)
                return (column, top);
            top = row;
        }

        return null;
    }

    /// <summary>Where so many cells in a row are free, or -1.</summary>
    private static int FindGap(in Vector512<ulong> row, int width)
    {
        const int Bits = 64;
        var free = 0; // just before the cell that is looked at
        for (var word = 0; word < Side / Bits; word++)
        {
            for (var (left, at) = (row[word], 0); at < Bits;)
            {
                var gap = Math.Min(BitOperations.TrailingZeroCount(left >> at), Bits - at);
                (free, at) = (free + gap, at + gap);
                if (free >= width)
                    return word * Bits + at - free;
                if (at == Bits)
                    break;

                (free, at) = (0, at + BitOperations.TrailingZeroCount(~(left >> at)));
            }
        }

        return -1;
    }

    private void Mark(Place place, bool isTaken, object? owner)
    {
        _count += isTaken ? 1 : -1;
        Span<ulong> words = stackalloc ulong[Vector512<ulong>.Count];
        for (var column = place.Column; column < place.Column + place.Width; column++)
            words[column >> 6] |= 1ul << column;
        var cells = Vector512.Create<ulong>(words);
        for (var row = place.Row; row < place.Row + place.Height; row++)
        {
            _taken[row] = isTaken ? _taken[row] | cells : _taken[row] & ~cells;
            _owners.AsSpan(row * Side + place.Column, place.Width).Fill(owner);
        }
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

    /// <summary>In cells.</summary>
    private readonly record struct Place(int Column, int Row, int Width, int Height);
}
