using Quillmere.Engine;

namespace Quillmere.Core;

public static class HWRandomExtensions
{
    /// <summary>Any element, by the engine's own generator. The list must have one.</summary>
    public static T Random<T>(this IReadOnlyList<T> list) => list[Chance.Current.Range(0, list.Count)];
}
