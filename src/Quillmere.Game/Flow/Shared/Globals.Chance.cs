/*
 * Draws numbers, yes-or-no answers and elements of collections, all from Dice. The element methods
 * pick an index with RandomInt, whose upper end is included, hence Count - 1; shuffling repeats
 * RemoveRandomElement until nothing is left.
 */
using System.Linq;
using Quillmere.Core;

namespace Quillmere.Flow;

// What is left to chance.
public sealed partial class Globals
{
    /// <summary>From 0 up to, but without, 1.</summary>
    public static float RandomFloat() => (float)Dice.Roll();

    public static float Random(float min, float max) => Dice.Roll(min, max);

    public static float Random(float max) => Random(0, max);

    /// <summary>Both ends included.</summary>
    public static int RandomInt(int min, int max) => Dice.RollWhole(min, max);

    /// <summary>
    /// A chance of 1 or more always succeeds.
    /// </summary>
    public static bool Chance(float chanceOfSuccess) => RandomFloat() <= chanceOfSuccess;

    public static bool CoinFlip() => Random(0, 1) > 0.5f;

    public static float RandomSignFlip(float f) => CoinFlip() ? f : -f;

    public static float RandomDEBUG(float min, float max, int originalMin, int originalMax)
    {
        LogEngineMessage($"Random between: ({min},{max}). Range = {max - min}");
        var drawn = Random(min, max);
        // A draw that is too large is only reported; the caller still gets it.
        if (drawn.CutToInt() > originalMax)
            ErrorSink.Report("Big error in Random. Result is greater than max bound.");
        return drawn;
    }

    /// <summary>The default for a missing or empty list.</summary>
    public static T? RandomElement<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[RandomInt(0, list.Count - 1)] : default;

    /// <summary>
    /// Shortens the caller's own list, so it must be resizable: an array would throw at RemoveAt.
    /// </summary>
    public static T? RemoveRandomElement<T>(IList<T>? list)
    {
        if (list is not { Count: > 0 })
            return default;

        var index = RandomInt(0, list.Count - 1);
        var element = list[index];
        list.RemoveAt(index);
        return element;
    }

    public static List<T> RandomizedListCopy<T>(IEnumerable<T> list)
    {
        // Works on a copy, as each draw removes an element; the source keeps its order and
        // content.
        var left = list.ToList();
        var shuffled = new List<T>(left.Count);
        while (left.Count > 0)
            shuffled.Add(RemoveRandomElement(left)!);
        return shuffled;
    }

    /// <summary>Draws a key by its weight.</summary>
    public static K? RandomElementWeighted<K>(IDictionary<K, float>? weightedList)
    {
        if (weightedList is not { Count: > 0 })
            return default;

        // Weights needn't add up to 1. With A at 1 and B at 3 the draw runs up to 4: 0.7 stops at
        // A, while 2.5 passes A's sum of 1 and stops at B's 4.
        var drawn = Random(weightedList.Values.Sum());
        var sum = 0f;
        foreach (var (key, weight) in weightedList)
            if ((sum += weight) >= drawn)
                return key;

        // Reached only if the running sum ends below the draw, which float rounding can cause near
        // the total; the last key is then the nearest answer.
        ErrorSink.Report(
            "Didn't randomly pick any items in Dictionary in Globals::RandomElementWeighted(). This should be impossible.");
        return weightedList.Keys.Last();
    }
}
