using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Effects;

/// <summary>
/// Knows where floating texts will come to rest, so that a new one can step aside, as it does from bars: two "+28" must never read as
/// "+2828".
/// </summary>
internal static class TextPlaces
{
    private const int MostRows = 4;

    /// <summary>Between two texts. Side by side they need more than the blank between two words.</summary>
    private static readonly Vector2 _gap = new(0.22f, 0.02f);

    private static List<(FloatingText Text, Vector2 Middle, Vector2 Size)> _taken = [];

    /// <summary>
    /// Takes the nearest free place in sight, beside or above the wanted one; below, where the thing lies that the text is about, only if
    /// there is no more room above.
    /// </summary>
    /// <returns>The way from the wanted place to it.</returns>
    public static Vector2 Take(FloatingText text, Vector2 wanted, Vector2 size)
    {
        _taken.RemoveAll(static place => !place.Text.IsAlive());
        var bars = Component_ProgressMeter.FindAreas().ToList();
        if (InLevel_UIEventHandler.Exists)
            bars.AddRange(InLevel_UIEventHandler.Instance.FindHiddenBoard());
        var middle = Legible.KeepInSight(wanted, size);
        var step = size + _gap;
        var best = new Vector2(0, step.Y * (MostRows + 1));
        for (var halfRows = 0; halfRows <= 2 * MostRows; halfRows++)
            for (var halfColumns = -4; halfColumns <= 4; halfColumns++)
            {
                var way = new Vector2(halfColumns, halfRows) * step / 2;
                if (Legible.KeepInSight(middle + way, size).Y < middle.Y + way.Y)
                    way.Y = -way.Y;
                if (way.Length() < best.Length() && IsFree(middle + way))
                    best = way;
            }

        _taken.Add((text, middle + best, size));
        return middle + best - wanted;

        bool IsFree(Vector2 place) => !_taken.Exists(other => Touch(place, size, other.Middle, other.Size))
            && !bars.Exists(bar => Touch(place, size, bar.Middle, bar.Size));
    }

    internal static void Reset() => _taken = [];

    private static bool Touch(Vector2 middle, Vector2 size, Vector2 other, Vector2 otherSize)
    {
        const float Rounding = 0.001f;
        return (size + otherSize) / 2 + _gap - Vector2.Abs(middle - other) is { X: > Rounding, Y: > Rounding };
    }
}
