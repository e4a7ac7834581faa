using System.Globalization;
using System.Linq;

namespace Quillmere.Saves;

/// <summary>The name of a value in a <see cref="HWSyncObject"/>. Numbers and enumeration values stand for their decimal text.</summary>
public readonly struct SyncKey(string text)
{
    private static readonly string[] _small = [.. Enumerable.Range(0, 100).Select(TextOf)];

    public string Text { get; } = text;

    public static implicit operator SyncKey(string text) => new(text);

    public static implicit operator SyncKey(int number) => new(number >= 0 && number < _small.Length ? _small[number] : TextOf(number));

    public static implicit operator SyncKey(Enum number) => Convert.ToInt32(number, CultureInfo.InvariantCulture);

    private static string TextOf(int number) => number.ToString(CultureInfo.InvariantCulture);
}
