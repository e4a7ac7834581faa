/*
 * Keeps elements with their weights and a running total, which Add updates and the draw uses as
 * its upper end.
 */
namespace Quillmere.Core;

/// <summary>Draws elements by their weight. Unlike <see cref="ChanceBag{T}"/> it always gives one while it has any.</summary>
public sealed class WeightedList<T>
{
    public List<ElementWeightPair<T>> Elements { get; } = [];

    public float SumOfWeights { get; private set; }

    public ElementWeightPair<T>? this[int indexer]
    {
        get
        {
            if (indexer < Elements.Count)
                return Elements[indexer];

            ErrorSink.Report("Trying to access element in WeightedList that is out of bounds.");
            return null;
        }
    }

    public void Add(T element, float weight)
    {
        Elements.Add(new ElementWeightPair<T>(element, weight));
        SumOfWeights += weight;
    }

    public T? GetRandomElementWeighted()
    {
        var drawn = Dice.Roll(0, SumOfWeights);
        var sum = 0f;
        // Each element owns a stretch as long as its weight: with weights 1 and 3, a draw of 2.5
        // passes the sum 1 and stops at 4, the second element.
        foreach (var pair in Elements)
            if ((sum += pair.Weight) >= drawn)
                return pair.Element;
        // Reached when the list is empty or the sum falls short of the draw.
        return Elements.Count > 0 ? Elements[^1].Element : default;
    }
}
