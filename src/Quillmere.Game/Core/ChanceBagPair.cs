/*
 * Ties an item to its draw weight; compared by reference, so ChanceBag removes exactly the pair it
 * drew.
 */
namespace Quillmere.Core;

public sealed class ChanceBagPair<T>(T item, float weight)
{
    public T Item = item;
    public float Weight = weight;
}
