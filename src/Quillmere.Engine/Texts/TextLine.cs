namespace Quillmere.Engine.Texts;

/// <summary>A line as it is printed.</summary>
/// <param name="Start">Where its part of the text begins.</param>
/// <param name="End">Where its part of the text ends; markup belongs to the letter that follows it.</param>
/// <param name="Left">From the left edge of the block.</param>
/// <param name="Width">The printed width.</param>
/// <param name="Baseline">From the upper edge of the block, so below 0.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Baseline)
{
    internal Range Letters { get; init; }
}
