using System.Globalization;

namespace Quillmere.Engine.Motion;

internal delegate bool TryRead<T>(string text, out T value);

/// <summary>
/// Values at certain times, written as "0 1@0.2 0". Without a time the first value lies at 0, the last at 1
/// and all others evenly between their neighbours.
/// </summary>
internal sealed class Keys<T>
{
    private readonly (float Time, T Value)[] _keys;

    public Keys(params (float Time, T Value)[] keys) => _keys = keys;

    public float End => _keys[^1].Time;

    /// <summary>None when the text is wrong.</summary>
    public static Keys<T>? Read(string? text, TryRead<T> read)
    {
        var parts = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var keys = new (float Time, T Value)[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            var at = parts[i].IndexOf('@', StringComparison.Ordinal);
            var time = i == 0 ? 0 : i == parts.Length - 1 ? 1 : float.NaN;
            if (at >= 0 && !float.TryParse(parts[i].AsSpan(at + 1), NumberStyles.Float, CultureInfo.InvariantCulture, out time)
                || !read(at < 0 ? parts[i] : parts[i][..at], out keys[i].Value))
                return null;
            keys[i].Time = time;
        }

        for (var i = 1; i < keys.Length; i++)
        {
            if (float.IsNaN(keys[i].Time))
            {
                var known = Array.FindIndex(keys, i, key => !float.IsNaN(key.Time));
                keys[i].Time = keys[i - 1].Time + (keys[known].Time - keys[i - 1].Time) / (known - i + 1);
            }

            if (keys[i].Time < keys[i - 1].Time)
                return null;
        }

        return keys.Length == 0 ? null : new Keys<T>(keys);
    }

    /// <summary>The values around a time, and how far it is from the first to the second of them.</summary>
    public (T From, T To, float Share) Around(float time)
    {
        var next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
            next++;
        if (next == 0 || next == _keys.Length)
            return (_keys[Math.Max(next - 1, 0)].Value, _keys[Math.Max(next - 1, 0)].Value, 0);

        var (from, to) = (_keys[next - 1], _keys[next]);
        return (from.Value, to.Value, (time - from.Time) / (to.Time - from.Time));
    }
}
