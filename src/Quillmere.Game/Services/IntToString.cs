using System.Globalization;
using System.Linq;

namespace Quillmere.Services;

/// <summary>The decimal text of a number; small numbers cost no new one.</summary>
public static class IntToString
{
    private static readonly string[] _keys = [.. Enumerable.Range(0, 100).Select(Make)];

    public static string Get(int n) => n >= 0 && n < _keys.Length ? _keys[n] : Make(n);

    private static string Make(int n) => n.ToString(CultureInfo.InvariantCulture);
}
