namespace Quillmere.Core;

public static class NumberExtensions
{
    /// <summary>Cuts the fraction off. What is no number of that size gives the smallest integer, on every processor;
    /// a plain cast gives the largest one for infinity.</summary>
    public static int CutToInt(this float f) => f is >= int.MinValue and < -(float)int.MinValue ? (int)f : int.MinValue;
}
