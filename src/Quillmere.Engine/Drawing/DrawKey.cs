namespace Quillmere.Engine.Drawing;

/// <summary>
/// The place of a renderer in the drawing order as numbers that compare fast. Members of a sorting group share the outer half.
/// </summary>
internal readonly record struct DrawKey(UInt128 Outer, UInt128 Inner) : IComparable<DrawKey>
{
    /// <summary>24 bits of queue, 8 of layer, 32 of order, 32 of depth, 32 of creation.</summary>
    public static UInt128 Half(int queue, int layer, int order, float depth, uint serial)
    {
        const int Middle = 1 << 23;
        var place = (ulong)(Math.Clamp(queue, -Middle, Middle - 1) + Middle) << 40 | (ulong)(byte)layer << 32 | (uint)order ^ 0x8000_0000;
        return new UInt128(place, (ulong)~Sortable(depth) << 32 | serial);
    }

    public int CompareTo(DrawKey other)
    {
        var outer = Outer.CompareTo(other.Outer);
        return outer != 0 ? outer : Inner.CompareTo(other.Inner);
    }

    /// <summary>The bits of a number, turned so that they compare as the numbers do.</summary>
    private static uint Sortable(float value)
    {
        var bits = BitConverter.SingleToInt32Bits(value + 0); // minus zero becomes zero
        return (uint)(bits ^ (bits >> 31 & 0x7fff_ffff)) ^ 0x8000_0000;
    }
}
