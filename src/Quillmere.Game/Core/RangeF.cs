using Quillmere.Saves;

namespace Quillmere.Core;

/// <summary>An interval of floats; nothing keeps Min below Max.</summary>
public sealed class RangeF(float min, float max)
{
    public float Min = min;
    public float Max = max;

    public RangeF(SaveData_RangeF data) : this(data.m_min, data.m_max) { }

    public float Span => MathF.Abs(Max - Min);

    public float Midpoint => Min + (Max - Min) * 0.5f;

    public float Random() => Dice.Roll(Min, Max);

    /// <param name="percent">0 to 1; values outside go beyond the range.</param>
    public float GetValueAtPercentOfRange(float percent) => Min + (Max - Min) * percent;

    public float GetPercentOfRangeAtValue(float value) => (value - Min) / Span;

    /// <summary>Raises Min to at least that value.</summary>
    public void ClampMinAt(float clamp) => Min = MathF.Max(Min, clamp);

    public bool Contains(float f) => Min <= f && f <= Max;

    public float ClampF(float f) => f < Min ? Min : f > Max ? Max : f;

    public SaveData_RangeF GetSaveDataObject() => new() { m_min = Min, m_max = Max };

    public override string ToString() => $"RangeF: ({Min}, {Max})";
}
