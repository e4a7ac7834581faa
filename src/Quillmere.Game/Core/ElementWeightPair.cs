/*
 * Holds an element beside its weight; both can change after construction.
 */
namespace Quillmere.Core;

public sealed class ElementWeightPair<T>(T element, float weight)
{
    public float Weight = weight;
    public T Element = element;
}
