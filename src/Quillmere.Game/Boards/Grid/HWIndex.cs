using System.Numerics;

namespace Quillmere.Boards;

/// <summary>Column and row of a grid.</summary>
public readonly record struct HWIndex(int x, int y)
{
    public static readonly HWIndex zero;

    public static HWIndex operator +(HWIndex a, HWIndex b) => new(a.x + b.x, a.y + b.y);

    public static HWIndex operator -(HWIndex a, HWIndex b) => new(a.x - b.x, a.y - b.y);

    /// <summary>
    /// Calls <paramref name="fn"/> row by row for every index from <paramref name="from"/> up to, but without, <paramref name="to"/>.
    /// </summary>
    public static void Enumerate(HWIndex from, HWIndex to, Action<HWIndex> fn)
    {
        for (var y = from.y; y < to.y; y++)
            for (var x = from.x; x < to.x; x++)
                fn(new HWIndex(x, y));
    }

    public Vector2 ToVector2() => new(x, y);

    public override string ToString() => $"({x}, {y})";
}
