using System.Globalization;

namespace Quillmere.Core;

/// <summary>An interval of whole numbers. Draws can give Max, though <see cref="Contains"/> leaves it out.</summary>
public sealed class RangeI(int min, int max)
{
    public int Min = min;
    public int Max = max;

    public float Midpoint => (Max - Min) * 0.5f + Min;

    public int GetValueAtPercentOfRange(float percent) => Min + (int)((Max - Min) * percent);

    public bool Contains(int val) => Min <= val && val < Max;

    public int Random() => Dice.RollWhole(Min, Max);

    public override string ToString() => $"RangeI: [{Min}, {Max}]";

    /// <summary>"3", or "2-4" where the ends differ.</summary>
    public string ToReadableString() =>
        Min == Max ? Min.ToString(CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{Min}-{Max}");
}
