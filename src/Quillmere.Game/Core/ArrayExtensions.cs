using Quillmere.Engine;

namespace Quillmere.Core;

public static class ArrayExtensions
{
    /// <summary>Shuffles in place with a generator of its own.</summary>
    public static void Shuffle<T>(this T[] array) => RandomExtensions.Shuffle(Chance.Current.NewGenerator(), array);
}
