/*
 * Shuffles a list in place, from the end down.
 */
namespace Quillmere.Core;

public static class RandomExtensions
{
    public static void Shuffle<T>(this Random rng, IList<T> list)
    {
        for (var n = list.Count; n > 1;)
        {
            // Draws from 0 to n - 1 before n drops, so an element may stay put.
            var k = rng.Next(n--);
            (list[n], list[k]) = (list[k], list[n]);
        }
    }
}
